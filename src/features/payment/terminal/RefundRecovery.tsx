import { useEffect } from 'react';
import { repeatUntilDone } from '@/core/utils/retryDelay';
import { useRefundStore } from './service/refundStore';

/** Retries, also after a restart, until no refunded payment is on its ticket, where another till would count it as paid. */
export function RefundRecovery() {
  const hasRefunds = useRefundStore(({ refunds }) =>
    Object.values(refunds).some(({ references }) => references),
  );
  useEffect(() => (hasRefunds ? repeatUntilDone(deleteAllRefunded) : undefined), [hasRefunds]);
  return null;
}

async function deleteAllRefunded(): Promise<void> {
  await (await import('./service/settleRefunds')).deleteAllRefunded();
}
