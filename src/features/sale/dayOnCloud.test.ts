/** @jest-environment node */
import { setUpCloud } from '@dev/testing/setUpCloud';
import { type Screen, startShift, type Waiter } from '@dev/testing/waiter';
import { formatAmount } from '@/core/utils/amounts';
import { tableService } from '@/data/tables/saleTableService';
import type { Ticket } from '@/data/tickets/ticketTypes';

interface Step {
  does: string;
  /** Part of the path of the request that fails. */
  request: string;
  order?: (waiter: Waiter) => Promise<void>;
  /** Runs before every attempt. */
  select?: (waiter: Waiter) => Promise<void>;
  press: (screen: Screen) => Promise<void>;
  /** The step leaves the screen. */
  isLast?: true;
  /** The table's remaining amount after the step. */
  owed: number;
}

const LAVASH = { propertyId: 'lavas', propertyName: 'Lavaş', price: 7.5, quantity: 2 };
const RICE = { propertyId: 'pilav', propertyName: 'Pilav', price: 40, includeProductPrice: true };

const DAY: Step[] = [
  {
    does: 'sends a first order',
    request: 'ticketsv3',
    order: async (waiter) => {
      await waiter.order('cay', 4);
      await waiter.order('kofte', 1, [LAVASH, RICE]);
    },
    press: (screen) => screen.handleCloseTicket(),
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
    press: (screen) => screen.handleCloseTicket(),
    isLast: true,
    owed: 821.5,
  },
  {
    does: 'gives the baklava away',
    request: 'gift-products',
    select: (waiter) => waiter.select('baklava'),
    press: (screen) => screen.handleGiftItem(),
    owed: 601.5,
  },
  {
    does: 'cancels one ayran',
    request: 'by-quantity',
    select: (waiter) => waiter.select('ayran', 1),
    press: (screen) => screen.handleCancelItem(),
    owed: 556,
  },
  {
    does: 'adds an extra',
    request: 'add-property',
    select: (waiter) => waiter.select('kofte'),
    press: (screen) => screen.handleExtraFeatureSave('Bol sos', 12),
    owed: 568,
  },
  {
    does: 'splits two teas off',
    request: 'change-quantities',
    select: (waiter) => waiter.select('cay', 2),
    press: (screen) => screen.handleSplitItem(),
    isLast: true,
    owed: 518,
  },
  {
    does: 'puts them on the next table',
    request: 'ticketsv3',
    press: (screen) => screen.placeSplitLines('salon-2'),
    owed: 518,
  },
  {
    does: 'charges a cover',
    request: 'ticket-tag',
    select: (waiter) => waiter.press((screen) => screen.chooseTag('servis', 'servis-kuver')),
    press: (screen) => screen.saveTag(),
    owed: 555.5,
  },
  {
    does: 'takes ten per cent off',
    request: 'discounts',
    press: (screen) => screen.discount(10),
    owed: 499.95,
  },
  {
    does: 'takes a part in cash',
    request: 'payments',
    press: (screen) => screen.pay('nakit', 200),
    owed: 299.95,
  },
  {
    does: 'takes the rest by card',
    request: 'payments',
    press: (screen) => screen.pay('kart'),
    owed: 0,
  },
];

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

interface Trouble {
  happens: string;
  request?: { refuse?: string; status?: number; loseAnswer?: true; failAfterWork?: number };
  areReadsFailing?: true;
  taps?: number;
}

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
  async ({ happens, request, areReadsFailing, taps = 1 }) => {
    const branch = await cloud.openBranch(`${happens.replaceAll(' ', '-')}.test`);
    const waiter = await startShift();
    await waiter.openTable('salon-1');
    for (const step of DAY) {
      await step.order?.(waiter);
      if (request) await cloud.control('fault', { on: step.request, ...request });
      if (areReadsFailing) await cloud.control('fault', { on: READ, loseAnswer: true, times: 2 });
      let attempts = 0;
      // The waiter retries after each error.
      do {
        await step.select?.(waiter);
        await waiter.press((screen) => Promise.all(Array.from({ length: taps }, () => step.press(screen))));
      } while (waiter.troubles().length && ++attempts < 4);
      expect(await cloud.control('clear-faults')).toEqual([]);
      if (step.isLast) await waiter.openTable('salon-1');

      const [ticket] = await branch.tickets();
      const figures = [...waiter.owed(), ticket?.remainingAmount].map((amount) => formatAmount(amount));
      expect([step.does, ...figures]).toEqual([step.does, ...Array(3).fill(formatAmount(step.owed))]);
    }
    await waiter.press((screen) => screen.handleCloseTicket());
    expect(await tableService.getTicketByTableId('salon-1')).toBeNull();
    expect(waiter.cooked.map(({ quantity, productId }) => `${quantity} ${productId}`).sort()).toEqual([
      '1 baklava',
      '1 kofte',
      '3 ayran',
      '4 cay',
    ]);
    expect((await branch.tickets()).map(toBill)).toEqual(BILLS);
  },
);

test('an unconfirmed payment that was stored is kept and reported, and blocks a different payment once', async () => {
  const branch = await cloud.openBranch('payments.test');
  const waiter = await startShift();
  const payLost = async (amount: number) => {
    await cloud.control('fault', { on: 'payments', loseAnswer: true });
    await cloud.control('fault', { on: READ, loseAnswer: true });
    await waiter.press((screen) => screen.pay('nakit', amount));
    expect(waiter.troubles()).toHaveLength(1);
  };
  const payments = async () =>
    (await branch.tickets())[0]?.payments?.map(({ paymentTypeId, amount }) => `${amount} ${paymentTypeId}`);

  await waiter.openTable('salon-1');
  await waiter.order('baklava');
  await waiter.press((screen) => screen.handleCloseTicket());
  await waiter.openTable('salon-1');
  await payLost(100);
  await waiter.press((screen) => screen.pay('kart', 100));
  expect([await payments(), waiter.owed()]).toEqual([['100 nakit'], [120, 120]]);
  expect(waiter.warnings).toEqual(['Önceki ödeme kaydedilmiş. Adisyon güncellendi.']);
  waiter.troubles();

  await payLost(50);
  await waiter.openTable('salon-1');
  expect(waiter.warnings).toHaveLength(2);
  // The waiter has seen the first 50, so the same amount again is a second payment.
  await waiter.press((screen) => screen.pay('nakit', 50));
  expect(await payments()).toEqual(['100 nakit', '50 nakit', '50 nakit']);
});

const toBill = ({ tableName, products, payments = [], isPaid }: Ticket) => ({
  tableName,
  lines: products.map(({ quantity, productId, state }) => `${quantity} ${productId} ${state}`).sort(),
  extras: products.flatMap(({ properties = [] }) => properties.map(({ propertyName }) => propertyName)),
  payments: payments.map(({ amount }) => amount),
  isPaid,
});
