/*
 * Runs the Beko driver's cloud operations against a mocked HTTP service and judges them by the
 * posts they make and the messages the device shows. scriptCloud supplies the answers and collects
 * posted paths and baskets, while startBeko supplies the driver and a device with its list of
 * shown texts. Timers are faked before each test, so delays such as the sync retry pass only when
 * a test advances the clock.
 */
import { answer, refusal } from '@dev/testing/answers';
import { SECTIONS, startBeko } from '@dev/testing/payments/bekoDevice';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import type { BekoBasket } from '@/data/integrations/providers/bekoTypes';
import { getSaleTerminal } from '@/features/ticket/saleTerminal';
import { DEFAULT_BEKO_SETTINGS } from '../bekoModel';
import { bekoService } from '../bekoService';

const CLOUD = { isEnable: true, isCloudEnabled: true, terminalId: 'T', branchId: 'B' };
const cash = { id: 'cash', name: 'Nakit' };
const ticketOf = (quantity = 1) =>
  makeTicket({ id: 't1', products: [makeLine({ vatRate: 10, quantity })], totalAmount: 50 });

/** Responds to the posts in the given order, then with success. */
function scriptCloud(responses: HttpResult<never>[] = [], sale?: object) {
  const baskets: BekoBasket[] = [];
  const paths: string[] = [];
  // One answer serves each GET, so it carries both the sections fetched before a send and the sale
  // that is looked up after an instant basket.
  jest.spyOn(httpService, 'get').mockResolvedValue(answer({ result: { sections: SECTIONS, sale } }));
  jest.spyOn(httpService, 'post').mockImplementation(async (url, basket) => {
    paths.push(url.split('beko/')[1]!);
    baskets.push(basket as BekoBasket);
    // Each post uses up one scripted response. Once the list is empty, posts succeed, so a test
    // lists only the answers that matter to it.
    return responses.shift() ?? answer();
  });
  return { baskets, paths };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a normal basket is recorded as sent but not as paid', async () => {
  const { baskets, paths } = scriptCloud();
  const ticket = ticketOf();
  // False is right here although the post succeeds: a normal basket is paid later on the device,
  // so its record keeps the status null.
  expect(await startBeko(CLOUD).beko.sendCloudBasket(ticket, cash, 50)).toBe(false);
  expect(paths).toEqual(['sendbasket']);
  expect(baskets[0]?.items).toMatchObject([{ sectionNo: 1 }]);
  expect(JSON.parse(ticket.entitySyncInfo!)).toMatchObject([{ basketId: 't1', status: null }]);
});

// Without a pushed status the looked-up sale decides, and a missing sale or status 99 counts as
// unpaid. With a pushed status the push decides: in the last row -1 wins over a sale with status
// 0.
test.each([
  [{ status: 0 }, undefined, true],
  [{ status: 99 }, undefined, false],
  [undefined, undefined, false],
  [undefined, 0, true],
  [{ status: 0 }, -1, false],
])(
  'an instant basket with the sale %j and the pushed status %s is paid: %s',
  async (sale, status, isPaid) => {
    const { paths } = scriptCloud([], sale);
    const { beko, device } = startBeko(
      { ...CLOUD, sendInstantBasket: true },
      status === undefined ? {} : { onBekoPaymentResult: (_id, handler) => handler({ status }) },
    );
    const ticket = ticketOf();

    expect(await beko.sendCloudBasket(ticket, cash, 50)).toBe(isPaid);
    expect(paths).toEqual(['sendinstant-basket']);
    // toMatchObject also compares array lengths, so the empty array proves that the record written
    // after sending was removed again.
    expect(JSON.parse(ticket.entitySyncInfo!)).toMatchObject(isPaid ? [{ status: true }] : []);
    expect(beko.isTicketSentToBeko(ticket)).toBe(isPaid);
    expect(device.shown).toHaveLength(isPaid ? 0 : 1);
  },
);

