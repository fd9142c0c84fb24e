import { makeLine, makeTicket } from '@dev/testing/tickets';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { withCloudCopy } from './reloadTicket';

const ticket = (...products: TicketItem[]) => makeTicket({ id: 't1', products });

test('a reload keeps unsent lines and what is still to be printed', () => {
  const edited = ticket(
    makeLine({ transactionId: 'temp-3' }),
    makeLine({ id: 'b', transactionId: 'temp-2', isSendDb: true, isNew: true }),
    makeLine({ id: 'a', isSendDb: true }),
  );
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
  expect(reloaded).toMatchObject({ totalAmount: 100, remainingAmount: 80, cancelPayments: [{ id: 'p1' }] });
  expect(withCloudCopy(edited, { ...copy, id: 'of another table' })).toBe(edited);
});
