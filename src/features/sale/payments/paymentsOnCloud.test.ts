/** @jest-environment node */

import { answer, noAnswer } from '@dev/testing/answers';
import { type Cashier, startCashier } from '@dev/testing/cashier';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { httpService } from '@/core/http/httpService';
import type { RoleFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { roundMoney } from '@/core/utils/amounts';
import { sleep } from '@/core/utils/timing';
import { customerService } from '@/data/customers/customerService';
import { onPaymentBooked } from '@/data/payments/paymentEvents';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { patchTable } from '@/data/tables/saleTableService';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { discountService } from '@/data/tickets/discountService';
import { ticketItemService } from '@/data/tickets/ticketItemService';
import { patchGetBack, ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { getWritesState, setWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { unitsLeft } from '@/features/payment/flow/rules/lineAmounts';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { reloadTicket } from '@/features/ticket/sending/reloadTicket';
import { emptyTicketOf, startTicket } from '@/features/ticket/sending/ticketOperation';
import { showMessage } from '@/ui/feedback/showMessage';
import { useUiStore } from '@/ui/store/uiStore';

// Replaces the message dialog with a mock, whose last call the test about a refund to the guest
// reads.
jest.mock('@/ui/feedback/showMessage');

const NOT_SAVED = 'Ödeme kaydedilemedi. Lütfen tekrar deneyin.';
const AMOUNT_CHANGED = 'Adisyon tutarı değişti. Lütfen tutarı kontrol edip tekrar deneyin.';
/**
 * Taken by another till from a bill of 100, this leaves 30. The cast allows the other fields of a
 * request to be left out.
 */
const KART_70 = { paymentTypeId: 'kart', amount: 70 } as SavePaymentRequest;
/**
 * What a completed sale of the four teas prints, kitchen first. Tests compare the entire list, so
 * a repeated, missing or reordered slip fails them.
 */
const SLIPS = ['kitchen: 4x Cay', 'till: Cay'];

const cloud = setUpCloud();
// Some faults are set for 99 requests and would otherwise still be active in the next test.
afterEach(() => cloud.control('clear-faults'));
// Delays here are real and reach 6 seconds, more than Jest's default limit of 5.
jest.setTimeout(30_000);

/** Four teas for 100 lira, not sent yet. */
async function orderTea(departmentId = 'salon', fields: object = { tableId: 'salon-1' }) {
  // A tea costs 25, so the open amount is 4 × 25 = 100, the figure that most expectations start
  // from.
  const cashier = await startCashier(cloud, departmentId);
  await cashier.open(fields);
  await cashier.order('cay', 4);
  return cashier;
}

/** What another till does just before or after the next POST request of this one. */
function nextToRequest(order: 'before' | 'after', act: () => Promise<unknown>): void {
  // Keeps the real function, which the replacement needs to send the actual request.
  const { post } = httpService;
  const spy = jest.spyOn(httpService, 'post').mockImplementationOnce(async (...request) => {
    // Restored before `act` runs, so that requests made by `act` itself are sent normally.
    spy.mockRestore();
    // With 'before', the other till's change is complete in the cloud before this request leaves.
    // With 'after', this request is handled first, but its response is held back until the change
    // is done.
    if (order === 'before') await act();
    const response = await post(...request);
    if (order === 'after') await act();
    return response;
  });
}

/**
 * Both ways pay the whole open amount. The dialog reads it at the moment of the call, so a second
 * tap uses the amount that the first one has brought onto the screen.
 */
const WAYS: [string, (cashier: Cashier) => Promise<void>][] = [
  ['the quick payment', (cashier) => cashier.actions().onQuickPayCash()],
  ['the dialog', (cashier) => cashier.pay('nakit', cashier.edited().remainingAmount)],
];

describe.each(WAYS)('cash through %s', (_, pay) => {
  // For tests that await the payment at once. Those that need it to run on in the background call
  // `pay` directly and keep its promise.
  const tap = (cashier: Cashier) => cashier.press(() => pay(cashier));

  test('stores the whole order, is booked once despite two taps, and prints each slip once', async () => {
    const cashier = await orderTea('paket', { address: 'Moda Cd. 5', returnTicket: true });
    const refreshReports = jest.fn();
    onPaymentBooked(refreshReports);
    // All three start together, the last one by card, and only the first may be booked.
    await cashier.press(() => Promise.all([pay(cashier), pay(cashier), cashier.actions().onQuickPayCard()]));

    // An array in toMatchObject must match in length too, so a second stored order would fail
    // here.
    expect(await cashier.tickets()).toMatchObject([{ address: 'Moda Cd. 5', isPaid: true }]);
    expect(await cashier.booked()).toEqual([['nakit 100']]);
    expect(cashier.printed).toEqual(SLIPS);
    expect(cashier.popTo.mock.calls).toEqual([['PackageOrderScreen', undefined]]);
    expect(refreshReports).toHaveBeenCalledTimes(1);
  });

  test('is taken for a new table that the cloud lists late', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    const { get } = httpService;
    const lists = /get-all-open-tickets|regions\/tables/;
    // For one second both lists answer as if they were empty, although the ticket exists.
    // `listedAt` is declared below, which works because the function is first called after that.
    const isLate = (url: string) => lists.test(url) && Date.now() < listedAt;
    const listedAt = Date.now() + 1000;
    const spy = jest
      .spyOn(httpService, 'get')
      .mockImplementation(async (url, ...options) => (isLate(url) ? answer([]) : get(url, ...options)));
    await tap(cashier);
    spy.mockRestore();
    expect(await cashier.booked()).toEqual([['nakit 100']]);
  });

  test('starts the next takeaway order on the same screen', async () => {
    const cashier = await orderTea('gelal', {});
    await tap(cashier);
    // An undefined id and no lines mean that a fresh order has replaced the paid one, without
    // leaving the screen.
    expect([cashier.edited().id, cashier.edited().products, cashier.printed]).toEqual([undefined, [], SLIPS]);
    expect(cashier.popTo).not.toHaveBeenCalled();
  });

  test.each([0, 99])('leaves a ticket that another till has paid, after %d failed reads', async (times) => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    // Goes straight through the service, so this till still shows 100 as open.
    await salePaymentService.addPayment(cashier.edited().id!, { paymentTypeId: 'kart', amount: 100 });
    // With 99 refusals the ticket cannot be read by its id, yet the same message and the same way
    // back to the tables are expected.
    if (times) await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times });
    await tap(cashier);
    expect(cashier.alerts.at(-1)).toBe('Bu adisyon zaten ödenmiş. Masa listesine yönlendiriliyorsunuz.');
    expect(cashier.popTo.mock.calls).toEqual([['MainTabs']]);
  });

  test('for a ticket that another till has held prints in the kitchen', async () => {
    const cashier = await orderTea('gelal', {});
    await cashier.press((sale) => sale.handleHoldTicket());
    const [held] = await cashier.tickets();
    // Makes this till forget which lines it has stored, as if the order had been held on another
    // one.
    setWritesState('test', { storedLines: [] });
    await cashier.open({ id: held?.id });
    // Looking at it changes nothing.
    await cashier.press((sale) => sale.handleCloseTicket());
    expect([cashier.printed, await cashier.tickets()]).toMatchObject([[], [{ orderStatus: 'Pending' }]]);
    await cashier.open({ id: held?.id });
    // Leaves 60 of the 100 open, which the next tap takes. The slips appear once for both payments
    // together.
    await cashier.press(() => cashier.pay('kart', 40));
    await tap(cashier);
    expect(cashier.printed).toEqual(SLIPS);

    // The lines are no longer new when the payment is corrected later.
    setWritesState('test', { storedLines: [] });
    await patchGetBack(held!.id!);
    // Index 1 is the payment of 60, so the 40 by card stays. Paying the 60 again may add a receipt
    // but no second kitchen slip.
    await salePaymentService.cancelPayment(held!.id!, (await cashier.tickets())[0]!.payments![1]!.id!);
    await cashier.open({ id: held?.id });
    await tap(cashier);
    expect(cashier.printed).toEqual([...SLIPS, 'till: Cay']);
  });

  test('closes nothing if another till adds lines just before it is booked', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    const { id, products } = cashier.edited();
    // A copy of the tea line with its own transactionId raises the bill to 200 after this till has
    // made its checks.
    nextToRequest('before', () =>
      ticketItemService.addTicketItems(id!, [{ ...products[0]!, transactionId: 'temp-other' }]),
    );
    await tap(cashier);
    // The 100 is booked, but 200 - 100 leaves 100 open, so the ticket stays and nothing is
    // printed.
    expect([cashier.edited().remainingAmount, cashier.printed]).toEqual([100, []]);
  });

  test('is not booked on a ticket that another till has merged into another', async () => {
    const cashier = await orderTea('salon', { tableId: 'salon-2' });
    await cashier.press((sale) => sale.onSaveTicket());
    await cashier.open({ tableId: 'salon-1' });
    await cashier.order('cay', 4);
    await cashier.press((sale) => sale.onSaveTicket());
    // Merges the bill of salon-1 into that of salon-2 while this till still shows salon-1. Neither
    // of the two may receive the cash.
    await patchTable(cashier.edited().id!, 'salon-2', 'salon', 'salon', true);
    await tap(cashier);
    expect([await cashier.booked(), cashier.alerts.at(-1)]).toEqual([
      [[], []],
      expect.stringContaining('Adisyon artık açık değil'),
    ]);
  });

  test('goes back to the guest if another till merges the bill just before it is booked', async () => {
    const cashier = await orderTea('salon', { tableId: 'salon-2' });
    await cashier.press((sale) => sale.onSaveTicket());
    await cashier.open({ tableId: 'salon-1' });
    await cashier.order('cay', 4);
    await cashier.press((sale) => sale.onSaveTicket());
    // Unlike in the test above, the merge falls between the checks and the booking. The cashier
    // has already taken the money, so a message has to name the amount to hand back.
    nextToRequest('before', () => patchTable(cashier.edited().id!, 'salon-2', 'salon', 'salon', true));
    await tap(cashier);
    expect(jest.mocked(showMessage).mock.lastCall).toEqual([
      'Misafirden fazla ödeme alındı',
      expect.stringContaining('Tutar: ₺100,00'),
    ]);
  });

  test('is not booked on a bill that another till has cancelled', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    const { id = '' } = cashier.edited();
    await cashier.open({ id });
    // Cancelled through the service after the bill was opened, so the screen still shows it as
    // open.
    await ticketService.cancelTicket(id);
    await tap(cashier);
    expect([await cashier.booked(), cashier.alerts.at(-1)]).toEqual([
      [[]],
      expect.stringContaining('Adisyon artık açık değil'),
    ]);
  });

  test('needs one tap for a reopened ticket whose amount the cloud has rounded', async () => {
    const cashier = await orderTea();
    // An ayran costs 45.5, so this line is 0.351 × 45.5 = 15.9705 and the bill 115.9705, which the
    // cloud rounds to 115.97. That difference must not count as a changed amount.
    await cashier.order('ayran', 0.351);
    await cashier.press((sale) => sale.onSaveTicket());
    await cashier.open({ id: cashier.edited().id });
    await tap(cashier);
    expect(await cashier.booked()).toEqual([['nakit 115.97']]);
  });

  test('pays nothing while new lines cannot be sent', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    await cashier.order('ayran');
    // Without `times` the fault hits a single request, so the second tap gets through although
    // nothing clears it.
    await cloud.control('fault', { on: 'add-product', refuse: 'Hayır', status: 400 });
    await tap(cashier);

    expect(cashier.alerts.at(-1)).toBe('Ürünler gönderilemedi. Lütfen tekrar deneyin.');
    expect(await cashier.booked()).toEqual([[]]);
    await tap(cashier);
    // 100 for the teas and 45.5 for the ayran, which the second tap has sent before paying.
    expect(await cashier.booked()).toEqual([['nakit 145.5']]);
  });

  test('does not call sent lines unsent while the outcome of an earlier change is unknown', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    // Reads are blocked from inside the change, so those before it succeed and those that would
    // reveal its outcome fail.
    const send = async () => {
      await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 });
      return noAnswer;
    };
    await changeOnce(cashier.edited().id!, { send, isApplied: () => false });
    await tap(cashier);
    // The message has to name the failed read. All lines were stored, so speaking of unsent
    // products would be wrong.
    expect([await cashier.booked(), cashier.alerts.at(-1)]).toEqual([
      [[]],
      'Adisyon bilgisi yüklenemedi. Lütfen tekrar deneyin.',
    ]);
  });

  // The expected amounts are 100 - 70 = 30 after a payment elsewhere and 100 + 100 = 200 after the
  // tea line was added again.
  test.each([
    [
      'taken a part',
      30,
      ({ id }: Ticket) => salePaymentService.addPayment(id!, { paymentTypeId: 'kart', amount: 70 }),
    ],
    [
      'added lines',
      200,
      ({ id, products }: Ticket) =>
        ticketItemService.addTicketItems(id!, [{ ...products[0]!, transactionId: 'temp-other' }]),
    ],
  ])('first shows the new amount if another till has %s', async (_, due, change) => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    await change(cashier.edited());
    // Taken before the tap, because the first case already has a payment of 70. An equal list
    // afterwards shows that the tap has added none.
    const booked = await cashier.booked();
    await tap(cashier);
    expect([await cashier.booked(), cashier.edited().remainingAmount, cashier.alerts.at(-1)]).toEqual([
      booked,
      due,
      AMOUNT_CHANGED,
    ]);

    // The cashier has now seen the new amount, so the same tap goes through.
    await tap(cashier);
    expect((await cashier.booked())[0]?.at(-1)).toBe(`nakit ${due}`);
  });

  test('first shows the new amount of an order that was partly paid elsewhere before its response', async () => {
    const cashier = await orderTea();
    // The order is stored but its response is lost, so this till does not know the id. The test
    // has to fetch it from the cloud.
    await cloud.control('fault', { on: 'ticketsv3', loseAnswer: true });
    await cashier.press((sale) => sale.handleCloseTicket());
    const [stored] = await cashier.tickets();
    await salePaymentService.addPayment(stored!.id!, { paymentTypeId: 'kart', amount: 70 });
    await tap(cashier);
    expect([await cashier.booked(), cashier.edited().remainingAmount, cashier.alerts.at(-1)]).toEqual([
      [['kart 70']],
      30,
      AMOUNT_CHANGED,
    ]);
  });

  // In the first case the cloud takes no payment. In the second it books the payment and then
  // answers 502, and the blocked reads keep the till from finding out.
  test.each([
    ['refused', [{ on: '/payments', refuse: 'Hayır', status: 400 }]],
    [
      'booked without a response',
      [
        { on: '/payments', failAfterWork: 502 },
        { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 },
      ],
    ],
  ])('%s shows an error, and the next tap leaves one payment', async (_, faults) => {
    const cashier = await orderTea();
    for (const fault of faults) await cloud.control('fault', fault);
    await tap(cashier);
    // Both cases look the same to the cashier: an error, the full amount still open and no slip.
    expect([cashier.alerts.at(-1), cashier.edited().remainingAmount, cashier.printed]).toEqual([
      NOT_SAVED,
      100,
      [],
    ]);

    await cloud.control('clear-faults');
    await tap(cashier);
    // In the refused case the second tap books the payment, in the other it finds the one already
    // booked. Either way there is exactly one.
    expect([await cashier.booked(), cashier.printed]).toEqual([[['nakit 100']], SLIPS]);
  });

  test.each([
    { on: 'ticketsv3', text: 'Adisyon oluşturulamadı.' },
    { on: '/payments', text: NOT_SAVED },
  ])('names its table if $on fails after the screen was left', async ({ on, text }) => {
    const cashier = await orderTea('salon', { tableId: 'salon-1', tableName: 'Salon 1' });
    // The delay leaves time to quit the screen and start another table before the refusal arrives.
    await cloud.control('fault', { on, refuse: 'Hayır', status: 400, delay: 500 });
    const paying = pay(cashier);
    cashier.leave();
    // Another ticket is now the current one, so an error without the table's name would seem to
    // belong to salon-2.
    startTicket({ ...emptyTicketOf(), tableId: 'salon-2' });
    await paying;
    expect(cashier.alerts).toEqual([`Salon 1: ${text}`]);
  });

  test('is not taken for the payment of another till if the browser has sent it twice', async () => {
    const cashier = await orderTea();
    const { post } = httpService;
    // Sends each payment twice and hands the till the second response, the way a repeated request
    // would look to it.
    const sendAgain: typeof post = async (...request) => {
      if (request[0].endsWith('/payments')) await post(...request);
      return post(...request);
    };
    const spy = jest.spyOn(httpService, 'post').mockImplementation(sendAgain);
    await tap(cashier);
    spy.mockRestore();
    expect([await cashier.booked(), cashier.printed]).toEqual([[['nakit 100']], SLIPS]);
  });

  test('first shows the new amount if a discount was deleted without a response', async () => {
    const cashier = await orderTea();
    await cashier.press(() => cashier.discount(20));
    // The cloud deletes the old discount but answers 502, so the till cannot tell that the amount
    // has gone back from 80 to 100.
    await cloud.control('fault', { on: 'DELETE', failAfterWork: 502 });
    // The read before the discount succeeds.
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', delay: 1 });
    // Must be set after the short delay, which uses up the first read. From then on each read is
    // refused.
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 });
    await cashier.press(() => cashier.discount(30));
    await cloud.control('clear-faults');
    await tap(cashier);
    // Neither discount is in force: the old one is deleted and the new one was not given. The tap
    // only shows the 100.
    expect([await cashier.booked(), cashier.edited().remainingAmount]).toEqual([[[]], 100]);
  });

  test('first shows the new amount if another till has taken a part after an attempt that never arrived', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    // Refused without being booked, though a 502 leaves that open for the till. The blocked reads
    // keep the question unanswered.
    await cloud.control('fault', { on: '/payments', refuse: 'Hayır', status: 502 });
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 });
    await tap(cashier);
    await cloud.control('clear-faults');
    // Now there is a payment that the till could take for its own lost one. Kind and amount
    // differ, and it has to show the remaining 30 instead of closing the ticket.
    await paymentService.savePayment(cashier.edited().id!, KART_70);
    await tap(cashier);
    expect([await cashier.booked(), cashier.edited().remainingAmount]).toEqual([[['kart 70']], 30]);
  });

  test('closes the ticket without a new payment if an earlier card payment turns out to be booked', async () => {
    const cashier = await orderTea();
    await cloud.control('fault', { on: '/payments', failAfterWork: 502 });
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 });
    await cashier.press((sale) => sale.onQuickPayCard());
    await cloud.control('clear-faults');
    const refreshReports = jest.fn();
    // Registered after the failed card attempt, so the single call comes from the tap that
    // discovers the booked payment.
    onPaymentBooked(refreshReports);
    await tap(cashier);
    // The cash tap adds no payment, because the 100 by card already covers the bill. The slips
    // that the failed attempt did not print come now.
    expect([await cashier.booked(), cashier.printed]).toEqual([[['kart 100']], SLIPS]);
    expect(refreshReports).toHaveBeenCalledTimes(1);
  });

  test('that is slow holds back another payment after reopening the ticket, and then shows there', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    await cloud.control('fault', { on: '/payments', delay: 2000 });
    // Not awaited, so that the ticket is opened again while its payment is still on the way.
    const paying = pay(cashier);
    await cashier.open({ id: cashier.edited().id });
    await cashier.press(() => cashier.pay('kart', 40));
    // Waits until the slow payment is registered as the one running change, so the next attempt is
    // sure to meet it.
    await cashier.until(() => expect(getWritesState().runningIds).toHaveLength(1));
    await cashier.press(() => cashier.pay('kart', 40));
    // Stands for an amount typed on the reopened ticket. The late result updates the open amount
    // to 0 but must leave this input at 40.
    usePaymentCartStore.getState().setPpAmount(40);
    await cashier.press(() => paying);

    expect([await cashier.booked(), cashier.printed.includes('till: Cay')]).toEqual([[['nakit 100']], true]);
    expect([cashier.edited().remainingAmount, usePaymentCartStore.getState().ppAmount]).toEqual([0, 40]);
  });

  test('stops if resolving an unconfirmed send changes the amount', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    // Leaves 40 open in the cloud, which this till has not seen yet.
    await salePaymentService.addPayment(cashier.edited().id!, { paymentTypeId: 'kart', amount: 60 });
    await cashier.order('ayran');
    // The ayran is stored in spite of the 502, and with reads blocked the till cannot confirm it.
    await cloud.control('fault', { on: 'add-product', failAfterWork: 502 });
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 });
    await cashier.press((sale) => sale.onSaveTicket());
    await cloud.control('clear-faults');
    await tap(cashier);
    // Settling the send brings both changes to the screen at once: 100 + 45.5 - 60 = 85.5. The tap
    // has to stop there, since the cashier had not seen this amount.
    expect([await cashier.booked(), cashier.edited().remainingAmount]).toEqual([[['kart 60']], 85.5]);
  });
});

