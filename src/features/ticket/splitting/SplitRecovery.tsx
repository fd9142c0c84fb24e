import { useEffect } from 'react';
import { log } from '@/core/log/logService';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';

const RETRY_INTERVAL = 5000;

/** Returns split lines that a restart or a failed request left on no ticket, and retries until none are left. */
export function SplitRecovery() {
  const hasSplits = useUnconfirmedWritesStore((state) => state.splits.length > 0);
  useEffect(() => {
    if (!hasSplits) return;
    let isStopped = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const attempt = async () => {
      try {
        await (await import('./returnSplits')).returnSplits();
      } catch (error) {
        log('TicketItem', 'error', 'splitItem: Geri ekleme hatasi', { error });
      }
      if (!isStopped) timer = setTimeout(attempt, RETRY_INTERVAL);
    };
    void attempt();
    return () => {
      isStopped = true;
      clearTimeout(timer);
    };
  }, [hasSplits]);
  return null;
}
