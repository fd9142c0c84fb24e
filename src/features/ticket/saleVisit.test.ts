/*
 * Plays quick series of taps while an operation holds the ticket, and checks which are carried
 * out, wait or are refused. The ticket lives in the real selection store as a list of line ids.
 * Fake timers decide when an operation ends, and then the bills paid, the lines left and the
 * alerts are compared.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { renderHook } from '@testing-library/react-native';
import { useStrayTap } from '@/ui/controls/strayTap';
import { refuseWaiting, type SaleVisit, tapInTurn, withTicketLock } from './saleVisit';
import { useTicketProductSelectionStore } from './ticketProductSelectionStore';

const EARLY = 'Önceki işlem sürüyor. Lütfen sonra yeniden dokunun.';

jest.useFakeTimers();

const store = useTicketProductSelectionStore.getState;
const dishes = () => store().tktCurrentTicket?.products.map(({ id = '' }) => id) ?? [];
const show = (...ids: string[]) =>
  store().tktSetCurrentTicket(makeTicket({ products: ids.map((id) => makeLine({ id })) }));

let paid: string[] = [];
/**
 * Holds the lock for `duration` milliseconds and calls `end` before it is released, so waiting
 * taps see the ticket as `end` left it.
 */
const operation = (end: (visit: SaleVisit) => void, duration = 100) => ({
  run: () =>
    withTicketLock(async (visit) => {
      await new Promise((resolve) => setTimeout(resolve, duration));
      end(visit);
    }),
});
/**
 * Emptying the ticket is what lets waiting taps through: no line from before the operation
 * remains. After "fail" the tea is still there, so they are refused.
 */
const pay = () => {
  paid.push(dishes().join('+'));
  show();
};
const TAPS: Record<string, { run: () => unknown; isProduct?: boolean }> = {
  pay: operation(pay),
  'pay slowly': operation(pay, 6000),
  fail: operation(() => undefined),
  leave: operation((visit) => {
    // The cases share one visit, which stays over from here on, so the case that uses this stands
    // last.
    visit.isOver = true;
  }),
  'dish with options': { run: refuseWaiting, isProduct: true },
};
for (const id of ['tea', 'soup', 'cake']) TAPS[id] = { run: () => show(...dishes(), id), isProduct: true };

// In the first case the tea is paid, then the soup is added and the second "pay" takes the lock
// again. Cake, tea and the last "pay" wait for that one, which gives the bill "cake+tea".
test.each([
  { taps: 'pay, soup, pay, cake, tea, pay', bills: ['tea', 'soup', 'cake+tea'] },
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

test.each([
  ['another control', 'payment', [EARLY]],
  ['the same one, as in a double tap', 'gift', []],
])('a quick tap on %s during an operation', async (_, second, messages) => {
  const alerts = hearAlerts();
  const { result } = renderHook(() => useStrayTap());
  const touch = (currentTarget: string, pageX: number) =>
    result.current({ currentTarget, nativeEvent: { pageX, pageY: 0 } });
  paid = [];
  touch('gift', 0);
  const gift = withTicketLock(() => Promise.resolve());
  touch(second, 100);
  tapInTurn('pay', pay);
  await gift;
  expect([paid, alerts]).toEqual([[], messages]);
});
