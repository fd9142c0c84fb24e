/*
 * Checks the bottom padding of `Screen` from its two sources: the keyboard, simulated with emitted
 * events, and the safe area insets, supplied through contexts.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { AppModal } from '../dialogs/AppModal';
import { Screen } from './Screen';
import { BottomInsetAppliedContext } from './safeArea';

test('the padding follows the keyboard, also one that was open before', async () => {
  const emit = (name: string, screenY: number) =>
    act(async () => DeviceEventEmitter.emit(name, { endCoordinates: { screenY } }));
  // Sent before the render, so no listener of the screen hears it; the position must be read on
  // mount.
  await emit('keyboardDidShow', 500);
  render(<Screen />);
  const layout = { x: 0, y: 0, width: 400, height: 800 };
  fireEvent(screen.root, 'layout', { nativeEvent: { layout } });
  // The view ends at 800 and the keyboard starts at 500, which leaves 300 to pad.
  expect(screen.root).toHaveStyle({ paddingBottom: 300 });

  // Android reports the window's height without the system bars.
  await emit('keyboardDidHide', 728);
  // Using the 728 of the hide event would leave 800 - 728 = 72 here.
  expect(screen.root).toHaveStyle({ paddingBottom: 0 });
  await emit('keyboardDidShow', 450);
  expect(screen.root).toHaveStyle({ paddingBottom: 350 });
});

test('the bottom inset is padded once: by the root view, or by a screen in a modal', () => {
  render(
    <SafeAreaInsetsContext value={{ top: 24, right: 8, bottom: 48, left: 30 }}>
      <BottomInsetAppliedContext value>
        <Screen testID="route" />
        <AppModal>
          <Screen testID="modal" />
        </AppModal>
      </BottomInsetAppliedContext>
    </SafeAreaInsetsContext>,
  );
  const sides = { paddingTop: 24, paddingRight: 8, paddingLeft: 30 };
  // The context is true for the route, so it adds no bottom padding; the modal resets the context
  // and its screen pads the full 48.
  expect(screen.getByTestId('route')).toHaveStyle({ ...sides, paddingBottom: 0 });
  expect(screen.getByTestId('modal')).toHaveStyle({ ...sides, paddingBottom: 48 });
});
