/*
 * Shows a checklist that ticks itself off over three seconds, then enables the button that
 * finishes the wizard. Timers started on mount write flags and a counter to the onboarding store,
 * and the lines of the list subscribe to the values they show. The button waits for the last flag
 * and shows a busy state while the store says the wizard is being submitted.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Spinner } from '@/ui/feedback/Spinner';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { finishOnboarding } from '../finishOnboarding';
import { useOnboardingStore } from '../onboardingStore';
import { StepPage } from '../StepPage';

export function ReadyStep() {
  // The function returns its own cleanup, which React runs on unmount.
  useEffect(animateChecklist, []);
  const theme = useThemeTokens();
  // The third flag is the last to be set, so the button opens about three seconds after mounting.
  const isReady = useOnboardingStore((wizard) => wizard.onboardingReadyPage.step3Done);
  const isSubmitting = useOnboardingStore((wizard) => wizard.onboardingReadyPage.isSubmitting);
  return (
    <StepPage
      title="Başlamak İçin Hazırsınız!"
      subtitle="Bize verdiğiniz bilgilerle hesabınızı hazırlıyoruz."
      onBack={() => useOnboardingStore.getState().setOnboardingCurrentStep(4)}
      button={{
        text: 'Hadi Başlayalım!',
        busyText: '',
        icon: undefined,
        disabled: !isReady,
        isBusy: isSubmitting,
        onPress: finishOnboarding,
      }}
    >
      <Card style={ns.gap3}>
        <AppText variant="title">Sizin için;</AppText>
        <ReadyLine flag="step1Done" strong="Salon" after=" adında bir alan" />
        <TablesLine />
        <ReadyLine
          flag="step3Done"
          before="Seçtiğiniz işletme konseptine özel tanımladığımız "
          strong="ürünler"
        />
        <View style={[styles.line, theme.divider]} />
        <AppText variant="title">Dilerseniz;</AppText>
        <Hint
          strong="Ayarlar / Masalar - Alan Yönetimi"
          after=" sayfasından masa ve alanlarınızı ayarlayabilirsiniz."
        />
        <Hint
          strong="Ayarlar / Ürün Yönetimi"
          after=" sayfasından ürün ve kategorilerinizi ayarlayabilirsiniz."
        />
      </Card>
    </StepPage>
  );
}

/** Only an animation: the cloud creates these records after the wizard is submitted. */
function animateChecklist() {
  const { resetOnboardingReadyPage, setOnboardingReadyPageField, incrementOnboardingReadyCounter } =
    useOnboardingStore.getState();
  // The flags live in the store and outlast the component. Without the reset, a second visit would
  // start with the lines already ticked.
  resetOnboardingReadyPage();
  const timers = [
    setTimeout(() => setOnboardingReadyPageField({ step1Done: true }), 1000),
    setTimeout(() => setOnboardingReadyPageField({ step2Done: true }), 2000),
    setTimeout(() => setOnboardingReadyPageField({ step3Done: true }), 3000),
  ];
  // At one step per 200 ms, the counter has been raised about ten times when `step2Done` is set at
  // 2000 ms.
  const counting = setInterval(incrementOnboardingReadyCounter, 200);
  // Going back before the three seconds are over must stop the pending timers, or they would tick
  // lines during the next visit.
  return () => {
    timers.forEach(clearTimeout);
    clearInterval(counting);
  };
}

/**
 * One sentence with an emphasized middle part. `before` and `after` carry their own spaces, as in
 * " adında bir alan", because none are added when the parts are joined.
 */
interface Sentence {
  before?: string;
  strong: string;
  after?: string;
}

/**
 * Shows a spinner until its flag is set, then a check mark.
 */
function ReadyLine({ flag, ...sentence }: Sentence & { flag: 'step1Done' | 'step2Done' | 'step3Done' }) {
  const theme = useThemeTokens();
  const isDone = useOnboardingStore((wizard) => wizard.onboardingReadyPage[flag]);
  return (
    <View style={[ns.row, ns.gap3]}>
      <View style={[styles.circle, isDone ? theme.bgSuccess : theme.bgSurfaceSecondary]}>
        {isDone ? (
          <Icon name="Check" size={14} color={theme.textInverse.color} />
        ) : (
          <Spinner label="Hazırlanıyor" />
        )}
      </View>
      <SentenceText {...sentence} />
    </View>
  );
}

/**
 * A component of its own, so that the counter, which changes five times a second, re-renders this
 * line and not the whole step.
 */
function TablesLine() {
  const count = useOnboardingStore((wizard) => wizard.onboardingReadyPage.counter);
  return <ReadyLine flag="step2Done" before="Bu alanda sizi bekleyen " strong={`${count} adet masa`} />;
}

function Hint(sentence: Sentence) {
  const theme = useThemeTokens();
  return (
    <View style={[ns.row, ns.gap3]}>
      <View style={[styles.bullet, theme.bgPrimary]} />
      <SentenceText {...sentence} />
    </View>
  );
}

/**
 * The emphasized part is nested inside the outer text, so the sentence wraps as one paragraph. An
 * omitted part renders nothing.
 */
function SentenceText({ before, strong, after }: Sentence) {
  return (
    <AppText style={styles.text}>
      {before}
      <AppText variant="inherit" weight="bold" tone="accent">
        {strong}
      </AppText>
      {after}
    </AppText>
  );
}

/**
 * The bullet takes as much room as the circle: 9 + 6 + 9 = 24 wide, so hints and checklist lines
 * start at the same edge. Its top margin of 9 centres it on a 24-high line of text.
 */
const styles = StyleSheet.create({
  circle: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
  text: { flex: 1, lineHeight: 24 },
  bullet: { width: 6, height: 6, marginTop: 9, marginHorizontal: 9, borderRadius: radius.pill },
  line: { height: 1, marginVertical: 6 },
});
