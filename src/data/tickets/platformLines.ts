import { log } from '@/core/log/logService';
import type { Ticket } from './ticketTypes';

type TicketStep = (ticket: Ticket) => Promise<unknown>;
let match: TicketStep = async () => undefined;

/** Registered by the platform connector, which is in a higher layer and links its lines to the menu. */
export const registerYemeksepetiMatcher = (step: TicketStep): void => {
  match = step;
};

/** Every read does this: the till shows the linked products and prints each line where its product belongs. */
export async function linkPlatformLines(ticket: Ticket): Promise<void> {
  if (ticket.platformName !== 'Yemeksepeti') return;
  await match(ticket).catch((error) =>
    log('Sale', 'error', 'Yemeksepeti ticket ürün eşleme hatası', {
      ticketId: ticket.id,
      error: error instanceof Error ? error.message : error,
    }),
  );
}
