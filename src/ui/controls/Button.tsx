import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { primaryFill } from '../theme/primaryFill';
import { ns, type ThemeTokens } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';

type ButtonKind = 'primary' | 'secondary' | 'danger' | 'quiet';

interface ButtonProps {
  text: string;
  onPress: () => void;
  kind?: ButtonKind;
  icon?: IconName;
  /** Shows a spinner and takes no taps. */
  isBusy?: boolean;
  /** Stands beside the spinner; an empty text leaves the spinner alone. */
  busyText?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Button({
  text,
  onPress,
  kind = 'primary',
  icon,
  isBusy = false,
  busyText = text,
  disabled = false,
  style,
}: ButtonProps) {
  const theme = useThemeTokens();
  const shownText = isBusy ? busyText : text;
  const { box, label } = disabled ? disabledLook(theme) : LOOKS[kind](theme);
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled || isBusy}
      role="button"
      aria-busy={isBusy}
      aria-label={text}
      style={({ pressed }) => [styles.button, box, (pressed || isBusy) && ns.opacity70, style]}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={label.color} />
      ) : (
        <Icon name={icon} size={18} color={label.color} />
      )}
      {shownText ? <Text style={[styles.text, label]}>{shownText}</Text> : null}
    </Pressable>
  );
}

type Look = (theme: ThemeTokens) => { box: StyleProp<ViewStyle>; label: { color: string } };

const LOOKS: Record<ButtonKind, Look> = {
  primary: (theme) => ({ box: primaryFill, label: theme.textInverse }),
  secondary: (theme) => ({ box: [theme.bgSurface, ns.border, theme.borderMedium], label: theme.textPrimary }),
  // The brand colour is red too: a filled red button would promise "save", not "delete".
  danger: (theme) => ({
    box: [theme.bgSurface, ns.border, { borderColor: theme.textAccent.color }],
    label: theme.textAccent,
  }),
  quiet: (theme) => ({ box: null, label: theme.textSecondary }),
};

const disabledLook: Look = (theme) => ({ box: theme.divider, label: theme.textSubtle });

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 10,
  },
  text: { flexShrink: 1, fontSize: 15, fontWeight: '600', textAlign: 'center' },
});
