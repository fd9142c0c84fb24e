/** @jest-environment node */

import { noAnswer } from '@dev/testing/answers';
import { type Cashier, startCashier } from '@dev/testing/cashier';
import { attachTerminal } from '@dev/testing/payments/terminal';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { getPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { departmentService } from '@/data/departments/saleDepartmentService';
import { integrationService } from '@/data/integrations/integrationService';
import type { Product } from '@/data/menu/menuTypes';
import type { PaymentListRequest, SavePaymentRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';
import { salePaymentService } from '@/data/payments/salePaymentService';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { discountService } from '@/data/tickets/discountService';
import { openTicketService } from '@/data/tickets/openTicketService';
import { ticketItemService } from '@/data/tickets/ticketItemService';
import { patchGetBack, ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { setWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { rememberRefund } from '@/features/payment/terminal/service/refundStore';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { isTicketBusy } from '@/features/ticket/saleVisit';
import { showMessage } from '@/ui/feedback/showMessage';
import { useUiStore } from '@/ui/store/uiStore';

/**
 * The till reports problems through two channels: `showMessage`, read with `messages()`, and the
 * alerts of the test cashier, read with `till.alerts`. The error constants here are compared with
 * what arrives in either of them, so a changed wording in the application must be changed here
 * too.
 */
const NOT_SAVED = 'Ödeme kaydedilemedi. Lütfen tekrar deneyin.';
const RECOVERED = 'Bekleyen Pavo ödemesi başarıyla tamamlandı';
const NO_RESPONSE = 'Pavo cihazından yanıt alınamadı. Lütfen cihazı kontrol edin.';
/**
 * The slips of a fully paid order from `orderTea()`: the kitchen gets the four teas, and the till
 * prints the receipt. An order that still owes something is expected to have no receipt.
 */
const SLIPS = ['kitchen: 4x Cay', 'till: Cay'];
const ONE_TEA = ['kitchen: 1x Cay', 'till: Cay'];
/**
 * Without `times` the refusal wears off, so a later tap in the same test can book the charge
 * without `clear-faults`. Tests in which the refusal has to last spread this object and add
 * `times: 99`.
 */
const REFUSE_BOOKING = { on: 'add-payment-list', refuse: 'Hayır', status: 400 };

jest.mock('@/ui/feedback/showMessage');
/**
 * Joins title and text, so that one pattern can cover both. Where a pattern spans several parts of
 * a message it carries the `s` flag, because `.` would otherwise stop at a line break.
 */
const messages = () => jest.mocked(showMessage).mock.calls.map(([title, text]) => `${title}: ${text}`);

const cloud = setUpCloud();
// The mock and the store live as long as the module, not just for one test. Many tests compare the
// complete list of messages, so a leftover call would fail them, and a branch selected by one test
// would still apply in the next.
beforeEach(() => {
  jest.mocked(showMessage).mockClear();
  useBTMStore.setState({ selectedBranch: null });
});
// Faults with `times: 99` outlast the test that sets them and would make the ticket unreadable in
// the next one.
afterEach(() => cloud.control('clear-faults'));
jest.setTimeout(30_000);

/**
 * This is the getter itself, not a snapshot. Call `pavo()` anew for each check, since a state
 * object kept from before an action does not show later changes.
 */
const pavo = usePavoStore.getState;

/** Four teas for 100 lira on a table, not sent yet. */
async function orderTea(settings: Partial<PavoSettings> = {}) {
  // By default a declined sale is not repeated and no payment type is asked for. The spread comes
  // last, so the settings of a test win over these defaults.
  const terminal = attachTerminal({ TryAgainOnPaymentFailure: false, IsPartial: false, ...settings });
  const cashier = await startCashier(cloud);
  await cashier.open({ tableId: 'salon-1' });
  await cashier.order('cay', 4);
  return { ...cashier, terminal };
}

/** The next terminal payment is booked, but the response is lost and the ticket cannot be read. */
function loseBooking(): void {
  // Taken before the spy replaces it. Looking it up inside the mock would find the mock again
  // instead of the real booking.
  const { savePaymentList } = paymentService;
  // Replaces one call only, so a later booking in the same test runs the real function again.
  jest.spyOn(paymentService, 'savePaymentList').mockImplementationOnce(async (...request) => {
    await savePaymentList(...request);
    // Has to follow the real booking: the payment is then in the cloud, while the till can neither
    // see the response nor find the payment by reading the ticket.
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 });
    return noAnswer;
  });
}

/** With partial payments on, the till first asks which kind of payment the terminal should take. */
async function handOver(cashier: Cashier): Promise<void> {
  // Must not be awaited yet. The promise stays open until a type is chosen, so awaiting it here
  // would block the choice two lines below.
  const paying = cashier.actions().handlePayment();
  await cashier.until(() => expect(pavo().pavoPaymentTypeSelection.isVisible).toBe(true));
  // The first type offered is "Ödeme", and the tests below expect the resulting payment to be
  // booked as 'kart'.
  await cashier.actions().handlePavoPaymentTypeSelect(pavo().pavoPaymentTypeSelection.paymentTypes[0]!);
  await paying;
}

/**
 * The order matters: tests further down use `WAYS.slice(0, 2)` for the two ways that work without
 * the type choice, so `handOver` has to stay last. Each way is a function of the cashier, so the
 * amount for the dialog is read at the tap: after a part of 60 it passes 40, not 100.
 */
const WAYS: [string, Partial<PavoSettings>, (cashier: Cashier) => Promise<void>][] = [
  ['the quick payment', {}, (cashier) => cashier.actions().onQuickPayCard()],
  ['the dialog', {}, (cashier) => cashier.pay('kart', cashier.edited().remainingAmount)],
  ['"ÖDEME AL" with partial payments', { IsPartial: true }, handOver],
];

describe.each(WAYS)('a card through %s', (_, settings, pay) => {
  const tap = (cashier: Cashier) => cashier.press(() => pay(cashier));

  test('ignores what an earlier payment left behind, and closes the ticket with one receipt', async () => {
    const till = await orderTea(settings);
    // Two kinds of leftovers are planted, a partial item of 70 and a cash method. If the first
    // leaked into the sale, the terminal would charge 70 instead of 100; if the second did, the
    // mediator would be 1 for cash instead of 2 for the card.
    const leftover = { vatTemplateId: '', vatTemplateName: '%10', vatRate: 10, productId: '', quantity: 1 };
    pavo().setPavoPartialPaymentItems([{ ...leftover, amount: 70 }]);
    usePaymentCartStore.setState({
      ppSavePayment: { paymentTypeId: 'nakit', method: { value: 'Cash' } } as never,
    });
    // Opened by hand so that the last check means something also for the ways that do not use the
    // dialog: the finished payment has to close it.
    useUiStore.getState().mdlSetShowPaymentModal(true);
    await tap(till);

    expect(till.terminal.ledger).toMatchObject([{ amount: 100, mediator: 2 }]);
    expect([await till.booked(), till.printed]).toEqual([[['kart 100']], SLIPS]);
    expect(till.popTo.mock.calls).toEqual([['TableListScreen', undefined]]);
    expect([pavo().pavoPendingPayment, useUiStore.getState().mdlShowPaymentModal]).toEqual([null, false]);
  });

  test('asks only for the rest after the terminal took a part', async () => {
    const till = await orderTea(settings);
    // The terminal takes less than it was asked for. 60 of 100 leaves 40 on the ticket, and
    // nothing is printed until the second tap has paid the rest.
    till.terminal.script({ take: 60 });
    await tap(till);
    expect([till.edited().remainingAmount, till.printed]).toEqual([40, []]);

    await tap(till);
    expect([till.terminal.charged(), await till.booked()]).toEqual([[60, 40], [['kart 60', 'kart 40']]]);
    expect(till.printed).toEqual(SLIPS);
  });

  // The first tap after the foreign payment only corrects the amount: 100 minus 70 in cash leaves
  // 30, and the card is not touched. The cashier sees the new amount, and the second tap charges
  // those 30. The `true` run puts a sale without a response before this, so that its leftovers
  // cannot bring back the old 100.
  test.each([false, true])(
    'charges nothing that another till has taken meanwhile (after a failed attempt: %s)',
    async (hasFailed) => {
      const till = await orderTea(settings);
      // Sends the lines first, because the other till needs the id of a stored ticket to pay on
      // it.
      await till.press((sale) => sale.onSaveTicket());
      till.terminal.script(...(hasFailed ? ['lostBeforeCharge' as const] : []));
      if (hasFailed) await tap(till);
      await salePaymentService.addPayment(till.edited().id!, { paymentTypeId: 'nakit', amount: 70 });
      // With partial payments the tap is expected to end before the type choice opens. `handOver`
      // would wait for that choice in vain, so `handlePayment` is called directly.
      await till.press(() => (settings.IsPartial ? till.actions().handlePayment() : pay(till)));
      expect([till.terminal.charged(), till.edited().remainingAmount]).toEqual([[], 30]);

      await tap(till);
      expect(await till.booked()).toEqual([['nakit 70', 'kart 30']]);
    },
  );

  // In the second row the ticket cannot be read and the account payment gets a 502, so this till
  // does not know whether that payment went through. Once the faults are gone, it still has to
  // notice the 100 in cash from the other till before it charges the card.
  test.each([
    ['', []],
    [
      ', also while the outcome of an earlier payment is unknown',
      [
        { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 },
        { on: '/payments', refuse: 'Hayır', status: 502 },
      ],
    ],
  ])('charges no card for a ticket that another till has paid%s', async (_, faults) => {
    const till = await orderTea(settings);
    await till.press((sale) => sale.onSaveTicket());
    await salePaymentService.addPayment(till.edited().id!, { paymentTypeId: 'nakit', amount: 100 });
    for (const fault of faults) await cloud.control('fault', fault);
    if (faults.length) await till.press(() => till.pay('cari', 100));
    await cloud.control('clear-faults');
    await till.press(() => (settings.IsPartial ? till.actions().handlePayment() : pay(till)));
    expect([till.terminal.charged(), till.alerts.at(-1)]).toEqual([
      [],
      expect.stringContaining('Bu adisyon zaten ödenmiş.'),
    ]);
    // The other ways leave the screen.
    if (settings.IsPartial) expect(till.edited().remainingAmount).toBe(0);
  });

  test('charges no old amount after another till has added lines', async () => {
    const till = await orderTea(settings);
    await till.press((sale) => sale.onSaveTicket());
    const { id, products } = till.edited();
    // A copy of the tea line under a new `transactionId` counts as another four teas, so the bill
    // grows from 100 to 200. The tap charges neither amount; it shows the 200 and leaves the
    // payment to a further tap.
    await ticketItemService.addTicketItems(id!, [{ ...products[0]!, transactionId: 'temp-other' }]);
    await till.press(() => (settings.IsPartial ? till.actions().handlePayment() : pay(till)));
    expect([till.terminal.charged(), till.edited().remainingAmount]).toEqual([[], 200]);
  });
});

// In each row the card has been charged 100, but the till cannot complete the booking, so the
// ticket still shows 100 as due. The columns are what the terminal is scripted to do, which cloud
// call fails, and what the cashier gets to read.
test.each([
  ['the terminal does not respond', ['lostAfterCharge' as const], undefined, NO_RESPONSE],
  ['the booking is refused', [], REFUSE_BOOKING, expect.stringContaining('tekrar ödeme almayın')],
  [
    'the ticket cannot be read',
    [],
    { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 },
    NOT_SAVED,
  ],
])('when %s, the next tap books the charge instead of repeating it', async (_, outcomes, fault, error) => {
  const till = await orderTea();
  till.terminal.script(...outcomes);
  if (fault) await cloud.control('fault', fault);
  await till.press(() => till.pay('kart', 100));
  // The error comes through an alert or through `showMessage`, depending on the row. The alert is
  // preferred, and the first message is used if there is none.
  const shown = till.alerts.at(-1) ?? messages()[0];
  expect([shown, till.printed, till.edited().remainingAmount]).toEqual([error, [], 100]);

  await cloud.control('clear-faults');
  // Cash is chosen on purpose. The result has to be 'kart 100' all the same, which shows that the
  // tap settled the old charge and did not take a second payment.
  await till.press(() => till.pay('nakit', 100));
  expect([till.terminal.charged(), await till.booked(), till.printed]).toEqual([
    [100],
    [['kart 100']],
    SLIPS,
  ]);
});

test('a held order that another till moves to a table while the guest pays is cooked once', async () => {
  const terminal = attachTerminal({ IsPartial: false });
  const till = await startCashier(cloud, 'gelal');
  useDepartmentStore.setState({
    deptDepartments: (await departmentService.getAllDepartments()) as SaleDepartment[],
  });
  await till.open();
  await till.order('cay');
  await till.press((sale) => sale.handleHoldTicket());
  // Empties the record of lines this till has stored, so that the held order looks like one that
  // another till has sent.
  setWritesState('test', { storedLines: [] });
  const { id } = (await till.tickets())[0]!;
  await till.open({ id });
  // Kept from before the spy, so that the mock can do a real read without calling itself.
  const { getTicketById } = ticketService;
  // The move has to fall between the charge and the next read of the ticket. Reads before the
  // charge pass through unchanged; the first one after it moves the order to 'salon-1' and then
  // returns the moved ticket. The till therefore finishes the payment on a ticket whose department
  // has changed, and still has to send the one tea to the kitchen a single time.
  jest.spyOn(ticketService, 'getTicketById').mockImplementation(async (ticketId) => {
    const isCharged = terminal.charged().length > 0;
    if (isCharged) await openTicketService.changeDepartment(id!, 'salon', 'salon-1');
    return getTicketById(ticketId);
  });
  await till.press((sale) => sale.onQuickPayCard());
  expect([till.printed, (await till.tickets())[0]?.orderStatus]).toEqual([ONE_TEA, 'None']);
});

describe('a charge that the cloud refuses to book', () => {
  /** Another till pays in cash while the guest's card is in the terminal. */
  async function payTwice(cash: number | number[], charged = 100) {
    const till = await orderTea();
    till.terminal.script({ take: charged });
    await till.press((sale) => sale.onSaveTicket());
    const { id } = till.edited();
    // The delay opens a gap between the charge and its booking. The cash payments below have to
    // land in this gap; without it the card could be booked first.
    await cloud.control('fault', { on: 'add-payment-list', delay: 300 });
    // Started but not awaited, because the other till has to pay while this payment is under way.
    // The `press` at the end waits for it.
    const paying = till.pay('kart', 100);
    await till.until(() => expect(till.terminal.charged()).toEqual([charged]));
    // Accepts one amount or several: 30 becomes `[30]`, while `[60, 40]` gives two separate cash
    // payments, of which a test can cancel one.
    for (const amount of [cash].flat())
      await paymentService.savePayment(id!, { paymentTypeId: 'nakit', amount } as SavePaymentRequest);
    await till.press(() => paying);
    return till;
  }

  // The cash has settled the bill, so the 100 from the card belongs to no open amount and has to
  // be given back. The sales at two further tables check that the unresolved charge neither blocks
  // them nor repeats its message, which names the table, the amount and the order number that the
  // refund needs.
  test('is reported once and holds back no other table', async () => {
    const till = await payTwice(100);
    expect(till.edited().remainingAmount).toBe(0);
    const { orderNo } = till.terminal.ledger[0]!;
    for (const tableId of ['salon-5', 'salon-2']) {
      await till.open({ tableId });
      await till.order('ayran');
      await till.press((sale) => sale.onQuickPayCard());
    }
    expect(messages()).toEqual([expect.stringMatching(/iki kez ödeme.*Salon 1.*100,00/s)]);
    expect(messages()[0]).toContain(orderNo);
    expect(await till.booked()).toEqual([['nakit 100'], ['kart 45.5'], ['kart 45.5']]);
  });

  // Both rounds end with the same figures for different reasons. Without a refund the ticket owes
  // 100 again, and the old charge is booked in place of a new one. With a refund the old charge no
  // longer counts, so the card is charged anew, and `charged()` lists just that second sale.
  test('is booked later if the other payment is cancelled, unless it has been refunded', async () => {
    for (const isRefunded of [false, true]) {
      const till = await payTwice(100);
      const [ticket] = await till.tickets();
      if (isRefunded)
        till.terminal.handle('CancelSale', JSON.stringify({ OrderNo: till.terminal.ledger[0]!.orderNo }));
      // Reopens the paid ticket. Cancelling the cash afterwards makes it owe the money again that
      // the card has already paid.
      await patchGetBack(ticket!.id!);
      await salePaymentService.cancelPayment(ticket!.id!, ticket!.payments![0]!.id!);
      await till.open({ id: ticket!.id });
      await till.press((sale) => sale.onQuickPayCard());
      expect([await till.booked(), till.terminal.charged()]).toEqual([[['kart 100']], [100]]);
    }
  });

  // The cash came as 60 and 40, and the card was charged 60. Cancelling the first cash payment
  // leaves 40 paid and 60 due, which is just what the waiting card charge covers, so it is booked
  // without a new sale.
  test('is booked later also if the card has paid a part, which the ticket owes again', async () => {
    const till = await payTwice([60, 40], 60);
    const [ticket] = await till.tickets();
    await patchGetBack(ticket!.id!);
    await salePaymentService.cancelPayment(ticket!.id!, ticket!.payments![0]!.id!);
    await till.open({ id: ticket!.id });
    await till.press((sale) => sale.onQuickPayCard());
    expect([await till.booked(), till.terminal.charged()]).toEqual([[['nakit 40', 'kart 60']], [60]]);
  });

  // Both statuses must leave the charge pending. A 404 in particular must not be taken as proof
  // that the ticket is gone, or the charge would be dropped and the next tap would charge the card
  // again. Three taps fall before the faults are cleared, and the terminal is expected to have one
  // sale.
  test.each([503, 404])('is not charged again while its ticket cannot be read: %i', async (status) => {
    const till = await orderTea();
    await cloud.control('fault', REFUSE_BOOKING);
    await till.press((sale) => sale.onQuickPayCard());
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', status, times: 99 });
    for (let tap = 0; tap < 2; tap++) await till.press((sale) => sale.onQuickPayCard());
    expect(till.terminal.charged()).toEqual([100]);

    await cloud.control('clear-faults');
    await till.press((sale) => sale.onQuickPayCard());
    expect([till.terminal.charged(), await till.booked()]).toEqual([[100], [['kart 100']]]);
  });

  // 30 is paid, and the charge for the other 70 is refused. The discount of 20 then lowers the
  // amount due to 50. The till books the full 70 that the card has really paid and reports the
  // difference of 20, instead of charging a matching 50.
  test('is not charged again after the bill has been lowered, and the guest gets the rest back', async () => {
    const till = await orderTea();
    await till.press(() => till.pay('kart', 30));
    await cloud.control('fault', REFUSE_BOOKING);
    await till.press((sale) => sale.onQuickPayCard());
    await discountService.applyDiscount(till.edited().id!, 'Amount', 20, 'tl');
    for (let tap = 0; tap < 2; tap++) await till.press((sale) => sale.onQuickPayCard());
    expect([till.terminal.charged(), await till.booked()]).toEqual([[30, 70], [['kart 30', 'kart 70']]]);
    expect(messages()).toContainEqual(expect.stringMatching(/fazla ödeme.*20,00/s));
  });

  // Here nothing is left to pay, so the charge cannot go on the ticket and the cashier has to
  // refund it. The second tap checks that this request is not repeated: the list holds one message
  // for the refusal and one for the double payment.
  test('is to be refunded once if another till is then paid for the whole bill', async () => {
    const till = await orderTea();
    await cloud.control('fault', REFUSE_BOOKING);
    await till.press((sale) => sale.onQuickPayCard());
    const cash = { paymentTypeId: 'nakit', amount: 100 } as SavePaymentRequest;
    await paymentService.savePayment(till.edited().id!, cash);
    for (let tap = 0; tap < 2; tap++) await till.press((sale) => sale.onQuickPayCash());
    expect([till.terminal.charged(), await till.booked()]).toEqual([[100], [['nakit 100']]]);
    expect(messages()).toEqual([
      expect.stringContaining('tekrar ödeme almayın'),
      expect.stringMatching(/iki kez ödeme.*100,00/s),
    ]);
  });

  // The ticket owes 60 after the cash, but the card has already paid 100. The charge is booked in
  // full, and 40 + 100 − 100 = 40 is reported as overpaid.
  test('is not charged again after another till has taken a part in cash', async () => {
    const till = await orderTea();
    await cloud.control('fault', REFUSE_BOOKING);
    await till.press((sale) => sale.onQuickPayCard());
    await paymentService.savePayment(till.edited().id!, {
      paymentTypeId: 'nakit',
      amount: 40,
    } as SavePaymentRequest);
    for (let tap = 0; tap < 2; tap++) await till.press((sale) => sale.onQuickPayCard());
    expect([till.terminal.charged(), await till.booked()]).toEqual([[100], [['nakit 40', 'kart 100']]]);
    expect(messages()).toContainEqual(expect.stringMatching(/fazla ödeme.*40,00/s));
  });

  // One ayran costs 45.5, so 0.351 of it makes 15.9705 and the exact bill 115.9705, while the card
  // is charged 115.98. The till has to accept the charge as the one for this bill despite a
  // difference of less than a cent; an exact comparison would send the card to the terminal again.
  test('is not charged again because the cloud has rounded what the ticket owes', async () => {
    const till = await orderTea();
    await till.order('ayran', 0.351);
    await cloud.control('fault', REFUSE_BOOKING);
    for (let tap = 0; tap < 2; tap++) await till.press((sale) => sale.onQuickPayCard());
    expect([till.terminal.charged(), await till.booked()]).toEqual([[115.98], [['kart 115.98']]]);
  });

  // Two charges are unsettled here: the first 100, already reported as a double payment, and a
  // later 45.5 whose response was lost. What is known about the first must not be applied to the
  // second, so the account payment is held back and the ticket keeps just the cash.
  test('does not let an account payment pass a later card sale whose outcome is unknown', async () => {
    const till = await payTwice(100);
    const [ticket] = await till.tickets();
    await patchGetBack(ticket!.id!);
    await till.open({ id: ticket!.id });
    await till.order('ayran');
    till.terminal.script('lostAfterCharge');
    // The next question about the sale gets 'busy' as its answer, so the till still cannot tell
    // whether the card was charged.
    till.terminal.scriptQueries('busy');
    await till.press((sale) => sale.onQuickPayCard());
    await till.press(() => till.pay('cari', 45.5));
    expect(await till.booked()).toEqual([['nakit 100']]);
  });

  // The refusal lasts, so the attempt to book the charge again before the account payment fails as
  // well. The cashier has been told once, and a charge that the cloud will not take must not lock
  // the ticket for good.
  test('is not reported again if it is refused once more, and lets another payment pass', async () => {
    const till = await orderTea();
    await cloud.control('fault', { ...REFUSE_BOOKING, times: 99 });
    await till.press((sale) => sale.onQuickPayCard());
    await till.press(() => till.pay('cari', 100));
    expect([await till.booked(), messages()]).toEqual([
      [['cari 100']],
      [expect.stringContaining('kaydedilemedi')],
    ]);
  });

  // After the reopening just the ayran is due, 45.5, while the waiting charge is 100. Unlike the
  // charge in the discount test, this one has already been reported as a double payment that the
  // cashier has to refund. Booking it would count the same money twice, so the card is charged
  // 45.5 instead.
  test('is not booked on a reopened ticket that owes less', async () => {
    const till = await payTwice(100);
    const [ticket] = await till.tickets();
    await patchGetBack(ticket!.id!);
    await till.open({ id: ticket!.id });
    await till.order('ayran');
    await till.press((sale) => sale.onQuickPayCard());
    expect([await till.booked(), till.terminal.charged()]).toEqual([
      [['nakit 100', 'kart 45.5']],
      [100, 45.5],
    ]);
  });

  // The refused charge belongs to branch 'former'. While the other branch is selected, the till
  // must not book it there, but it may go on selling: the ayran is paid, and the first ticket
  // stays without a payment.
  test('of another branch is booked once that is selected again', async () => {
    const till = await orderTea();
    const select = (id: string) => useBTMStore.setState({ selectedBranch: { id, name: '' } as Branch });
    select('former');
    await cloud.control('fault', { on: 'add-payment-list', refuse: 'Hayır', status: 502 });
    await till.press((sale) => sale.onQuickPayCard());
    select(till.branchId);
    await till.open({ tableId: 'salon-5' });
    await till.order('ayran');
    await till.press((sale) => sale.onQuickPayCard());
    expect([await till.booked(), messages()]).toEqual([
      [[], ['kart 45.5']],
      [expect.stringContaining('başka bir şubeye ait')],
    ]);

    // The sale at 'salon-5' has left the first charge in the pending payment. Writing the selected
    // branch into it has the same effect as selecting its own branch, and the next opened table
    // then triggers the booking.
    pavo().setPavoPendingPayment({ ...pavo().pavoPendingPayment!, branchId: till.branchId });
    await till.open({ tableId: 'salon-2' });
    await till.until(() => expect(till.alerts).toContain(RECOVERED));
    expect(await till.booked()).toEqual([['kart 100'], ['kart 45.5']]);
  });

  // Cash of 30 leaves 70 due, yet the card has been charged 100. The cloud accepts this booking,
  // so the till works out the surplus itself: 30 + 100 − 100 = 30.
  test('tells how much was taken above the amount due', async () => {
    const till = await payTwice(30);
    expect([await till.booked(), messages()]).toEqual([
      [['nakit 30', 'kart 100']],
      [expect.stringMatching(/fazla ödeme alındı.*30,00/s)],
    ]);
  });
});

// The cash tap first settles the earlier sale and finds that the card has paid. The cash is then
// not booked, but the guest may have handed it over already, so the message has to say that it
// goes back.
test('cash after a card payment without a response: the cashier is told to give it back', async () => {
  const till = await orderTea();
  till.terminal.script('lostAfterCharge');
  await till.press((sale) => sale.onQuickPayCard());
  await till.press((sale) => sale.onQuickPayCash());
  expect([await till.booked(), messages()]).toEqual([
    [['kart 100']],
    [expect.stringMatching(/Yeni ödeme alınmadı.*100,00.*nakit/s)],
  ]);
});

// The counterpart of the test above: here the sale found on the second tap was itself in cash. The
// money in the drawer pays the bill, so the message says that it was taken earlier and does not
// ask to return it.
test('cash that the terminal registered without a response is not given back', async () => {
  const till = await orderTea();
  till.terminal.script('lostAfterCharge');
  for (let tap = 0; tap < 2; tap++) await till.press((sale) => sale.onQuickPayCash());
  expect([await till.booked(), messages()]).toEqual([
    [['nakit 100']],
    [expect.stringMatching(/daha önce nakit alınmıştı/)],
  ]);
});

// Three steps could each print the slips again after the cloud is back: "ÖDEME AL", the printing
// of unprinted lines, and the recovery at the next table. Together they may produce one kitchen
// slip and one receipt.
test('a card payment that was booked without a response has one receipt', async () => {
  const till = await orderTea();
  loseBooking();
  await till.press((sale) => sale.onQuickPayCard());
  await cloud.control('clear-faults');
  await till.press((sale) => sale.handlePayment());
  await till.press((sale) => sale.printUnprintedLines());
  await till.open({ tableId: 'salon-5' });
  await till.until(() => expect(pavo().pavoPendingPayment).toBeNull());
  await till.press(() => undefined);
  expect([await till.booked(), till.printed]).toEqual([[['kart 100']], SLIPS]);
});

test('a payment that the cloud has booked twice is reported once and stays', async () => {
  const till = await orderTea();
  await till.press(() => till.pay('kart', 60));
  const [{ id, payments }] = (await till.tickets()) as [Ticket];
  const { orderId = '' } = payments![0]!;
  // Repeats the payment with its own `orderId`, which is how the doubled booking can be told from
  // two real payments of 60. The till reports it on one of the two visits and deletes neither
  // payment, so the cashier decides.
  const repeat = { branchId: till.branchId, ticketIds: [id!], currencyId: 'tl', orderId, payments };
  await paymentService.savePaymentList(repeat as PaymentListRequest, till.branchId);
  for (let visit = 0; visit < 2; visit++) await till.open({ id });
  expect(till.alerts.filter((text) => text.includes('60,00 tutarındaki ödeme iki kez'))).toHaveLength(1);
  expect(await till.booked()).toEqual([['kart 60', 'kart 60']]);
});

/** A meal voucher on paper, one of the "other payments". */
const payByVoucher = ({ actions }: Cashier) =>
  actions().processQuickPayment('FoodCard', {
    ...usePaymentCartStore.getState().paymentTypes.find(({ id }) => id === 'yemek')!,
    code: 98,
  });

test('a voucher that is paid with one tap goes to the cloud', async () => {
  const till = await orderTea();
  await till.press(() => payByVoucher(till));
  expect([till.terminal.sales, await till.booked(), till.printed]).toEqual([[], [['yemek 100']], SLIPS]);
});

// The online payment is a copy of the card type with another id, placed in front of it. A search
// for the first type with the card's method would pick it, and the terminal would not be asked for
// the money.
test('the one-tap card button charges the card, also if an online payment precedes it', async () => {
  const till = await orderTea();
  const { paymentTypes } = usePaymentCartStore.getState();
  const online = { ...paymentTypes.find(({ id }) => id === 'kart')!, id: 'online', code: 98 };
  usePaymentCartStore.setState({ paymentTypes: [online, ...paymentTypes] });
  await till.press((sale) => sale.onQuickPayCard());
  expect([till.terminal.charged(), await till.booked()]).toEqual([[100], [['kart 100']]]);
});

// The card sale of 70 is charged without a response. The first account tap finds the charge, but
// the cloud refuses the booking; the second tap books it. Neither tap may add 'cari 70', because
// the guest has already paid that amount by card.
test('a payment on account goes to the cloud, unless the card has been charged for it', async () => {
  const till = await orderTea();
  await till.press(() => till.pay('cari', 30));
  till.terminal.script('lostAfterCharge');
  await till.press(() => till.pay('kart', 70));
  await cloud.control('fault', REFUSE_BOOKING);
  await till.press(() => till.pay('cari', 70));
  await till.press(() => till.pay('cari', 70));
  expect([till.terminal.charged(), await till.booked()]).toEqual([[70], [['cari 30', 'kart 70']]]);
});

// Each row would lower what the ticket owes without using the terminal. If that happened while a
// sale is unresolved, a charge that turns up later would exceed the bill. The second tap gets a
// real answer from the terminal and books the card, so the action itself is not carried out and
// the ticket has no discount.
test.each([
  ['a payment on account', (till: Cashier) => till.pay('cari', 100)],
  ['a voucher', payByVoucher],
  ['a discount', (till: Cashier) => till.discount(20)],
])('%s waits until the outcome of a terminal sale is known', async (_, lower) => {
  const till = await orderTea();
  till.terminal.script('lostAfterCharge');
  till.terminal.scriptQueries('busy');
  await till.press(() => till.pay('kart', 100));
  await till.press(() => lower(till));
  expect(till.alerts.at(-1)).toContain('Önceki terminal ödemesinin sonucu öğrenilemediği için');

  await till.press(() => lower(till));
  expect([await till.booked(), (await till.tickets())[0]?.discounts]).toEqual([[['kart 100']], []]);
});

// An unresolved sale holds back its own ticket and no other one. At 'salon-5' the account payment
// passes although the terminal is busy; back on the first ticket it passes once the till knows
// that the card was not charged.
test('a payment on account goes on at another table, and after a card that was not charged', async () => {
  const till = await orderTea();
  till.terminal.script('lostBeforeCharge');
  await till.press((sale) => sale.onQuickPayCard());
  const { id } = till.edited();
  till.terminal.scriptQueries('busy', 'busy');
  const open = async (fields: object) => {
    await till.open(fields);
    // Opening a ticket may start a question to the terminal that covers the screen, so the next
    // tap waits until the cover is gone.
    await till.until(() => expect(pavo().pavoShowLoading).toBe(false));
  };
  await open({ tableId: 'salon-5' });
  await till.order('ayran');
  await till.press(() => till.pay('cari', 45.5));
  await open({ id });
  await till.press(() => till.pay('cari', 100));
  // The payments are listed by ticket, not by time: 'cari 100' comes first although it was taken
  // last.
  expect([await till.booked(), pavo().pavoShowLoading]).toEqual([[['cari 100'], ['cari 45.5']], false]);
});

test.each(WAYS.slice(0, 2))(
  '%s charges no card after a payment on account turns out to be booked',
  async (_, __, pay) => {
    const till = await orderTea();
    // Unlike `refuse`, `failAfterWork` lets the cloud book the payment and then answer with an
    // error. With the ticket unreadable as well, the till cannot know that the bill is settled, so
    // it must stop before the card.
    await cloud.control('fault', { on: '/payments', failAfterWork: 502 });
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Hayır', times: 99 });
    await till.press(() => till.pay('cari', 100));
    await till.press(() => pay(till));
    expect([till.terminal.charged(), till.alerts.at(-1)]).toEqual([
      [],
      'Adisyon bilgisi yüklenemedi. Lütfen tekrar deneyin.',
    ]);
    await cloud.control('clear-faults');
    await till.press(() => pay(till));
    // The repeated tap finds the booked account payment. It charges nothing, but still has to
    // finish the sale: print both slips and leave the screen once.
    expect([till.terminal.charged(), till.printed, till.popTo.mock.calls.length]).toEqual([[], SLIPS, 1]);
  },
);

test.each(WAYS.slice(0, 2))(
  '%s charges no card if the screen is left before the sale',
  async (_, __, pay) => {
    const till = await orderTea();
    await till.press((sale) => sale.onSaveTicket());
    const { id } = till.edited();
    await till.order('ayran');
    // Holds the sending of the ayran for 300 ms, so that the screen can be left while the payment
    // is still storing the lines.
    await cloud.control('fault', { on: 'add-product', delay: 300 });
    const paying = pay(till);
    // Opens the very same ticket. A matching ticket id is therefore not enough to go on with the
    // sale; the visit in which it was started has to be the current one.
    await till.open({ id });
    await till.press(() => paying);
    expect(till.terminal.sales).toEqual([]);
  },
);

test('the terminal charges what the amount pays of the selected lines', async () => {
  const till = await orderTea();
  // A function and not a constant, because the second payment needs the line as it is after the
  // first one.
  const twoTeas = () => [{ ...till.edited().products[0]!, selectedQuantity: 2, paymentPagePrice: 50 }];
  await till.press(() => till.pay('kart', 20, twoTeas()));
  await till.press(() => till.pay('kart', 50, twoTeas()));
  // 20 of the 50 for two teas is a share of 0.4, so the terminal gets 0.4 × 2 = 0.8 teas for 20.
  // The full 50 gives both teas. Quantity and price have to shrink together, or the lines would
  // not add up to the amount charged.
  expect(till.terminal.sales.map(({ AddedSaleItems }) => AddedSaleItems)).toMatchObject([
    [{ ItemQuantity: 0.8, GrossPriceAmount: 20 }],
    [{ ItemQuantity: 2, GrossPriceAmount: 50 }],
  ]);
});

test('a declined card is tried once more per tap, three times in a row', async () => {
  const till = await orderTea({ TryAgainOnPaymentFailure: true });
  // Seven declines are just enough for three taps with a sale and a retry each, and a fourth tap
  // with a single sale.
  till.terminal.script(...Array(7).fill('declined'));
  const attempts = [];
  for (let tap = 0; tap < 4; tap++) {
    await till.press(() => till.pay('kart', 100));
    attempts.push(till.terminal.sales.length);
  }
  // The numbers are running totals: 2, 4 and 6 after three taps of two sales, then 7. On the
  // fourth tap the till gives up without a retry, shows its own message and sets the count back to
  // 0.
  expect(attempts).toEqual([2, 4, 6, 7]);
  expect(till.alerts.at(-1)).toBe('Pavo ödeme denemesi başarısız oldu. Lütfen cihazı kontrol edin.');
  expect([await till.booked(), usePaymentCartStore.getState().ppPavoTryCount]).toEqual([[[]], 0]);
});

// The retry setting is on because closing the choice must not pass for a failed payment, which
// would ask again at once. `ppIsProcessing` has to end as false, or the till would still count the
// payment as running.
test('closing the type choice ends the payment without a message or a retry', async () => {
  const till = await orderTea({ IsPartial: true, TryAgainOnPaymentFailure: true });
  const paying = till.actions().handlePayment();
  await till.until(() => expect(pavo().pavoPaymentTypeSelection.isVisible).toBe(true));
  till.actions().handlePavoPaymentTypeModalClose();
  await till.press(() => paying);
  expect([till.alerts, till.terminal.sales, usePaymentCartStore.getState().ppIsProcessing]).toEqual([
    [],
    [],
    false,
  ]);
});

// Partial payments alone do not bring up the choice: a button that already names card or cash goes
// straight to the terminal, which gets mediator 2 or 1 accordingly.
test('a type that a button has named is charged without a choice', async () => {
  const till = await orderTea({ IsPartial: true });
  await till.press(() => till.pay('kart', 60));
  await till.press((sale) => sale.onQuickPayCash());
  expect(till.terminal.ledger).toMatchObject([
    { amount: 60, mediator: 2 },
    { amount: 40, mediator: 1 },
  ]);
  expect(await till.booked()).toEqual([['kart 60', 'nakit 40']]);
});

test('"Cari" in the type choice opens the payment dialog, and the terminal takes nothing', async () => {
  const till = await orderTea({ IsPartial: true });
  const paying = till.actions().handlePayment();
  await till.until(() => expect(pavo().pavoPaymentTypeSelection.isVisible).toBe(true));
  const account = pavo().pavoPaymentTypeSelection.paymentTypes.find(({ name }) => name === 'Cari');
  // The running payment ends only after the choice, so both promises are awaited together.
  await till.press(() => Promise.all([till.actions().handlePavoPaymentTypeSelect(account!), paying]));
  expect([till.terminal.sales, useUiStore.getState().mdlShowPaymentModal]).toEqual([[], true]);
});

test.each([
  ['offers "Ödenmez" for the debt of a customer', 'c', ['Ödeme', 'Yemek Kartı', 'Cari', 'Ödenmez']],
  ['has no "Ödenmez" for a ticket without a customer', undefined, ['Ödeme', 'Yemek Kartı', 'Cari']],
])('the type choice %s', async (_, customerId, names) => {
  const till = await orderTea({ IsPartial: true });
  const unpaid = {
    id: 'odenmez',
    name: 'Ödenmez',
    mediator: 9,
    type: 9,
    method: { id: 5, value: 'NoPayment' },
  };
  const { paymentTypes, setPaymentTypes } = usePaymentCartStore.getState();
  setPaymentTypes([...paymentTypes, unpaid]);
  // `customerId` is what decides between the two rows: a debt without a customer could be assigned
  // to nobody, so "Ödenmez" is then left out although the type exists.
  till.actions().setTicket((ticket) => ({ ...ticket, customerId }));
  // Left open on purpose. No type is chosen in this test, so awaiting the payment would not end.
  void till.actions().handlePayment();
  await till.until(() => expect(pavo().pavoPaymentTypeSelection.isVisible).toBe(true));
  expect(pavo().pavoPaymentTypeSelection.paymentTypes.map(({ name }) => name)).toEqual(names);
});

test.each([
  ['declined' as const, 'Ödeme Terkedildi'],
  ['cancelled' as const, 'Ödeme Terkedildi'],
])('a %s card shows only the reason of the terminal', async (outcome, reason) => {
  const till = await orderTea();
  till.terminal.script(outcome);
  await till.press(() => till.pay('kart', 100));
  // Compares the whole list, so a general error of the till after the terminal's reason would fail
  // the test.
  expect(till.alerts).toEqual([reason]);
});

test('a booking without a response counts once the ticket shows it', async () => {
  const till = await orderTea();
  // The booking is done and just its response fails. Reading the ticket still works here, so the
  // same tap finds the payment, clears the pending entry and prints.
  await cloud.control('fault', { on: 'add-payment-list', failAfterWork: 502 });
  await till.press((sale) => sale.onQuickPayCard());
  expect([await till.booked(), till.printed, pavo().pavoPendingPayment]).toEqual([
    [['kart 100']],
    SLIPS,
    null,
  ]);
});

test('a sale whose lines are still being sent is not charged after the screen is left', async () => {
  const till = await orderTea();
  // Keeps the new ticket from being stored for 500 ms. The cashier is at another table by then, so
  // the lines arrive, giving a ticket without payments, but the sale stops before the terminal and
  // the cashier is told.
  await cloud.control('fault', { on: 'ticketsv3', delay: 500 });
  const paying = till.actions().onQuickPayCard();
  await till.open({ tableId: 'salon-2' });
  await till.press(() => paying);
  expect([till.terminal.charged(), await till.booked()]).toEqual([[], [[]]]);
  expect(till.alerts).toEqual([NOT_SAVED]);
});

describe('a refund without a response', () => {
  /** 60 of 100 lira were refunded, but the till does not know it. */
  async function loseRefund() {
    const till = await orderTea();
    await till.press(() => till.pay('kart', 60));
    const { orderNo, reference, ticketId } = till.terminal.ledger[0]!;
    // Goes to the terminal directly, past the till, so the money is returned while the ticket
    // still lists the payment. `rememberRefund` then leaves the note that a till keeps of a refund
    // whose result it does not know.
    till.terminal.handle('CancelSale', JSON.stringify({ OrderNo: orderNo }));
    await rememberRefund(orderNo, {
      ticketId,
      payments: [{ id: till.edited().payments![0]!.id!, reference }],
    });
    return till;
  }

  // The tap first follows up the remembered refund and removes the 60 from the ticket. The 40 was
  // the rest of a bill that now owes 100, so it is not taken.
  test('is found before the rest is paid, so that the guest owes the whole bill', async () => {
    const till = await loseRefund();
    await till.press(() => till.pay('cari', 40));
    expect([await till.booked(), till.edited().remainingAmount]).toEqual([[[]], 100]);
  });

  // The refund is confirmed, but its payment cannot be deleted from the ticket. Waiting for that
  // would block the guest for good, so the 40 is booked on top of the stale 60, and the cashier is
  // told that the 60 has stayed.
  test('holds back no payment once the cloud refuses to delete what was refunded', async () => {
    const till = await loseRefund();
    await cloud.control('fault', { on: 'DELETE', refuse: 'Hayır', status: 400, times: 99 });
    await till.press(() => till.pay('cari', 40));
    expect([await till.booked(), messages()]).toEqual([
      [['kart 60', 'cari 40']],
      [expect.stringMatching(/adisyonda kaldı.*60,00/s)],
    ]);
  });

  test('holds back no other table while the terminal is off', async () => {
    const till = await loseRefund();
    // Hands the resolver of the promise to the end of the test. Until then no request to the
    // terminal is answered, and the account payment at the other table has to finish regardless.
    let timeOut = (_: null) => {};
    const response = new Promise<null>((resolve) => {
      timeOut = resolve;
    });
    getPavoPlatformAdapter()!.sendRequest = () => response;
    await till.open({ tableId: 'salon-5' });
    await till.order('ayran');
    await till.press(() => till.pay('cari', 45.5));
    expect(await till.booked()).toEqual([['kart 60'], ['cari 45.5']]);
    timeOut(null);
  });
});

describe('the next start of the screen', () => {
  // The booking runs in the background for a ticket that is not on the screen. It has to print
  // that ticket's slips and send its cost notice, without replacing the open ticket and without
  // sending the cashier back to the table list.
  test('books a pending payment on its own ticket and leaves the open one alone', async () => {
    const till = await orderTea();
    const sendCostNotice = jest.spyOn(integrationService, 'sendTicketToZopCost');
    await cloud.control('fault', REFUSE_BOOKING);
    await till.press((sale) => sale.onQuickPayCard());
    const { id } = till.edited();

    await till.open({ tableId: 'salon-5' });
    await till.order('ayran');
    await till.until(() => expect(till.alerts).toContain(RECOVERED));
    await till.press(() => undefined);
    expect([await till.booked(), till.printed]).toEqual([[['kart 100']], SLIPS]);
    expect(till.edited()).toMatchObject({ tableId: 'salon-5', products: [{ productId: 'ayran' }] });
    expect([sendCostNotice.mock.calls, till.popTo.mock.calls]).toEqual([[[id]], []]);
  });

  test('covers no other table while it asks the terminal about a payment', async () => {
    const till = await orderTea();
    till.terminal.script('lostAfterCharge');
    await till.press((sale) => sale.onQuickPayCard());
    const covered: boolean[] = [];
    // Records the flag at each change of the store. Checking it once at the end would miss a cover
    // that appears and vanishes during the question.
    const stop = usePavoStore.subscribe(({ pavoShowLoading }) => covered.push(pavoShowLoading));
    await till.open({ tableId: 'salon-5' });
    await till.until(() => expect(till.alerts).toContain(RECOVERED));
    stop();
    expect(covered).not.toContain(true);
  });

  test('leaves a ticket open to which lines are added before its payment is booked', async () => {
    const till = await orderTea();
    await cloud.control('fault', REFUSE_BOOKING);
    await till.press((sale) => sale.onQuickPayCard());
    const port = getPavoPlatformAdapter()!;
    const { sendRequest } = port;
    let respond = () => {};
    const response = new Promise<void>((resolve) => {
      respond = resolve;
    });
    // Holds back each request until `respond()` is called and then passes it on to the real
    // terminal. This keeps the recovery waiting while the ayran is added.
    port.sendRequest = (request) => response.then(() => sendRequest(request));
    await till.open({ id: till.edited().id });
    await till.order('ayran');
    respond();
    await till.until(() => expect(till.alerts).toContain(RECOVERED));
    // The 100 is booked on a bill that has grown to 145.5, so 45.5 stays due. Closing the ticket
    // because its earlier amount is paid would lose the new line.
    expect(till.edited()).toMatchObject({ isPaid: false, remainingAmount: 45.5 });
  });

  test('lets nobody change the ticket while its payment is being booked', async () => {
    const till = await orderTea();
    await cloud.control('fault', REFUSE_BOOKING);
    await till.press(() => till.pay('kart', 60));
    // Stretches the booking, so that the busy state can be observed while it runs. It has to be
    // gone once the payment is reported as recovered, or the ticket would stay locked.
    await cloud.control('fault', { on: 'add-payment-list', delay: 500 });
    await till.open({ id: till.edited().id });
    await till.until(() => expect(isTicketBusy()).toBe(true));
    await till.until(() => expect(till.alerts).toContain(RECOVERED));
    expect(isTicketBusy()).toBe(false);
  });

  test('books a card that was charged after the last screen was left', async () => {
    const till = await orderTea();
    // The pending entry is written before the charge, and the delayed log call keeps the sale
    // between the two. Leaving at this moment means that the card is charged with no sale screen
    // left to book it, so nothing is booked, printed or shown until a table is opened.
    await cloud.control('fault', { on: 'setintegrationlog', delay: 300 });
    const paying = till.actions().onQuickPayCard();
    await till.until(() => expect(pavo().pavoPendingPayment).not.toBeNull());
    till.leave();
    await till.press(() => paying);
    expect([await till.booked(), till.printed, till.alerts]).toEqual([[[]], [], []]);
    await till.open({ tableId: 'salon-2' });
    await till.until(() => expect(till.alerts).toContain(RECOVERED));
    await till.press(() => undefined);
    expect([await till.booked(), till.printed]).toEqual([[['kart 100']], SLIPS]);
  });

  // A cancelled bill cannot take the payment, and the money is still with the restaurant. The
  // charge is therefore not booked but reported, so that the guest can be refunded.
  test('books nothing on a bill that another till has cancelled, and asks to refund the guest', async () => {
    const till = await orderTea();
    await cloud.control('fault', { ...REFUSE_BOOKING, status: 503 });
    await till.press((sale) => sale.onQuickPayCard());
    await ticketService.cancelTicket(till.edited().id!);
    await till.open({ tableId: 'salon-5' });
    await till.until(() => expect(messages()).toEqual([expect.stringContaining('iade edebilirsiniz')]));
    expect([await till.booked(), till.printed]).toEqual([[[]], []]);
  });

  test('prints a takeaway order that another till has held also while a table is open', async () => {
    attachTerminal({ IsPartial: false });
    const till = await startCashier(cloud, 'gelal');
    await till.open();
    await till.order('cay');
    await till.press((sale) => sale.handleHoldTicket());
    setWritesState('test', { storedLines: [] });
    await till.open({ id: (await till.tickets())[0]!.id });
    await cloud.control('fault', REFUSE_BOOKING);
    await till.press((sale) => sale.onQuickPayCard());

    const departments = (await departmentService.getAllDepartments()) as SaleDepartment[];
    // Selects the department list and its first entry for the table, so the takeaway order has to
    // be printed by its own data and not by what is open on the screen.
    useDepartmentStore.setState({ deptDepartments: departments, deptSelectedDepartment: departments[0] });
    await till.open({ tableId: 'salon-5' });
    await till.until(() => expect(till.printed).toEqual(ONE_TEA));
  });

  // The kitchen slip is due in both rows, since the lines have not been printed yet. In the second
  // row this till took 40 and another one the last 60; the payment that closed the bill is not
  // this till's, so no receipt is printed here.
  test.each([
    ['', 100, SLIPS],
    [', without a receipt if another till has taken the rest', 40, ['kitchen: 4x Cay']],
  ])('prints what was booked without a response before the screen was left%s', async (_, amount, slips) => {
    const till = await orderTea();
    loseBooking();
    await till.press(() => till.pay('kart', amount));
    expect([await till.booked(), till.printed]).toEqual([[[`kart ${amount}`]], []]);
    await cloud.control('clear-faults');
    if (amount < 100) {
      const rest = { paymentTypeId: 'nakit', amount: 100 - amount } as SavePaymentRequest;
      await paymentService.savePayment((await till.tickets())[0]!.id!, rest);
    }
    await till.open({ tableId: 'salon-5' });
    await till.until(() => expect(till.printed).toEqual(slips));
  });

  test('waits for the ticket, so that an older read cannot ask for the payment again', async () => {
    const till = await orderTea();
    await cloud.control('fault', REFUSE_BOOKING);
    await till.press(() => till.pay('kart', 60));
    const opening = till.open({ id: till.edited().id });
    // Checked before `open` has finished: the recovery must not have started yet. If it ran beside
    // the first read, that read could arrive last and show 100 as due, although 60 of it is
    // booked.
    expect(pavo().pavoShowLoading).toBe(false);
    await opening;
    await till.until(() => expect(till.alerts).toContain(RECOVERED));
    expect(till.edited().remainingAmount).toBe(40);
  });

  // The second visit to the ticket covers the screen while the booking from the first one is still
  // running. The cashier then moves on before it ends, so whoever set the cover is no longer
  // there; the next table must still come up uncovered.
  test.each([
    ['at the next table', async (till: Cashier) => till.open({ tableId: 'salon-5' })],
    ['outside the sale screen', async (till: Cashier) => till.leave()],
  ])('blocks no screen after a payment whose booking ends %s', async (_, goOn) => {
    const till = await orderTea();
    await cloud.control('fault', { on: 'add-payment-list', delay: 1000 });
    const paying = till.actions().onQuickPayCard();
    await till.until(() => expect(till.terminal.charged()).toEqual([100]));
    await till.open({ id: till.terminal.ledger[0]!.ticketId });
    await till.until(() => expect(pavo().pavoShowLoading).toBe(true));
    await goOn(till);
    await till.press(() => paying);
    await till.open({ tableId: 'salon-3' });
    await till.until(() => expect(pavo().pavoShowLoading).toBe(false));
    expect(await till.booked()).toEqual([['kart 100']]);
  });

  test('does not book again what was booked just before the application closed', async () => {
    const till = await orderTea();
    await till.press(() => till.pay('kart', 60));
    const { orderNo, ticketId } = till.terminal.ledger[0]!;
    // Recreates by hand the state after a sudden close: the payment is in the cloud, but the
    // pending entry has not been cleared. The till has to recognise the order number on the
    // ticket, drop the entry and leave the amount due at 100 − 60 = 40.
    pavo().setPavoPendingPayment({ orderNo, ticketId, timestamp: new Date().toISOString() });

    await till.open({ id: ticketId });
    await till.until(() => expect(till.alerts).toContain(RECOVERED));
    expect([await till.booked(), till.edited().remainingAmount]).toEqual([[['kart 60']], 40]);
    expect([pavo().pavoPendingPayment, pavo().pavoShowLoading]).toEqual([null, false]);
  });
});

test.each([false, true])(
  '"ÖDEME AL" neither sends nor charges a product that lacks a mandatory option (partial payments: %s)',
  async (IsPartial) => {
    const till = await orderTea({ IsPartial });
    // The group demands one choice and the ordered tea has none. The check has to come before
    // anything is sent, which is why the test expects no ticket in the cloud at all.
    const propertyGroups = [{ id: 'g', name: 'Şeker', minQuantity: 1 }];
    useSaleStore.setState({ saleProducts: [{ id: 'cay', propertyGroups } as Product] });
    await till.press((sale) => sale.handlePayment());
    expect([till.alerts, await till.tickets(), useUiStore.getState().mdlShowPaymentModal]).toEqual([
      ['Ürün: Çay - Şeker grubundan seçim yapılmalı'],
      [],
      false,
    ]);
  },
);

test('"ÖDEME AL" books a card payment that had no response, and opens no dialog', async () => {
  const till = await orderTea();
  till.terminal.script('lostAfterCharge');
  await till.press((sale) => sale.onQuickPayCard());
  await till.press((sale) => sale.handlePayment());
  expect([await till.booked(), useUiStore.getState().mdlShowPaymentModal]).toEqual([[['kart 100']], false]);
});

test('"ÖDEME AL" stores the lines before the dialog opens, and stops if it cannot', async () => {
  const till = await orderTea();
  await till.press((sale) => sale.onSaveTicket());
  await till.order('ayran', 2);
  await cloud.control('fault', { on: 'add-product', refuse: 'Hayır', status: 400 });
  // Returns whether the dialog is open, how many lines are unsent and what is due. The elements of
  // the array below are awaited in order, so the first tap meets the refusal and the second one a
  // working cloud. The due amount is 100 + 2 × 45.5 = 191 both times.
  const open = async () => {
    await till.press((sale) => sale.handlePayment());
    const unsent = till.edited().products.filter((line) => !line.isSendDb);
    return [useUiStore.getState().mdlShowPaymentModal, unsent.length, till.edited().remainingAmount];
  };
  expect([await open(), await open()]).toEqual([
    [false, 1, 191],
    [true, 0, 191],
  ]);
});

test('"ÖDEME AL" hands no ticket to the terminal that lacks a mandatory tag', async () => {
  const till = await orderTea({ IsPartial: true });
  const deptTicketTagGroups = [{ name: 'Servis', forceValue: true } as TicketTagGroup];
  useDepartmentStore.setState({ deptTicketTagGroups });
  // Not awaited, because the payment stops at the question for the missing tag. The tag dialog has
  // to come first and the type choice must stay closed, since a choice would lead on to the
  // terminal.
  void till.actions().handlePayment();
  await till.until(() => expect(useUiStore.getState().mdlShowTicketTagsModal).toBe(true));
  expect(pavo().pavoPaymentTypeSelection.isVisible).toBe(false);
});