test('a counter does not wait for the cloud to list its order', async () => {
  const cashier = await orderTea('gelal', {});
  await cashier.press(() => cashier.pay('nakit', 40));
  const { get } = httpService;
  // The list stays empty for good, so waiting for the order to appear in it would not end by
  // itself. One read is the limit.
  const spy = jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url, ...options) =>
      url.includes('get-all-open-tickets') ? answer([]) : get(url, ...options),
    );
  await cashier.press(() => cashier.pay('nakit', 60));
  const reads = spy.mock.calls.filter(([url]) => url.includes('get-all-open-tickets'));
  spy.mockRestore();
  expect([await cashier.booked(), reads.length]).toEqual([[['nakit 40', 'nakit 60']], 1]);
});

test('guests who share a line pay its parts one after the other', async () => {
  const cashier = await orderTea();
  const share = async (amount: number) => {
    const [tea] = cashier.edited().products;
    // Units may be fractional here. After 33.33 of 100, 4 - 33.33 / 25 = 2.6668 units are left,
    // worth 66.67.
    const left = unitsLeft(tea!);
    const selected = { ...tea!, selectedQuantity: left, paymentPagePrice: left * 25 };
    await cashier.press(() => cashier.pay('kart', amount, [selected]));
    return unitsLeft(cashier.edited().products[0]!) * 25;
  };
  expect([await share(33.33), await share(33.34)].map(roundMoney)).toEqual([66.67, 33.33]);
  // Compared without rounding: the three parts add up to 100.00, so not even a tiny fraction of a
  // unit may stay open.
  expect(await share(33.33)).toBe(0);
  expect([await cashier.booked(), cashier.printed]).toEqual([
    [['kart 33.33', 'kart 33.34', 'kart 33.33']],
    SLIPS,
  ]);
});

