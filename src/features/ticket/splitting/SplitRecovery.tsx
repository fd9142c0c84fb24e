import { useEffect } from 'react';
import { log } from '@/core/log/logService';
import { retryDelay } from '@/core/utils/retryDelay';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';

const INTERVAL = 5000;

/** Returns split lines that a restart or a failed request left on no ticket, and retries until none are left. */
export function SplitRecovery() {
  const hasSplits = useUnconfirmedWritesStore((state) => state.splits.length > 0);
  useEffect(() => {
    if (!hasSplits) return;
    let isStopped = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let failures = 0;
    const attempt = async () => {
      let isDone = false;
      try {
        isDone = await (await import('./returnSplits')).returnSplits();
      } catch (error) {
        log('TicketItem', 'error', 'splitItem: Geri ekleme hatasi', { error });
      }
      failures = isDone ? 0 : failures + 1;
      // Without a failure, a screen is still placing the lines.
      if (!isStopped) timer = setTimeout(attempt, failures ? retryDelay(failures, INTERVAL) : INTERVAL);
    };
    void attempt();
    return () => {
      isStopped = true;
      clearTimeout(timer);
    };
  }, [hasSplits]);
  return null;
}
