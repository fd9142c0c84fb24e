/*
 * Runs sales over a simulated network against a scripted terminal and checks that a charge is
 * booked once, or stays pending while its outcome is unknown. `startOnNetwork` replaces `fetch`
 * and the ping bridge, `script` and `scriptQueries` set the terminal's next replies, and `wait`
 * moves the fake clock through the pauses between attempts. The timings matter: attempts that fail
 * at once start after 0, 2 and 6 seconds, and the last group places the loss of connection and the
 * recovery between them.
 */
import type { Outcome } from '@dev/terminal/terminal';
import { pendingPayment, startTerminalTill } from '@dev/testing/payments/terminalTill';
import { getPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import { usePavoStore } from '../pavoStore';

/** A till without the port: requests go by HTTP, and with `canPing` pings go through a desktop bridge. */
function startOnNetwork({ canPing = false } = {}) {
  const till = startTerminalTill({ IsWebEnable: true });
  getPavoPlatformAdapter()!.isAvailable = () => false;
  // `isReachable` only affects pings. Requests still reach the terminal while it is false, and
  // their fate depends on the scripted outcome.
  const network = { isReachable: true, bodies: [] as string[] };
  const fetch = async (url: string, { body }: { body: string }) => {
    network.bodies.push(body);
    const reply = till.terminal.handle(url.replace('http://terminal.test:4567/', ''), body);
    // A lost reply rejects at once, so the next attempt follows after a pause. A hanging one never
    // settles, so no further attempt starts.
    if (reply === 'lost') throw new Error('Failed to fetch');
    return reply === 'hang' ? new Promise(() => undefined) : { json: async () => reply };
  };
  const networkPing = async () => ({ isReachable: network.isReachable, statistics: { avg: 5 } });
  // Assigned without `canPing` too, so that the bridge of an earlier test does not remain.
  Object.assign(globalThis, { fetch, electronAPI: canPing ? { networkPing } : undefined });
  return { till, network };
}

/**
 * The async variant also lets promise callbacks run between timers, which the chained attempts
 * need.
 */
const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('an unanswered sale is repeated unchanged and charged once', async () => {
  const { till, network } = startOnNetwork();
  till.terminal.script('lostAfterCharge', 'lostBeforeCharge');
  const paying = till.pay();
  await wait(6);
  expect((await paying).status).toBe('paid');
  // The request is built once, before the first attempt, so the repeats share its TransactionId
  // and sequence number.
  expect(network.bodies).toEqual(Array(3).fill(network.bodies[0]));
  expect(JSON.parse(network.bodies[0]!)).toMatchObject({
    TransactionHandle: { SerialNumber: 'PAV0001', TransactionSequence: 42, Fingerprint: 'ZopCloud' },
    TransactionId: expect.stringMatching(/^[\da-f-]{36}$/),
  });
  expect(till).toMatchObject({ booked: ['a 100'], errors: [] });
});

// Three lost replies leave the counter at 42, because only an answer advances it. A refused repeat
// does advance it to 43, but proves nothing about the first attempt, so the charge stays open.
test.each<[Outcome[], string, number]>([
  [['lostAfterCharge', 'lostAfterCharge', 'lostAfterCharge'], '2 Timeout - İstek zaman aşımına uğradı', 42],
  [['lostAfterCharge', 'inProgress'], '130 İşlem devam ediyor', 43],
  [['lostAfterCharge', 'staleDate'], '72 Zaman uyuşmazlığı', 43],
])('after %j the charge stays pending and is booked later', async (outcomes, error, counter) => {
  const { till } = startOnNetwork();
  till.terminal.script(...outcomes);
  const paying = till.pay();
  await wait(6);
  expect(await paying).toEqual({ status: 'failed' });
  expect(till.errors.at(-1)).toBe(error);
  expect(usePavoStore.getState().pavoDevicePairingCount).toBe(counter);
  await till.service.checkPendingPayment();
  expect(till.booked).toEqual(['a 100']);
});

test('a query refused for the sequence number of the unanswered sale is repeated with the next one', async () => {
  const { till, network } = startOnNetwork();
  till.terminal.script('lostAfterCharge', 'lostBeforeCharge', 'lostBeforeCharge');
  till.terminal.scriptQueries('wrongSequence', 'wrongSequence', 'wrongSequence');
  void till.pay();
  await wait(6);
  expect(await till.service.checkPendingPayment()).toEqual({ found: false });
  expect(await till.service.checkPendingPayment()).toEqual({ found: true });
  const sequences = network.bodies.map((body) => JSON.parse(body).TransactionHandle.TransactionSequence);
  // The first three bodies are the sale. The first check queries with 42, is refused, and fails
  // again with 43. The second starts at 43 and gets its answer with 44.
  expect(sequences.slice(3)).toEqual([42, 43, 43, 44]);
});

test('a lost sale of a terminal that the branch no longer has is reported when it is dropped', async () => {
  const { till } = startOnNetwork();
  const { pavoInfo, setPavoInfo, setPavoPendingPayment } = usePavoStore.getState();
  // The charge belongs to PAV0001, so the query falls back to the active PAV0002, whose denial
  // cannot settle what the other terminal did.
  setPavoInfo({ ...pavoInfo!, SerialNumber: 'PAV0002' });
  const timestamp = new Date().toISOString();
  setPavoPendingPayment({ orderNo: 'lost', ticketId: 'a', serialNumber: 'PAV0001', timestamp });
  await till.service.checkPendingPayment();
  expect([till.errors, pendingPayment()]).toEqual([
    [expect.stringContaining('Fişlerini adisyonlarla karşılaştırın.')],
    null,
  ]);
});

test('an unreachable terminal gets no sale and leaves nothing pending', async () => {
  const { till, network } = startOnNetwork({ canPing: true });
  network.isReachable = false;
  const paying = till.pay();
  await wait(3);
  expect(await paying).toEqual({ status: 'refused' });
  expect(till.errors[0]).toContain('4 deneme sonrası cihaza ulaşılamadı');
  // The connectivity check comes before the first attempt, so the sale is known not to have been
  // sent and the charge can be closed.
  expect(network.bodies).toEqual([]);
  expect(pendingPayment()).toBeNull();
});

describe('a connection that is lost during the sale and comes back', () => {
  async function dropConnection(...outcomes: Outcome[]) {
    const { till, network } = startOnNetwork({ canPing: true });
    const messages: string[] = [];
    const onRetryConfirm = jest.fn();
    till.service.setCallbacks({
      onPingStatusChange: ({ message }) => messages.push(message),
      onRetryConfirm,
    });
    till.terminal.script(...outcomes);
    const paying = till.pay();
    // Lets the connectivity check pass and the first request leave. If the connection dropped
    // earlier, the sale would be refused unsent.
    await wait(0);
    network.isReachable = false;
    await wait(2.5);
    network.isReachable = true;
    return { till, paying, messages, onRetryConfirm };
  }

  test('completes the sale without its response and without an error', async () => {
    // The request never settles, so only the recovery can end the sale.
    const { till, paying, messages } = await dropConnection('hangAfterCharge');
    await wait(5);
    expect((await paying).status).toBe('paid');
    expect(till).toMatchObject({ booked: ['a 100'], errors: [] });
    expect(messages.slice(0, 2)).toEqual([
      'İnternet bağlantısı kesildi, lütfen bekleyiniz...',
      'İnternet bağlantısı geri geldi, ödeme kontrol ediliyor...',
    ]);
    expect(messages.at(-1)).toBe('');
  });

  test('sends no further attempt after the recovery has completed the sale', async () => {
    const { till } = await dropConnection('lostAfterCharge', 'lostAfterCharge');
    await wait(10);
    expect(till.booked).toEqual(['a 100']);
    // The third attempt would start after 6 seconds. By then the recovery has ended the sale, and
    // the loop stops at `isOver`.
    expect(till.terminal.sales).toHaveLength(2);
  });

  test('does not count a declined payment as completed', async () => {
    const { till, paying } = await dropConnection('lostBeforeCharge', 'lostBeforeCharge');
    till.terminal.script('declined');
    // Replays the first request directly on the terminal, so that it holds a declined payment for
    // this order when the recovery asks.
    till.terminal.handle('RestaurantSale', JSON.stringify(till.terminal.sales[0]));
    await wait(10);
    expect(await paying).toEqual({ status: 'refused' });
  });

  test('books once when the response arrives while the user is asked to query again', async () => {
    const { till, paying, onRetryConfirm } = await dropConnection('lostAfterCharge', 'lostAfterCharge');
    // The refused query makes the recovery ask the user. The mock does not answer, so the question
    // is still open when the third attempt gets its response.
    till.terminal.scriptQueries('inProgress');
    await wait(5);
    const [title, message, answer] = onRetryConfirm.mock.calls[0];
    expect([title, message]).toEqual(['İşlem Devam Ediyor', expect.stringContaining('Deneme sayısı: 1')]);
    // The late yes leads back to the loop condition, which finds the sale over and sends no
    // further query.
    answer(true);
    await wait(5);
    expect((await paying).status).toBe('paid');
    expect(till.booked).toEqual(['a 100']);
  });
});
