/** @jest-environment node */

import { startCashier } from '@dev/testing/cashier';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { installPrinters, silencePrintDiagnostics } from '@dev/testing/printing';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { waitFor } from '@testing-library/react-native';
import { logService } from '@/core/log/logService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import type { Terminal } from '@/core/session/btmStore';
import { allFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { openTicketService } from '@/data/tickets/openTicketService';
import { ticketService } from '@/data/tickets/ticketService';
import { recordSlip } from '@/data/tickets/writes/storedLines';
import { yemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import { usePrinterStore } from '@/features/printing/printerStore';
import { newVisit } from '@/features/ticket/saleVisit';
import { cancelTicket } from '@/features/ticket/sending/cancelTicket';
import type { TicketOperation } from '@/features/ticket/sending/ticketOperation';
import { useOpenQuestions } from '@/ui/feedback/askChoice';
import { runYemeksepetiBootstrap } from '../controller/yemeksepetiBootstrap';
import { mapTicketToPackageOrder, type PackageOrder } from '../model/packageOrder';
import { executeChangeStatus } from './changeStatus';
import './registerPlatformSteps';

/**
 * One request as the test cloud recorded it, with just the fields that sent() reads. The body is
 * optional because some steps are told apart by their path alone.
 */
interface PlatformCall {
  method: string;
  path: string;
  body?: { status?: string; plainText?: string };
}

/** Logins, lookups and the Yemeksepeti plugin's bookkeeping. */
const NOT_A_STATUS_CHANGE = /^GET |login|GetSummarizedOrder|POSEntegration/;

const cloud = setUpCloud();
/**
 * Counted up by placeOrder, so the first order lives in steps1.test and the second in steps2.test.
 * sent() asks for the calls of its own world, which keeps one test's requests out of another's
 * expectations.
 */
let companies = 0;
beforeAll(() => {
  initializeStorage(nativeStorageAdapter);
});
// Some tests take the rights away or install printers, so both stores are put back before each
// test.
beforeEach(() => {
  useRoleStore.setState({ roleUserRole: allFlags(true) });
  usePrinterStore.setState(usePrinterStore.getInitialState());
});

/**
 * Opens a fresh branch with one order and returns the handles that a test drives it with. The
 * default terminal has only useInIntegration, the option that isTerminalAllowed asks for when the
 * order is a platform's.
 */
async function placeOrder(platform: string, terminal: Partial<Terminal> = { useInIntegration: true }) {
  const place = { world: `steps${++companies}.test`, platform };
  const branchId = `${place.world}:kadikoy`;
  await cloud.openBranch(place.world);
  await cloud.control('place-order', place);
  // Run whichever platform the order is from, so the tests of the other platforms start from the
  // same state.
  await runYemeksepetiBootstrap({
    branchId,
    terminalId: 'kasa',
    targetDepartmentId: 'paket',
    businessDate: '',
    cachedSalesCategories: [],
    cachedIntegrations: [],
  });
  const context = {
    getEffectiveTerminal: async () => terminal as Terminal,
    getEffectiveBranchId: () => branchId,
    handleOpenDetails: jest.fn(),
    targetDepartmentId: 'paket',
  };
  // Reads the cloud anew at each call and takes the first ticket, which is enough as each world
  // gets a single order. The result is undefined once the order has left the open tickets.
  const listed = async () =>
    (await openTicketService.getDepartmentTickets('paket', 'None', '2000-01-01', '2099-01-01')).map(
      mapTicketToPackageOrder,
    )[0];
  // The fields are laid over a freshly read row, so step({ status: 'New' }) acts like a tap on an
  // old list while the ticket itself is already further on.
  const change = (isCancel: boolean) => async (fields?: Partial<PackageOrder>) =>
    executeChangeStatus({ ...(await listed())!, ...fields }, isCancel, context);
  return {
    alerts: hearAlerts(),
    context,
    listed,
    step: change(false),
    cancel: change(true),
    // A cancelled ticket is no longer among the open ones, so a missing row is read as
    // 'cancelled'.
    status: async () => (await listed())?.status ?? 'cancelled',
    // Makes the platform refuse the requests that match, whereas failOnCloud makes the till's own
    // cloud refuse. The fault is set for nine times, so that one repeat of a request does not get
    // past it.
    refuse: (on: string) => {
      // Migros Yemek refuses in the body of a successful response.
      const refusal =
        platform === 'migros' ? { reply: { success: false, errorMessage: 'Olmaz' } } : { refuse: 'Olmaz' };
      return cloud.control('platform-fault', { ...place, on, ...refusal, times: 9 });
    },
    failOnCloud: (on: string) =>
      cloud.control('fault', { world: place.world, on, refuse: 'Olmaz', status: 400 }),
    // Shortens each recorded call to its last two path segments, followed by the status or plain
    // text of its body. A path ending in status/order-token-7001 with the status order_accepted
    // gives 'status/order-token-7001 order_accepted'; without either body field the path stands
    // alone, with no trailing space.
    sent: async () =>
      ((await cloud.control('platform-calls', place)) as PlatformCall[])
        .filter(({ method, path }) => !NOT_A_STATUS_CHANGE.test(`${method} ${path}`))
        .map(({ path, body }) =>
          [path.split('/').slice(-2).join('/'), body?.status ?? body?.plainText].filter(Boolean).join(' '),
        ),
  };
}

/**
 * Answers the open question, or dismisses it with undefined. It has to run beside the cancellation
 * in a Promise.all: awaited before it, no question would be open yet, and after it, the
 * cancellation would still be waiting for the answer.
 */
async function chooseReason(reasonId: number | undefined) {
  await waitFor(() => expect(useOpenQuestions.getState()).toHaveLength(1));
  useOpenQuestions.getState()[0]!.settle(reasonId);
}

/**
 * The members are JSON text and not an object, because the body is compared as a string: the order
 * of the keys and the spacing count.
 */
const toMigros = (members: string) => `v2/UpdateOrderStatus {"orderId":7001,"storeId":2301,${members}}`;

// steps[0] to steps[2] are the calls expected when the order leaves New, Prepared and OnDelivery.
// errors[0] is shown for a refused step and errors[1] for a refused rejection. Only Migros has a
// lateRejection, a different call for an order that was already accepted; for the others it is
// undefined, and the sale screen test expects a hint instead.
describe.each([
  {
    platform: 'yemeksepeti',
    steps: [
      'status/order-token-7001 order_accepted',
      'order-token-7001/preparation-completed',
      'status/order-token-7001 order_picked_up',
    ],
    rejection: 'status/order-token-7001 order_rejected',
    statusPath: '/order/status',
    errors: ['Yemeksepeti sipariş işlenemedi', 'Yemeksepeti sipariş reddedilemedi'],
  },
  {
    platform: 'trendyol',
    steps: ['packages/picked', 'package-7001/manual-shipped', 'package-7001/manual-delivered'],
    rejection: 'packages/unsupplied',
    statusPath: '/packages/',
    errors: ['Trendyol sipariş işlenemedi', 'Trendyol sipariş reddedilemedi'],
  },
  {
    platform: 'getir',
    steps: ['getir-order-7001/verify', 'getir-order-7001/prepare', 'getir-order-7001/deliver'],
    rejection: 'getir-order-7001/cancel',
    statusPath: '/food-orders/',
    errors: ['Getir sipariş işlenemedi', 'Getir sipariş reddedilemedi'],
  },
  {
    platform: 'migros',
    steps: ['Approved', 'Prepared', 'Delivery'].map((status) => toMigros(`"orderStatus":"${status}"`)),
    rejection: toMigros('"orderStatus":"Rejected","cancelReasonId":12'),
    lateRejection: 'v2/CancelOrder {"orderId":7001,"userId":0,"notifyUser":true,"cancelReasonId":12}',
    statusPath: 'UpdateOrderStatus',
    errors: ['Olmaz', 'Olmaz'],
  },
])('$platform', ({ platform, steps, rejection, lateRejection, statusPath, errors }) => {
  // Only Migros asks for a reason. For the others the second entry is false, which Promise.all
  // accepts as a settled value.
  const cancel = (order: { cancel(): Promise<void> }) =>
    Promise.all([order.cancel(), platform === 'migros' && chooseReason(12)]);

  // Three taps take the order from New to Delivered. The fourth finds no next status, so it leaves
  // the ticket at Delivered, sends nothing and opens the details.
  test('each step is reported and recorded, and the last one opens the order for payment', async () => {
    const order = await placeOrder(platform);
    for (const status of ['Prepared', 'OnDelivery', 'Delivered', 'Delivered']) {
      // Checked before each tap, so the opening can only come from the fourth one; a call during
      // an earlier tap would fail the next round.
      expect(order.context.handleOpenDetails).not.toHaveBeenCalled();
      await order.step();
      expect(await order.status()).toBe(status);
    }
    expect(await order.sent()).toEqual(steps);
    expect(order.context.handleOpenDetails).toHaveBeenCalledTimes(1);
    expect(order.alerts).toEqual([]);
  });

  // advance tells the platform first and writes the ticket afterwards whatever came of it, so the
  // one alert is the platform's and the status still becomes Prepared.
  test('a refused step is shown, and the ticket moves on', async () => {
    const order = await placeOrder(platform);
    await order.refuse(statusPath);
    await order.step();
    expect(order.alerts).toEqual([errors[0]]);
    expect(await order.status()).toBe('Prepared');
  });

  // With 0 steps the payment itself has to send the acceptance; with 1 the acceptance was sent by
  // the tap, and the payment must not send it again. The refusal is set after that tap, so it
  // meets only what the payment sends.
  test.each([0, 1])('a payment accepts a new order, after %d steps, and shows no refusal', async (taken) => {
    const order = await placeOrder(platform);
    if (taken) await order.step();
    await order.refuse(statusPath);
    const cashier = await startCashier(undefined, 'paket');
    await cashier.open({ id: (await order.listed())?.id });
    await cashier.press(() => cashier.pay('nakit', cashier.edited().remainingAmount));
    // The stand-in records only the path of an encrypted request that it refuses.
    const accepted = platform === 'migros' && !taken ? 'v2/UpdateOrderStatus' : steps[0];
    const notice = platform === 'yemeksepeti' ? ['7001/status DELIVERED'] : [];
    // Polled, since the platform may hear of the payment only after press has returned.
    await waitFor(async () => expect(await order.sent()).toEqual([accepted, ...notice]));
    expect([await order.status(), cashier.errors]).toEqual(['IsPaid', []]);
  });

  test('a cancellation rejects the order', async () => {
    const order = await placeOrder(platform);
    await cancel(order);
    expect([await order.sent(), order.alerts]).toEqual([[rejection], ['Sipariş iptal edildi']]);
  });

  // The sale screen cancels through cancelTicket and not through executeChangeStatus, so the
  // rejection is checked here separately. For an accepted Trendyol order nothing may follow
  // 'packages/picked', and the user is asked to cancel on the platform.
  test.each([
    ['a new', rejection],
    ['an accepted', lateRejection],
  ])('a cancellation of %s order in the sale screen reports no step forward', async (state, sent) => {
    const order = await placeOrder(platform);
    if (state === 'an accepted') await order.step();
    const reported = await order.sent();
    const ticket = (await ticketService.getTicketById((await order.listed())!.id))!;
    const onNavigate = jest.fn();
    // Only these three members are supplied, and the cast hides the rest from the type check. If
    // cancelTicket comes to read another one, it fails here at run time.
    const operation = {
      ticket,
      onNavigate,
      visit: newVisit(),
    } as unknown as TicketOperation;
    await Promise.all([cancelTicket(operation), platform === 'migros' && chooseReason(12)]);
    // The calls from before the cancellation stay at the front of the list, so an extra step
    // forward would show up as a surplus entry.
    await waitFor(async () => expect(await order.sent()).toEqual([...reported, ...(sent ? [sent] : [])]));
    const hint = sent ? [] : [`${errors[1]}. Lütfen platformda iptal ediniz.`];
    expect(order.alerts).toEqual([...hint, 'Adisyon iptal edildi.']);
    expect(onNavigate).toHaveBeenCalledTimes(1);
  });

  // The cloud carries out the cancellation but its answer is lost. In the first case the till can
  // still read the ticket and finishes within one tap. In the second those reads fail too, and the
  // second tap must finish the work: hasUnconfirmedWrite then skips hasMovedOn, which could take
  // the till's own cancellation for another till's.
  test.each([
    ['once the cloud confirms it', 1, 0],
    ['by a second tap', 2, 1],
  ])('a cancellation whose response is lost rejects the order %s', async (_, taps, unreadable) => {
    const order = await placeOrder(platform);
    await cloud.control('fault', { on: '/cancel', loseAnswer: true });
    // The till reads the order before the cancellation too.
    const reads: [string, number][] = [
      ['get-all-open-tickets', 1],
      ['GET transactions/v1/tickets/', 2],
    ];
    // The delay fault uses up the reads that come before the cancellation, one of the list and two
    // of the ticket, and the refusal then meets the next one. The list is read once by listed()
    // below, so the faults must be set before that line.
    for (const [on, times] of unreadable ? reads : []) {
      await cloud.control('fault', { on, times, delay: 1 });
      await cloud.control('fault', { on, refuse: 'Hata' });
    }
    // Read once and used for both taps, as a cancelled order would no longer be listed for the
    // second.
    const row = (await order.listed())!;
    for (let tap = 0; tap < taps; tap++) {
      await Promise.all([
        executeChangeStatus(row, true, order.context),
        platform === 'migros' && chooseReason(12),
      ]);
    }
    // Only the last alert is compared, because the first of two taps may leave a failure message.
    // The rejection must have gone out once over all taps.
    expect([await order.sent(), order.alerts.at(-1)]).toEqual([[rejection], 'Sipariş iptal edildi']);
  });

  // The success message comes first because cancel shows it before it awaits reject(). By then the
  // ticket is cancelled, and the refusal does not bring it back.
  test('a refused rejection is shown, and the ticket stays cancelled', async () => {
    const order = await placeOrder(platform);
    await order.refuse(statusPath);
    await cancel(order);
    expect(order.alerts).toEqual(['Sipariş iptal edildi', errors[1]]);
    expect(await order.status()).toBe('cancelled');
  });
});

// Here the till's own cloud refuses the settings, so no call reaches the platform. Migros
// therefore shows a text of the till and not the 'Olmaz' of a platform refusal.
test.each([
  ['trendyol', 'Trendyol sipariş işlenemedi'],
  ['getir', 'Getir sipariş işlenemedi'],
  ['migros', 'Migros Yemek sipariş durumu bildirilemedi'],
])('a %s step that is not reported because the settings cannot be read is shown', async (platform, error) => {
  jest.spyOn(console, 'warn').mockImplementationOnce(() => undefined);
  const order = await placeOrder(platform);
  await order.failOnCloud('/integrations');
  await order.step();
  expect([await order.sent(), order.alerts]).toEqual([[], [error]]);
});

test('a Yemeksepeti order is accepted although the connector has not been prepared yet', async () => {
  const order = await placeOrder('yemeksepeti');
  // Must come after placeOrder, whose bootstrap would otherwise run later than this reset.
  yemeksepetiFullService.updateState({ yemeksepetiSettings: null });
  await order.step();
  expect([await order.sent(), order.alerts]).toEqual([['status/order-token-7001 order_accepted'], []]);
});

// Each platform takes one step that succeeds and one under a refusal, so that both normal and
// failure entries are searched.
test('the log holds no key, token or password', async () => {
  await logService.setEnabled(true);
  for (const platform of ['yemeksepeti', 'trendyol', 'getir', 'migros']) {
    const order = await placeOrder(platform);
    await order.step();
    await order.refuse('');
    await order.step();
  }
  const entries = (await logService.getAll()).map((entry) => JSON.stringify(entry));
  await logService.setEnabled(false);
  await logService.flush();
  // Proves that the steps were logged at all; with an empty log the search for secrets would pass
  // without checking anything.
  expect(entries.join()).toContain('Sipariş durumu güncellendi');
  // A platform added to the loop needs its own pattern here, or its keys would go unnoticed. The
  // \w after Basic and Bearer asks for a value, so the bare word does not count.
  const secrets =
    /order-token|ys-password|ys-key|trendyol-(key|secret)|getir-(app|restaurant)-key|migros-(key|secret)|Basic \w|Bearer \w/;
  expect(entries.filter((entry) => secrets.test(entry))).toEqual([]);
});

// Each terminal has just the option that the other kind of order needs. The step and the
// cancellation both warn, hence two equal alerts, and neither touches the ticket or the platform.
test.each([
  ['GetirYemek', { useInPackage: true }, 'Seçili terminal entegrasyon için kullanıma uygun değil.'],
  ['Paket', { useInIntegration: true }, '"Paket buradan yönetilsin" seçeneğini aktif ediniz.'],
] as const)(
  'a %s order cannot be changed on a terminal with only %j',
  async (platform, terminal, warning) => {
    const order = await placeOrder('getir', terminal);
    await order.step({ platform });
    await order.cancel({ platform });
    expect(order.alerts).toEqual([expect.stringContaining(warning), expect.stringContaining(warning)]);
    expect([await order.status(), await order.sent()]).toEqual(['New', []]);
  },
);

// Only the row's platform is replaced. With 'CallerID' the order counts as the restaurant's own,
// so useInPackage is enough and the ticket moves on with no call sent.
test("the restaurant's own order moves on without a platform", async () => {
  const order = await placeOrder('getir', { useInPackage: true });
  await order.step({ platform: 'CallerID' });
  expect([await order.status(), await order.sent()]).toEqual(['Prepared', []]);
});

// The row is read beforehand so that both calls start together and meet under the same joinRunning
// key. Without the join, a second verify could be sent.
test('a double tap reports the step once', async () => {
  const order = await placeOrder('getir');
  const row = (await order.listed())!;
  await Promise.all([1, 2].map(() => executeChangeStatus(row, false, order.context)));
  expect(await order.sent()).toEqual(['getir-order-7001/verify']);
});

// The ticket is at OnDelivery while the row says New, which comes earlier in OrderStatus, so
// hasMovedOn stops both the step and the cancellation. Each of the three stale attempts gives one
// warning.
test('an order that another till has moved on is neither set back nor cancelled from an old list', async () => {
  const order = await placeOrder('trendyol');
  await order.step();
  await order.step();
  const sent = await order.sent();
  await order.step({ status: 'New' });
  await order.cancel({ status: 'New' });
  expect([await order.status(), await order.sent()]).toEqual(['OnDelivery', sent]);

  const { id } = (await order.listed())!;
  // Written directly through the service, as another till would do it, so nothing is sent to the
  // platform. IsPaid lies after OnDelivery in the order that hasMovedOn compares.
  await salePaymentService.updateTicketOrderStatus(id, 'IsPaid', 'paket');
  await order.step({ status: 'OnDelivery' });
  expect([await order.status(), await order.sent()]).toEqual(['IsPaid', sent]);
  expect(order.alerts).toEqual(Array(3).fill('Siparişin durumu zaten değişmiş. Liste güncellendi.'));
});

// sent() is read only after the cancellation, where the ticket comes first and its failure ends
// the work. The later step is the other way round: the platform is told before the ticket write
// fails, so its calls are not asserted.
test('a change that the cloud refuses is shown, and the order is not rejected on the platform', async () => {
  const order = await placeOrder('getir');
  await order.failOnCloud('/cancel');
  await order.cancel();
  expect(await order.sent()).toEqual([]);
  await order.failOnCloud('update-ticket-status');
  await order.step();
  expect(order.alerts).toEqual(['Sipariş iptal edilemedi', 'Sipariş durumu güncellenemedi']);
  expect(await order.status()).toBe('New');
});

// Without a reason, prepareRejection gives nothing and cancel returns before cancelOnce. The
// second attempt is declined at the confirmation, before any reason is asked for, so it needs no
// chooseReason.
test('nothing is cancelled without the confirmation or without a Migros Yemek reason', async () => {
  const order = await placeOrder('migros');
  await Promise.all([order.cancel(), chooseReason(undefined)]);
  hearAlerts(async () => false);
  await order.cancel();
  expect([await order.status(), await order.sent(), order.alerts]).toEqual(['New', [], []]);
});

test('the kitchen is told of the cancelled dishes that it has a slip of', async () => {
  silencePrintDiagnostics();
  const { printed } = installPrinters();
  const order = await placeOrder('trendyol');
  const { id, products } = (await ticketService.getTicketById((await order.listed())!.id))!;
  // Only the first dish is recorded as printed, so exactly one return slip is expected, and it
  // names that dish.
  recordSlip(id!, products.slice(0, 1), 'mutfak-fisi mutfak', 'printed');
  await order.cancel();
  await waitFor(() => expect(printed).toEqual([expect.stringMatching(/1x \*\*IADE\*\*Adana Kebap,/)]));
});

// The right is checked before the confirmation and before any read, so the refusal is the only
// alert.
test('only a user who may cancel bills cancels an order', async () => {
  const order = await placeOrder('trendyol');
  useRoleStore.setState({ roleUserRole: allFlags(false) });
  await order.cancel();
  expect(order.alerts).toEqual(['Bu işlem için yetkiniz bulunmamaktadır.']);
  expect([await order.status(), await order.sent()]).toEqual(['New', []]);
});
