/*
 * Draws a text button whose box and tone come from a look chosen by kind, or from one shared look
 * when disabled. The tone is then resolved to a colour for the icon and the spinner, while the
 * text takes the tone itself, so all of them match. Pressing, blocking and accessibility state are
 * left to `AppPressable`.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Spinner } from '../feedback/Spinner';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { primaryFill } from '../theme/primaryFill';
import { radius } from '../theme/radius';
import { ns, type ThemeTokens } from '../theme/themeIndex';
import { colors } from '../theme/tokens';
import { type Tone, useTones } from '../theme/tones';
import { useThemeTokens } from '../theme/useThemeTokens';
import { AppPressable } from './AppPressable';
import { AppText } from './AppText';

type ButtonKind = 'primary' | 'secondary' | 'danger' | 'quiet';

interface ButtonProps {
  text: string;
  onPress: () => void;
  /** Use `danger` for every action that deletes or discards something. */
  kind?: ButtonKind;
  icon?: IconName;
  /** Shows a spinner and ignores presses. */
  isBusy?: boolean;
  /** Replaces `text` while busy; an empty string leaves only the spinner. */
  busyText?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * `kind` has to come before `icon`, whose default depends on it. `busyText` falls back to `text`
 * only when it is undefined, so an empty string is kept and hides the text, while the accessible
 * name stays `text`.
 */
export function Button({
  text,
  onPress,
  kind = 'primary',
  icon = kind === 'danger' ? 'AlertTriangle' : undefined,
  isBusy = false,
  busyText = text,
  disabled = false,
  style,
}: ButtonProps) {
  const theme = useThemeTokens();
  const shownText = isBusy ? busyText : text;
  // Disabled replaces the colours of every kind, which is why `dimsWhenDisabled` is false below:
  // the control would otherwise be faded on top of its grey look. A busy button keeps the colours
  // of its kind.
  const { box, tone } = disabled ? disabledLook(theme) : LOOKS[kind](theme);
  const color = useTones()[tone];
  return (
    <AppPressable
      onPress={onPress}
      label={text}
      disabled={disabled}
      dimsWhenDisabled={false}
      isBusy={isBusy}
      style={[styles.button, box, style]}
    >
      {isBusy ? <Spinner color={color} /> : <Icon name={icon} size={18} color={color} />}
      {shownText ? (
        <AppText weight="semibold" align="center" tone={tone} style={styles.text}>
          {shownText}
        </AppText>
      ) : null}
    </AppPressable>
  );
}

/**
 * A function rather than a constant, since the theme is known only during a render.
 */
type Look = (theme: ThemeTokens) => { box: StyleProp<ViewStyle>; tone: Tone };

const LOOKS: Record<ButtonKind, Look> = {
  primary: () => ({ box: primaryFill, tone: 'inverse' }),
  secondary: (theme) => ({ box: [theme.bgSurface, ns.border, theme.borderMedium], tone: 'default' }),
  // The brand colour is red too, so a filled red button would read as "save".
  danger: (theme) => ({ box: [theme.bgDanger50, styles.danger], tone: 'danger' }),
  quiet: () => ({ box: null, tone: 'secondary' }),
};

const disabledLook: Look = (theme) => ({ box: theme.divider, tone: 'subtle' });

/**
 * The thicker edge of `danger` is taken out of its padding: 2 + 8 equals the 10 of `button`, so
 * its content sits as far from the outer edge as in a button without a border.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: radius.control,
  },
  danger: { borderWidth: 2, borderColor: colors.danger[500], paddingVertical: 8 },
  text: { flexShrink: 1, minWidth: 0 },
});
