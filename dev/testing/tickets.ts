import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';

// A minimal line and ticket; tests override only the fields they need.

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