// The gift request takes 1000 ms, so the first two payments start while it is running and the
// third after it.
test.each([150, 500, 1200])('a guest does not pay for a gift that was given %d ms earlier', async (delay) => {
  const cashier = await orderTea();
  await cashier.order('ayran');
  await cashier.press((sale) => sale.onSaveTicket());
  // Selects the ayran, the only line with a quantity of 1.
  await cashier.press((sale) =>
    sale.setSelectedTicketItems(cashier.edited().products.filter(({ quantity }) => quantity === 1)),
  );
  await cloud.control('fault', { on: 'gift-products', delay: 1000 });
  const gifting = cashier.actions().handleGiftItem();
  await cashier.press(() => sleep(delay));
  await cashier.press((sale) => Promise.all([sale.onQuickPayCash(), gifting]));
  // The first tap may stop because the gift has changed the amount, and then a second one is
  // needed. In both cases 100 is booked and not 145.5.
  if (!cashier.edited().isPaid) await cashier.press((sale) => sale.onQuickPayCash());
  expect(await cashier.booked()).toEqual([['nakit 100']]);
});

test.each(['handleGiftItem', 'handleVoidItem', 'handleWasteItem'] as const)(
  '%s needs the payment of a paid dish to be cancelled first',
  async (action) => {
    const cashier = await orderTea();
    await cashier.order('ayran');
    // Four units for 100 pay one line in full, which makes the other one the last that is unpaid.
    const selected = { ...cashier.edited().products.at(-1)!, selectedQuantity: 4, paymentPagePrice: 100 };
    await cashier.press(() => cashier.pay('nakit', 100, [selected]));
    const { products, remainingAmount } = cashier.edited();
    // Tries the action on both lines, since each is refused for a different reason.
    for (const line of products) {
      await cashier.press((sale) => sale.setSelectedTicketItems([line]));
      await cashier.press((sale) => sale[action]());
    }
    // Accepts the two messages in either order, so the test does not depend on how the lines are
    // sorted.
    expect(cashier.alerts.slice(-2).join()).toMatch(
      /son ödenmemiş.*ödemesi alınmış|ödemesi alınmış.*son ödenmemiş/,
    );
    expect((await cashier.tickets())[0]).toMatchObject({ remainingAmount });
  },
);

