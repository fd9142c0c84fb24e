import { withSharedTicketLock } from '../saleVisit';
import { placeNewLines } from './placeNewLines';
import { runOperation, storeTicketOrReport, type TicketOperation } from './ticketOperation';

/** Stores the ticket without printing or leaving it. Returns its id, or null on failure. */
export async function saveTicket(operation: TicketOperation): Promise<string | null> {
  let ticketId: string | null = null;
  const save = async () => {
    const ticket = await placeNewLines(operation);
    const stored = ticket && (await storeTicketOrReport('saveTicket', { ...operation, ticket }));
    ticketId = stored?.id ?? null;
  };
  await runOperation('saveTicket', operation, save, withSharedTicketLock);
  return ticketId;
}
