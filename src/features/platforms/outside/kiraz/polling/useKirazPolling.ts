import { useCallback, useEffect, useMemo } from 'react';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import type { KirazSettings } from '@/features/platforms/kiraz/kirazSettings';
import { createKirazPoller } from './kirazPoller';
import type { KirazPollingCallbacks } from './pollingPasses';

export interface KirazPollingOptions extends KirazPollingCallbacks {
  enabled?: boolean;
  isLoggedIn?: boolean;
  /** The terminal takes part in integrations. */
  useInIntegration?: boolean;
  /** A new object restarts polling. */
  kirazSettings?: KirazSettings | null;
  /** Used when the settings give no interval. */
  checkOrderTimeInSeconds?: number;
  /** A change forgets the reported orders, so those still pending are reported again. */
  lifecycleKey?: string;
}

/** Polls Kiraz for new orders and table orders, and reports each once. */
export function useKirazPolling({
  enabled = true,
  isLoggedIn = false,
  useInIntegration = false,
  kirazSettings,
  checkOrderTimeInSeconds = 15,
  lifecycleKey = '',
  ...callbacks
}: KirazPollingOptions = {}) {
  const isPolling = useIntegrationCoreStore((store) => store.intKirazPolling.isPolling);
  const isInitialized = useIntegrationCoreStore((store) => store.intKirazPolling.isInitialized);
  const errorText = useIntegrationCoreStore((store) => store.intKirazPolling.lastError);
  const lastError = useMemo(() => (errorText ? new Error(errorText) : null), [errorText]);

  // A replaced poller keeps its callbacks, so a pass in flight never reports to the next branch.
  // biome-ignore lint/correctness/useExhaustiveDependencies: these values define the poller's lifetime
  const poller = useMemo(createKirazPoller, [
    lifecycleKey,
    kirazSettings?.appKey,
    kirazSettings?.baseAddress,
  ]);
  useEffect(() => poller.setCallbacks(callbacks));
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each poller
  useEffect(() => void useIntegrationCoreStore.getState().setIntKirazPollingInitialized(false), [poller]);

  const startPolling = useCallback(
    () => poller.start(kirazSettings, checkOrderTimeInSeconds),
    [poller, kirazSettings, checkOrderTimeInSeconds],
  );
  useEffect(() => {
    if (enabled && isLoggedIn && useInIntegration && kirazSettings?.isEnable) startPolling();
    return poller.stop;
  }, [enabled, isLoggedIn, useInIntegration, kirazSettings, poller, startPolling]);

  return { isPolling, isInitialized, startPolling, stopPolling: poller.stop, lastError };
}
