import type { AddressInfo } from 'node:net';
import type { Page } from '@playwright/test';
import { STAND_IN_DEVICE, toTillRecord } from '../../dev/terminal/device';
import { createTerminalServer } from '../../dev/terminal/server';
import { createTerminal, type Terminal } from '../../dev/terminal/terminal';

interface TerminalSettings {
  IsPartial?: boolean;
  SendETicket?: boolean;
  TryAgainOnPaymentFailure?: boolean;
}

/** Starts a payment terminal for this page alone, so tests can run side by side. The till does not know it yet. */
export async function startTerminal(page: Page) {
  const terminal = createTerminal();
  const server = createTerminalServer(terminal);
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  page.once('close', () => server.close().closeAllConnections());
  return { terminal, address: `http://127.0.0.1:${(server.address() as AddressInfo).port}` };
}

/** Starts a terminal and makes it the till's. Call it before `page.goto`. It and its ledger outlive a reload. */
export async function attachTerminal(page: Page, settings: TerminalSettings = {}): Promise<Terminal> {
  const { terminal, address } = await startTerminal(page);
  const record = toTillRecord({ ...STAND_IN_DEVICE, IpAddress: address, ...settings });
  // Only once: after a reload the record also holds the pending payment.
  await page.addInitScript(({ key, value }) => {
    if (location.protocol === 'http:' && !localStorage.getItem(key)) localStorage.setItem(key, value);
  }, record);
  return terminal;
}
