/*
 * Runs terminal sales from the tap to the booking and compares three things: what the simulated
 * terminal charged, what was booked on the ticket and what the cashier was told. A test starts a
 * till, often scripts a fault for the next sale or query, and then pays or checks. The pending
 * payment in the Pavo store links these steps: it outlives a lost response or a failed booking,
 * and a later payment or check settles it. A script has to be set before the call that it should
 * affect.
 */
import type { Fault, Outcome } from '@dev/terminal/terminal';
import { answer } from '@dev/testing/answers';
import { editTicket, pendingPayment, startTerminalTill } from '@dev/testing/payments/terminalTill';
import { makeLine } from '@dev/testing/tickets';
import { waitFor } from '@testing-library/react-native';
import { registerSandboxModeProvider } from '@/core/http/demoMode';
import { httpService } from '@/core/http/httpService';
import { getPavoPlatformAdapter, type PavoRequestResult } from '@/core/ports/pavoPlatform';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { sleep } from '@/core/utils/timing';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { createPartialPaymentItem } from '../model/pavoDefaults';
import type { PavoCustomerParty } from '../model/saleTypes';
import { usePavoStore } from '../pavoStore';
import type { PavoPaymentOption } from '../pavoTypes';
import type { BookingOutcome } from '../service/PavoReporter';
import { readOrder } from './buildSale';

const storage = new Map<string, unknown>();
/**
 * Resolves after the promise callbacks that are already queued. Tests use it to let a booking
 * finish, because `pay` returns a taken payment without waiting for that.
 */
const settled = () => new Promise(setImmediate);

beforeAll(() =>
  initializeStorage({
    getItem: async () => null,
    setItem: async (key, value) => {
      // The write lands late, so a sale that did not wait for storage would reach the terminal
      // before `storage` has the pending payment.
      await settled();
      storage.set(key, value);
    },
    removeItem: async () => undefined,
    clear: async () => undefined,
  }),
);

// Columns: terminal outcome, status, bookings, errors, and whether a pending payment remains. The
// booking follows what the terminal took, so `{ take: 60 }` on a ticket of 100 books 60. A clear
// refusal ends the charge, while a duplicate number or a timeout leaves open whether money was
// taken, so the charge stays pending.
test.each<[Outcome, string, string[], string[], boolean]>([
  ['approved', 'paid', ['a 100'], [], false],
  [{ take: 60 }, 'paid', ['a 60'], [], false],
  ['declined', 'refused', [], ['20 Ödeme Terkedildi'], false],
  ['busy', 'refused', [], ['20 Cihaz meşgul'], false],
  ['duplicate', 'failed', [], ['129 Sipariş numarası tekrarı'], true],
  ['lostAfterCharge', 'failed', [], ['1468 Zaman aşımı'], true],
])(
  'a sale that ends as %j is %s, books %j and reports %j',
  async (outcome, status, booked, errors, isPending) => {
    const till = startTerminalTill();
    till.terminal.script(outcome);
    expect((await till.pay()).status).toBe(status);
    await settled();
    expect(till).toMatchObject({ booked, errors });
    expect(Boolean(pendingPayment())).toBe(isPending);
    expect(usePavoStore.getState().pavoDevicePairingCount).toBe(43);
  },
);

