import { useEffect } from 'react';
import { repeatUntilDone } from '@/core/utils/retryDelay';
import { findReviews } from '@/data/tickets/writes/unconfirmedWrites';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { useTicketProductSelectionStore } from './ticketProductSelectionStore';

/**
 * Retries, also after a restart, until each split line is on a ticket again and each bill that another till may have changed
 * at the same time has been read.
 */
export function TicketRecovery() {
  const hasSplits = useUnconfirmedWritesStore((state) => state.splits.length > 0);
  useEffect(() => (hasSplits ? repeatUntilDone(returnLeftSplits) : undefined), [hasSplits]);

  const editedId = useTicketProductSelectionStore(({ tktCurrentTicket: edited }) => edited?.id);
  // Only whether there are any: a failed attempt can add one, and would otherwise be repeated at once.
  const hasReviews = useUnconfirmedWritesStore(() => findReviews(editedId).length > 0);
  useEffect(() => (hasReviews ? repeatUntilDone(reviewBills) : undefined), [hasReviews]);
  return null;
}

// Neither says that it is done: more may have been added since the last render.

async function returnLeftSplits(): Promise<void> {
  await (await import('./splitting/returnSplits')).returnSplits();
}

async function reviewBills(): Promise<void> {
  await (await import('./sending/reviewBills')).reviewBills();
}
