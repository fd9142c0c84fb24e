import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { type ChangeResult, changeOnce, type TicketChange } from '@/data/tickets/writes/changeOnce';
import { showCloudCopy } from '../sending/reloadTicket';
import { stopIfChanged } from '../sending/sameBill';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

interface LinesChange extends Pick<TicketChange, 'send' | 'isApplied' | 'settles'> {
  ticketId: string;
  lineIds: string[];
}

/**
 * Changes stored lines. Reads the ticket first: if another till has changed what the user sees, that is
 * shown, with a warning, and nothing is sent ("outdated").
 * After "found" the ticket being edited already shows the change; after "sent" the caller applies it.
 */
export async function changeSentLines(
  shown: Ticket,
  { ticketId, lineIds, ...change }: LinesChange,
): Promise<ChangeResult['status']> {
  const isOutdated = (copy: Ticket) => stopIfChanged(shown, copy, { lineIds });
  const { status, ticket: copy } = await changeOnce(ticketId, { ...change, isOutdated });
  if (copy && (status === 'found' || status === 'failed')) showCloudCopy(copy);
  if (status === 'found') announceNewReturns(shown);
  return status;
}

/** Lets the next slip show what has been returned. The server moves a part of the units to a line of their own. */
function announceNewReturns({ id: ticketId, products: known }: Ticket): void {
  const { tktCurrentTicket: edited, tktSetCurrentTicket } = useTicketProductSelectionStore.getState();
  if (!edited || edited.id !== ticketId) return;
  const products = edited.products.map((line) =>
    known.some(({ id, isReturned }) => id === line.id && isReturned)
      ? line
      : { ...line, isStateStatus: false },
  );
  tktSetCurrentTicket({ ...edited, products });
}

/** For `isApplied`: true if each of the lines is on the ticket and shows the change. */
export const areLinesChanged =
  (lineIds: string[], isChanged: (line: TicketItem) => boolean) =>
  ({ products }: Ticket): boolean =>
    lineIds.every((lineId) => products.some((line) => line.id === lineId && isChanged(line)));
