import { getAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/authCoreStore';
import { onboardingService } from './onboardingService';
import { type OnboardingWizard, useOnboardingStore } from './onboardingStore';
import type { OnboardingRequest } from './onboardingTypes';
import { hasSessionRunOut } from './wizardSession';

/** Sends the answers. Once the cloud has them, the user is onboarded and the root navigator moves on. */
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

/** Somebody else may have signed in while the answer was on its way. */
function markOnboarded(senderId: string | undefined): void {
  const { authUser, authToken, setAuthCredentials } = useAuthCoreStore.getState();
  if (!authUser || !authToken || authUser.id !== senderId) return;
  setAuthCredentials({ ...authUser, isOnboarded: true }, authToken);
}

const failureText = (error: unknown): string =>
  hasSessionRunOut()
    ? 'Oturumunuzun süresi doldu. Bilgileriniz duruyor, giriş yaptıktan sonra tekrar gönderin.'
    : (error as Error | undefined)?.message || 'Kurulum tamamlanırken bir hata oluştu';
