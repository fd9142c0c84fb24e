import { isRecordList, parseJson } from '@/core/utils/json';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { BekoContext } from '../BekoContext';
import type { BekoSyncInfo } from '../bekoModel';

/** Replaces the entry of the same basket, in place. Entries without a basket id accumulate. */
export function setBekoInfo(beko: BekoContext, ticket: Ticket, syncInfo: BekoSyncInfo): void {
  try {
    const others = readRecords(ticket).filter(({ basketId }) => !basketId || basketId !== syncInfo.basketId);
    ticket.entitySyncInfo = JSON.stringify([...others, syncInfo]);
  } catch (error) {
    beko.log('ERROR', '[BekoService] setBekoInfo error', error);
  }
}

export function removeBekoInfo(beko: BekoContext, ticket: Ticket, basketId: string): void {
  if (!ticket.entitySyncInfo) return;
  try {
    ticket.entitySyncInfo = JSON.stringify(readRecords(ticket).filter((each) => each.basketId !== basketId));
  } catch (error) {
    beko.log('ERROR', '[BekoService] removeBekoInfo error', error);
  }
}

export function isTicketSentToBeko(beko: BekoContext, { id, entitySyncInfo }: Ticket): boolean {
  const records = parseJson(entitySyncInfo);
  if (isRecordList(records) && records.some(({ isSend }) => isSend)) return true;
  return Boolean(id && beko.cloudBaskets.has(id));
}

export const writeSyncRecord = (
  beko: BekoContext,
  ticket: Ticket,
  { receiptInfo, basketId, status }: Pick<BekoSyncInfo, 'receiptInfo' | 'basketId' | 'status'>,
): void =>
  setBekoInfo(beko, ticket, {
    createDate: new Date().toISOString(),
    receiptInfo,
    userId: beko.userId,
    basketId,
    status,
    isSend: true,
  });

function readRecords({ entitySyncInfo }: Ticket) {
  const records = parseJson(entitySyncInfo || '[]');
  if (!isRecordList(records)) throw new Error('entitySyncInfo is not a list');
  return records;
}
