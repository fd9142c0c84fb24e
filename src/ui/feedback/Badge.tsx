import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppText } from '../controls/AppText';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { radius } from '../theme/radius';
import { useTones } from '../theme/tones';
import { useThemeTokens } from '../theme/useThemeTokens';

interface BadgeProps {
  text: string | number;
  tone?: keyof typeof TINTS;
  icon?: IconName;
  /** 1 by default. */
  lines?: number;
  /** Colours that are data, such as a platform's brand. They override `tone`. */
  color?: string;
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** A short status or a count. */
export function Badge({
  text,
  tone = 'default',
  icon,
  lines = 1,
  color,
  backgroundColor,
  style,
}: BadgeProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <View style={[styles.badge, backgroundColor ? { backgroundColor } : theme[TINTS[tone]], style]}>
      {icon ? <Icon name={icon} size={12} color={color ?? tones[tone]} /> : null}
      <AppText
        variant="caption"
        weight="semibold"
        tone={tone}
        color={color}
        lines={lines}
        style={styles.text}
      >
        {text}
      </AppText>
    </View>
  );
}

const TINTS = {
  default: 'bgSurfaceSecondary',
  accent: 'bgPrimary50',
  danger: 'bgDanger50',
  success: 'bgSuccess50',
  warning: 'bgWarning50',
  info: 'bgInfo50',
} as const;

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minWidth: 22,
    minHeight: 22,
    paddingHorizontal: 8,
    borderRadius: radius.pill,
  },
  // A single line is clipped to its box, which would cut the dots off Ö and İ.
  text: { lineHeight: 18 },
});
