import type { Order } from './book';
import type { Scene } from './day';
import type { Trouble } from './place/requests';
import { changeLine, customerChanges, GIFT, notes, RETURN, takesBack } from './waiter/changing';
import { type Means, payAll, paymentCancels, paysPart } from './waiter/paying';
import type { Waiter } from './waiter/Waiter';

const MINUTE = 60_000;

async function add(waiter: Waiter, product: string, units: number): Promise<Order> {
  const no = waiter.book.orders.length;
  const [order] = waiter.newOrders({ no, dishes: [[product, units]] });
  if (!order) throw new Error('Nothing was ordered');
  await waiter.add(order);
  return order;
}

async function send(waiter: Waiter, table: string, product = 'baklava', units = 1): Promise<Order> {
  await waiter.open(table);
  const order = await add(waiter, product, units);
  await waiter.press('GÖNDER');
  order.isSent = true;
  return order;
}

/** Leaves a held order on the counter's list. */
async function hold(waiter: Waiter): Promise<void> {
  await waiter.toCounter();
  const order = await add(waiter, 'ayran', 3);
  order.isHeld = true;
  await waiter.press('ASKIYA AL');
  order.isSent = true;
}

async function recall(waiter: Waiter): Promise<void> {
  await waiter.toCounter();
  await waiter.press(/Askida Adisyon$/);
  await waiter.press(/Adisyon #/);
}

/** Opens the first order of the day, which is neither at a table nor on hold. */
async function openAtCounter(waiter: Waiter): Promise<void> {
  await waiter.toCounter();
  await waiter.press('Adisyonlar');
  await waiter.press(/1001/);
}

const pay = (waiter: Waiter) => payAll(waiter, { dice: 1, isDoubleTap: false });

async function payPart(waiter: Waiter, amount = '200', means: Means = 'Nakit'): Promise<void> {
  await waiter.press('ÖDEME AL');
  for (const key of `C${amount}`) await waiter.tap(key);
  await waiter.press(means);
}

async function discount(waiter: Waiter, amount: string): Promise<void> {
  await waiter.press('ÖDEME AL');
  for (const key of amount) await waiter.tap(key);
  await waiter.press('İskonto');
  await waiter.tap(/ Yuvarlama/);
  await waiter.press('Kaydet');
}

const [ON_AYSE, ON_CAN] = [5, 11];

async function oweHalf(waiter: Waiter, table: string, dice: number): Promise<void> {
  await paysPart(waiter, { table, dice, isDoubleTap: false });
  await waiter.toPlan();
}

const arrange = ({ till }: Waiter, fault: Trouble['fault'], times: number, on: RegExp): void =>
  till.line?.arrange({ fault, times, from: 1, on });

/** The order's response is lost. Until the next `arrange` the till cannot look it up either. */
async function sendUnconfirmed(
  waiter: Waiter,
  table: string,
  product: string,
  units: number,
): Promise<Order> {
  await waiter.open(table);
  const order = await add(waiter, product, units);
  arrange(waiter, 'response lost', 1, /ticketsv3|add-product/);
  await waiter.press('GÖNDER');
  arrange(waiter, 'never arrives', 99, /GET/);
  return order;
}

/** Splits units of the table's first line off, and leaves the plan open to place them. */
async function split(waiter: Waiter, table: string, units: number): Promise<void> {
  await waiter.open(table);
  await waiter.select(waiter.lines[0], units);
  await waiter.press('Bol');
}

async function splitUnpaidHalf(waiter: Waiter, lost: Omit<Trouble, 'fault'>): Promise<void> {
  await send(waiter, 'Salon 1', 'baklava', 2);
  await waiter.open('Salon 1');
  await payPart(waiter, '220');
  await waiter.open('Salon 1');
  await waiter.select(waiter.lines[0], 1);
  waiter.till.line?.arrange({ fault: 'response lost', ...lost });
  await waiter.press('Bol');
}

const move = async (waiter: Waiter, target: string): Promise<void> => {
  await waiter.press('Masa Degistir');
  await waiter.pressTable(target);
};

async function toDepartment(waiter: Waiter, department: string): Promise<void> {
  await waiter.press('Departman Degistir');
  await waiter.press(department);
  await waiter.press('Kaydet');
}

function expectFree({ till, book }: Waiter, table: string): void {
  const isOpen = till.restaurant.tickets.some(
    (ticket) => ticket.tableName === table && !ticket.isPaid && !ticket.isClosed && !ticket.isCanceled,
  );
  if (isOpen) book.problems.push(`not closed: ${table}`);
}

/** What a colleague does to the first table while a waiter does not know whether an order has arrived there. */
const MEANWHILE: Record<string, (colleague: Waiter) => Promise<unknown>> = {
  'moved to a free table': (colleague) => move(colleague, 'Salon 2'),
  'merged into another': (colleague) => move(colleague, 'Salon 3'),
  paid: pay,
  gifted: (colleague) => changeLine(colleague, GIFT, colleague.lines[0], 1),
};

const unconfirmedOrders = Object.entries(MEANWHILE).flatMap(([what, act]) =>
  ['a first order', 'a second order'].map((order): [string, Scene] => [
    `${order} is sent again after a lost response, but its table has been ${what}`,
    async (a, _, c) => {
      for (const table of order === 'a first order' ? ['Salon 3'] : ['Salon 3', 'Salon 1'])
        await send(c, table);
      const tea = await sendUnconfirmed(a, 'Salon 1', 'cay', 3);
      await c.open('Salon 1');
      await act(c);
      a.till.line?.arrange();
      await a.press('GÖNDER');
      tea.isSent = true;
    },
  ]),
);

/** What makes a bill owe something again. */
const MORE_TO_PAY: Record<string, (waiter: Waiter) => Promise<unknown>> = {
  'more is ordered': async (waiter) => {
    const order = await add(waiter, 'cay', 2);
    await waiter.press('GÖNDER');
    order.isSent = true;
  },
  'its gift is taken back': async (waiter) => {
    const { till, book } = waiter;
    const [order] = book.orders;
    if (order) book.changes.push({ order, state: 'Gifted', units: -1, till: till.name, isDone: true });
    await waiter.select(waiter.lines[0]);
    await waiter.press('Iptal');
  },
};

/** Scenes that random days seldom produce. They end with the same checks. */
export const STORIES: Record<string, Scene> = {
  ...Object.fromEntries(
    Object.entries({
      gifts: async (c: Waiter) => changeLine(c, GIFT, c.lines[0], 1),
      splits: async (c: Waiter) => {
        await c.select(c.lines[0], 1);
        await c.press('Bol');
        await c.pressTable('Salon 1');
      },
    }).map(([what, act]): [string, Scene] => [
      `a colleague ${what} a unit of a held order between a part payment and its slip`,
      async (a, _, c) => {
        await a.toCounter();
        for (const product of ['ayran', 'baklava']) (await add(a, product, 3)).isHeld = true;
        await a.press('ASKIYA AL');
        for (const order of a.book.orders) order.isSent = true;
        await recall(a);
        await payPart(a, '50');
        await c.toCounter();
        await c.press('Adisyonlar');
        await c.press(/1001/);
        await act(c);
        await c.toPlan();
        await a.toPlan();
      },
    ]),
  ),
  ...Object.fromEntries(unconfirmedOrders),

  'a takeaway order is paid while another till recalls it': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await c.toCounter();
    await c.press(/Askida Adisyon$/);
    await pay(a);
    await c.press(/Adisyon #/);
  },

  'the slip of a paid order that the cloud keeps on hold is printed by hand on another till': async (
    a,
    _,
    c,
  ) => {
    await hold(a);
    await recall(a);
    await c.toCounter();
    await c.press(/Askida Adisyon$/);
    arrange(a, '400', 99, /recall/);
    await pay(a);
    await c.press(/Adisyon #/);
    await c.press('Yazdır');
    await c.press('Bar Fişi');
    await c.press('Geri');
  },

  'a return is taken back on a later visit': async (a) => {
    for (const product of ['baklava', 'sutlac']) await send(a, 'Salon 1', product);
    await a.open('Salon 1');
    await changeLine(a, RETURN, a.lines[0], 1);
    await takesBack(a, { table: 'Salon 1', dice: 1, isDoubleTap: false });
  },

  'a bill is paid on a till that has not noticed its cancellation': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await a.press('Adisyon Iptal');
    await c.till.pause(5 * MINUTE);
    await pay(c);
  },

  ...Object.fromEntries(
    Object.entries({
      'the bill': /GET .*tickets\//,
      'the list of open ones': /get-all-open-tickets/,
    }).map(([what, on]): [string, Scene] => [
      `a bill is paid after its cancellation, and ${what} cannot be read`,
      async (a, _, c) => {
        await send(a, 'Salon 1');
        for (const waiter of [a, c]) await waiter.open('Salon 1');
        await a.press('Adisyon Iptal');
        arrange(c, 'never arrives', 1, on);
        await pay(c);
      },
    ]),
  ),

  'a bill is changed on a till that has not noticed its payment': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 4);
    await c.open('Salon 1');
    await a.open('Salon 1');
    await pay(a);
    await c.till.pause(5 * MINUTE);
    await c.select(c.lines[0], 1);
    await c.press('Ikram');
  },

  'a bill is paid while a gift waits for a slow response': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 4);
    await c.open('Salon 1');
    await a.open('Salon 1');
    await c.select(c.lines[0], 1);
    arrange(c, 'slow', 1, /GET .*tickets\//);
    const gift = c.press('Ikram');
    await pay(a);
    await gift;
  },

  'a till gifts a unit that another till has split off': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await c.open('Salon 1');
    await split(a, 'Salon 1', 1);
    await a.pressTable('Salon 2');
    await c.till.pause(3 * MINUTE);
    await changeLine(c, GIFT, c.lines[0], 1);
  },

  'more is sent twice to a locked bill, which cannot be read the second time': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await add(a, 'cay', 2);
    await c.press('Yazdır');
    await c.press('Hesap');
    await a.press('GÖNDER');
    arrange(a, 'never arrives', 2, /GET/);
    await a.press('GÖNDER');
  },

  'two tills split the same line, one of which is slow to store it': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    for (const waiter of [a, c]) {
      await waiter.open('Salon 1');
      await waiter.select(waiter.lines[0], 1);
    }
    a.till.dice = () => 0.99;
    const slow = a.press('Bol');
    await a.till.pause(3500);
    await c.press('Bol');
    await c.pressTable('Salon 2');
    await slow;
    if (a.isAtPlan()) await a.pressTable('Salon 3');
  },

  'a till dies before it splits a line, of which another till takes more': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 4);
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await a.select(a.lines[0], 1);
    arrange(a, 'restart before', 1, /get-all-open-tickets/);
    const died = a.press('Bol');
    await c.select(c.lines[0], 3);
    await c.press('Bol');
    await c.pressTable('Salon 2');
    await died;
    await a.toPlan();
  },

  'a till dies after it has merged a held order, before it has stored that the order is due': async (
    a,
    _,
    c,
  ) => {
    await send(c, 'Salon 1');
    await hold(a);
    await recall(a);
    await a.press('Masa Sec');
    a.till.dice = () => 0.99;
    arrange(a, 'restart after', 1, /change-table/);
    await a.pressTable('Salon 1');
  },

  'split lines are put back after their bill was cancelled and the table has new guests': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await split(a, 'Salon 1', 1);
    await c.open('Salon 1');
    await c.press('Adisyon Iptal');
    await send(c, 'Salon 1');
    await a.press('İptal');
  },

  'a bill is moved to a table where another till is just opening one': async (a, _, c) => {
    await send(a, 'Salon 1');
    await c.open('Salon 2');
    const order = await add(c, 'cay', 2);
    await a.open('Salon 1');
    a.till.dice = () => 0.99;
    const moved = move(a, 'Salon 2');
    await c.till.pause(4000);
    await c.press('GÖNDER');
    order.isSent = true;
    await moved;
  },

  'an order reaches a bill just after its payment, when the table has new guests': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    const order = await add(a, 'cay', 2);
    await c.open('Salon 1');
    await pay(c);
    await send(c, 'Salon 1');
    arrange(a, 'never arrives', 1, /GET .*tickets\//);
    await a.press('GÖNDER');
    order.isSent = true;
  },

  'an order reaches a bill during its payment, and the till that was paid adds to it': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    const order = await add(c, 'cay', 2);
    a.till.dice = () => 0;
    arrange(a, 'slow', 1, /GET .*tickets\//);
    const paid = a.press('NAKİT');
    await c.press('GÖNDER');
    order.isSent = true;
    await paid;
    await send(a, 'Salon 1', 'ayran');
  },

  'a table is tapped while another till closes it': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await c.toPlan();
    const paid = pay(a);
    await c.till.pause(500);
    await c.pressTable('Salon 1');
    await paid;
    const order = await add(c, 'cay', 2);
    await c.press(/^(GÖNDER|KAPAT)$/);
    order.isSent = c.isAtPlan();
  },

  'a table is tapped just after another till has cancelled its bill': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await c.toPlan();
    const cancelled = a.press('Adisyon Iptal');
    await c.till.pause(1050);
    await c.pressTable('Salon 1');
    await pay(c);
    await cancelled;
  },

  'an order is sent again while the till cannot read the paid bills, of which one has it': async (
    a,
    _,
    c,
  ) => {
    const tea = await sendUnconfirmed(a, 'Salon 1', 'cay', 3);
    await c.open('Salon 1');
    await pay(c);
    arrange(a, 'never arrives', 99, /department\/[^/]+\/tickets/);
    await a.press('GÖNDER');
    a.till.line?.arrange();
    await a.press('GÖNDER');
    tea.isSent = true;
  },

  'the menu of the counter cannot be read for a moment': async (a) => {
    await send(a, 'Salon 1');
    arrange(a, 'response lost', 2, /menus/);
    await a.press('Gel-Al');
    a.till.line?.arrange();
  },

  'a part is paid elsewhere before a failed card payment is tried again': async (a, b) => {
    await send(a, 'Salon 1', 'baklava', 1);
    await b.open('Salon 1');
    b.till.terminal.script('lostBeforeCharge');
    await b.press('K.KARTI');
    await a.open('Salon 1');
    await payPart(a);
    await b.till.pause(2 * MINUTE);
    await pay(b);
  },

  'a guest pays by card on one till while a friend pays in cash on another': async (a, b) => {
    await send(a, 'Salon 1');
    await Promise.all([a.open('Salon 1'), b.open('Salon 1')]);
    await Promise.all([pay(a), b.press('K.KARTI')]);
    await send(b, 'Salon 2', 'cay', 1);
    await b.open('Salon 2');
    await pay(b);
  },

  'the till dies between the booking of a held order and its response': async (_, b) => {
    await hold(b);
    await recall(b);
    arrange(b, 'restart after', 1, /add-payment-list/);
    await b.press('K.KARTI');
  },

  'a till dies while it charges for a held order that another till is paid for': async (a, b) => {
    await hold(b);
    for (const waiter of [a, b]) await recall(waiter);
    arrange(b, 'restart after', 1, /add-payment-list/);
    await Promise.all([pay(a), b.press('K.KARTI')]);
  },

  'a recalled order gets more lines and is held again while another till takes it to the hall': async (
    a,
    _,
    c,
  ) => {
    await hold(a);
    for (const waiter of [a, c]) await recall(waiter);
    await c.press('Masa Sec');
    const order = await add(a, 'cay', 2);
    await a.press('ASKIYA AL');
    order.isSent = true;
    await c.pressTable('Salon 1');
    await c.open('Salon 1');
    await pay(c);
  },

  'a recalled order is held again after another till has taken it to the hall': async (a, _, c) => {
    await hold(a);
    for (const waiter of [a, c]) await recall(waiter);
    await c.press('Masa Sec');
    await a.press('ASKIYA AL');
    await a.press('Geri');
    await c.pressTable('Salon 1');
  },

  'a till restarts while it asks whether to print the slip of a paid order again': async (a) => {
    const { printersOff, slips } = a.till.restaurant;
    await send(a, 'Salon 1');
    printersOff.add('Mutfak');
    await a.toCounter();
    (await add(a, 'baklava', 1)).isSent = true;
    await a.tap('NAKİT');
    await a.till.pause(9000);
    void a.till.cutPower();
    printersOff.clear();
    await send(a, 'Salon 2');
    await a.till.pause(MINUTE);
    if (slips.filter(({ printer }) => printer === 'Mutfak').length !== 3) a.book.problems.push('not cooked');
  },

  'a bill is merged into another while a till asks whether to print its slip again': async (a, _, c) => {
    const { printersOff, slips } = a.till.restaurant;
    await send(a, 'Salon 2');
    printersOff.add('Mutfak');
    await send(a, 'Salon 1');
    await a.toPlan();
    await send(c, 'Salon 3', 'cay');
    await c.open('Salon 1');
    await c.press('Masa Degistir');
    await c.pressTable('Salon 3');
    printersOff.clear();
    await a.till.pause(MINUTE);
    if (slips.filter(({ printer }) => printer === 'Mutfak').length !== 2) a.book.problems.push('not cooked');
  },

  'a till dies after a part payment, and another till takes the rest': async (a, b) => {
    await a.open('Salon 1');
    const order = await add(a, 'baklava', 4);
    arrange(a, 'restart after', 1, /payment/);
    await payPart(a);
    order.isSent = true;
    await b.open('Salon 1');
    await pay(b);
    await a.toPlan();
  },

  'a table is no longer free for an order, whose response is lost': async (a, _, c) => {
    await a.open('Salon 1');
    await send(c, 'Salon 1');
    const order = await add(a, 'cay', 2);
    arrange(a, 'response lost', 1, /ticketsv3/);
    await a.press('GÖNDER');
    a.till.line?.arrange();
    await a.press('Geri');
    order.isSent = true;
  },

  'an order is gifted and its bill closed before its response arrives': async (a, _, c) => {
    const order = await sendUnconfirmed(a, 'Salon 1', 'cay', 2);
    await c.open('Salon 1');
    await changeLine(c, GIFT, c.lines[0], 2);
    await c.press('KAPAT');
    a.till.line?.arrange();
    await a.press('Geri');
    order.isSent = true;
  },

  'an order is split off before its response arrives': async (a, b) => {
    const order = await sendUnconfirmed(a, 'Salon 1', 'cay', 2);
    await split(b, 'Salon 1', 2);
    await b.pressTable('Salon 2');
    a.till.line?.arrange();
    await a.press('Geri');
    order.isSent = true;
  },

  'an order is paid whose units another till has split off before its response arrived': async (a, b) => {
    const order = await sendUnconfirmed(a, 'Salon 1', 'cay', 5);
    await split(b, 'Salon 1', 2);
    await b.pressTable('Salon 2');
    a.till.line?.arrange();
    await pay(a);
    order.isSent = true;
  },

  'a table is merged into another while split lines are on their way to it': async (a, b) => {
    for (const table of ['Salon 1', 'Salon 2']) await send(a, table, 'baklava', 2);
    await split(b, 'Salon 1', 1);
    await a.open('Salon 2');
    await a.press('Masa Degistir');
    arrange(b, 'slow', 1, /get-all-open-tickets/);
    const placed = b.pressTable('Salon 2');
    await a.till.pause(1000);
    await a.pressTable('Salon 1');
    await placed;
  },

  'a till that could not take a held order to the hall opens it at its table': async (a, b, c) => {
    await hold(a);
    for (const waiter of [b, c]) await recall(waiter);
    arrange(c, '503', 1, /change-department/);
    await c.press('Masa Sec');
    await b.press('Masa Sec');
    await b.pressTable('Salon 1');
    await c.open('Salon 1');
  },

  'a split closes a bill, but its till does not learn of it at once': async (a) => {
    // The till reads the ticket before the split, and again after it.
    await splitUnpaidHalf(a, { from: 2, times: 1, on: /GET .*tickets\// });
    await a.pressTable('Salon 2');
  },

  'a split closes a bill, but its response is lost': (a) =>
    splitUnpaidHalf(a, { from: 2, times: 2, on: /change-quantities|GET .*tickets\// }),

  'a discount elsewhere leaves less than has been paid after a split': async (a, b) => {
    await send(a, 'Salon 1', 'baklava', 4);
    await a.open('Salon 1');
    await payPart(a, '220');
    await b.open('Salon 1');
    await a.open('Salon 1');
    await a.press('ÖDEME AL');
    for (const key of '10') await a.tap(key);
    await a.press('İskonto');
    await a.press(/^% 10/);
    await a.press('Kaydet');
    await b.select(b.lines[0], 3);
    await b.press('Bol');
    if (b.isAtPlan()) b.book.problems.push('split off what has been paid');
  },

  'a held order is only looked at': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await a.press('KAPAT');
    await recall(c);
    await c.press('Geri');
    await recall(c);
    await pay(c);
  },

  'a cooked bill is moved to the counter and put on hold': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await toDepartment(a, 'Gel-Al');
    await a.press('ASKIYA AL');
    await openAtCounter(c);
    await pay(c);
  },

  'a held order goes to a table and comes back': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await a.press('Masa Sec');
    await a.pressTable('Salon 1');
    await c.open('Salon 1');
    await toDepartment(c, 'Gel-Al');
    await c.press('ASKIYA AL');
  },

  'a colleague is paid for a held order while more for it is unconfirmed': async (a, _, c) => {
    await hold(a);
    await recall(a);
    const tea = await add(a, 'cay', 2);
    tea.isHeld = true;
    arrange(a, 'response lost', 1, /add-product/);
    const held = a.press('ASKIYA AL');
    arrange(a, 'never arrives', 99, /GET/);
    await held;
    await recall(c);
    await pay(c);
    await a.till.pause(2 * MINUTE);
    a.till.line?.arrange();
    tea.isSent = true;
    await a.till.pause(2 * MINUTE);
  },

  'the dishes of a held order are split off to a table': async (a) => {
    await hold(a);
    await recall(a);
    if (a.lines[0]) await a.select(a.lines[0], 0);
    await a.press('Bol');
    await a.pressTable('Salon 1');
  },

  'the cloud cannot take a held order off hold at first': async (a) => {
    for (const act of [
      () => a.press(/^Bol$/).then(() => a.pressTable('Salon 1')),
      () => a.press('Yazdır').then(() => a.press('Bar Fişi')),
      () => changeLine(a, GIFT, a.lines[0], 3).then(() => a.press('KAPAT')),
    ]) {
      await hold(a);
      await recall(a);
      await a.select(a.lines[0]);
      arrange(a, 'never arrives', 1, /recall/);
      await act();
      await a.toPlan();
    }
  },

  'no table is chosen for a held order': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await a.press('Masa Sec');
    await a.press('İptal');
    await recall(c);
    await pay(c);
  },

  'a bill is closed on a till that has not noticed its payment': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await pay(a);
    await c.press('KAPAT');
  },

  ...Object.fromEntries(
    Object.entries(MORE_TO_PAY).flatMap(([what, act]) =>
      [true, false].map((isFirst): [string, Scene] => [
        `a table on the house is closed just ${isFirst ? 'after' : 'before'} ${what}`,
        async (a, _, c) => {
          await send(a, 'Salon 1');
          await a.open('Salon 1');
          await changeLine(a, GIFT, a.lines[0], 1);
          await c.open('Salon 1');
          // One of them does not learn what the other does.
          if (isFirst) arrange(a, 'slow', 1, /GET .*tickets\//);
          else arrange(c, 'never arrives', 1, /get-all-open-tickets/);
          const isClosed = a.press('KAPAT');
          if (!isFirst) await isClosed;
          await act(c);
          await isClosed;
        },
      ]),
    ),
  ),

  'a gift is taken back while another till closes the table': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await changeLine(a, GIFT, a.lines[0], 1);
    await c.open('Salon 1');
    c.till.dice = () => 0;
    arrange(c, 'slow', 1, /GET .*tickets\//);
    const undone = MORE_TO_PAY['its gift is taken back']?.(c);
    await a.till.pause(1000);
    await a.press('KAPAT');
    await undone;
  },

  'a table is gifted and closed while a till that still shows its debt adds to it': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    const order = await add(c, 'cay', 2);
    c.till.dice = () => 0.99;
    arrange(c, 'slow', 1, /GET .*tickets\//);
    const sent = c.press('GÖNDER');
    await changeLine(a, GIFT, a.lines[0], 1);
    await a.press('KAPAT');
    await sent;
    order.isSent = true;
  },

  'a held order is printed by hand, and left before its slip has printed': async (a) => {
    await hold(a);
    await recall(a);
    await a.press('Yazdır');
    a.till.dice = () => 0.99;
    void a.tap('Bar Fişi', { pause: 0 });
    await a.till.pause(4000);
    await a.press('Geri');
  },

  'the only dish of a table is gifted': async (a) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await changeLine(a, GIFT, a.lines[0], 1);
    await a.press('KAPAT');
    expectFree(a, 'Salon 1');
  },

  'a discount is given on a till that can only read the list of open bills after a payment elsewhere': async (
    a,
    _,
    c,
  ) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await pay(a);
    arrange(c, 'never arrives', 2, /GET .*tickets\//);
    await discount(c, '110');
  },

  'a discount leaves less than a colleague has been paid': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await payPart(c, '120');
    arrange(a, 'never arrives', 1, /GET .*tickets\//);
    await discount(a, '110');
  },

  'a partly paid bill is merged into one whose discount exceeds it': async (a) => {
    for (const product of ['baklava', 'cay']) await send(a, 'Salon 1', product);
    await a.open('Salon 1');
    await discount(a, '240');
    await a.open('Salon 1');
    await changeLine(
      a,
      GIFT,
      a.lines.find(({ price }) => price === 220),
      1,
    );
    await send(a, 'Salon 2', 'ayran', 2);
    await a.open('Salon 2');
    await payPart(a, '20');
    await a.open('Salon 2');
    await move(a, 'Salon 1');
  },

  'a dish is split off to a table on the house that is closed meanwhile': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await changeLine(a, GIFT, a.lines[0], 1);
    await send(c, 'Salon 2', 'cay', 2);
    await split(c, 'Salon 2', 1);
    arrange(c, 'never arrives', 2, /get-all-open-tickets|regions\/tables/);
    await Promise.all([c.pressTable('Salon 1'), a.press('KAPAT')]);
  },

  'the only dish of a table is split off': async (a) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await split(a, 'Salon 1', 2);
    await a.pressTable('Salon 2');
    await a.open('Salon 1');
    await a.press('KAPAT');
    expectFree(a, 'Salon 1');
  },

  'the slip of a held order is printed by hand before it is paid': async (a) => {
    await a.toCounter();
    for (const product of ['ayran', 'baklava']) (await add(a, product, 2)).isHeld = true;
    await a.press('ASKIYA AL');
    for (const order of a.book.orders) order.isSent = true;
    await recall(a);
    await a.press('Yazdır');
    await a.press('Bar Fişi');
    await pay(a);
  },

  'a till dies after it has taken a held order to an occupied table': async (a, _, c) => {
    await hold(a);
    await send(c, 'Salon 1');
    await recall(a);
    await a.press('Masa Sec');
    arrange(a, 'restart after', 1, /change-table/);
    await a.pressTable('Salon 1');
    await a.toPlan();
    await c.open('Salon 1');
    await pay(c);
  },

  'the payment terminal charges for an order that is put on hold meanwhile': async (_, b) => {
    await b.toCounter();
    const order = await add(b, 'ayran', 3);
    b.till.terminal.script('lostAfterCharge');
    b.till.terminal.scriptQueries('inProgress');
    await b.press('K.KARTI');
    order.isSent = true;
    await b.press('ASKIYA AL');
    await b.press('Geri');
  },

  'an order is put on hold again after a colleague has cancelled it': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await recall(c);
    await c.press('Adisyon Iptal');
    await c.toPlan();
    a.hear();
    await a.press('ASKIYA AL');
    if (!a.hear().some((text) => text.startsWith('Adisyon artık açık değil')))
      a.book.problems.push('not told');
  },
  'guests join another table while a colleague types their order': async (a, _, c) => {
    await send(a, 'Salon 1');
    await send(a, 'Salon 2', 'ayran');
    await c.open('Salon 1');
    const order = await add(c, 'sutlac', 2);
    await a.open('Salon 1');
    await move(a, 'Salon 2');
    await c.press('GÖNDER');
    order.isSent = true;
    expectFree(c, 'Salon 1');
  },
  'a takeaway order is on the house': async (a) => {
    await a.toCounter();
    const order = await add(a, 'cay', 2);
    await changeLine(a, GIFT, a.lines[0], 2);
    await a.press('GÖNDER');
    order.isSent = true;
    if (!a.till.restaurant.tickets.every(({ isClosed }) => isClosed)) a.book.problems.push('not closed');
  },
  ...Object.fromEntries(
    ['NAKİT', 'GÖNDER'].map((next): [string, Scene] => [
      `an order is printed by hand before "${next}"`,
      async (a) => {
        await (next === 'NAKİT' ? a.toCounter() : a.open('Salon 1'));
        const order = await add(a, 'baklava', 2);
        await a.press('Yazdır');
        await a.press('Mutfak Fişi');
        await a.till.pause(10 * MINUTE);
        await a.press(next);
        order.isSent = true;
      },
    ]),
  ),
  'a dish is returned and the table left, while a colleague shows it': async (a, _, c) => {
    const { slips } = a.till.restaurant;
    await send(a, 'Salon 1', 'baklava', 3);
    await send(a, 'Salon 1', 'sutlac');
    await c.open('Salon 1');
    await a.open('Salon 1');
    await changeLine(
      a,
      RETURN,
      a.lines.find(({ productId }) => productId === 'sutlac'),
      1,
    );
    await a.press('KAPAT');
    await a.till.pause(MINUTE);
    const order = await add(c, 'baklava', 1);
    await c.press('GÖNDER');
    order.isSent = true;
    const notices = slips.filter(({ lines }) => lines.some((line) => line.includes('IADE')));
    if (notices.length !== 1) a.book.problems.push(`told the kitchen ${notices.length} times`);
  },
  'a held order is left after a payment that failed, and a colleague is paid': async (a, _, c) => {
    await hold(a);
    await recall(a);
    arrange(a, 'never arrives', 99, /POST/);
    await a.press('NAKİT');
    a.till.line?.arrange();
    await a.press('Geri');
    await recall(c);
    await pay(c);
    void a.till.cutPower();
    await a.toPlan();
  },

  'a takeaway order is paid on another till, ten minutes before its own till prints it': async (a, _, c) => {
    await a.toCounter();
    (await add(a, 'ayran', 2)).isSent = true;
    arrange(a, '400', 1, /payments/);
    await a.press('NAKİT');
    void a.till.cutPower();
    await openAtCounter(c);
    await pay(c);
    await c.till.pause(11 * MINUTE);
    await a.toPlan();
  },

  'a till dies while the receipt waits for printers that are off': async (a) => {
    for (const printer of ['Mutfak', 'Bar']) a.till.restaurant.printersOff.add(printer);
    await a.toCounter();
    for (const product of ['baklava', 'ayran']) (await add(a, product, 1)).isSent = true;
    await a.tap('NAKİT');
    await a.till.pause(6500);
    void a.till.cutPower();
    await a.toPlan();
  },

  'a till dies after a kitchen slip, while two other printers are off': async (a) => {
    for (const printer of ['Bar', 'Kasa']) a.till.restaurant.printersOff.add(printer);
    await a.toCounter();
    for (const product of ['baklava', 'ayran']) (await add(a, product, 1)).isSent = true;
    await a.tap('NAKİT');
    await a.till.pause(6500);
    void a.till.cutPower();
    a.till.restaurant.printersOff.clear();
    await a.toPlan();
  },

  'a till dies after a part payment, and a colleague splits the rest off': async (a, _, c) => {
    await send(c, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    arrange(a, 'restart after', 1, /payments/);
    await payPart(a, '220');
    await split(c, 'Salon 1', 1);
    await c.pressTable('Salon 2');
    await a.toPlan();
  },

  'a till dies while it splits off what a guest has not paid': async (a) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    await payPart(a, '220');
    await a.open('Salon 1');
    await a.select(a.lines[0], 1);
    arrange(a, 'restart after', 1, /change-quantities/);
    await a.press('Bol');
    await a.toPlan();
  },

  'a till restarts after a part payment whose rest a colleague has split off': async (a, _, c) => {
    await send(c, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    await payPart(a, '220');
    await split(c, 'Salon 1', 1);
    await c.pressTable('Salon 2');
    await a.till.pause(MINUTE);
    void a.till.cutPower();
    await a.toPlan();
  },

  'a held order moves to the hall, but no till learns of it': async (a, _, c) => {
    await hold(a);
    await recall(c);
    // The till reads the ticket, moves it and reads it again.
    c.till.line?.arrange({ fault: 'response lost', from: 2, times: 2, on: /tickets\// });
    await c.press('Masa Sec');
    c.till.line?.arrange();
    await c.press('ASKIYA AL');
    await openAtCounter(c);
    await pay(c);
  },

  'more dishes are answered without their ids': async (a) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    const order = await add(a, 'cay', 2);
    arrange(a, 'no data', 1, /add-product/);
    await a.press('GÖNDER');
    order.isSent = a.isAtPlan();
  },

  'a cooked bill goes to the counter and is put on hold': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    await toDepartment(a, 'Gel-Al');
    await a.press('ASKIYA AL');
    await a.toPlan();
    await recall(c);
    await pay(c);
  },

  'a bill goes from its table to the counter, and the next guests sit down': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await toDepartment(a, 'Gel-Al');
    await send(c, 'Salon 1');
    if (a.ticket?.tableId) a.book.problems.push(`still at ${a.ticket.tableName}`);
  },

  'a cooked order at the counter is left after a colleague has printed and locked its bill': async (
    a,
    _,
    c,
  ) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await toDepartment(a, 'Gel-Al');
    await c.press('Yazdır');
    await c.press('Hesap');
    await a.press('ASKIYA AL');
    if (a.ticket?.id) a.book.problems.push('not left');
  },

  ...Object.fromEntries(
    Object.entries({
      'neither till learns of it': { fault: 'response lost', on: /regions|add-product/ },
      'its till cannot read the open bills': { fault: 'never arrives', on: /regions|get-all-open-tickets/ },
      'its till dies': { fault: 'never arrives', on: /regions|get-all-open-tickets/, isDying: true },
    } as const).map(([what, { fault, on, ...ending }]): [string, Scene] => [
      `an order reaches a bill that has just been closed, and ${what}`,
      async (a, _, c) => {
        await send(a, 'Salon 1');
        await c.open('Salon 1');
        const order = await add(c, 'cay', 2);
        await a.open('Salon 1');
        await changeLine(a, GIFT, a.lines[0], 1);
        await a.press('KAPAT');
        arrange(c, fault, 99, on);
        await c.press('GÖNDER');
        order.isSent = true;
        if ('isDying' in ending) void c.till.cutPower();
        else arrange(c, '503', 1, /get-back/);
        await c.toPlan();
        await c.till.pause(MINUTE);
        if (!c.till.restaurant.slips.some(({ printer }) => printer === 'Bar'))
          c.book.problems.push('cooked late');
      },
    ]),
  ),

  'a till dies while it takes an order off hold, and a colleague adds to it': async (a, _, c) => {
    await hold(a);
    await recall(a);
    arrange(a, 'restart after', 1, /recall/);
    await a.tap('NAKİT', { pause: 0 });
    await a.till.pause(2000);
    await c.toCounter();
    await c.press('Adisyonlar');
    await c.press(/1001/);
    (await add(c, 'cay', 2)).isSent = true;
    await c.press('ASKIYA AL');
    await a.till.pause(MINUTE);
  },

  'a bill is paid that another till has cancelled, while the list of open ones is slow': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await c.open('Salon 1');
    await c.press('Adisyon Iptal');
    arrange(a, 'slow', 1, /get-all-open-tickets/);
    await pay(a);
  },

  'the request that takes an order off hold for its slip is lost': async (a, _, c) => {
    await hold(a);
    await recall(a);
    arrange(a, 'never arrives', 1, /recall/);
    await a.press('Yazdır');
    await a.press('Bar Fişi');
    await a.toPlan();
    await a.till.pause(MINUTE);
    await recall(c);
    await pay(c);
  },

  'a printed order on the house cannot be taken off hold for twenty minutes': async (a) => {
    await hold(a);
    await recall(a);
    await changeLine(a, GIFT, a.lines[0], 3);
    arrange(a, '503', 1000, /recall/);
    await a.press('Yazdır');
    await a.press('Bar Fişi');
    await a.toPlan();
    await a.till.pause(20 * MINUTE);
    const attempts = a.till.restaurant.requests.filter(({ path }) => path.endsWith('recall')).length;
    if (attempts > 100) a.book.problems.push(`too many requests: ${attempts}`);
    a.till.line?.arrange();
    await a.till.pause(2 * MINUTE);
  },

  'a till dies while it adds to a bill, which a colleague then merges into another': async (a, _, c) => {
    for (const table of ['Salon 1', 'Salon 3']) await send(a, table);
    await a.open('Salon 1');
    (await add(a, 'ayran', 2)).isSent = true;
    arrange(a, 'restart after', 1, /add-product/);
    await a.tap('GÖNDER', { pause: 0 });
    await c.open('Salon 1');
    await move(c, 'Salon 3');
    await a.till.pause(MINUTE);
    await c.open('Salon 3');
    await pay(c);
  },

  'a till dies before the slip of an order has printed, and a colleague merges the bill': async (a, _, c) => {
    for (const table of ['Salon 1', 'Salon 3']) await send(a, table);
    await a.open('Salon 1');
    (await add(a, 'ayran', 2)).isSent = true;
    await discount(a, '10');
    void a.till.cutPower();
    await c.open('Salon 1');
    await move(c, 'Salon 3');
    await a.toPlan();
    await a.till.pause(MINUTE);
    await c.open('Salon 3');
    await pay(c);
  },

  'a bill is cancelled whose gift was just taken back, and the open bills cannot be read': async (a) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await changeLine(a, GIFT, a.lines[0], 1);
    arrange(a, 'never arrives', 99, /regions|get-all-open-tickets/);
    await MORE_TO_PAY['its gift is taken back']?.(a);
    await a.press('Adisyon Iptal');
    a.till.line?.arrange();
    await a.till.pause(MINUTE);
    expectFree(a, 'Salon 1');
  },

  'some units of an order are gifted before its till, which died, has printed it': async (a, _, c) => {
    await a.open('Salon 1');
    for (const product of ['cay', 'ayran']) (await add(a, product, 3)).isSent = true;
    await a.tap('GÖNDER', { pause: 0 });
    await a.till.pause(250);
    void a.till.cutPower();
    await c.open('Salon 1');
    await changeLine(c, GIFT, c.lines[0], 1);
    await a.toPlan();
    await a.till.pause(MINUTE);
  },

  'a till dies before it has merged the second bill of a table': async (a, _, c) => {
    for (const waiter of [a, c]) {
      await waiter.open('Salon 1');
      (await add(waiter, 'cay', 2)).isSent = true;
    }
    await a.press('GÖNDER');
    arrange(c, 'restart before', 1, /change-table/);
    await c.press('GÖNDER');
    await c.toPlan();
    await c.till.pause(MINUTE);
  },

  'a held order is looked at, and its bill printed and paid on another till': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await a.press('KAPAT');
    await a.toPlan();
    await recall(c);
    await c.press('Yazdır');
    await c.press('Hesap');
    await pay(c);
  },

  'a held order is taken to an occupied table': async (a, _, c) => {
    await send(c, 'Salon 1');
    await hold(a);
    await recall(a);
    await a.press('Masa Sec');
    await a.pressTable('Salon 1');
  },

  'a part of a held order is split off to a table': async (a) => {
    await hold(a);
    await recall(a);
    await a.select(a.lines[0]);
    await a.press('Bol');
    await a.pressTable('Salon 1');
  },

  'a held order is split while its card payment runs': async (a, b, c) => {
    await hold(a);
    await recall(b);
    await c.toCounter();
    await c.press(/Askida Adisyon$/);
    b.till.terminal.script('lostAfterCharge', 'lostAfterCharge');
    const paid = b.press('K.KARTI');
    await c.till.pause(1000);
    await c.press(/Adisyon #/);
    await c.select(c.lines[0], 1);
    await c.press('Bol');
    await c.pressTable('Salon 1');
    await paid;
  },

  'a bill is paid that another till has just cancelled, and the plan is slow': async (a, _, c) => {
    await send(a, 'Salon 1');
    await c.open('Salon 1');
    await a.open('Salon 1');
    await a.press('Adisyon Iptal');
    arrange(c, 'slow', 1, /regions\/tables/);
    await c.press('NAKİT');
  },

  'a bill is paid that another till has just cancelled, and only the plan can be read': async (a, _, c) => {
    await send(a, 'Salon 1');
    await c.open('Salon 1');
    await a.open('Salon 1');
    await a.press('Adisyon Iptal');
    arrange(c, '400', 2, /GET .*ticket/);
    await c.press('NAKİT');
  },

  'an order is changed on two tills before its slip has printed': async (a, _, c) => {
    await a.toCounter();
    const order = await add(a, 'ayran', 5);
    arrange(a, '400', 1, /payments/);
    await a.press('NAKİT');
    order.isSent = true;
    for (let gift = 0; gift < 2; gift++) {
      await openAtCounter(c);
      await changeLine(c, GIFT, c.lines[0], 1);
      await a.press('NAKİT');
    }
    await a.select(a.lines.find(({ isGifted }) => !isGifted));
    await a.press('(+)');
    order.units++;
    await openAtCounter(c);
    await c.select(c.lines[0], 2);
    await c.press('Bol');
    await c.pressTable('Salon 1');
    await pay(a);
  },

  'an order is put on hold again after a colleague has split a dish off': async (a, _, c) => {
    await hold(a);
    await recall(a);
    arrange(a, '400', 1, /payments/);
    await a.press('NAKİT');
    await openAtCounter(c);
    await c.select(c.lines[0], 1);
    await c.press('Bol');
    await c.pressTable('Salon 1');
    await a.press('ASKIYA AL');
  },

  'a till restarts while a slow cloud is still storing its orders and their payment': async (a) => {
    for (const what of ['a first order', 'a second order']) {
      await a.open('Salon 1');
      (await add(a, 'cay', what.length)).isSent = true;
      arrange(a, 'restart during', 1, /ticketsv3|add-product/);
      await a.press('GÖNDER');
      await a.toPlan();
      await a.till.pause(MINUTE);
    }
    await a.open('Salon 1');
    arrange(a, 'restart during', 1, /payment/);
    await pay(a);
    await a.toPlan();
    await a.till.pause(MINUTE);
  },

  'a till restarts while a slow cloud is still splitting off or placing lines': async (a) => {
    await send(a, 'Salon 1', 'baklava', 3);
    arrange(a, 'restart during', 1, /change-quantities/);
    await split(a, 'Salon 1', 1);
    await a.toPlan();
    await a.till.pause(MINUTE);
    await split(a, 'Salon 1', 1);
    arrange(a, 'restart during', 1, /ticketsv3/);
    await a.pressTable('Salon 2');
    await a.toPlan();
    await a.till.pause(MINUTE);
  },

  'a till restarts while a slow cloud is still moving its bill to a table that gets another one': async (
    a,
    _,
    c,
  ) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    arrange(a, 'restart during', 1, /change-table/);
    await move(a, 'Salon 2');
    await send(c, 'Salon 2');
    await a.toPlan();
    await a.till.pause(MINUTE);
  },

  'a waiter does not wait for a slow payment after a restart, and takes it again': async (a) => {
    await send(a, 'Salon 1', 'baklava', 3);
    await a.open('Salon 1');
    arrange(a, 'restart during', 1, /payment/);
    await payPart(a);
    a.till.lateRequest = undefined;
    await a.open('Salon 1');
    await payPart(a);
    await a.till.pause(MINUTE);
    await a.open('Salon 1');
    if (a.due !== 46_000) a.book.problems.push(`another total: ${a.due}`);
  },

  'a till restarts before it has warned that a bill was cancelled while it added to it': async (a, _, c) => {
    await send(c, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    const order = await add(a, 'cay', 2);
    a.till.dice = () => 0.99;
    arrange(a, 'slow', 1, /GET .*tickets\//);
    const sent = a.press('GÖNDER');
    await a.till.pause(500);
    await c.press('Adisyon Iptal');
    arrange(a, 'never arrives', 99, /GET/);
    await sent;
    order.isSent = true;
    await a.till.pause(5000);
    arrange(a, 'restart before', 1, /GET/);
    await a.till.pause(MINUTE);
    await a.toPlan();
    await a.till.pause(MINUTE);
    const warnings = a.till.messages.filter(({ level }) => level === 'warning').length;
    if (warnings !== 1) a.book.problems.push(`warnings: ${warnings}`);
  },

  'a till restarts just before it takes an order off hold, and a colleague takes it over': async (
    a,
    _,
    c,
  ) => {
    await hold(a);
    await recall(a);
    arrange(a, 'restart before', 1, /recall/);
    await a.press('NAKİT');
    await a.toPlan();
    await a.till.pause(MINUTE);
    await recall(c);
    await pay(c);
  },

  'a till restarts while a slow cloud is still taking an order off hold': async (a) => {
    await hold(a);
    await recall(a);
    arrange(a, 'restart during', 1, /recall/);
    await a.press('NAKİT');
    await a.toPlan();
    await a.till.pause(MINUTE);
  },

  'a guest pays cash after a card payment of unknown outcome': async (a, b) => {
    await send(a, 'Salon 1');
    await b.open('Salon 1');
    b.till.terminal.script('lostAfterCharge', 'lostAfterCharge', 'lostAfterCharge');
    b.till.terminal.scriptQueries('lostBeforeCharge', 'lostBeforeCharge', 'lostBeforeCharge');
    await b.press('K.KARTI');
    await pay(b);
  },

  'a refunded card payment cannot be taken off the bill at once': async (_, b) => {
    await send(b, 'Salon 1', 'baklava', 2);
    await b.open('Salon 1');
    await payPart(b, '200', 'Kredi Kartı');
    arrange(b, 'never arrives', 1, /DELETE/);
    await paymentCancels(b, { table: 'Salon 1', isDoubleTap: false });
    await b.toPlan();
    await b.till.pause(MINUTE);
    await b.open('Salon 1');
    await pay(b);
  },

  'a till restarts before it has taken a refunded card payment off the bill': async (a, b) => {
    await send(b, 'Salon 1', 'baklava', 2);
    await b.open('Salon 1');
    await payPart(b, '200', 'Kredi Kartı');
    arrange(b, 'restart before', 1, /DELETE/);
    await paymentCancels(b, { table: 'Salon 1', isDoubleTap: false });
    await b.toPlan();
    await b.till.pause(MINUTE);
    await a.open('Salon 1');
    if (a.due !== 44_000) a.book.problems.push(`another total: ${a.due}`);
  },

  'a bill is paid while a refunded card payment cannot be taken off it': async (_, b) => {
    await send(b, 'Salon 1', 'baklava', 2);
    await b.open('Salon 1');
    await payPart(b, '200', 'Kredi Kartı');
    arrange(b, '503', 6, /DELETE/);
    await paymentCancels(b, { table: 'Salon 1', isDoubleTap: false });
    await b.press('Kapat');
    await pay(b);
    await b.till.pause(MINUTE);
    expectFree(b, 'Salon 1');
  },

  'a terminal has refunded a payment without a response, and the bill is open when it is taken off': async (
    _,
    b,
  ) => {
    await send(b, 'Salon 1', 'baklava', 2);
    await b.open('Salon 1');
    await payPart(b, '200', 'Kredi Kartı');
    arrange(b, 'response lost', 9, /terminal/);
    await paymentCancels(b, { table: 'Salon 1', isDoubleTap: false });
    b.till.line?.arrange();
    await b.toPlan();
    await b.open('Salon 1');
    await b.till.pause(MINUTE);
    if (b.due !== 44_000) b.book.problems.push(`another total: ${b.due}`);
  },

  'the payment of another terminal is deleted, and the response is lost': async (a, b) => {
    await send(a, 'Salon 1');
    await b.open('Salon 1');
    await payPart(b, '100', 'Kredi Kartı');
    await b.toPlan();
    await a.open('Salon 1');
    await a.press('Iptal Islemleri');
    // The bill can be read before the deletion, not after it.
    a.till.line?.arrange({ fault: 'response lost', from: 2, times: 2, on: /tickets\// });
    await a.press(/ödemesini iptal et$/);
  },

  'a note is written while another till reads the last one on a slow line': async (a, _, c) => {
    await send(a, 'Salon 1');
    // The dialog reads the note when it opens and before it saves.
    a.onArrival = () => a.till.line?.arrange({ fault: 'slow', from: 2, times: 1, on: /GET .*tickets\// });
    const slow = notes(a, { no: 1, table: 'Salon 1', isDoubleTap: false });
    await notes(c, { no: 2, table: 'Salon 1', isDoubleTap: false });
    await slow;
  },

  'a note is written while another till cannot read the last one': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await notes(c, { no: 1, table: 'Salon 1', isDoubleTap: false });
    arrange(a, 'response lost', 99, /GET/);
    await a.press('Adisyon Notu');
    await a.type('alerji 2');
    await a.press('Ekle');
    a.till.line?.arrange();
    await a.press('Ekle');
  },

  'the customer is taken off a bill with a debt': async (a) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await oweHalf(a, 'Salon 1', ON_AYSE);
    await customerChanges(a, { table: 'Salon 1', dice: ON_AYSE });
  },

  'a bill with a debt is merged into one that cannot be read': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await send(c, 'Salon 2', 'baklava', 2);
    await oweHalf(a, 'Salon 1', ON_AYSE);
    await customerChanges(c, { table: 'Salon 2', dice: ON_CAN });
    await a.open('Salon 1');
    await a.press('Masa Degistir');
    arrange(a, 'never arrives', 1, /GET .*tickets\//);
    await a.pressTable('Salon 2');
  },

  'a bill with a debt is merged into the bill of another customer': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await send(c, 'Salon 2', 'baklava', 2);
    await oweHalf(a, 'Salon 1', ON_AYSE);
    await oweHalf(c, 'Salon 2', ON_CAN);
    await a.open('Salon 1');
    await move(a, 'Salon 2');
  },

  'a return is taken back that the kitchen heard of together with its order': async (a, _, c) => {
    await send(c, 'Salon 1');
    const order = await sendUnconfirmed(a, 'Salon 1', 'cay', 2);
    await c.open('Salon 1');
    await changeLine(c, RETURN, c.lines[1], 2);
    a.till.line?.arrange();
    await a.press('GÖNDER');
    order.isSent = true;
    await takesBack(c, { table: 'Salon 1', dice: 0, isDoubleTap: false });
  },

  'a bill is cancelled whose dishes are being cooked, and a held order': async (a) => {
    const { slips } = a.till.restaurant;
    await send(a, 'Salon 1', 'baklava', 3);
    await a.open('Salon 1');
    await a.press('Adisyon Iptal');
    await a.press('Tamam');
    await a.till.pause(MINUTE);
    await hold(a);
    await recall(a);
    await a.press('Adisyon Iptal');
    await a.press('Tamam');
    await a.till.pause(MINUTE);
    const told = slips.flatMap(({ lines }) => lines.filter((line) => line.includes('IADE')));
    if (told.join() !== '3x **IADE**Fistikli Baklava (Normal)')
      a.book.problems.push(`told the kitchen: ${told.join()}`);
  },
  'a bill is cancelled before the card payment for it is booked': async (a, b) => {
    await send(a, 'Salon 1');
    await b.open('Salon 1');
    arrange(b, 'restart before', 1, /add-payment-list/);
    await b.press('K.KARTI');
    await a.open('Salon 1');
    await a.press('Adisyon Iptal');
    await b.toPlan();
    await b.toCounter();
  },

  'a held order is printed by hand although the cloud cannot take it off hold, and then paid': async (a) => {
    await a.toCounter();
    for (const product of ['ayran', 'baklava']) (await add(a, product, 2)).isHeld = true;
    await a.press('ASKIYA AL');
    for (const order of a.book.orders) order.isSent = true;
    await recall(a);
    arrange(a, 'never arrives', 99, /recall/);
    await a.press('Yazdır');
    await a.press('Bar Fişi');
    a.till.line?.arrange();
    await pay(a);
  },

  'a held order is left while its till cannot learn whether it has taken it off hold': async (a, _, c) => {
    await hold(a);
    await recall(a);
    // The till reads the order first.
    a.till.line?.arrange({ fault: 'response lost', from: 2, times: 99, on: /tickets\// });
    await a.press('NAKİT');
    await a.press('Geri');
    a.till.line?.arrange();
    await a.till.pause(MINUTE);
    await openAtCounter(c);
    await pay(c);
  },

  ...Object.fromEntries(
    Object.entries({ 'taken to a table': /change-department/, 'taken off hold for a table': /recall/ }).map(
      ([what, on]): [string, Scene] => [
        `a held order cannot be ${what}`,
        async (a) => {
          await hold(a);
          await recall(a);
          await a.press('Masa Sec');
          arrange(a, '503', 99, on);
          await a.pressTable('Salon 1');
          a.till.line?.arrange();
        },
      ],
    ),
  ),

  'a till dies between a payment and its receipt': async (a) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    a.till.restaurant.printersOff.add('Kasa');
    await a.tap('NAKİT');
    await a.till.pause(2500);
    void a.till.cutPower();
    a.till.restaurant.printersOff.clear();
    await a.toPlan();
  },

  'a return is taken back after the kitchen has heard of it': async (a) => {
    for (const product of ['baklava', 'ayran']) await send(a, 'Salon 1', product);
    await a.open('Salon 1');
    await changeLine(a, RETURN, a.lines[0], 1);
    (await add(a, 'sutlac', 1)).isSent = true;
    await a.press('GÖNDER');
    await takesBack(a, { table: 'Salon 1', dice: 0, isDoubleTap: false });
    await a.press('Geri');
  },

  'an order that the cloud keeps on hold is paid while another till shows it': async (a, _, c) => {
    await hold(a);
    for (const waiter of [a, c]) await recall(waiter);
    arrange(a, '400', 99, /recall/);
    await pay(a);
    await c.press('NAKİT');
    await c.press('Geri');
  },

  'an order is put on hold after one of its dishes was returned': async (a) => {
    await a.toCounter();
    for (const product of ['ayran', 'baklava']) (await add(a, product, 2)).isHeld = true;
    arrange(a, '400', 1, /payments/);
    await a.press('NAKİT');
    await changeLine(a, RETURN, a.lines[0], 2);
    await a.press('ASKIYA AL');
    for (const order of a.book.orders) order.isSent = true;
    const isHeld = a.till.restaurant.tickets.some(({ orderStatus }) => orderStatus === 'Pending');
    if (!isHeld) a.book.problems.push('not on hold');
  },

  'a held order is left while a payment is on its way that the cloud refuses': async (a, _, c) => {
    await hold(a);
    await recall(a);
    arrange(a, '400', 99, /payments/);
    void a.tap('NAKİT', { pause: 0 });
    await a.till.pause(300);
    await a.press('Geri');
    a.till.line?.arrange();
    await openAtCounter(c);
    await pay(c);
  },

  'a waiter goes back while an order is being put on hold': async (a) => {
    await a.toCounter();
    const order = await add(a, 'baklava', 1);
    order.isHeld = true;
    arrange(a, 'slow', 1, /update-ticket-status/);
    const held = a.press('ASKIYA AL');
    await a.till.pause(4000);
    a.find('Geri')?.press();
    await held;
    order.isSent = true;
    await a.till.pause(MINUTE);
    if (a.till.restaurant.slips.length) a.book.problems.push('cooked while on hold');
  },

  'a guest pays while a dish is being gifted': async (a) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    const gift = changeLine(a, GIFT, a.lines[0], 2);
    await a.till.pause(500);
    a.find('NAKİT')?.press();
    await gift;
    if (a.till.restaurant.bookings.length) a.book.problems.push('a gift was paid for');
  },

  'a held order is paid on a till that has not noticed its merge': async (a, _, c) => {
    await send(c, 'Salon 1');
    await hold(a);
    for (const waiter of [a, c]) await recall(waiter);
    await c.press('Masa Sec');
    await c.pressTable('Salon 1');
    await a.till.pause(MINUTE);
    await a.press('NAKİT');
    await a.press('Geri');
  },

  'a till restarts while a slow cloud is still closing a bill on the house, and more is ordered': async (
    a,
  ) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await changeLine(a, GIFT, a.lines[0], 1);
    arrange(a, 'restart during', 1, /close/);
    await a.press('KAPAT');
    a.till.lateRequest = undefined;
    await a.toPlan();
    a.till.line?.arrange();
    await send(a, 'Salon 1', 'ayran', 2);
    await a.till.pause(2 * MINUTE);
  },
};
