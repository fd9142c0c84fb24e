/*
 * Checks that an early input or blur event cancels the second, delayed selection, while an
 * unrelated keyup leaves both in place.
 */
import { selectOnFocus } from './selectOnFocus';

test.each([
  ['keyup', 2],
  ['input', 1],
  ['blur', 1],
])('after an early %s event the text has been selected %d times', (event, times) => {
  jest.useFakeTimers();
  const input = Object.assign(new EventTarget(), { select: jest.fn() });
  selectOnFocus(input);
  input.dispatchEvent(new Event(event));
  jest.runAllTimers();
  expect(input.select).toHaveBeenCalledTimes(times);
});
