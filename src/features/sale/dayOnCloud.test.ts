/** @jest-environment node */
import { type Cashier, startCashier } from '@dev/testing/cashier';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { formatAmount } from '@/core/utils/amounts';
import { createProcessTime } from '@/core/utils/dates';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { tableService } from '@/data/tables/saleTableService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { reloadTicket } from '@/features/ticket/sending/reloadTicket';
import { createTagOperations } from '@/features/ticket/tags/ticketTagOperations';

/**
 * One action of the waiter. The order runs once, while select and press run again on each retry,
 * and request tells which call the planned fault hits.
 */
interface Step {
  does: string;
  /** Part of the path of the request that fails. */
  request: string;
  order?: (waiter: Cashier) => Promise<void>;
  /** Runs before every attempt. */
  select?: (waiter: Cashier) => Promise<void>;
  press: (waiter: Cashier) => unknown;
  /** The step leaves the screen. */
  isLast?: true;
  /** The table's remaining amount after the step. */
  owed: number;
}

const LAVASH = { propertyId: 'lavas', propertyName: 'Lavaş', price: 7.5, quantity: 2 };
const RICE = { propertyId: 'pilav', propertyName: 'Pilav', price: 40, includeProductPrice: true };

/**
 * The steps build on each other, so changing one amount shifts all later ones. Four teas at 25 and
 * the kofte with its extras make 465; a baklava at 220 and three ayrans at 45.5 add 356.5, which
 * gives 821.5. The gift takes off 220, the cancelled ayran 45.5, the extra adds 12, the two teas
 * take 50 away and the cover adds 37.5: 555.5. Ten per cent less is 499.95, and 200 in cash leaves
 * 299.95.
 */
const DAY: Step[] = [
  {
    does: 'sends a first order',
    request: 'ticketsv3',
    order: async (waiter) => {
      await waiter.order('cay', 4);
      await waiter.order('kofte', 1, [LAVASH, RICE]);
    },
    press: (waiter) => waiter.actions().handleCloseTicket(),
    isLast: true,
    owed: 465,
  },
  {
    does: 'adds a second one',
    request: 'add-product',
    order: async (waiter) => {
      await waiter.order('baklava');
      await waiter.order('ayran', 3);
    },
    press: (waiter) => waiter.actions().handleCloseTicket(),
    isLast: true,
    owed: 821.5,
  },
  {
    does: 'gives the baklava away',
    request: 'gift-products',
    select: (waiter) => waiter.select('baklava'),
    press: (waiter) => waiter.actions().handleGiftItem(),
    owed: 601.5,
  },
  {
    does: 'cancels one ayran',
    request: 'by-quantity',
    // Selects one of the three ayrans, so the line is divided: the final bill has one canceled and
    // two still sold.
    select: (waiter) => waiter.select('ayran', 1),
    press: (waiter) => waiter.actions().handleCancelItem(),
    owed: 556,
  },
  {
    does: 'adds an extra',
    request: 'add-property',
    select: (waiter) => waiter.select('kofte'),
    press: (waiter) => waiter.actions().handleExtraFeatureSave('Bol sos', 12),
    owed: 568,
  },
  {
    does: 'splits two teas off',
    request: 'change-quantities',
    select: (waiter) => waiter.select('cay', 2),
    press: (waiter) => waiter.actions().handleSplitItem(),
    isLast: true,
    owed: 518,
  },
  {
    does: 'puts them on the next table',
    request: 'ticketsv3',
    // The split lines have left the first table's total already, so its amount stays at 518. The
    // table was also opened again in between, and the lines must still be there to be placed.
    press: (waiter) => waiter.placeSplitLines('salon-2'),
    owed: 518,
  },
  {
    does: 'charges a cover',
    request: 'ticket-tag',
    press: chargeCover,
    owed: 555.5,
  },
  {
    does: 'takes ten per cent off',
    request: 'discounts',
    press: (waiter) => waiter.discount(10, 'Rate'),
    owed: 499.95,
  },
  {
    does: 'takes a part in cash',
    request: 'payments',
    press: (waiter) => waiter.pay('nakit', 200),
    owed: 299.95,
  },
  {
    does: 'takes the rest by card',
    request: 'payments',
    // Reads the amount at the time of the press, so a retry pays what the till then shows as
    // remaining.
    press: (waiter) => waiter.pay('kart', waiter.edited().remainingAmount),
    owed: 0,
  },
];

