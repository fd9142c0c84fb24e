import { type ComponentProps, type ReactNode, useEffect, useRef } from 'react';
import { KeyboardAvoidingView, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/ui/controls/Button';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import SvgCloudLogo from '@/ui/icons/SvgCloudLogo';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface AuthPageProps {
  title: string;
  subtitle?: string;
  /** A long form starts at the top, so that its first field stays where it is while messages come and go. */
  startsAtTop?: boolean;
  /** Why the cloud would not do what was asked. */
  refusal?: string | null;
  children: ReactNode;
}

/** The column that the sign-in screens share. */
export function AuthPage({ title, subtitle, startsAtTop = false, refusal, children }: AuthPageProps) {
  const theme = useThemeTokens();
  const { top } = useSafeAreaInsets();
  const page = useRef<ScrollView>(null);
  // The button that was pressed may stand a screen below.
  useEffect(() => {
    if (refusal) page.current?.scrollTo({ y: 0 });
  }, [refusal]);
  return (
    <KeyboardAvoidingView behavior="padding" style={[ns.flex1, theme.bgScreen]}>
      <ScrollView
        ref={page}
        contentContainerStyle={[styles.page, { paddingTop: top + 24 }, !startsAtTop && ns.justifyCenter]}
        keyboardShouldPersistTaps="handled"
      >
        <View style={styles.column}>
          <View style={ns.itemsCenter}>
            <SvgCloudLogo width={224} height={82} />
          </View>
          <Text style={[styles.title, theme.textHeading]} role="heading">
            {title}
          </Text>
          {subtitle ? <Text style={[ns.text15, ns.textCenter, theme.textSecondary]}>{subtitle}</Text> : null}
          {refusal ? <Notice kind="error" text={refusal} /> : null}
          {children}
        </View>
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

/** What the cloud has answered, above the form. */
export function Notice({ kind, text }: { kind: 'success' | 'error'; text: string }) {
  const theme = useThemeTokens();
  const [ground, frame] =
    kind === 'success' ? [theme.bgSuccess50, theme.textSuccess] : [theme.bgDanger50, theme.textDanger];
  return (
    <View
      style={[ns.rounded10, ns.p3, ns.border, ground, { borderColor: frame.color }]}
      role={kind === 'error' ? 'alert' : 'status'}
    >
      <Text style={[ns.textSm, ns.lh20, theme.textPrimary]}>{text}</Text>
    </View>
  );
}

/** While it is busy only its spinner shows. */
export const SendButton = (button: ComponentProps<typeof Button>) => (
  <Button {...button} busyText="" style={styles.button} />
);

export function TextLink({ text, icon, onPress }: { text: string; icon?: IconName; onPress: () => void }) {
  const theme = useThemeTokens();
  return (
    <Pressable onPress={onPress} style={[ns.rowCenter, ns.gap2, styles.link]} role="link">
      <Icon name={icon} size={18} color={theme.textAccent.color} />
      <Text style={[ns.textSm, ns.fontSemibold, theme.textAccent]}>{text}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 24, paddingBottom: 24 },
  column: { width: '100%', maxWidth: 448, gap: 16 },
  title: { fontSize: 24, lineHeight: 28, fontWeight: '700', textAlign: 'center' },
  button: { minHeight: 52, borderRadius: 15 },
  // Wide enough for a thumb, also in a browser, without pushing its neighbours away.
  link: { minHeight: 44, marginVertical: -12 },
});
