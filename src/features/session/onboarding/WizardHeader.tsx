/*
 * Shows the product name, a sign-out button and the step indicator at the top of a wizard page. It
 * reads the current step and the sign-out progress from their stores, so pages pass it nothing.
 */
import { View } from 'react-native';
import { logout } from '@/core/session/auth/logout';
import { useBTMStore } from '@/core/session/btmStore';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { ns } from '@/ui/theme/themeIndex';
import { useOnboardingStore } from './onboardingStore';
import { StepIndicator } from './StepIndicator';

/**
 * Must match the number of steps that OnboardingScreen maps, since the indicator's text and line
 * are computed from it.
 */
const TOTAL_STEPS = 5;

export function WizardHeader() {
  const current = useOnboardingStore((wizard) => wizard.onboardingCurrentStep);
  const isLoggingOut = useBTMStore((btm) => btm.isLoggingOut);
  return (
    <View style={ns.gap1}>
      <View style={ns.rowBetween}>
        <AppText variant="title" weight="bold" tone="accent">
          ZopCloud
        </AppText>
        <Button
          kind="secondary"
          icon="LogOut"
          text="Çıkış Yap"
          busyText=""
          isBusy={isLoggingOut}
          onPress={() => logout().catch(console.error)}
        />
      </View>
      <StepIndicator current={current} total={TOTAL_STEPS} />
    </View>
  );
}
