/*
 * Draws a pressable box with an icon and an optional text, coloured by one of three tones. The
 * tone picks a fill and a border from TINTS and a foreground colour from useTones, and disabled
 * overrides all three.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { colors } from '@/ui/theme/tokens';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/**
 * fill is the key of a theme style, looked up on render so that it follows the current theme,
 * while borderColor is a fixed colour. The const assertion keeps the keys literal, which
 * theme[fill] needs to type-check.
 */
const TINTS = {
  success: { fill: 'bgSuccess50', borderColor: colors.success[500] },
  danger: { fill: 'bgDanger50', borderColor: colors.danger[500] },
  accent: { fill: 'bgPrimary50', borderColor: colors.primary[500] },
} as const;

interface TintedButtonProps {
  /** A disabled button is grey. */
  tone: keyof typeof TINTS;
  icon: IconName;
  text: string;
  /**
   * The text still goes to AppPressable as the label, so it is required even for a button that
   * shows just its icon.
   */
  hidesText?: boolean;
  onPress: () => void;
  disabled?: boolean;
  /**
   * Comes last in the style list, so it wins over the button's own size and colours.
   */
  style?: StyleProp<ViewStyle>;
}

export function TintedButton({ tone, icon, text, hidesText, onPress, disabled, style }: TintedButtonProps) {
  const theme = useThemeTokens();
  const color = useTones()[disabled ? 'subtle' : tone];
  const { fill, borderColor } = TINTS[tone];
  const box = disabled ? [theme.bgSurfaceSecondary, theme.borderMedium] : [theme[fill], { borderColor }];
  return (
    <AppPressable onPress={onPress} label={text} disabled={disabled} style={[styles.button, box, style]}>
      <Icon name={icon} size={18} color={color} />
      {hidesText ? null : (
        <AppText variant="label" weight="semibold" color={color} style={styles.text}>
          {text}
        </AppText>
      )}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  text: { flexShrink: 1 },
});
