import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/** The square icon at the start of a card. */
export function IconTile({ icon, isPassive = false }: { icon: IconName; isPassive?: boolean }) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <View style={[styles.tile, isPassive ? theme.bgSurfaceSecondary : theme.bgPrimary50]}>
      <Icon name={icon} size={20} color={isPassive ? tones.subtle : tones.accent} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.control,
  },
});