// The first row holds both error numbers and expects the text for 1104, which pins the order in
// which the numbers are tested.
test.each([
  ['1100 1104', 'Anlik Sepet Modunda Olmadigi'],
  ['Hata 1100', 'Acik Bir Sepet Var'],
  ['Hata', 'Beko sepeti gonderilemedi.'],
])('explains the refusal "%s"', async (error, text) => {
  scriptCloud([refusal(error)]);
  const { beko, device } = startBeko(CLOUD);
  await beko.sendCloudBasket(ticketOf(), cash);
  expect(device.shown).toEqual([expect.stringContaining(text)]);
  expect(beko.isTicketSentToBeko(ticketOf())).toBe(false);
});

// A refused deletion must stop the sequence, so the second row expects no third post.
test.each([
  [answer(), true, ['sendbasket', 'delete-basket', 'sendbasket']],
  [refusal(), false, ['sendbasket', 'delete-basket']],
])('resends only after the open basket was deleted %#', async (deletion, isSent, expected) => {
  const { paths } = scriptCloud([refusal('1100'), deletion]);
  expect(await startBeko(CLOUD).beko.sendBasketOnly(ticketOf())).toBe(isSent);
  expect(paths).toEqual(expected);
});

test('three quick syncs run as the first and the last', async () => {
  const { baskets, paths } = scriptCloud();
  const { beko } = startBeko({ ...CLOUD, autoSendBasket: true });
  // The calls are not awaited, so the second and third arrive while the first is running. The
  // third replaces the second in the queue, which is why quantity 2 is never posted.
  for (const quantity of [1, 2, 3]) void beko.syncTicketAuto(ticketOf(quantity));
  await jest.advanceTimersByTimeAsync(0);
  expect(paths).toEqual(['sendbasket', 'update-basket']);
  expect(baskets.map(({ items }) => items[0]?.quantity)).toEqual([1000, 3000]);
});

test.each([1, 2])('a sync is retried once after a second (%i failures)', async (failures) => {
  const { paths } = scriptCloud(Array.from({ length: failures }, () => refusal()));
  const { beko, device } = startBeko({ ...CLOUD, autoSendBasket: true });
  void beko.syncTicketAuto(ticketOf());
  // At 999 ms the retry is still pending. The next 5000 ms cover it and would also reveal an
  // unwanted third post.
  await jest.advanceTimersByTimeAsync(999);
  expect(paths).toHaveLength(1);
  await jest.advanceTimersByTimeAsync(5000);
  expect(paths).toHaveLength(2);
  expect(device.shown.some((text) => text.startsWith('POS otomatik'))).toBe(failures === 2);
});

test('the sale reaches the device only once the driver has settings', async () => {
  const { paths } = scriptCloud();
  const onSynced = jest.fn();
  const sendAndCancel = async () => {
    // Module code is strict, so a direct write to the frozen ticket would throw. The new sync
    // record has to come back through onSynced instead.
    const ticket = Object.freeze(ticketOf());
    getSaleTerminal().syncBasket(ticket, onSynced);
    await jest.advanceTimersByTimeAsync(0);
    getSaleTerminal().deleteBasket(ticket);
  };
  await sendAndCancel();
  expect(paths).toEqual([]);

  bekoService.setSettings({ ...DEFAULT_BEKO_SETTINGS, ...CLOUD, autoSendBasket: true });
  await sendAndCancel();
  expect(paths).toEqual(['sendbasket', 'delete-basket']);
  expect(onSynced).toHaveBeenCalledWith(expect.stringContaining('"basketId":"t1"'));
});

test('sends an open-account collection with a padded tax number', async () => {
  const { baskets } = scriptCloud();
  const { beko } = startBeko(CLOUD);
  // Month 2 is March because Date counts months from zero. The amount 75 is posted as 7500, and
  // the seven-digit number gains three leading zeros.
  expect(await beko.makeOpenAccountPayment('1234567', 'Acme', 'D1', new Date(2025, 2, 5), 75)).toBe(true);
  expect(baskets).toMatchObject([
    {
      documentType: 9002,
      taxFreeAmount: 7500,
      terminalId: 'T',
      customerInfo: { taxID: '0001234567' },
      infoReceiptInfo: { documentDate: '05-03-2025' },
    },
  ]);
});
