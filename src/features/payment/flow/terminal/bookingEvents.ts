import type { Ticket } from '@/data/tickets/ticketTypes';

export interface Booking {
  isBooked: boolean;
  /** The ticket with the booked payments. */
  ticket?: Ticket;
}

type Listener = (ticketId: string, booking: Promise<Booking>) => void;

const listeners = new Set<Listener>();

/** The terminal service starts a booking without waiting for it; the sale's caller gets hold of it here. */
export function onBookingStarted(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const announceBooking: Listener = (ticketId, booking) => {
  for (const listener of listeners) listener(ticketId, booking);
};
