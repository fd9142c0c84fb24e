/*
 * Checks what a till knows and the cloud does not: unsent lines, temporary ids and which lines
 * still wait for a print. One test merges a cloud copy into an edited ticket, the other reads a
 * held ticket back through the real store.
 */
import type { Ticket, TicketItem } from '../../../data/tickets/ticketTypes';
import { useNewLinesStore, withNewLines } from './newLines';
import { withCloudCopy } from './reloadTicket';

const line = (fields: Partial<TicketItem>): TicketItem => ({
  productId: 'tea',
  productName: 'Çay',
  price: 50,
  quantity: 1,
  ...fields,
});
const ticket = (products: TicketItem[]): Ticket => ({
  id: 't1',
  products,
  totalAmount: 0,
  remainingAmount: 0,
});

test('a reload keeps unsent lines and what is still to be printed', () => {
  const edited = ticket([
    line({ transactionId: 'temp-3' }),
    line({ id: 'b', transactionId: 'temp-2', isSendDb: true, isNew: true }),
    line({ id: 'a', isSendDb: true }),
  ]);
  const copy = ticket([
    line({ id: 'b', isSendDb: true, isNew: false, isGifted: true }),
    line({ id: 'a', isSendDb: true, isNew: false }),
  ]);
  const reloaded = withCloudCopy(edited, { ...copy, payments: [{ id: 'p1', amount: 20 }] });
  expect(reloaded.products).toMatchObject([
    { transactionId: 'temp-3' },
    { id: 'b', transactionId: 'temp-2', isNew: true, isGifted: true },
    { id: 'a', isNew: false },
  ]);
  // The gifted line costs nothing, so two lines of 50 make 100, and the payment of 20 leaves 80.
  expect(reloaded).toMatchObject({ totalAmount: 100, remainingAmount: 80, cancelPayments: [{ id: 'p1' }] });
  expect(withCloudCopy(edited, { ...copy, id: 'of another table' })).toBe(edited);
});

test('a held ticket comes back with the lines that were not printed, for a day', () => {
  const held = ticket([line({ id: 'a', isNew: true }), line({ id: 'b' })]);
  const read = ticket([line({ id: 'a', isNew: false }), line({ id: 'b', isNew: false })]);
  const isNew = () => withNewLines(read).products.map((each) => each.isNew);
  useNewLinesStore.getState().rememberNewLines(held);
  expect(isNew()).toEqual([true, false]);
  // The mocked time serves one call, the age check in withNewLines, where 25 hours exceed the day.
  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 25 * 60 * 60_000);
  expect(isNew()).toEqual([false, false]);
  useNewLinesStore.getState().forgetNewLines('t1');
  // The clock is real again, so it is the forgetting that clears the mark here.
  expect(isNew()).toEqual([false, false]);
});
