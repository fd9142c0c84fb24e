import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';

// The plainest line and ticket; a test names only what it is about.

export const makeLine = (fields: Partial<TicketItem> = {}): TicketItem => ({
  productId: 'tea',
  productName: 'Çay',
  price: 50,
  quantity: 1,
  ...fields,
});

export const makeTicket = (fields: Partial<Ticket> = {}): Ticket => ({
  products: [],
  totalAmount: 0,
  remainingAmount: 0,
  ...fields,
});
