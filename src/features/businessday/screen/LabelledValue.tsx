/*
 * Stacks a small label above its value; a faded value is drawn subtle and in regular weight, any
 * other in semibold.
 */
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/themeIndex';

export const LabelledValue = ({
  label,
  value,
  isFaded,
}: {
  label: string;
  value: string;
  isFaded?: boolean;
}) => (
  <View style={ns.gap1}>
    <AppText variant="detail">{label}</AppText>
    <AppText weight={isFaded ? 'regular' : 'semibold'} tone={isFaded ? 'subtle' : 'default'}>
      {value}
    </AppText>
  </View>
);
