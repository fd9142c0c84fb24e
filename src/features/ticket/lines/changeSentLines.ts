import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { type ChangeResult, changeOnce } from '@/data/tickets/writes/changeOnce';
import { withCloudCopy } from '../sending/reloadTicket';
import type { LineActionOptions } from './lineAction';

interface LinesChange {
  ticketId: string;
  lineIds: string[];
  send: () => Promise<boolean>;
  isChanged: (line: TicketItem) => boolean;
}

/** After "found" the ticket being edited already shows the change; after "sent" the caller applies it. */
export async function changeSentLines(
  { setTicket }: Pick<LineActionOptions, 'setTicket'>,
  { ticketId, lineIds, send, isChanged }: LinesChange,
): Promise<ChangeResult['status']> {
  const isApplied = ({ products }: Ticket): boolean => {
    const lines = (products ?? []).filter(({ id }) => id && lineIds.includes(id));
    return lines.length > 0 && lines.every(isChanged);
  };
  const { status, ticket: copy } = await changeOnce(ticketId, { send, isApplied });
  if (copy) setTicket((current) => withCloudCopy(current, copy));
  return status;
}
