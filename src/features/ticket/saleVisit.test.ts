import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { refuseWaiting, type SaleVisit, tapInTurn, withTicketLock } from './saleVisit';
import { useTicketProductSelectionStore } from './ticketProductSelectionStore';

const EARLY = 'Önceki işlem sürüyor. Lütfen sonra yeniden dokunun.';

jest.useFakeTimers();

const store = useTicketProductSelectionStore.getState;
const dishes = () => store().tktCurrentTicket?.products.map(({ id = '' }) => id) ?? [];
const show = (...ids: string[]) =>
  store().tktSetCurrentTicket(makeTicket({ products: ids.map((id) => makeLine({ id })) }));

let paid: string[] = [];
const operation = (end: (visit: SaleVisit) => void, duration = 100) => ({
  run: () =>
    withTicketLock(async (visit) => {
      await new Promise((resolve) => setTimeout(resolve, duration));
      end(visit);
    }),
});
const pay = () => {
  paid.push(dishes().join('+'));
  show();
};
const TAPS: Record<string, { run: () => unknown; isProduct?: boolean }> = {
  pay: operation(pay),
  'pay slowly': operation(pay, 6000),
  fail: operation(() => undefined),
  leave: operation((visit) => {
    visit.isOver = true;
  }),
  'dish with options': { run: refuseWaiting, isProduct: true },
};
for (const id of ['tea', 'soup', 'cake']) TAPS[id] = { run: () => show(...dishes(), id), isProduct: true };

test.each([
  { taps: 'pay, soup, pay, cake, tea, pay', bills: ['tea', 'soup', 'cake+tea'] },
  { taps: 'pay, pay, pay', bills: ['tea'] },
  { taps: 'fail, soup, pay, cake', order: ['tea'], refused: 'soup, pay, cake' },
  { taps: 'pay, soup, fail, cake, pay', bills: ['tea'], order: ['soup'], refused: 'cake, pay' },
  { taps: 'pay, dish with options, soup, pay', bills: ['tea'], refused: 'soup, pay' },
  { taps: 'pay slowly, soup, pay', bills: ['tea'], refused: 'soup, pay' },
  { taps: 'leave, soup', order: ['tea'], refused: 'soup' },
])('quick taps: $taps', async ({ taps, bills = [], order = [], refused }) => {
  const alerts = hearAlerts();
  paid = [];
  show('tea');
  for (const name of taps.split(', ')) {
    const { run = () => undefined, isProduct } = TAPS[name] ?? {};
    tapInTurn(name, run, isProduct);
  }
  await jest.advanceTimersByTimeAsync(10_000);
  expect({ paid, order: dishes(), alerts }).toEqual({
    paid: bills,
    order,
    alerts: refused ? [`Uygulanmadı: ${refused}. Lütfen yeniden dokunun.`] : [],
  });
});

test('a payment tapped while a line changes is refused with a message', async () => {
  const alerts = hearAlerts();
  const gift = withTicketLock(async (visit) => {
    visit.isChangingLines = true;
    await Promise.resolve();
    visit.isChangingLines = false;
  });
  tapInTurn('pay', pay);
  await gift;
  expect(alerts).toEqual([EARLY]);
});