test('the last unpaid dish comes off as the till says, and leaves the payments of the other guests alone', async () => {
  const cashier = await orderTea();
  await cashier.order('kunefe');
  // Covers the price of the teas, so only the künefe is still open.
  await cashier.press(() => cashier.pay('nakit', 100));
  await cashier.select('kunefe');
  await cashier.press((sale) => sale.handleGiftItem());
  expect(cashier.alerts.at(-1)).toContain('Fiyatını 0 yapın');
  // A price of 0 leaves nothing to pay. The ticket closes with the 100 already taken, and that
  // payment is not touched.
  await cashier.press((sale) => sale.handleSaveChangedPrice(0));
  expect((await cashier.tickets())[0]).toMatchObject({ isPaid: true, payments: [{ amount: 100 }] });
});

test('a paid bill that was called back keeps its dishes until the payment is cancelled', async () => {
  const cashier = await orderTea();
  await cashier.press((sale) => sale.onQuickPayCash());
  const [paid] = await cashier.tickets();
  // Opens the ticket again but keeps its payment, which is what blocks the removal below.
  await patchGetBack(paid!.id!);
  await cashier.open({ id: paid!.id });
  await cashier.press((sale) => sale.setSelectedTicketItems(cashier.edited().products));
  await cashier.press((sale) => sale.handleVoidItem());
  expect(cashier.alerts.at(-1)).toContain('Önce ödemesini iptal edin.');
  expect((await cashier.tickets())[0]).toMatchObject({ totalAmount: 100 });
});

