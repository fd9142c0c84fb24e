import type { ReactElement } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { AlertLevel } from '@/core/ports/alertService';
import { colors, ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { hideToast } from './toasts';

interface ToastTexts {
  text1?: string;
  text2?: string;
}

const card = (accentColor: string) => (toast: ToastTexts) => (
  <ToastCard text1={toast.text1} text2={toast.text2} accentColor={accentColor} />
);

/** How toasts are drawn, for every toast host of the application. */
export const toastConfig: Record<AlertLevel, (toast: ToastTexts) => ReactElement> = {
  success: card(colors.success[500]),
  error: card(colors.primary[500]),
  warning: card(colors.warning[500]),
  info: card(colors.info[500]),
};

export function ToastCard({
  text1: title,
  text2: message,
  accentColor,
}: ToastTexts & { accentColor: string }) {
  const theme = useThemeTokens();
  return (
    <Pressable onPress={hideToast} style={[styles.card, theme.bgSurface, theme.borderDefault]} role="alert">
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
    </Pressable>
  );
}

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
