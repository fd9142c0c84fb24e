/*
 * Drives the rendered wizard by writing to the shared store and emitting the hardwareBackPress
 * event, then reads the position from the step text.
 */
import { act, render, screen } from '@testing-library/react-native';
import { BackHandler, DeviceEventEmitter } from 'react-native';
import { OnboardingScreen } from './OnboardingScreen';
import { useOnboardingStore } from './onboardingStore';

/**
 * A snapshot whose setters still write to the live store; its plain fields keep their values from
 * load time.
 */
const wizard = useOnboardingStore.getState();
const pressSystemBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

test('the system back button goes one step back, except while submitting and on the first step', () => {
  const exitApp = jest.spyOn(BackHandler, 'exitApp').mockImplementation();
  render(<OnboardingScreen />);
  act(() => wizard.setOnboardingCurrentStep(5));
  act(() => wizard.setOnboardingReadyPageField({ isSubmitting: true }));
  pressSystemBack();
  expect(screen.getByText('Adım 5 / 5')).toBeTruthy();

  act(() => wizard.setOnboardingReadyPageField({ isSubmitting: false }));
  // Step 2 is passed over because no branch type was confirmed, and step 3 returns to 2 only for
  // 'multiple'.
  for (const step of [4, 3, 1]) {
    pressSystemBack();
    expect(screen.getByText(`Adım ${step} / 5`)).toBeTruthy();
  }
  expect(exitApp).not.toHaveBeenCalled();
  pressSystemBack();
  expect(exitApp).toHaveBeenCalled();
});