// A line of 25 paid with 60 books 25. One of 24.992 books 24.99, and still one whole unit counts
// as paid, leaving 3 of 4.
test.each([
  [60, 25],
  [25, 24.992],
])('%d in cash for a line of %d pays that line and no more', async (amount, paymentPagePrice) => {
  const cashier = await orderTea();
  const selected = { ...cashier.edited().products[0]!, selectedQuantity: 1, paymentPagePrice };
  await cashier.press(() => cashier.pay('nakit', amount, [selected]));
  expect([await cashier.booked(), unitsLeft(cashier.edited().products[0]!)]).toEqual([
    [[`nakit ${roundMoney(paymentPagePrice)}`]],
    3,
  ]);
});

test('a payment on account goes to no other customer than the one on the screen', async () => {
  const cashier = await orderTea();
  await cashier.press((sale) => sale.onSaveTicket());
  // Assigned behind this till's back, so its screen still shows a ticket without a customer.
  await customerService.assignCustomerToTicket(cashier.edited().id!, 'ayse');
  await cashier.press(() => cashier.pay('cari', 100));
  // The first attempt only brings the customer onto the screen. Nothing is booked until the
  // cashier has seen whose account it is and pays again.
  expect([await cashier.booked(), cashier.edited().customerId, cashier.alerts.at(-1)]).toEqual([
    [[]],
    'ayse',
    expect.stringContaining('carisi'),
  ]);
  await cashier.press(() => cashier.pay('cari', 100));
  expect(await cashier.booked()).toEqual([['cari 100']]);
});

