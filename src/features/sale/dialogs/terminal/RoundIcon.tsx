/*
 * Draws an icon centred in a tinted circle, with the tint and the icon colour both chosen by
 * `tone`.
 */
import { View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface RoundIconProps {
  icon: IconName;
  size: number;
  tone?: keyof typeof TINTS;
}

/**
 * Maps each tone to the name of a theme token, so the tint is looked up in the current theme on
 * each render.
 */
const TINTS = {
  accent: 'bgPrimary50',
  success: 'bgSuccess50',
  warning: 'bgWarning50',
  danger: 'bgDanger50',
} as const;

export function RoundIcon({ icon, size, tone = 'accent' }: RoundIconProps) {
  const tint = useThemeTokens()[TINTS[tone]];
  const color = useTones()[tone];
  // The icon takes half the diameter: a size of 64 gives an icon of 32.
  return (
    <View style={[ns.center, tint, { width: size, height: size, borderRadius: radius.pill }]}>
      <Icon name={icon} size={size / 2} color={color} />
    </View>
  );
}
