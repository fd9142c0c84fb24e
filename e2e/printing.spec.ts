/*
 * Checks that a platform order which the till is told it missed still comes out of the right
 * printers. The order is created on the cloud over HTTP with a waiter's login, and a pushed hub
 * message then carries its id to the till. The second half repeats this with the print service
 * unreachable and expects an error that lists the unprinted products by printer.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { attachPrinter } from './steps/printer';
import { control, press, says, signIn, userOf } from './steps/till';

const CLOUD = `http://127.0.0.1:${process.env.CLOUD_PORT}`;

/**
 * Dropping the first character of what userOf returns for an empty name leaves the prefix on which
 * branchId builds.
 */
const world = () => userOf('').slice(1);
const branchId = () => `${world()}:besiktas`;

/** Creates a platform's order on the cloud and reports it to the till as missed. */
async function reportMissedOrder(page: Page) {
  const login = await page.request.post(`${CLOUD}/credentials/v1/login`, {
    data: { username: userOf('garson'), password: 'sifre123' },
  });
  const { accessToken } = (await login.json()).data.token;
  const line = { quantity: 2, price: 50, state: 'None', properties: [] };
  const created = await page.request.post(`${CLOUD}/transactions/v1/department/paket/ticketsv3`, {
    headers: { authorization: `Bearer ${accessToken}`, 'x-branch-key': branchId() },
    data: {
      businessDate: new Date().toISOString().slice(0, 10),
      platformName: 'GetirYemek',
      customerName: 'Ayşe Demir',
      tags: [],
      products: [
        { ...line, productId: 'kunefe', productName: 'Künefe', categoryId: 'tatli' },
        { ...line, productId: 'ayran', productName: 'Ayran', categoryId: 'soguk' },
      ],
    },
  });
  // The pushed order has just the ticket id; product names and prices aren't in the message.
  const orders = [{ ticketId: (await created.json()).data.ticketId }];
  const message = { type: 'missed_orders', integrationCompany: 7, orders };
  await control(page, 'push', { hub: 'integrationHub', id: branchId(), message });
}

test('a missed platform order prints in the kitchen and the bar; without the print service the error names them', async ({
  page,
}) => {
  const printer = await attachPrinter(page);
  await signIn(page, 'mudur');
  await press(page, 'Beşiktaş Şubesi');
  await press(page, 'POS');
  // A message pushed before the till has joined the hub could be lost, so wait for the connection.
  await expect.poll(async () => (await control(page, 'hubs')).connected).toContain('integrationHub');

  await reportMissedOrder(page);
  await expect.poll(() => printer.slips.map((slip) => slip.printer)).toEqual(['Mutfak', 'Bar', 'Kasa']);
  expect(printer.textsOf('Mutfak')[0]).toMatch(/-\n2x Kunefe\n-[\s\S]*Ayse\sDemir/);
  expect(printer.textsOf('Bar')[0]).toMatch(/-\n2x Ayran\n-/);
  // Two lines of 2 x 50 make 200.00.
  expect(printer.textsOf('Kasa')[0]).toMatch(/Toplam Tutar: +200\.00/);

  await printer.setReachable(false);
  await reportMissedOrder(page);
  await says(page, /Mutfak: Künefe \(WebSocket üzerinden yazdırma başarısız\); .*Bar: Ayran/);
});
