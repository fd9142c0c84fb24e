/*
 * Draws the caption of a form section as a small icon in the secondary tone followed by its text,
 * for the ticket inputs and the attachment pickers alike.
 */
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';

export const FieldLabel = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={[ns.rowCenter, ns.gap1h]}>
    <Icon name={icon} size={16} color={useTones().secondary} />
    <AppText variant="label">{text}</AppText>
  </View>
);