test('a slow read after the payment holds up no takeaway slip', async () => {
  const cashier = await orderTea('gelal', {});
  await cloud.control('fault', { on: 'GET transactions/v1/tickets/', delay: 6000 });
  const start = Date.now();
  await cashier.press((sale) => sale.onQuickPayCash());
  // The read alone takes 6 seconds, so finishing sooner proves that neither the slips nor the tap
  // waited for it.
  expect([cashier.printed, Date.now() - start < 6000]).toEqual([SLIPS, true]);
});

test.each([
  ['closes it again', 0],
  ['leaves it open if another till has added lines', 1],
])('"KAPAT" on a paid ticket that was called back %s', async (_, added) => {
  const cashier = await orderTea();
  await cashier.press((sale) => sale.onQuickPayCash());
  const [{ id, products }] = (await cashier.tickets()) as [Ticket];
  await patchGetBack(id!);
  await cashier.open({ id });
  // Added after the ticket was opened here, so the screen still looks fully paid when it is
  // closed.
  if (added) await ticketItemService.addTicketItems(id!, [{ ...products[0]!, transactionId: 'temp-other' }]);
  await cashier.press((sale) => sale.handleCloseTicket());
  expect(await cashier.tickets()).toMatchObject([{ isClosed: !added }]);
  // One return is from the quick payment and one from closing, so the screen is left even if the
  // ticket stays open.
  expect(cashier.popTo).toHaveBeenCalledTimes(2);
});

describe('quick payment', () => {
  test('closes the ticket also when it cannot be read again', async () => {
    const cashier = await orderTea();
    // Every read of the ticket fails, so the response to the payment has to be enough to print the
    // slips and leave the screen.
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 });
    await cashier.press((sale) => sale.onQuickPayCard());
    expect(cashier.alerts).toContain('Kredi Kartı ile ödeme alındı. Toplam: ₺100,00');
    expect([cashier.printed, cashier.popTo.mock.calls.length]).toEqual([SLIPS, 1]);
  });

  test('takes no line while it runs', async () => {
    const cashier = await orderTea();
    await cloud.control('fault', { on: '/payments', delay: 500 });
    const paying = cashier.actions().onQuickPayCash();
    // An id means that the order is stored. The payment is then held back by 500 ms, and the ayran
    // is ordered in that gap.
    await cashier.until(() => expect(cashier.edited().id).toBeDefined());
    await cashier.order('ayran');
    await cashier.press(() => paying);
    // The ayran must be missing, because it would otherwise sit unpaid on a closed ticket.
    expect(await cashier.tickets()).toMatchObject([{ products: [{ productId: 'cay' }], isPaid: true }]);
  });

  test.each([{ addPayment: false }, { cashPayment: false }])(
    'is refused to a role with %j',
    async (flags) => {
      const cashier = await orderTea();
      // Both rights are granted first and then one is withdrawn, which shows that lacking either
      // is enough.
      useRoleStore.setState({ roleUserRole: { addPayment: true, cashPayment: true, ...flags } as RoleFlags });
      await cashier.press((sale) => sale.onQuickPayCash());
      // No ticket exists afterwards, so the refusal comes before the order is sent.
      expect([cashier.alerts, await cashier.tickets()]).toEqual([
        ['Ödeme alma yetkiniz bulunmamaktadır.'],
        [],
      ]);
    },
  );

  test('asks for a mandatory tag first', async () => {
    const cashier = await orderTea('gelal', {});
    useDepartmentStore.setState({
      deptTicketTagGroups: [{ name: 'Servis', forceValue: true } as TicketTagGroup],
    });
    await cashier.press((sale) => sale.onQuickPayCash());
    // The order is not stored either until the tag is chosen.
    expect([useUiStore.getState().mdlShowTicketTagsModal, await cashier.tickets()]).toEqual([true, []]);
    // Remembers that a payment was asked for, so that it can go on after the tags.
    expect(usePaymentCartStore.getState().ppPendingPaymentAfterTags).toBe(true);
  });
});

