/*
 * Renders the setup stack with the lock store set to locked and expects the PIN prompt.
 */
import { render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useLockScreenStore } from '../lock/lockScreenStore';
import { SetupStack } from './SetupStack';

test('a locked till without a terminal asks for the PIN before offering branches', () => {
  useLockScreenStore.getState().setLocked(true);
  // Fixed insets are provided directly, so nothing has to measure a device.
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <SetupStack />
    </SafeAreaInsetsContext>,
  );
  expect(screen.getByText('PIN kodunuzu giriniz')).toBeTruthy();
});
