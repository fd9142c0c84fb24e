import { useEffect } from 'react';
import { pavoService } from './pavoService';
import { usePavoStore } from './pavoStore';

/** Marks a terminal that is enabled for the web as paired, without sending it a request. */
export function usePavoAtEntry(): void {
  const needsPairing = usePavoStore(({ pavoInfo, pavoPairingStatus }) =>
    Boolean(pavoInfo?.IsEnabled && pavoInfo.IsWebEnable && !pavoPairingStatus),
  );
  useEffect(() => {
    if (needsPairing) pavoService.startPairing(false, false).catch(() => undefined);
  }, [needsPairing]);
}
