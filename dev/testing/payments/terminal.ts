import { setPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import { defaultPavoSettings } from '@/features/payment/terminal/model/pavoDefaults';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { createTerminal, type Terminal } from '../../terminal/terminal';

/** Installs a fresh stand-in terminal behind the port, as on Android, and makes it the active device. */
export function attachTerminal(settings: Partial<PavoSettings> = {}): Terminal {
  const terminal = createTerminal();
  /** A connection that breaks during a sale is still down for the query that follows at once. */
  let isDown = false;
  setPavoPlatformAdapter({
    isAvailable: () => true,
    networkPing: async () => ({ success: true, isReachable: true, responseTime: 5 }),
    async sendRequest({ Method, Body }) {
      const reply = isDown ? 'lost' : terminal.handle(Method, Body);
      if (reply === 'hang') return new Promise(() => undefined);
      isDown = reply === 'lost' && /^(Restaurant|Complete)Sale$/.test(Method);
      if (reply === 'lost') return { success: false, error: 'Zaman aşımı' };
      return { success: !reply.HasError, data: { ...reply } };
    },
  });
  usePavoStore.getState().pavoClearState();
  usePavoStore.getState().setPavoInfo({
    ...defaultPavoSettings,
    IsEnabled: true,
    IsTerminalEnable: true,
    IpAddress: 'http://terminal.test:4567',
    SerialNumber: 'PAV0001',
    ...settings,
  });
  return terminal;
}
