import './registerPavoTerminal';
import { useState } from 'react';
import { getSaleTerminal } from '@/features/ticket/saleTerminal';
import { usePavoStore } from './pavoStore';

/** `canUsePavo` and `pavoPartialStatus` are read once, when the component mounts. */
export function usePavoStatus() {
  const hasPavoInfo = usePavoStore((pavo) => Boolean(pavo.pavoInfo));
  const [status] = useState(() => {
    const canUsePavo = getSaleTerminal().canUsePavo();
    const isPartial = Boolean(usePavoStore.getState().pavoInfo?.IsPartial);
    return { canUsePavo, pavoPartialStatus: canUsePavo && isPartial };
  });
  return { ...status, hasPavoInfo };
}