/**
 * What the cloud must hold in the end, whatever went wrong on the way. A retry that repeated a
 * stored request would show here as an extra line, extra or payment.
 */
const BILLS = [
  {
    tableName: 'Salon 1',
    lines: ['1 ayran Canceled', '1 baklava Gifted', '1 kofte None', '2 ayran None', '2 cay None'],
    extras: ['Lavaş', 'Pilav', 'Bol sos'],
    payments: [200, 299.95],
    isPaid: true,
  },
  { tableName: 'Salon 2', lines: ['2 cay None'], extras: [], payments: [], isPaid: false },
];

/**
 * One way in which the day is disturbed. The fields of request are handed to the cloud's fault
 * control as they are, areReadsFailing also loses the answers to ticket reads, and taps is the
 * number of presses started together.
 */
interface Trouble {
  happens: string;
  request?: { refuse?: string; status?: number; loseAnswer?: true; failAfterWork?: number };
  areReadsFailing?: true;
  taps?: number;
}

const ignore = () => undefined;
const READ = 'GET transactions/v1/tickets/';

const cloud = setUpCloud();
beforeAll(() => {
  for (const level of ['info', 'warn'] as const)
    jest.spyOn(console, level).mockImplementation(() => undefined);
});

test.each<Trouble>([
  { happens: 'everything goes well' },
  { happens: 'each request is refused once', request: { refuse: 'Hayır', status: 400 } },
  { happens: 'each response is lost', request: { loseAnswer: true } },
  { happens: 'the following reads fail as well', request: { loseAnswer: true }, areReadsFailing: true },
  { happens: 'each request is carried out, then fails with 503', request: { failAfterWork: 503 } },
  { happens: 'the waiter taps twice', taps: 2 },
])(
  'till, footer and cloud agree to the kuruş when $happens',
  async ({ request, areReadsFailing, taps = 1 }) => {
    const waiter = await startCashier(cloud);
    await waiter.openTable('salon-1');
    for (const step of DAY) {
      await step.order?.(waiter);
      // Set after the order is entered and before the press, so that the fault is in place when
      // the step sends its request.
      if (request) await cloud.control('fault', { on: step.request, ...request });
      // Without these reads the till cannot look up at once whether the lost request was carried
      // out.
      if (areReadsFailing) await cloud.control('fault', { on: READ, loseAnswer: true, times: 2 });
      // Counts the failed attempts. A step is pressed four times at most, since the fourth failure
      // raises this to 4 and ends the loop.
      let attempts = 0;
      // The waiter retries after each error.
      do {
        // Selects again because a failed attempt may have left another selection behind.
        await step.select?.(waiter);
        // Array.from calls press for each tap before any of them is awaited, so with two taps the
        // second starts while the first is still running.
        await waiter.press(() => Promise.all(Array.from({ length: taps }, () => step.press(waiter))));
      } while (waiter.errors.splice(0).length && ++attempts < 4);
      // The list must be empty before the next step sets its own fault, so that no disturbance is
      // carried over.
      expect(await cloud.control('clear-faults')).toEqual([]);
      if (step.isLast) await waiter.openTable('salon-1');

      // The first ticket belongs to Salon 1, also after the split has created a second one for
      // Salon 2.
      const [ticket] = await waiter.tickets();
      // Formatted amounts are compared, so a rounding error of floating-point sums, such as in
      // 555.5 less ten per cent, does not fail the test.
      const figures = [...waiter.owed(), ticket?.remainingAmount].map((amount) => formatAmount(amount));
      // Three equal figures are expected: two from the till and one from the cloud.
      expect([step.does, ...figures]).toEqual([step.does, ...Array(3).fill(formatAmount(step.owed))]);
    }
    // With nothing left to pay, closing the ticket frees the table, and the next read of that
    // table finds no ticket.
    await waiter.press((screen) => screen.handleCloseTicket());
    expect(await tableService.getTicketByTableId('salon-1')).toBeNull();
    expect(waiter.printed).toEqual([
      'kitchen: 1x Izgara Kofte, 4x Cay',
      'kitchen: 3x Ayran, 1x Fistikli Baklava',
      'till: Izgara Kofte, Cay, Ayran, Fistikli Baklava',
    ]);
    // Compares the bills themselves, because equal totals could hide a doubled line that something
    // else offsets.
    expect((await waiter.tickets()).map(toBill)).toEqual(BILLS);
  },
);

