import { seedClosedDays } from './seed/closedDays';
import type { Ticket } from './ticketTypes';
import type { Restaurant } from './types';

/** Only the reports and the cash desk read the tickets of closed days. */
export function archiveOf(restaurant: Restaurant): Ticket[] {
  restaurant.archive ??= seedClosedDays(restaurant);
  return restaurant.archive;
}