test.each([
  [false, 'RestaurantSale'],
  [true, 'CompleteSale'],
])(
  'with e-invoices %p the port gets the sale alone as %s, less its discount',
  async (SendETicket, method) => {
    const { terminal, pay } = startTerminalTill({ SendETicket });
    const handle = jest.spyOn(terminal, 'handle');
    editTicket('a', { discounts: [{ discountType: 'Amount', value: 20 }], remainingAmount: 80 });
    await pay();
    // Compares the whole list of calls, so an extra query before or after the sale would fail too.
    // The pattern is anchored at the start of the JSON, which makes the position of `AdisyonName`
    // part of the check.
    expect(handle.mock.calls).toEqual([[method, expect.stringMatching(/^\{"AdisyonName":"a",/)]]);
    expect(terminal.charged()).toEqual([80]);
  },
);

// None of these answers says whether the card was charged. Each must lead to a query within the
// same payment, and that finds the 100; taking one for a refusal would lose a real charge.
test.each<[string, PavoRequestResult]>([
  ['nothing', { success: false }],
  ['an empty result', { success: true, data: null }],
  ['a failure without a reason', { success: false, data: { HasError: true } }],
  ['an unexpected failure', { success: false, data: { HasError: true, ErrorCode: 999 } }],
])('a payment application that is closed during the payment and returns %s', async (_, closed) => {
  const till = startTerminalTill();
  till.terminal.script('lostAfterCharge');
  getPavoPlatformAdapter()!.sendRequest = async ({ Method, Body }) => {
    const reply = till.terminal.handle(Method, Body);
    // A string reply stands for a fault, and only that is swapped for `closed`. Object replies
    // pass through, so the query that follows can still learn the result.
    return typeof reply === 'string' ? closed : { success: true, data: { ...reply } };
  };
  expect((await till.pay()).status).toBe('paid');
  expect([till.booked, till.errors, pendingPayment()]).toEqual([['a 100'], [], null]);
});

test('the pending payment is in storage before the sale leaves', async () => {
  const { terminal, pay } = startTerminalTill();
  const { handle } = terminal;
  let stored = '';
  terminal.handle = (...request) => {
    // Read at the moment the terminal is called. Reading it after `pay` would prove nothing about
    // the order of the two steps.
    stored = String(storage.get('zuvori-pavo'));
    return handle(...request);
  };
  await pay();
  expect(stored).toContain(terminal.ledger[0]!.orderNo);
});

test('two checks at once book a refused charge once', async () => {
  const till = startTerminalTill();
  till.acceptBooking = async () => 'notAccepted';
  await till.pay();
  // `pay` does not wait for the booking, so the refusal appears on the pending payment some time
  // after it returns.
  await waitFor(() => expect(pendingPayment()?.refusal).toBe('notAccepted'));
  const ticket = { id: 'a', products: [], remainingAmount: 100 };
  jest.spyOn(httpService, 'get').mockResolvedValue(answer(ticket));
  // The booking takes a turn to finish, so the second check starts while the first is still
  // booking. Without shared work or a lock, the list would hold 'a 100' twice.
  till.acceptBooking = () => settled().then(() => 'booked');
  await Promise.all([till.service.checkPendingPayment(), till.service.checkPendingPayment()]);
  expect(till.booked).toEqual(['a 100']);
});

describe('a new sale after a lost response', () => {
  // The second `pay` first asks about the lost sale. If that was charged, it is booked and nothing
  // new is sent; if not, the new sale goes out. Both ways end with one charge of 100 and one
  // booking.
  test.each<[Outcome, string]>([
    ['lostAfterCharge', 'paidEarlier'],
    ['lostBeforeCharge', 'paid'],
  ])('%s is %s', async (outcome, status) => {
    const till = startTerminalTill();
    till.terminal.script(outcome);
    await till.pay();
    expect((await till.pay()).status).toBe(status);
    await settled();
    expect([till.booked, till.terminal.charged()]).toEqual([['a 100'], [100]]);
  });

  test.each<Fault>(['busy', 'inProgress', 'lostBeforeCharge'])(
    'is not sent while the query fails: %s',
    async (fault) => {
      const till = startTerminalTill();
      till.terminal.script('lostAfterCharge');
      till.terminal.scriptQueries(fault);
      await till.pay();
      expect(await till.pay()).toEqual({ status: 'blocked' });
      // Counts both calls: the lost sale reports its timeout, and the blocked one reports the
      // error of the query and then that no new payment was started.
      expect(till.errors).toHaveLength(3);
      expect(till.terminal.sales).toHaveLength(1);
      // The scripted fault is used up by now, so the same charge can be found and booked.
      expect(await till.service.checkPendingPayment()).toEqual({ found: true });
    },
  );
});

test.each([
  ['has an unknown outcome', async (): Promise<BookingOutcome> => 'unknown'],
  ['throws', () => Promise.reject(new Error('offline'))],
])(
  'a payment whose booking %s stays pending and is booked once after a restart',
  async (_, acceptBooking) => {
    // `Object.assign` changes the till itself and returns it, so the new `acceptBooking` further
    // down replaces this one on the same object.
    const till = Object.assign(startTerminalTill(), { acceptBooking });
    await till.pay();
    await settled();
    expect(await till.pay()).toEqual({ status: 'blocked' });
    // One error only: the result of the charge is known and just its booking is missing, so no
    // query error comes before the notice.
    expect(till.errors).toEqual([expect.stringContaining('önceki ödeme adisyonuna kaydedilemediği için')]);
    // `found` means found and booked. A charge that is known but could not be booked still gives
    // false.
    expect(await till.service.checkPendingPayment()).toEqual({ found: false });
    // It does not hold back another table.
    editTicket('b');
    expect((await till.pay('b')).status).toBe('paid');

    till.restart();
    till.acceptBooking = async () => 'booked';
    await Promise.all([till.service.checkPendingPayment(), till.service.checkPendingPayment()]);
    // The booking of 'b' failed in the same way, so two charges are open after the restart. Two
    // checks at once book each of them a single time, and the terminal has charged nothing more.
    expect(till.booked).toEqual(['b 100', 'a 100']);
    expect(till.terminal.charged()).toEqual([100, 100]);
    expect(pendingPayment()).toBeNull();
  },
);

const resultWith = (StatusId: number) => ({
  success: true,
  data: { Data: { AddedPayments: [{ StatusId, ConvertedTotal: 100 }] } },
});

// Status 4 counts as paid and 3 as not taken, and both close the charge. An answer that settles
// neither, such as an echoed request or a slip in print, must keep it pending for a later query.
test.each<[string, PavoRequestResult, string[], boolean]>([
  ['a payment of status 4', resultWith(4), ['a 100'], false],
  ['a declined payment', resultWith(3), [], false],
  ['a copy of the request', { success: false, data: { Sale: {} } }, [], true],
  ['that its slip is printing', { success: false, data: { HasError: true, ErrorCode: 90 } }, [], true],
])('a result query that returns %s', async (_, result, booked, isPending) => {
  const till = startTerminalTill();
  // The terminal holds no charge here, so whatever gets booked can come only from the result that
  // the query returns.
  till.terminal.script('lostBeforeCharge');
  await till.pay();
  getPavoPlatformAdapter()!.sendRequest = async () => result;
  expect(await till.service.checkPendingPayment()).toEqual({ found: booked.length > 0 });
  expect(till.booked).toEqual(booked);
  expect(Boolean(pendingPayment())).toBe(isPending);
});

test('a lost sale is looked up on the terminal that got it', async () => {
  const { terminal, service, pay } = startTerminalTill();
  terminal.script('lostAfterCharge');
  await pay();
  const former = usePavoStore.getState().pavoInfo!;
  const other = { ...former, SerialNumber: 'PAV0002' };
  // The active device changes, but the former one stays in the list. The query has to go by the
  // serial number kept with the charge, not by the active device.
  usePavoStore.setState({ pavoInfo: other, pavoAllDevices: [other, former] });
  const handle = jest.spyOn(terminal, 'handle');
  await service.checkPendingPayment();
  expect(handle).toHaveBeenCalledWith('GetSaleResult', expect.stringContaining(former.SerialNumber));
});

test('a sale waits for the response to a query about another charge', async () => {
  const till = startTerminalTill();
  till.terminal.script('lostAfterCharge');
  await till.pay();
  const port = getPavoPlatformAdapter()!;
  const { sendRequest } = port;
  const steps: string[] = [];
  port.sendRequest = async (request) => {
    steps.push(request.Method);
    // Keeps the query open long enough for the sale to overtake it. Without the wait in `charge`,
    // 'RestaurantSale' would come before the first 'response'.
    await sleep(50);
    steps.push('response');
    return sendRequest(request);
  };
  editTicket('b');
  await Promise.all([till.service.checkPendingPayment(), till.pay('b')]);
  expect(steps).toEqual(['GetSaleResult', 'response', 'RestaurantSale', 'response']);
});

test('a second tap charges nothing, during the sale or during its booking', async () => {
  const till = startTerminalTill();
  // Leaves the booking unfinished when the first `pay` returns. The second tap meets a running
  // payment and gets 'busy'; the third meets an open charge, joins its settlement and gets
  // 'paidEarlier'.
  till.acceptBooking = () => settled().then(() => 'booked');
  const [first, second] = await Promise.all([till.pay(), till.pay()]);
  const third = await till.pay();
  expect([first.status, second.status, third.status]).toEqual(['paid', 'busy', 'paidEarlier']);
  expect(till.terminal.charged()).toEqual([100]);
  expect(till.booked).toEqual(['a 100']);
});

test('a check leaves a sale alone that has not reached the terminal yet', async () => {
  const till = startTerminalTill();
  // Fires as soon as the pending payment is stored, which is before the sale is sent. A query at
  // that point would find no charge, and closing the pending payment on that answer would leave
  // the coming sale without a booking.
  const stop = usePavoStore.subscribe(
    (pavo) => pavo.pavoPendingPayment,
    () => void till.service.checkPendingPayment(),
  );
  await till.pay();
  await settled();
  stop();
  expect(till.booked).toEqual(['a 100']);
});

test.each([
  [23, true],
  [25, false],
])('a pending payment after %p hours is booked: %p', async (hours, found) => {
  const till = startTerminalTill();
  till.terminal.script('lostAfterCharge');
  await till.pay();
  // Moves the charge back in time, at 3,600,000 ms per hour. The terminal has charged it in both
  // cases, so age alone decides: at 23 hours it is booked, at 25 it is dropped unbooked.
  const timestamp = new Date(Date.now() - hours * 3_600_000).toISOString();
  usePavoStore.getState().setPavoPendingPayment({ ...pendingPayment()!, timestamp });
  expect(await till.service.checkPendingPayment()).toEqual({ found });
  expect(pendingPayment()).toBeNull();
});

test('the terminal charges what was on the screen at the tap, and never another ticket', async () => {
  const till = startTerminalTill();
  // Ticket 'a' is the one being edited, so an order for 'b' cannot be read and nothing is sent.
  expect(await till.pay('b')).toEqual({ status: 'failed' });
  usePavoStore.getState().setPavoPartialPaymentItems([createPartialPaymentItem({ amount: 30, quantity: 1 })]);
  // Not awaited on purpose: the items and the ticket change while the sale is on its way. The
  // order is read at the tap, so 30 is still charged to 'a'.
  const paying = till.pay();
  usePavoStore.getState().pavoClearPartialPaymentItems();
  editTicket('b');
  await paying;
  expect(till.terminal.ledger).toMatchObject([{ ticketId: 'a', amount: 30 }]);
});

test('demo mode sends nothing and keeps the pending payment', async () => {
  const { terminal, service, pay } = startTerminalTill();
  terminal.script('lostAfterCharge');
  await pay();
  // Set after the lost sale, so that only calls made in demo mode count.
  const handle = jest.spyOn(terminal, 'handle');
  registerSandboxModeProvider(() => true);

  expect(service.canUsePavo()).toBe(false);
  await pay();
  await service.checkPendingPayment();
  await service.startPairing();
  await service.printTicketToPavo();
  await service.sendPavoRequest({ Method: 'Pairing', Body: '{}' });
  expect(await service.networkPing()).toMatchObject({ isReachable: false });
  expect(handle).not.toHaveBeenCalled();
  expect(pendingPayment()).not.toBeNull();
});

test('a charge is not booked into a demo that started during its query', async () => {
  const till = startTerminalTill();
  till.terminal.script('lostAfterCharge');
  await till.pay();
  const checking = till.service.checkPendingPayment();
  // Switches the mode while the query is still running. A look at the mode before the query is
  // therefore not enough; it must be checked again before booking.
  registerSandboxModeProvider(() => true);
  expect(await checking).toEqual({ found: false });
  expect(pendingPayment()).not.toBeNull();
});

describe('the means of payment', () => {
  // Uses one number as code, mediator and type, and the name as id, so an expected mediator can be
  // read straight from the option.
  const option = (name: string, value: string, code: number): PavoPaymentOption => ({
    id: name,
    name,
    method: { value },
    code,
    mediator: code,
    type: code,
  });
  const [cash, card, meal] = [
    option('Nakit', 'Cash', 1),
    option('Kart', 'CreditCard', 2),
    option('Yemek', 'FoodCard', 3),
  ];
  const other = option('Diğer', 'Other', 98);

  // Doubles merge and 98 is never offered, so cash, cash, meal and other give 1 and 3. In partial
  // mode cash and card form one choice, so cash alone gives 1 and 2.
  test.each([
    [false, [cash, cash, meal, other], [1, 3]],
    [true, [cash, other], [1, 2]],
    [true, [meal, other], [3]],
  ])('partial mode %p: the terminal offers the allowed mediators', async (IsPartial, options, mediators) => {
    const { service, terminal } = startTerminalTill({ IsPartial });
    await service.getPayment('a', -1, options);
    expect(terminal.sales[0]?.AllowedPaymentMediators?.map(({ Mediator }) => Mediator)).toEqual(mediators);
  });

  // A type above 2 goes out as an external payment, with its `code` as the brand: type 3, mediator
  // 10 and code 7 give Brand 7. Card is recognized by method name or number; `mediator: 0` in the
  // saved payment shows that the 2 comes from the method.
  test.each([
    [
      'card',
      'CreditCard',
      { PaymentInformations: [{ Mediator: 2, GivenAmount: 100 }], ExternalPayments: null },
    ],
    ['numbered card', 2, { PaymentInformations: [{ Mediator: 2 }] }],
    [
      'meal',
      'FoodCard',
      { PaymentInformations: null, ExternalPayments: [{ Type: 3, Mediator: 10, Brand: 7 }] },
    ],
  ])(
    'the type "%s" goes to the terminal and stays with the pending payment',
    async (paymentTypeId, value, sale) => {
      const { terminal, pay } = startTerminalTill();
      usePaymentCartStore.setState({
        paymentTypes: [{ id: 'meal', name: 'Yemek', type: 3, mediator: 10, code: 7 }],
        ppSavePayment: { paymentTypeId, mediator: 0, method: { id: 2, value } } as SavePaymentRequest,
      });
      terminal.script('lostAfterCharge');
      await pay();
      expect(terminal.sales).toMatchObject([sale]);
      expect(pendingPayment()).toMatchObject({ paymentTypeId });
    },
  );

  test('a sale whose means the guest chooses is not booked as the type of an earlier payment', async () => {
    const { service, terminal } = startTerminalTill();
    // Left over from an earlier payment. With method -1 this type must be ignored, and a combined
    // choice of cash and card names no single type either, hence undefined.
    usePaymentCartStore.setState({ ppSavePayment: { paymentTypeId: 'cash' } as SavePaymentRequest });
    terminal.script('lostAfterCharge');
    await service.getPayment('a', -1, [cash, card]);
    expect(pendingPayment()).toMatchObject({ paymentTypeId: undefined });
  });

  const account = option('Açık Hesap', 'Credit', 29);
  test.each<[string, PavoPaymentOption, Partial<Ticket>, string]>([
    ['a customer account', option('Cari', 'Credit', 4), { customerId: 'c' }, 'notForTerminal'],
    ['a debt of nobody', account, {}, 'notForTerminal'],
    [
      'a debt without a code of its own',
      { ...account, mediator: 0, type: 0 },
      { customerId: 'c' },
      'notForTerminal',
    ],
    ['a debt that the terminal knows', account, { customerId: 'c' }, 'paid'],
    ['a meal card without a code of its own', { ...meal, mediator: 0, type: 0 }, {}, 'paid'],
  ])('%s chosen for the terminal', async (_, chosen, fields, status) => {
    const { service, terminal } = startTerminalTill({ IsPartial: true });
    editTicket('a', fields);
    // 'paid' in the table means that the terminal takes the type. Those sales lose their response
    // on purpose, since only a charge that stays pending still shows its `paymentTypeId`; their
    // real status is therefore 'failed'.
    const isPaid = status === 'paid';
    if (isPaid) terminal.script('lostAfterCharge');
    const result = await service.takePayment(readOrder('a', -1, [chosen]));
    expect([result.status, terminal.sales.length]).toEqual(isPaid ? ['failed', 1] : [status, 0]);
    expect(pendingPayment()?.paymentTypeId).toBe(isPaid ? chosen.id : undefined);
  });

  test('closing the type choice or leaving the screen ends the payment; a choice continues it', async () => {
    const { service, terminal } = startTerminalTill({ IsPartial: true });
    const onShowPaymentTypeSelection = jest.fn();
    const ask = () => {
      // Set again for each payment, because `clearCallbacks` removes it and a payment without this
      // callback is cancelled unasked.
      service.setCallbacks({ onShowPaymentTypeSelection });
      return service.takePayment(readOrder('a', -1, [meal, cash, card]));
    };
    for (const close of [() => service.cancelPaymentTypeSelection(), () => service.clearCallbacks()]) {
      const closed = ask();
      // Lets the payment get as far as the question. Before that there is no choice to close.
      await settled();
      close();
      expect(await closed).toEqual({ status: 'cancelled' });
    }
    expect(onShowPaymentTypeSelection).toHaveBeenCalledWith(
      [expect.objectContaining({ name: 'Ödeme' }), meal],
      'a',
      -1,
    );

    const paying = ask();
    await settled();
    // The first call uses up the waiting choice, so the second has nothing to resume and cannot
    // start another sale.
    await Promise.all([service.processSelectedPaymentType(meal), service.processSelectedPaymentType(meal)]);
    expect((await paying).status).toBe('paid');
    expect(terminal.ledger).toMatchObject([{ amount: 100, mediator: 3 }]);
  });
});

// The party is entered while the ticket has no id yet. A shared line with `transactionId` 'draft'
// is what identifies the saved ticket as the same one.
test.each([
  ['its ticket once that is saved', 'draft', 'a', true],
  ['no other ticket', 'other', 'b', false],
])('the invoice party of an unsaved ticket goes with %s', async (_, transactionId, ticketId, hasParty) => {
  const { service, terminal, pay } = startTerminalTill();
  editTicket(undefined, { products: [makeLine({ transactionId: 'draft' })] });
  service.setCustomerParty({ TaxNumber: '1234567890' } as PavoCustomerParty);
  editTicket(ticketId, { products: [makeLine({ transactionId })] });
  editTicket('c');
  await pay('c');
  // Clearing the party of 'c' must not remove the one that belongs to another ticket.
  service.clearCustomerParty('c');
  editTicket(ticketId);
  await pay(ticketId);
  // The sale of 'c' comes first and never has the party. The test looks for the key itself,
  // because `buildSale` leaves it out when there is no party.
  expect(terminal.sales.map((sale) => 'CustomerParty' in sale)).toEqual([false, hasParty]);
});
