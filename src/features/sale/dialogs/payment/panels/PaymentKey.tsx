/*
 * Draws one button in one of four looks: `kind` picks an entry of `LOOKS`, which turns the current
 * theme into a box style, a text tone and a font size. The tone colours the icon and the text
 * alike, and the props that are not used here go on to `AppPressable`.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import type { ThemeTokens } from '@/ui/theme/themeIndex';
import { type Tone, useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface PaymentKeyProps {
  text: string;
  onPress: () => void;
  kind?: keyof typeof LOOKS;
  /**
   * Replaces `text` as the label of the pressable, because the remaining props are spread after
   * it.
   */
  label?: string;
  icon?: IconName;
  /** Puts the icon above the text. */
  isStacked?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A button of the payment dialog. It shares its row or column evenly with its siblings. */
export function PaymentKey({ text, kind = 'action', icon, isStacked, style, ...pressable }: PaymentKeyProps) {
  const { box, tone, size } = LOOKS[kind](useThemeTokens());
  const color = useTones()[tone];
  // The order of the styles matters: `box` is laid over the base key, and the caller's `style`
  // comes last so that it wins over both.
  return (
    <AppPressable
      label={text}
      isKey={kind === 'digit' || kind === 'quick'}
      {...pressable}
      style={[styles.key, isStacked && styles.stacked, box, style]}
    >
      {icon ? <Icon name={icon} size={18} color={color} /> : null}
      <AppText size={size} tone={tone} weight="semibold" align="center" lines={2} style={styles.text}>
        {text}
      </AppText>
    </AppPressable>
  );
}

type Look = (theme: ThemeTokens) => { box: StyleProp<ViewStyle>; tone: Tone; size: number };

/**
 * The entries are functions, so `styles.outlined` is read while rendering, when the `styles`
 * constant further down already exists. `satisfies` keeps the keys literal, and the `kind` prop is
 * typed from them.
 */
const LOOKS = {
  digit: (theme) => ({ box: theme.bgSurfaceSecondary, tone: 'default', size: 22 }),
  quick: (theme) => ({ box: theme.bgInfo50, tone: 'info', size: 16 }),
  action: (theme) => ({ box: [styles.outlined, theme.borderMedium], tone: 'default', size: 14 }),
  payment: () => ({ box: primaryFill, tone: 'inverse', size: 15 }),
} satisfies Record<string, Look>;

const styles = StyleSheet.create({
  key: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 4,
    borderRadius: radius.control,
  },
  stacked: { flexDirection: 'column' },
  outlined: { borderWidth: 1 },
  text: { flexShrink: 1 },
});
