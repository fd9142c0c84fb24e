import { useEffect } from 'react';
import { repeatUntilDone } from '@/core/utils/retryDelay';
import { isPossiblyStored } from '@/data/tickets/writes/storedLines';
import { findLeftPrints } from '@/data/tickets/writes/unconfirmedWrites';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { findAskedLines } from '@/features/printing/routing/missedLines';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';

/**
 * Prints what is due of tickets that no screen shows: after a restart, or because the waiter has left the ticket before
 * its order or payment had a response. Otherwise the kitchen would get it only when this till opens the ticket again,
 * although every till shows it as sent. Also asks whether to print again what has failed.
 */
export function SlipRecovery() {
  const editedId = useTicketProductSelectionStore(({ tktCurrentTicket: edited }) => edited?.id);
  // As a text, so that whatever is added starts a new attempt.
  const leftIds = useUnconfirmedWritesStore(() => {
    const ids = findLeftPrints(editedId).map((each) => ('id' in each ? each.id : each.ticketId));
    return [...new Set(ids)].join();
  });
  // A waiter who still sees the order as unsent decides what to do with it.
  const left = useTicketProductSelectionStore(({ tktCurrentTicket: edited }) =>
    edited?.products.some((line) => isPossiblyStored(line)) ? '' : leftIds,
  );
  useEffect(() => (left ? repeatUntilDone(printLeftLines) : undefined), [left]);

  const missed = useUnconfirmedWritesStore(({ storedLines }) =>
    findAskedLines(storedLines)
      .map(({ lineId, slips }) => lineId + JSON.stringify(slips))
      .join(),
  );
  useEffect(() => (missed ? repeatUntilDone(askForMissedSlips) : undefined), [missed]);
  return null;
}

const printLeftLines = async (): Promise<boolean> => (await import('./printLeftLines')).printLeftLines();
const askForMissedSlips = async (): Promise<boolean> =>
  (await import('./printLeftLines')).askForMissedSlips();
