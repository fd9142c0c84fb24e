/*
 * Posts the finished wizard to the backoffice and turns an unsuccessful result into a thrown Error
 * whose message can be shown to the user.
 */
import { restCalls } from '@/data/restCalls';
import type { OnboardingRequest } from './onboardingTypes';

const { call } = restCalls('backoffice', 'Onboarding');

export const onboardingService = {
  /** Raises what the user has to read. */
  async submitOnboarding(request: OnboardingRequest): Promise<void> {
    const result = await call('post', 'companies/onboarding', request);
    if (!result.success) throw new Error(result.error || 'Onboarding işlemi başarısız');
  },
};
