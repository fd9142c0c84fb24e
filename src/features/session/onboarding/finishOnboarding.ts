import { getAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { onboardingService } from '@/data/onboarding/onboardingService';
import type { OnboardingRequest } from '@/data/onboarding/onboardingTypes';
import { type OnboardingWizard, useOnboardingStore } from './onboardingStore';
import { hasSessionExpired } from './wizardSession';

/** Submits the wizard. On success the user is marked as onboarded, which closes the onboarding stack. */
export async function finishOnboarding(): Promise<void> {
  const wizard = useOnboardingStore.getState();
  const { isSubmitting, step3Done } = wizard.onboardingReadyPage;
  if (isSubmitting || !step3Done) return;

  const senderId = useAuthCoreStore.getState().authUser?.id;
  wizard.setOnboardingReadyPageField({ isSubmitting: true });
  try {
    await onboardingService.submitOnboarding(toRequest(wizard));
    getAlertService().success('Kurulum başarıyla tamamlandı');
    markOnboarded(senderId);
  } catch (error) {
    getAlertService().error(failureText(error));
  } finally {
    wizard.setOnboardingReadyPageField({ isSubmitting: false });
  }
}

export const toRequest = (wizard: OnboardingWizard): OnboardingRequest => ({
  company: wizard.onboardingCompany,
  // Names may be left from before the user went back and chose a single branch.
  branches: wizard.onboardingBranchType === 'single' ? [] : wizard.onboardingBranches,
  departments: wizard.onboardingDepartments,
});

/** Another user may have signed in while the request was in flight. */
function markOnboarded(senderId: string | undefined): void {
  const { authUser, authToken, setAuthCredentials } = useAuthCoreStore.getState();
  if (!authUser || !authToken || authUser.id !== senderId) return;
  setAuthCredentials({ ...authUser, isOnboarded: true }, authToken);
}

const failureText = (error: unknown): string =>
  hasSessionExpired()
    ? 'Oturumunuzun süresi doldu. Bilgileriniz duruyor, giriş yaptıktan sonra tekrar gönderin.'
    : (error as Error | undefined)?.message || 'Kurulum tamamlanırken bir hata oluştu';
