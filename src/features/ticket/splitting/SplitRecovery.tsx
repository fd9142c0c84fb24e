import { useEffect } from 'react';
import { repeatUntilDone } from '@/core/utils/retryDelay';
import { getWritesState, useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';

const RETRY_LIMIT = 5000;

/** Returns split lines that a restart or a failed request left on no ticket, and retries until none are left. */
export function SplitRecovery() {
  const hasSplits = useUnconfirmedWritesStore((state) => state.splits.length > 0);
  useEffect(() => (hasSplits ? repeatUntilDone(returnLeftSplits, RETRY_LIMIT) : undefined), [hasSplits]);
  return null;
}

/** Returns false also while a screen is still placing the lines. */
async function returnLeftSplits(): Promise<boolean> {
  await (await import('./returnSplits')).returnSplits();
  return !getWritesState().splits.length;
}
