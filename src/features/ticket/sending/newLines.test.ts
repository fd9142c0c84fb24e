/*
 * Checks how the store of new lines restores isNew on a copy of a ticket that has lost it, and
 * when it stops doing so.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { useNewLinesStore, withNewLines } from './newLines';

test('a held ticket comes back with the lines that were not printed, for a day', () => {
  const held = makeTicket({
    id: 't1',
    products: [makeLine({ id: 'a', isNew: true }), makeLine({ id: 'b' })],
  });
  const read = { ...held, products: held.products.map((line) => ({ ...line, isNew: false })) };
  const isNew = () => withNewLines(read).products.map((each) => each.isNew);
  useNewLinesStore.getState().rememberNewLines(held);
  expect(isNew()).toEqual([true, false]);
  // Only the next read of the clock is 25 hours ahead. Later ones get the real time again.
  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 25 * 60 * 60_000);
  expect(isNew()).toEqual([false, false]);
  useNewLinesStore.getState().forgetNewLines('t1');
  expect(isNew()).toEqual([false, false]);
});
