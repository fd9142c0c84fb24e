/*
 * Checks what survives when a server copy is merged into the ticket being edited: which values
 * come from the copy and which the device keeps. The cases call `withCloudCopy` directly, except
 * the one for a merged order, which goes through the store with `startTicket` and `showCloudCopy`.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { setKitchenState } from '@/data/tickets/writes/storedLines';
import { isOneOf } from '../lines/changeLines';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { takeNewLines } from './newLines';
import { showCloudCopy, withCloudCopy } from './reloadTicket';
import { startTicket } from './ticketOperation';

const ticket = (...products: TicketItem[]) => makeTicket({ id: 't1', products });

test('a reload keeps unsent lines and print flags', () => {
  const edited = ticket(
    makeLine({ transactionId: 'temp-3' }),
    makeLine({ id: 'b', transactionId: 'temp-2', isSendDb: true, isNew: true }),
    makeLine({ id: 'a', isSendDb: true }),
  );
  // The copy says `isNew: false` for b, so the `isNew: true` expected below comes from this
  // record. Line a gets no record here and stays false.
  setKitchenState('t1', [makeLine({ id: 'b' })], 'due');
  const copy = ticket(
    makeLine({ id: 'b', isSendDb: true, isNew: false, isGifted: true }),
    makeLine({ id: 'a', isSendDb: true, isNew: false }),
  );
  const reloaded = withCloudCopy(edited, { ...copy, payments: [{ id: 'p1', amount: 20 }] });
  expect(reloaded.products).toMatchObject([
    { transactionId: 'temp-3' },
    { id: 'b', transactionId: 'temp-2', isNew: true, isGifted: true },
    { id: 'a', isNew: false },
  ]);
  // The copy's payment of 20 leaves 100 - 20 = 80. It has an id, so it also appears in
  // `cancelPayments`.
  expect(reloaded).toMatchObject({ totalAmount: 100, remainingAmount: 80, cancelPayments: [{ id: 'p1' }] });
  expect(withCloudCopy(edited, { ...copy, id: 'of another table' })).toBe(edited);
});

test('the lines of a held order are not new once another till has taken it off hold', () => {
  // The merge takes `isNew` from the copy's side, so the flag set here must not survive.
  const held = { ...ticket(makeLine({ id: 'a', isSendDb: true, isNew: true })), orderStatus: 'Pending' };
  const copy = { ...ticket(makeLine({ id: 'a', isSendDb: true })), orderStatus: 'None' };
  expect(withCloudCopy(held, copy).products).toMatchObject([{ isNew: false }]);
});

test('the till that has merged a held order into a bill prints it, and no other', () => {
  // Nothing is recorded as due for c in this test, so its flag from the held order must not lead
  // to a print.
  const held = { ...ticket(makeLine({ id: 'c', isSendDb: true, isNew: true })), orderStatus: 'Pending' };
  startTicket(held);
  showCloudCopy({ ...ticket(), orderStatus: 'None' });
  expect(takeNewLines(useTicketProductSelectionStore.getState().tktCurrentTicket!)).toBeNull();
});

test('a cancelled line does not change together with the draft that replaces it', () => {
  // Both lines carry temp-1. The merge drops that id from the cancelled line, so the match finds
  // the draft alone.
  const draft = makeLine({ transactionId: 'temp-1', quantity: 2 });
  const cancelled = makeLine({ id: 'a', transactionId: 'temp-1', isSendDb: true, isCanceled: true });
  const { products } = withCloudCopy(ticket(draft), ticket(cancelled));
  expect(products.filter(isOneOf([draft]))).toEqual([draft]);
});

test('a reload does not charge an included property again when the server omits the flag', () => {
  // The 25 already contains the 5 for rice. Without the flag, restored by matching `propertyId`,
  // the total would be 30.
  const rice = { propertyId: 'rice', price: 5 };
  const line = makeLine({ id: 'a', price: 25, isSendDb: true, properties: [rice] });
  const edited = ticket({ ...line, properties: [{ ...rice, includeProductPrice: true }] });
  expect(withCloudCopy(edited, ticket(line)).totalAmount).toBe(25);
});