// Each inner list holds the payments of one ticket: the closed order of 100, then the new one of 2
// × 25 = 50.
test.each<[string, (cashier: Cashier) => unknown, string[][], string]>([
  ['paid', (cashier) => cashier.actions().onQuickPayCash(), [['nakit 100'], ['nakit 50']], 'None'],
  ['held', (cashier) => cashier.actions().handleHoldTicket(), [['nakit 100'], []], 'Pending'],
])(
  'lines added to an order that another till has closed are %s on their own',
  async (_, act, booked, status) => {
    const cashier = await orderTea('gelal', {});
    await cashier.press((sale) => sale.onSaveTicket());
    await salePaymentService.addPayment(cashier.edited().id!, { paymentTypeId: 'nakit', amount: 100 });
    await cashier.order('cay', 2);
    await cashier.press(() => act(cashier));
    // The first attempt only moves the two teas to a new order and says so. The second one pays or
    // holds it.
    expect([cashier.edited().remainingAmount, cashier.alerts]).toEqual([
      50,
      [expect.stringMatching(/yeni bir/)],
    ]);
    await cashier.press(() => act(cashier));
    expect([await cashier.booked(), (await cashier.tickets())[1]?.orderStatus]).toEqual([booked, status]);
  },
);

describe('payment dialog', () => {
  // Cash may exceed the bill, a card is limited to the 100 that is open, and a fraction of a kuruş
  // is rounded up, from 33.333 to 33.34.
  test.each([
    ['nakit', 150, 'nakit 150', true],
    ['kart', 150, 'kart 100', true],
    ['kart', 33.333, 'kart 33.34', false],
  ])('%s %d on a ticket of 100 books "%s"', async (typeId, amount, booked, isClosed) => {
    const cashier = await orderTea();
    await cashier.press(() => cashier.pay(typeId, amount));
    expect([await cashier.booked(), cashier.printed]).toEqual([[[booked]], isClosed ? SLIPS : []]);
  });

  test('books lines that were selected before they were stored, and never more than is left', async () => {
    const cashier = await orderTea();
    await cashier.order('baklava');
    // Looks the line up again at each call, because storing the order and paying a part change its
    // data.
    const select = (productId: string, selectedQuantity: number, paymentPagePrice: number) => ({
      ...cashier.edited().products.find((line) => line.productId === productId)!,
      selectedQuantity,
      paymentPagePrice,
    });
    await cashier.press(() => cashier.pay('nakit', 25, [select('cay', 1, 25)]));
    expect(cashier.edited().products.find(({ productId }) => productId === 'cay')).toMatchObject({
      remainingQuantity: 3,
    });

    // The bill is 100 + 220 = 320, so after 25 in cash and this discount 275 is left.
    await discountService.applyDiscount(cashier.edited().id!, 'Amount', 20, 'tl');
    await reloadTicket();
    // The selected lines add up to 75 + 220 = 295, more than the 275 open after the discount.
    // Paying 275 must still settle both lines completely.
    await cashier.press(() => cashier.pay('kart', 275, [select('cay', 3, 75), select('baklava', 1, 220)]));
    expect(await cashier.booked()).toEqual([['nakit 25', 'kart 275']]);
    expect(await ticketService.getTicketById(cashier.edited().id!)).toMatchObject({
      isPaid: true,
      products: [{ remainingQuantity: 0 }, { remainingQuantity: 0 }],
    });
  });

  // The receipt belongs to the till that takes the last part. If the 70 comes first, the 30 here
  // ends the bill; otherwise the other till does, and only the kitchen slip is printed here.
  test.each<[Parameters<typeof nextToRequest>[0], string[]]>([
    ['before', SLIPS],
    ['after', ['kitchen: 4x Cay']],
  ])(
    'prints the receipt unless the last payment is taken on another till: a part just %s it',
    async (order, slips) => {
      const cashier = await orderTea();
      await cashier.press((sale) => sale.onSaveTicket());
      const payElsewhere = () => paymentService.savePayment(cashier.edited().id!, KART_70);
      nextToRequest(order, payElsewhere);
      await cashier.press(() => cashier.pay('nakit', 30));
      expect([cashier.printed, cashier.popTo.mock.calls.length]).toEqual([slips, 1]);
    },
  );

  test("takes a guest's part of the bill also after another till has added lines", async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    const { id, products } = cashier.edited();
    await ticketItemService.addTicketItems(id!, [{ ...products[0]!, transactionId: 'temp-other' }]);
    await cashier.press(() => cashier.pay('nakit', 40));
    // The added lines raise the bill to 200. A part of 40 was clearly less than the old 100 as
    // well, so it needs no new look at the amount and leaves 160.
    expect([await cashier.booked(), cashier.alerts]).toEqual([[['nakit 40']], []]);
    expect(cashier.edited().remainingAmount).toBe(160);
  });

  test("takes no guest's part after another till has taken a payment and added lines", async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    const { id, products } = cashier.edited();
    await salePaymentService.addPayment(id!, { paymentTypeId: 'kart', amount: 25 });
    await ticketItemService.addTicketItems(id!, [{ ...products[0]!, transactionId: 'temp-other' }]);
    // 175 is open, more than the 100 on the screen, so a higher amount alone does not show that
    // nobody has paid. The 25 taken elsewhere might be this very guest's part.
    await cashier.press(() => cashier.pay('nakit', 25));
    expect([await cashier.booked(), cashier.alerts.at(-1)]).toEqual([[['kart 25']], AMOUNT_CHANGED]);
  });

  test('does not mistake the whole bill for a part of it because of a floating-point error', async () => {
    const cashier = await startCashier(cloud);
    await cashier.open({ tableId: 'salon-1' });
    // 25 * 1.1 is slightly more than 27.5.
    await cashier.order('cay', 1.1);
    await cashier.press((sale) => sale.onSaveTicket());
    const { id, products } = cashier.edited();
    await ticketItemService.addTicketItems(id!, [{ ...products[0]!, transactionId: 'temp-other' }]);
    // Compared exactly, 27.5 is less than the computed bill and would pass as a guest's part,
    // which is accepted after lines were added. It is the whole old bill, so the new amount has to
    // be shown first.
    await cashier.press(() => cashier.pay('kart', 27.5));
    expect([await cashier.booked(), cashier.alerts.at(-1)]).toEqual([[[]], AMOUNT_CHANGED]);
  });

  test('replaces a discount that another till has given meanwhile', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    await discountService.applyDiscount(cashier.edited().id!, 'Amount', 20, 'tl');
    await cashier.press(() => cashier.discount(30));
    // The first attempt gives no discount and only shows the 80 that the other till's discount has
    // left.
    expect([cashier.alerts.at(-1), cashier.edited().remainingAmount]).toEqual([AMOUNT_CHANGED, 80]);
    await cashier.press(() => cashier.discount(30));
    // The 30 takes the place of the 20 and is not added to it: 100 - 30 = 70, not 50.
    expect(await cashier.tickets()).toMatchObject([{ discounts: [{ value: 30 }], remainingAmount: 70 }]);
  });

  test.each([
    ['listed', 0],
    ['never listed', 99],
  ])('does not open a takeaway order again that was %s and another till has closed', async (_, times) => {
    const cashier = await orderTea('gelal', {});
    await cashier.press((sale) => sale.onSaveTicket());
    // Lets the list of open tickets fail throughout, so the till cannot use it to see that the
    // order was open.
    if (times) await cloud.control('fault', { on: 'get-all-open', refuse: 'Hayır', times });
    await cashier.open({ id: cashier.edited().id });
    await cashier.press(() => cashier.discount(30));
    // After the discount of 30 this pays the remaining 70 exactly and closes the order.
    await paymentService.savePayment(cashier.edited().id!, KART_70);
    await cloud.control('clear-faults');
    // Tapped twice, because the first tap may merely refresh the screen and the second must not
    // change the closed order either.
    for (let tap = 0; tap < 2; tap++) await cashier.press(() => cashier.discount(20));
    expect(await cashier.tickets()).toMatchObject([{ isPaid: true, discounts: [{ value: 30 }] }]);
  });

  test('replaces a discount also if the browser has sent its deletion twice', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    await cashier.press(() => cashier.discount(20));
    // The discount is deleted, but the response says 404, as a repeated deletion would. The till
    // has to take this as done and go on with the new discount.
    await cloud.control('fault', { on: 'DELETE transactions/v1/tickets/', failAfterWork: 404 });
    await cashier.press(() => cashier.discount(30));
    expect(await cashier.tickets()).toMatchObject([{ discounts: [{ value: 30 }], remainingAmount: 70 }]);
  });

  test('gives no discount from the old amount after an attempt that never arrived', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    // The discount is not given, but the 502 and the blocked reads leave that uncertain.
    await cloud.control('fault', { on: '/discounts', refuse: 'Hayır', status: 502 });
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 });
    await cashier.press(() => cashier.discount(30));
    await cloud.control('clear-faults');
    await paymentService.savePayment(cashier.edited().id!, KART_70);
    await cashier.press(() => cashier.discount(30));
    // Resolving the doubt shows 30 open after the payment elsewhere. A discount of 30 meant for a
    // bill of 100 would now wipe out the whole rest.
    expect([cashier.alerts.at(-1), cashier.edited().remainingAmount]).toEqual([AMOUNT_CHANGED, 30]);
    expect(await cashier.tickets()).toMatchObject([{ discounts: [] }]);
  });

  test('gives no discount from the old amount after a discount and a change without a response', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    const { post } = httpService;
    // Nests one uncertain change in another: the discount runs inside the outer change, and both
    // end without a response.
    const send = async () => {
      jest.spyOn(httpService, 'post').mockImplementationOnce(async (...request) => {
        // The discount does reach the cloud. Reads are blocked only afterwards, so the till cannot
        // confirm it.
        await post(...request);
        await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 });
        return noAnswer;
      });
      await cashier.press(() => cashier.discount(10, 'Rate'));
      return noAnswer;
    };
    await changeOnce(cashier.edited().id!, { send, isApplied: () => false });
    await cloud.control('clear-faults');
    await cashier.press(() => cashier.discount(10));
    // The 10 percent discount is the only one and leaves 90. The attempt to give 10 as an amount
    // was based on 100 and must not replace it.
    expect(await cashier.tickets()).toMatchObject([
      { discounts: [{ discountType: 'Rate' }], remainingAmount: 90 },
    ]);
  });

  test('closes the ticket if the cloud waives a fraction of a kuruş', async () => {
    const cashier = await orderTea();
    await cashier.press((sale) => sale.onSaveTicket());
    // 9.996 percent of 100 leaves 90.004, so paying 90 falls short by 0.004. The printed slips
    // show that the ticket counts as paid all the same.
    await discountService.applyDiscount(cashier.edited().id!, 'Rate', 9.996, 'tl');
    await reloadTicket();
    await cashier.press(() => cashier.pay('kart', 90));
    expect(cashier.printed).toEqual(SLIPS);
  });

  test('that waits for a mandatory tag is forgotten when the screen is left', async () => {
    const cashier = await orderTea();
    usePaymentCartStore.getState().setPpPendingPaymentAfterTags(true);
    // Without this reset, the waiting payment could start later on a different ticket.
    await cashier.open();
    expect(usePaymentCartStore.getState().ppPendingPaymentAfterTags).toBe(false);
  });
});
