import { useEffect } from 'react';
import { repeatUntilDone } from '@/core/utils/retryDelay';
import { findReviews } from '@/data/tickets/writes/unconfirmedWrites';
import { getWritesState, useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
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

/** Returns false also while a screen is still placing the lines. */
async function returnLeftSplits(): Promise<boolean> {
  await (await import('./splitting/returnSplits')).returnSplits();
  return !getWritesState().splits.length;
}

const reviewBills = async (): Promise<boolean> => (await import('./sending/reviewBills')).reviewBills();
