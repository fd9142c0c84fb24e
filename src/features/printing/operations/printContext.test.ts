import { makeTemplate } from '@dev/testing/printing';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { ServiceFreeType, TicketTagGroupType } from '@/data/tags/tagTypes';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketTagEntry } from '@/data/tickets/ticketTypes';
import { buildTemplateValues } from '../job/templateValues';
import { toPrintRequest } from './printContext';

const percentTag = (ticketTagGroupType: TicketTagGroupType, note: string): TicketTagEntry => ({
  ticketTagGroupType,
  ticketTagGroupServiceFreeType: ServiceFreeType.Round,
  note,
});

/** The figures as they are printed. */
const figuresOf = (fields: Partial<Ticket>) => {
  const context = {
    ticket: recomputeTicket(makeTicket(fields)),
    setTicket: jest.fn(),
    isStillOpen: () => true,
  };
  return buildTemplateValues(
    toPrintRequest(context, { printers: [], printerMaps: [] }, makeTemplate('bill')),
  );
};

test('the figures of a bill add up with a service fee, a campaign tag, a discount and a payment', () => {
  const figures = figuresOf({
    products: [makeLine({ price: 200 })],
    tags: [percentTag(TicketTagGroupType.ServiceFree, '10'), percentTag(TicketTagGroupType.Discount, '5')],
    discounts: [{ discountType: 'Amount', value: 9 }],
    payments: [{ amount: 50 }],
  });
  expect(figures).toMatchObject({
    totalAmount: '220.00',
    discountTotal: '20.00',
    paymentTotal: '50.00',
    remainingAmount: '150.00',
  });
});

test('half a kuruş is rounded up on the bill, as on the screen', () => {
  const products = [makeLine({ price: 25.5, quantity: 0.35 })];
  expect(figuresOf({ products })).toMatchObject({ totalAmount: '8.93', remainingAmount: '8.93' });
});
