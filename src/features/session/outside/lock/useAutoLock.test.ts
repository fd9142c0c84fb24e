/*
 * Drives the auto-lock hook with fake timers and a bare event target standing in for the browser's
 * document.
 */
import { renderHook } from '@testing-library/react-native';
import { useAutoLock } from './useAutoLock';

const MINUTE = 60_000;

test('an idle page locks after five minutes, and at every later check', () => {
  jest.useFakeTimers();
  const page = new EventTarget();
  Object.assign(globalThis, { document: page });
  const onLock = jest.fn();
  const { unmount } = renderHook(() => useAutoLock({ enabled: true, onLock }));

  jest.advanceTimersByTime(4 * MINUTE);
  page.dispatchEvent(new Event('mousemove'));
  jest.advanceTimersByTime(4.5 * MINUTE);
  expect(onLock).toHaveBeenCalledTimes(0);
  // Activity came at 4:00 and checks run every 30 seconds, so those at 9:00 and 9:30 both find at
  // least five idle minutes.
  jest.advanceTimersByTime(MINUTE);
  expect(onLock).toHaveBeenCalledTimes(2);

  unmount();
  jest.advanceTimersByTime(10 * MINUTE);
  expect(onLock).toHaveBeenCalledTimes(2);
  Reflect.deleteProperty(globalThis, 'document');
  jest.useRealTimers();
});
