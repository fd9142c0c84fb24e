/*
 * Pins two formats of a request: the timestamp in its handle and the capitalisation of its keys.
 */
import { capitalizeKeys, createTransactionHandleWithDate } from './pavoRequests';

test('a handle carries the local time with six fraction digits', () => {
  // Months count from zero, so 2 is March, and 7 ms must be padded to .007000.
  const handle = createTransactionHandleWithDate('ZopCloud', '', new Date(2027, 2, 1, 0, 0, 0, 7));
  expect(handle.TransactionDate).toBe('2027-03-01T00:00:00.007000');
});

test('keys are capitalised at every depth, except in the printed layout', () => {
  const sale = { items: [{ name: 'a' }], note: null, bottomPrintableItems: [{ type: 'dText' }] };
  expect(capitalizeKeys({ sale })).toEqual({
    Sale: { Items: [{ Name: 'a' }], Note: null, BottomPrintableItems: [{ type: 'dText' }] },
  });
});
