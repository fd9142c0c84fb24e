/*
 * Draws an icon centred on a rounded square, highlighted by default and muted when `isPassive` is
 * set.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface IconTileProps {
  icon: IconName;
  isPassive?: boolean;
  /**
   * Shrinks the tile from 36 to 32 and its icon from 20 to 16.
   */
  isSmall?: boolean;
}

/** The square icon at the start of a card. */
export function IconTile({ icon, isPassive = false, isSmall = false }: IconTileProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <View
      style={[styles.tile, isSmall && styles.small, isPassive ? theme.bgSurfaceSecondary : theme.bgHighlight]}
    >
      <Icon name={icon} size={isSmall ? 16 : 20} color={isPassive ? tones.subtle : tones.accent} />
    </View>
  );
}

/**
 * `small` overrides the size and radius of `tile`, so it has to come later in the style array.
 */
const styles = StyleSheet.create({
  tile: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.control,
  },
  small: { width: 32, height: 32, borderRadius: radius.small },
});
