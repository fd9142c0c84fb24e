/** @jest-environment node */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { json } from 'node:stream/consumers';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { registerSandboxModeProvider } from '@/core/http/demoMode';
import { zopcostService } from './zopcostService';

const products = [{ portionId: 'p1', name: 'Çay', cost: 3 }];
/**
 * The server handler and the tests share these three; `beforeEach` renews them, so no request or
 * status leaks into the next test.
 */
let received: unknown[];
let status: number;
let relay: ReturnType<typeof fakeRelay>;

/**
 * A real local server records each path and body and answers with the current `status`. The empty
 * reason phrase matters: with 500 it leaves `statusText` empty, so the service falls back to its
 * general message. Closing each connection lets the server shut down after the tests.
 */
const server = createServer(async (request, response) => {
  received.push([request.url, await json(request)]);
  response.writeHead(status, '', { Connection: 'close' }).end();
});

/**
 * The settings are built on each call because the port is known only once the server listens. The
 * address ends in a slash to show that the final path does not get two.
 */
const sendAll = () =>
  zopcostService.sendAllBranchProducts({
    isEnable: true,
    isLogEnable: false,
    apiAddress: `http://127.0.0.1:${(server.address() as AddressInfo).port}/api/`,
    posCompanyKey: 'company',
    restaurantAppKey: 'branch',
  });

// Port 0 lets the system pick a free port.
beforeAll((done) => void server.listen(0, '127.0.0.1', done));
afterAll(() => void server.close());
beforeEach(() => {
  [received, status, relay] = [[], 200, fakeRelay()];
  relay.reply('isAllProduct=true&isAllDatas=true', products);
  registerSandboxModeProvider(() => false);
});

test("sends the branch's products unchanged", async () => {
  expect(await sendAll()).toBe(1);
  expect(received).toEqual([
    [
      '/api/POSEntegration/SavePOSMenuItems',
      { posCompanyKey: 'company', branchPOSCompanyKey: 'branch', posMenuItems: products },
    ],
  ]);
});

test.each([
  [401, 'Yetkilendirme hatasi'],
  [400, 'Gecersiz istek'],
  [500, 'ZopCOST API hatasi'],
])('status %i throws "%s"', async (refusal, text) => {
  status = refusal;
  await expect(sendAll()).rejects.toThrow(text);
});

test('a failed read is not sent as an empty menu', async () => {
  relay.refuse('GetAllBranchMenuProduct', 'Yetki yok');
  await expect(sendAll()).rejects.toThrow('Yetki yok');
  // An empty record shows that the failed read stopped the run before anything was posted.
  expect(received).toEqual([]);
});

test('demo mode sends nothing and succeeds', async () => {
  registerSandboxModeProvider(() => true);
  // The count is that of the products read, so it does not depend on a real send.
  expect(await sendAll()).toBe(1);
  expect(received).toEqual([]);
});
