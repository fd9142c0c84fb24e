import { makeTemplate } from '@dev/testing/printing';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { ServiceFreeType, TicketTagGroupType } from '@/data/tags/tagTypes';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { TicketTagEntry } from '@/data/tickets/ticketTypes';
import { buildTemplateValues } from '../job/templateValues';
import { toPrintRequest } from './printContext';

const percentTag = (ticketTagGroupType: TicketTagGroupType, note: string): TicketTagEntry => ({
  ticketTagGroupType,
  ticketTagGroupServiceFreeType: ServiceFreeType.Round,
  note,
});

test('the figures of a bill add up with a service fee, a campaign tag, a discount and a payment', () => {
  const ticket = recomputeTicket(
    makeTicket({
      products: [makeLine({ price: 200 })],
      tags: [percentTag(TicketTagGroupType.ServiceFree, '10'), percentTag(TicketTagGroupType.Discount, '5')],
      discounts: [{ discountType: 'Amount', value: 9 }],
      payments: [{ amount: 50 }],
    }),
  );
  const context = { ticket, setTicket: jest.fn(), isStillOpen: () => true };
  const request = toPrintRequest(context, { printers: [], printerMaps: [] }, makeTemplate('bill'));
  expect(buildTemplateValues(request)).toMatchObject({
    totalAmount: '220.00',
    discountTotal: '20.00',
    paymentTotal: '50.00',
    remainingAmount: '150.00',
  });
});
