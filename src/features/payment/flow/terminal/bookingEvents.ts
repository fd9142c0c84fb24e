import type { Ticket } from '@/data/tickets/ticketTypes';
import type { BookingOutcome } from '@/features/payment/terminal/service/PavoReporter';

export interface Booking {
  outcome: BookingOutcome;
  /** The ticket with the booked payments. */
  ticket?: Ticket;
}

type Listener = (ticketId: string, booking: Promise<Booking>) => void;

const listeners = new Set<Listener>();

/**
 * Runs a request of the terminal service and waits for the booking that it starts on this ticket, if any.
 * The service itself does not wait for the booking of a new sale.
 */
export async function withBooking<Result>(ticketId: string, request: () => Promise<Result>) {
  let started: Promise<Booking> | undefined;
  const listener: Listener = (bookedId, booking) => {
    if (bookedId === ticketId) started = booking;
  };
  listeners.add(listener);
  const result = await request().finally(() => listeners.delete(listener));
  return { result, booking: await started };
}

export const announceBooking: Listener = (ticketId, booking) => {
  for (const listener of listeners) listener(ticketId, booking);
};
