import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';

/** An icon and a short text under a row's title. Renders nothing without a text. */
export function DetailLine({ icon, text }: { icon: IconName; text?: string | null }) {
  const tones = useTones();
  if (!text) return null;
  return (
    <View style={[ns.rowCenter, ns.gap1h]}>
      <Icon name={icon} size={13} color={tones.secondary} />
      <AppText variant="detail" lines={1} style={ns.flex1}>
        {text}
      </AppText>
    </View>
  );
}
