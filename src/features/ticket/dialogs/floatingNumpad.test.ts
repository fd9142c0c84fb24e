/*
 * Checks the text that a run of numpad keys produces and which dialog receives a key when several
 * are open. The handler list is shared by the module, so the first dispatch must come before
 * anything is pushed.
 */
import {
  applyFloatingNumpadKeyToDecimalString,
  dispatchSaleFloatingNumpadKey,
  popSaleFloatingNumpadHandler,
  pushSaleFloatingNumpadHandler,
} from './floatingNumpad';

test.each([
  ['', ['5'], '5'],
  ['0', ['0', '5'], '5'],
  ['0', [',', '5'], '0.5'],
  ['', ['.'], '0.'],
  ['12', [',', '5', ','], '12.5'],
  ['12.5', ['backspace'], '12.'],
  ['7', ['backspace', 'backspace'], '0'],
  ['12', ['-', '10'], '12'],
  ['1234', ['5', ',', '5'], '1234.'],
])('"%s" and the keys %j give "%s"', (text, keys, result) => {
  // The limit of 4 stops digits but not the point: '1234' refuses the 5, becomes '1234.' and
  // refuses the next 5.
  const typed = keys.reduce((now, key) => applyFloatingNumpadKeyToDecimalString(now, key, 4), text);
  expect(typed).toBe(result);
});

test('sends keys to the most recently opened dialog', () => {
  const price = jest.fn();
  const quantity = jest.fn();
  expect(dispatchSaleFloatingNumpadKey('1')).toBe(false);
  pushSaleFloatingNumpadHandler(price);
  pushSaleFloatingNumpadHandler(quantity);
  expect(dispatchSaleFloatingNumpadKey('2')).toBe(true);
  popSaleFloatingNumpadHandler();
  dispatchSaleFloatingNumpadKey('3');
  expect(quantity.mock.calls).toEqual([['2']]);
  expect(price.mock.calls).toEqual([['3']]);
});
