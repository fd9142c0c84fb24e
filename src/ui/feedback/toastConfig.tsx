/*
 * Maps each alert level to a function that renders its toast as a card with a coloured strip. The
 * levels differ only in the strip's colour; surface and border come from the theme when the card
 * renders.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AlertLevel } from '@/core/ports/alertService';
import { AppText } from '../controls/AppText';
import { colors, ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';

interface ToastProps {
  text1?: string;
  text2?: string;
}

/**
 * Fixes the colour once per level and leaves a function that takes the toast. Only the two texts
 * are passed on.
 */
const card = (accentColor: string) => (toast: ToastProps) => (
  <ToastCard text1={toast.text1} text2={toast.text2} accentColor={accentColor} />
);

export const toastConfig: Record<AlertLevel, (toast: ToastProps) => ReactElement> = {
  success: card(colors.success[500]),
  error: card(colors.primary[500]),
  warning: card(colors.warning[500]),
  info: card(colors.info[500]),
};

/**
 * Either text may be missing or empty and is then left out. The title is limited to one line and
 * the message to five, so a long failure cannot fill the screen.
 */
export function ToastCard({
  text1: title,
  text2: message,
  accentColor,
}: ToastProps & { accentColor: string }) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.card, theme.bgSurface, theme.borderDefault]} role="alert">
      <View style={[styles.accent, { backgroundColor: accentColor }]} />
      <View style={styles.texts}>
        {title ? (
          <AppText size={14} weight="semibold" lines={1} style={message ? styles.gap : null}>
            {title}
          </AppText>
        ) : null}
        {message ? (
          <AppText variant="detail" lines={5} style={ns.lh18}>
            {message}
          </AppText>
        ) : null}
      </View>
    </View>
  );
}

/**
 * Stretching makes the strip as tall as the texts, and the hidden overflow keeps the content
 * within the card's rounded corners.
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