// The baklava costs 220. The cash payment of 100 is stored although the till hears nothing of it,
// so the card payment that follows must not be added: 120 stays owed.
test('an unconfirmed payment that was stored is kept and reported, and blocks a different payment once', async () => {
  const waiter = await startCashier(cloud);
  // Leaves out the routine message about a sent order, so that only the messages about earlier
  // payments are counted.
  const reported = () => waiter.alerts.filter((text) => text !== 'Adisyon gönderildi.');
  // Calls the payment service directly and reloads the ticket unless the payment failed. Each call
  // has a new processTime, so a repeated amount is told apart by the service's own rules and not
  // by the request.
  const pay = async (paymentTypeId: string, amount: number) => {
    const payment = { paymentTypeId, amount, processTime: createProcessTime() };
    const { status } = await salePaymentService.submitPayment(waiter.edited().id ?? '', payment);
    if (status !== 'failed') await reloadTicket();
    return status;
  };
  // Loses the answer to the payment and then the answer to the read that could confirm it. Only
  // with both lost does the service report a failure for a payment that is stored.
  const payLost = async (amount: number) => {
    await cloud.control('fault', { on: 'payments', loseAnswer: true });
    await cloud.control('fault', { on: READ, loseAnswer: true });
    expect(await pay('nakit', amount)).toBe('failed');
  };
  const payments = async () =>
    (await waiter.tickets())[0]?.payments?.map(({ paymentTypeId, amount }) => `${amount} ${paymentTypeId}`);

  await waiter.openTable('salon-1');
  await waiter.order('baklava');
  await waiter.press((screen) => screen.handleCloseTicket());
  await waiter.openTable('salon-1');
  await payLost(100);
  // This attempt finds the stored 100 in cash. It is not charged itself; it only brings the ticket
  // up to date and reports the earlier payment.
  await pay('kart', 100);
  expect([await payments(), waiter.owed()]).toEqual([['100 nakit'], [120, 120]]);
  expect(reported()).toEqual(['Önceki ödeme kaydedilmiş. Adisyon güncellendi.']);

  // This time opening the table reveals the stored payment, which gives the second message before
  // anything else is paid.
  await payLost(50);
  await waiter.openTable('salon-1');
  expect(reported()).toHaveLength(2);
  // The waiter has seen the first 50, so the same amount again is a second payment.
  await pay('nakit', 50);
  expect(await payments()).toEqual(['100 nakit', '50 nakit', '50 nakit']);
});

/**
 * Adds the cover through the tag operations without showing their dialog. The selection has to be
 * set before handleSave, and the reload then brings the stored tag and its fee into the edited
 * ticket.
 */
async function chargeCover(waiter: Cashier): Promise<void> {
  const { deptTicketTagGroups: ticketTagGroups } = useDepartmentStore.getState();
  const selectedTagGroup = ticketTagGroups.find(({ id }) => id === 'servis') ?? null;
  const callbacks = { onSuccess: ignore, onClose: ignore, setSelectedTagGroup: ignore };
  const options = { ticket: waiter.edited(), ticketTagGroups, selectedTagGroup, callbacks };
  const dialog = createTagOperations(
    () => options,
    () => true,
  );
  const cover = selectedTagGroup?.ticketTags.find(({ id }) => id === 'servis-kuver');
  if (cover) dialog.setSelectedTags([cover]);
  await dialog.handleSave();
  await reloadTicket();
  // The callbacks ignore the outcome, so a missing tag is the sign of a failure. Adding an error
  // makes the loop in the test try the step again.
  if (!waiter.edited().tags?.length) waiter.errors.push('The ticket lacks its cover');
}

/**
 * Reduces a ticket to what the test compares. The lines are sorted as text, so their order on the
 * ticket does not matter, while extras and payments keep theirs.
 */
const toBill = ({ tableName, products, payments = [], isPaid }: Ticket) => ({
  tableName,
  lines: products.map(({ quantity, productId, state }) => `${quantity} ${productId} ${state}`).sort(),
  extras: products.flatMap(({ properties = [] }) => properties.map(({ propertyName }) => propertyName)),
  payments: payments.map(({ amount }) => amount),
  isPaid,
});
