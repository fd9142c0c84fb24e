import { useEffect } from 'react';
import { repeatUntilDone } from '@/core/utils/retryDelay';
import { findReviews } from '@/data/tickets/writes/unconfirmedWrites';
import { getWritesState, useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { useTicketProductSelectionStore } from './ticketProductSelectionStore';

const RETRY_LIMIT = 5000;

/**
 * Retries, also after a restart, until each split line is on a ticket again and each bill that another till may have changed
 * at the same time has been read.
 */
export function TicketRecovery() {
  const hasSplits = useUnconfirmedWritesStore((state) => state.splits.length > 0);
  useEffect(() => (hasSplits ? repeatUntilDone(returnLeftSplits, RETRY_LIMIT) : undefined), [hasSplits]);

  const editedId = useTicketProductSelectionStore(({ tktCurrentTicket: edited }) => edited?.id);
  // As a text, so that whatever is added starts a new attempt.
  const reviews = useUnconfirmedWritesStore(() =>
    findReviews(editedId)
      .map(({ id }) => id)
      .join(),
  );
  useEffect(() => (reviews ? repeatUntilDone(reviewBills, RETRY_LIMIT) : undefined), [reviews]);
  return null;
}

/** Returns false also while a screen is still placing the lines. */
async function returnLeftSplits(): Promise<boolean> {
  await (await import('./splitting/returnSplits')).returnSplits();
  return !getWritesState().splits.length;
}

const reviewBills = async (): Promise<boolean> => (await import('./sending/reviewBills')).reviewBills();
