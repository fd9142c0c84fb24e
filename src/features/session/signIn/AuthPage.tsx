/*
 * Lays out the common frame of the sign-in pages: logo, heading, optional subtitle, optional error
 * notice, then whatever form the caller passes as children. The page holds no form state; text and
 * errors arrive as props, and a new error scrolls the view back to the top. The notice is exported
 * so that a page can also show a success text, and the submit button so that the pages share one
 * height and busy look.
 */
import { type ComponentProps, type ReactNode, useEffect, useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import SvgCloudLogo from '@/ui/icons/SvgCloudLogo';
import { Screen } from '@/ui/layout/Screen';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface AuthPageProps {
  title: string;
  subtitle?: string;
  /** For long forms: their fields then do not move when a message appears. */
  startsAtTop?: boolean;
  /** The error of the last request, shown above the form. */
  error?: string | null;
  children: ReactNode;
}

/**
 * An empty or null `subtitle` or `error` renders nothing, so it takes up no gap in the column.
 * Content is centred vertically unless `startsAtTop` is set; in a centred page an appearing notice
 * moves everything around it.
 */
export function AuthPage({ title, subtitle, startsAtTop = false, error, children }: AuthPageProps) {
  const scrollRef = useRef<ScrollView>(null);
  // The submit button may be a screen below the message.
  useEffect(() => {
    // Runs only when the error text changes. The same message twice in a row scrolls again only if
    // the error was cleared in between, so callers should clear it before a new request.
    if (error) scrollRef.current?.scrollTo({ y: 0 });
  }, [error]);
  return (
    <Screen scrolls scrollRef={scrollRef} contentStyle={[styles.page, !startsAtTop && ns.justifyCenter]}>
      <View style={styles.column}>
        <View style={ns.itemsCenter}>
          <SvgCloudLogo width={224} height={82} />
        </View>
        <AppText variant="headline" align="center" isHeading>
          {title}
        </AppText>
        {subtitle ? (
          <AppText tone="secondary" align="center">
            {subtitle}
          </AppText>
        ) : null}
        {error ? <Notice kind="error" text={error} /> : null}
        {children}
      </View>
    </Screen>
  );
}

export function Notice({ kind, text }: { kind: 'success' | 'error'; text: string }) {
  const theme = useThemeTokens();
  // Both theme entries are style objects: the background one is applied whole, while the text one
  // only lends its `color` to the border.
  const [background, border] =
    kind === 'success' ? [theme.bgSuccess50, theme.textSuccess] : [theme.bgDanger50, theme.textDanger];
  // `alert` marks a message for immediate announcement by a screen reader, `status` one that can
  // wait.
  return (
    <View
      style={[styles.notice, background, { borderColor: border.color }]}
      role={kind === 'error' ? 'alert' : 'status'}
    >
      <AppText>{text}</AppText>
    </View>
  );
}

/** Shows only a spinner while it is busy. */
export const SubmitButton = (button: ComponentProps<typeof Button>) => (
  <Button {...button} busyText="" style={styles.button} />
);

/**
 * The column fills a narrow screen and stops growing at 448.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'center', padding: 24 },
  column: { width: '100%', maxWidth: 448, gap: 16 },
  notice: { padding: 12, borderWidth: 1, borderRadius: radius.control },
  button: { minHeight: 52 },
});
