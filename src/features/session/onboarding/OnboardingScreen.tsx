/*
 * Shows the wizard step whose number is held in the onboarding store. The steps move on by writing
 * a new number there, so the navigator sees one screen throughout.
 */
import { type ComponentType, useLayoutEffect } from 'react';
import { useOnboardingStore } from './onboardingStore';
import { BranchInfoStep } from './steps/BranchInfoStep';
import { ChooseBranchStep } from './steps/ChooseBranchStep';
import { ChooseDepartmentStep } from './steps/ChooseDepartmentStep';
import { CompanyInfoStep } from './steps/CompanyInfoStep';
import { ReadyStep } from './steps/ReadyStep';
import { openWizard } from './wizardSession';

const STEPS: Record<number, ComponentType> = {
  1: ChooseBranchStep,
  2: BranchInfoStep,
  3: ChooseDepartmentStep,
  4: CompanyInfoStep,
  5: ReadyStep,
};

export function OnboardingScreen() {
  // Runs once per mount, before the first paint.
  useLayoutEffect(openWizard, []);
  const current = useOnboardingStore((wizard) => wizard.onboardingCurrentStep);
  // A number outside 1 to 5 falls back to the first step.
  const Step = STEPS[current] ?? ChooseBranchStep;
  return <Step />;
}
