import { type ComponentType, useLayoutEffect } from 'react';
import { ActivityIndicator, KeyboardAvoidingView, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBTMStore } from '@/core/session/btmStore';
import { logout } from '@/core/session/logout';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { BranchInfoStep } from './BranchInfoStep';
import { ChooseBranchStep } from './ChooseBranchStep';
import { ChooseDepartmentStep } from './ChooseDepartmentStep';
import { CompanyInfoStep } from './CompanyInfoStep';
import { useOnboardingStore } from './onboardingStore';
import { ReadyStep } from './ReadyStep';
import { StepIndicator } from './StepIndicator';
import { useStepMargin } from './StepPage';
import { openWizard } from './wizardSession';

const TOTAL_STEPS = 5;
const STEPS: Record<number, ComponentType> = {
  1: ChooseBranchStep,
  2: BranchInfoStep,
  3: ChooseDepartmentStep,
  4: CompanyInfoStep,
  5: ReadyStep,
};

export function OnboardingScreen() {
  useLayoutEffect(openWizard, []);
  const theme = useThemeTokens();
  const { top } = useSafeAreaInsets();
  const paddingHorizontal = useStepMargin();
  const current = useOnboardingStore((wizard) => wizard.onboardingCurrentStep);
  const Step = STEPS[current] ?? ChooseBranchStep;
  return (
    <KeyboardAvoidingView behavior="padding" style={[ns.flex1, theme.bgScreen, { paddingTop: top }]}>
      <View style={[styles.top, { paddingHorizontal }]}>
        <View style={ns.rowBetween}>
          <Text style={[ns.textXl, ns.fontBold, theme.textAccent]}>ZopCloud</Text>
          <LogoutButton />
        </View>
        <StepIndicator current={current} total={TOTAL_STEPS} />
      </View>
      <Step />
    </KeyboardAvoidingView>
  );
}

function LogoutButton() {
  const theme = useThemeTokens();
  const isLoggingOut = useBTMStore((btm) => btm.isLoggingOut);
  return (
    <Pressable
      onPress={leave}
      disabled={isLoggingOut}
      style={[styles.logout, theme.bgSurface, theme.borderMedium]}
      role="button"
      accessibilityLabel="Çıkış Yap"
      aria-busy={isLoggingOut}
    >
      {isLoggingOut ? (
        <ActivityIndicator size="small" color={theme.textSecondary.color} />
      ) : (
        <>
          <Icon name="LogOut" size={16} color={theme.textSecondary.color} />
          <Text style={[ns.textSm, ns.fontMedium, theme.textSecondary]}>Çıkış Yap</Text>
        </>
      )}
    </Pressable>
  );
}

async function leave(): Promise<void> {
  const { setIsLoggingOut } = useBTMStore.getState();
  setIsLoggingOut(true);
  try {
    await logout();
  } catch (error) {
    console.error('[OnboardingScreen] Çıkış hatası:', error);
  } finally {
    setIsLoggingOut(false);
  }
}

const styles = StyleSheet.create({
  top: { gap: 12, paddingTop: 12, paddingBottom: 8 },
  logout: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minWidth: 118,
    minHeight: 44,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 10,
  },
});
