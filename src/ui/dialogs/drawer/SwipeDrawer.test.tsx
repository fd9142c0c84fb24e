/*
 * Checks when a swipe closes the drawer, and that `onClose` comes once and only after the slide.
 * Fake timers let each test step through the 250 ms slide and the 30 ms removal delay that follows
 * it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { SwipeDrawer } from './SwipeDrawer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function open() {
  const onClose = jest.fn();
  render(
    <SwipeDrawer title="Liste" width={400} onClose={onClose}>
      {null}
    </SwipeDrawer>,
  );
  return onClose;
}

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

// The limits themselves do not close: 30% of the width of 400 is 120, and the speed has to exceed
// 500. Either one is enough alone, as the last two rows show.
test.each([
  { translationX: 120, velocityX: 500, closes: false },
  { translationX: 121, velocityX: 0, closes: true },
  { translationX: 15, velocityX: 501, closes: true },
])('a swipe of $translationX at speed $velocityX closes: $closes', async ({ closes, ...swipe }) => {
  const onClose = open();
  await act(async () => fireGestureHandler(getByGestureTestId('drawer-swipe'), [swipe, swipe, swipe]));
  await wait(400);
  expect(onClose).toHaveBeenCalledTimes(closes ? 1 : 0);
});

test('calls onClose once after sliding out, even if its screen was left meanwhile', async () => {
  const onClose = open();
  for (const backdropOrButton of screen.getAllByLabelText('Kapat')) fireEvent.press(backdropOrButton);
  // The close is due after 280 ms, so at 250 ms nothing may have been called.
  await wait(250);
  expect(onClose).not.toHaveBeenCalled();
  screen.unmount();
  await wait(400);
  expect(onClose).toHaveBeenCalledTimes(1);
});
