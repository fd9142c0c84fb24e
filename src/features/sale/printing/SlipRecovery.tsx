import { useEffect } from 'react';
import { log } from '@/core/log/logService';
import { retryDelay } from '@/core/utils/retryDelay';
import { getWritesState, loadWrites } from '@/data/tickets/writes/unconfirmedWritesStore';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';

const RETRY_LIMIT = 5000;

/**
 * Prints lines that were stored, but not yet printed, before a restart. Otherwise the kitchen would get them only when
 * this till opens their ticket again, although every till shows them as sent.
 */
export function SlipRecovery() {
  useEffect(() => {
    let isStopped = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let retries = 0;
    const attempt = async () => {
      let isDone = false;
      try {
        isDone = !(await hasLeftLines()) || (await (await import('./printLeftLines')).printLeftLines());
      } catch (error) {
        log('Printer', 'error', 'Left lines could not be printed', { error });
      }
      if (!isDone && !isStopped) timer = setTimeout(attempt, retryDelay(retries++, RETRY_LIMIT));
    };
    void attempt();
    return () => {
      isStopped = true;
      clearTimeout(timer);
    };
  }, []);
  return null;
}

/** Checked first, so that an ordinary start does not load the code that prints. */
async function hasLeftLines(): Promise<boolean> {
  await loadWrites();
  const { writes, storedLines } = getWritesState();
  const hasLeftPayment = usePavoStore.getState().pavoPendingPayment !== null;
  return hasLeftPayment || writes.length > 0 || storedLines.some(({ isPrinted }) => !isPrinted);
}
