import { useEffect } from 'react';
import { log } from '@/core/log/logService';
import { retryDelay } from '@/core/utils/retryDelay';
import { isPossiblyStored } from '@/data/tickets/writes/storedLines';
import { decidesPrint, findDuePrints } from '@/data/tickets/writes/unconfirmedWrites';
import {
  getWritesState,
  loadWrites,
  useUnconfirmedWritesStore,
} from '@/data/tickets/writes/unconfirmedWritesStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';

const RETRY_LIMIT = 5000;

/**
 * Prints lines that are stored, but not printed, because of a restart or because the response to their order was lost
 * and the waiter has left the ticket. Otherwise the kitchen would get them only when this till opens their ticket again,
 * although every till shows them as sent. The same goes for the receipt of a payment.
 */
export function SlipRecovery() {
  useEffect(() => repeatUntilDone(async () => !(await hasLeftLines()) || printLeftLines()), []);

  const editedId = useTicketProductSelectionStore(({ tktCurrentTicket: edited }) => edited?.id);
  const hasUnconfirmedWrites = useUnconfirmedWritesStore(({ writes, runningIds }) =>
    writes.some(
      (write) =>
        !runningIds.includes(write.id) &&
        decidesPrint(write) &&
        ('lines' in write || write.ticketId !== editedId),
    ),
  );
  // A waiter who still sees the order as unsent decides what to do with it.
  const isOrderLeft = useTicketProductSelectionStore(
    ({ tktCurrentTicket: edited }) =>
      hasUnconfirmedWrites && !edited?.products.some((line) => isPossiblyStored(line)),
  );
  useEffect(() => (isOrderLeft ? repeatUntilDone(printLeftLines) : undefined), [isOrderLeft]);
  return null;
}

const printLeftLines = async (): Promise<boolean> => (await import('./printLeftLines')).printLeftLines();

/** Returns a function that stops it. */
function repeatUntilDone(attempt: () => Promise<boolean>): () => void {
  let isStopped = false;
  let retries = 0;
  const run = async () => {
    const isDone = await attempt().catch((error) => {
      log('Printer', 'error', 'Left lines could not be printed', { error });
      return false;
    });
    if (!isDone && !isStopped) timer = setTimeout(run, retryDelay(retries++, RETRY_LIMIT));
  };
  let timer = setTimeout(run);
  return () => {
    isStopped = true;
    clearTimeout(timer);
  };
}

/** Checked first, so that an ordinary start does not load the code that prints. */
async function hasLeftLines(): Promise<boolean> {
  await loadWrites();
  return getWritesState().writes.length > 0 || findDuePrints().length > 0;
}
