import { restCalls } from '../restCalls';
import type { OnboardingRequest } from './onboardingTypes';

const { call } = restCalls('backoffice', 'Onboarding');

export const onboardingService = {
  /** Throws an error with a message for the user. */
  async submitOnboarding(request: OnboardingRequest): Promise<void> {
    const result = await call('post', 'companies/onboarding', request);
    if (!result.success) throw new Error(result.error || 'Onboarding işlemi başarısız');
  },
};
