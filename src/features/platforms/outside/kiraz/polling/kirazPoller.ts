import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import type { KirazSettings } from '@/features/platforms/kiraz/kirazSettings';
import { type KirazPollingCallbacks, type PollingState, pollOrders, pollTableOrders } from './pollingPasses';

type Pass = typeof pollOrders;

const TABLE_INTERVAL_FACTOR = 4;

/** Owns the timers and remembers the reported orders, also across `stop` and `start`. */
export function createKirazPoller() {
  const state: PollingState = {
    isActive: false,
    callbacks: {},
    seenOrders: new Set(),
    seenTableOrders: new Set(),
  };
  const timers: ReturnType<typeof setInterval>[] = [];
  const running = new Set<Pass>();
  const store = useIntegrationCoreStore.getState;

  function repeat(pass: Pass, settings: KirazSettings, seconds: number) {
    const tick = async () => {
      if (running.has(pass)) return;
      running.add(pass);
      await pass(state, settings);
      running.delete(pass);
    };
    timers.push(setInterval(tick, seconds * 1000));
    void tick();
  }

  return {
    setCallbacks(callbacks: KirazPollingCallbacks): void {
      state.callbacks = callbacks;
    },

    start(settings: KirazSettings | null | undefined, defaultSeconds: number): void {
      if (state.isActive) return;
      state.isActive = true;
      store().setIntKirazIsPolling(true);
      store().setIntKirazPollingInitialized(true);
      if (!settings?.isEnable) return;
      const seconds = settings.checkOrderTimeInSeconds || defaultSeconds;
      repeat(pollOrders, settings, seconds);
      if (settings.isTableOrderModuleActive)
        repeat(pollTableOrders, settings, seconds * TABLE_INTERVAL_FACTOR);
    },

    stop(): void {
      state.isActive = false;
      store().setIntKirazIsPolling(false);
      for (const timer of timers.splice(0)) clearInterval(timer);
    },
  };
}
