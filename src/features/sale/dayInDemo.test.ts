import { type Screen, startShift, type Waiter } from '@dev/testing/waiter';
import { registerDemoMode, registerSandboxModeProvider } from '@/core/http/demoMode';
import * as demoMode from '@/demo/demoMode';
import { demoState } from '@/demo/demoState';

interface Step {
  does: string;
  before?: (waiter: Waiter) => Promise<void>;
  press: (screen: Screen) => Promise<void>;
  /** The step leaves the screen. */
  isLast?: true;
  owed: number;
}

const SAUCE = { propertyName: 'Bol sos', price: 12.5 };

const DAY: Step[] = [
  {
    does: 'sends a first order',
    before: (waiter) => waiter.order('prd-adana', 1, [SAUCE]),
    press: (screen) => screen.handleCloseTicket(),
    isLast: true,
    owed: 352.5,
  },
  {
    does: 'adds a second one',
    before: (waiter) => waiter.order('prd-kola', 4),
    press: (screen) => screen.handleCloseTicket(),
    isLast: true,
    owed: 572.5,
  },
  {
    does: 'gives one drink away',
    before: (waiter) => waiter.select('prd-kola', 1),
    press: (screen) => screen.handleGiftItem(),
    owed: 517.5,
  },
  { does: 'takes ten per cent off', press: (screen) => screen.discount(10), owed: 465.75 },
  { does: 'takes a part in cash', press: (screen) => screen.pay('pt-nakit', 100), owed: 365.75 },
];

test('till, footer and demo agree through a day that ends with a free table', async () => {
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  registerDemoMode(async () => demoMode);
  registerSandboxModeProvider(() => true);
  const waiter = await startShift();
  await waiter.openTable('t-s-2');
  for (const { does, before, press, isLast, owed } of DAY) {
    await before?.(waiter);
    await waiter.press(press);
    if (isLast) await waiter.openTable('t-s-2');
    const figures = [...waiter.owed(), demoState.getTicketByTableId('t-s-2')?.remainingAmount];
    expect([does, ...figures]).toEqual([does, owed, owed, owed]);
  }

  await waiter.select('prd-kola', 2);
  await waiter.press((screen) => screen.handleSplitItem());
  await waiter.press((screen) => screen.placeSplitLines('t-s-4'));
  expect(demoState.getTicketByTableId('t-s-4')?.remainingAmount).toBe(110);

  await waiter.openTable('t-s-2');
  await waiter.press((screen) => screen.pay('pt-kredikart'));
  expect(demoState.getTicketByTableId('t-s-2')).toBeUndefined();
  expect(waiter.cooked).toHaveLength(2);
  expect(waiter.troubles()).toEqual([]);
});
