/*
 * Draws each kind of toast as the same card and varies just the colour of the strip at its left
 * edge. The toast library calls the function for the toast's type, and the card takes its other
 * colours from the current theme.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ToastConfig } from 'react-native-toast-message';
import { colors, ns } from './themeIndex';
import { useThemeTokens } from './useThemeTokens';

/** How toasts are drawn, for every toast host of the application. */
export const toastConfig: ToastConfig = {
  success: (toast) => <ToastCard {...toast} accentColor={colors.success[500]} />,
  // Uses the brand red, not the danger scale.
  error: (toast) => <ToastCard {...toast} accentColor={colors.primary[500]} />,
  warning: (toast) => <ToastCard {...toast} accentColor={colors.warning[500]} />,
  info: (toast) => <ToastCard {...toast} accentColor={colors.info[500]} />,
};

/**
 * The names text1 and text2 are those the toast library passes.
 */
interface ToastCardProps {
  text1?: string;
  text2?: string;
  accentColor: string;
}

export function ToastCard({ text1: title, text2: message, accentColor }: ToastCardProps) {
  // Outside a DarkSchemeProvider the context's default applies, so the card is light.
  const theme = useThemeTokens();
  // A missing or empty text is left out, and the gap under the title is added only when a message
  // follows.
  return (
    <View style={[styles.card, theme.bgSurface, theme.borderDefault]} role="alert">
      <View style={[styles.accent, { backgroundColor: accentColor }]} />
      <View style={styles.texts}>
        {title ? (
          <Text
            style={[ns.textSm, ns.fontSemibold, theme.textPrimary, message ? styles.gap : null]}
            numberOfLines={1}
          >
            {title}
          </Text>
        ) : null}
        {message ? (
          <Text style={[ns.text13, ns.lh18, theme.textSecondary]} numberOfLines={3}>
            {message}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

/**
 * Hiding the overflow clips the strip to the card's rounded corners.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'stretch',
    width: '92%',
    minHeight: 52,
    borderWidth: 1,
    borderRadius: 10,
    overflow: 'hidden',
  },
  accent: { width: 5, borderTopLeftRadius: 10, borderBottomLeftRadius: 10 },
  texts: { flex: 1, justifyContent: 'center', paddingVertical: 10, paddingHorizontal: 14 },
  gap: { marginBottom: 2 },
});
