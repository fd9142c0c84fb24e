/*
 * Returns part of a dish on bills that were paid and then called back, once at a table and once at
 * the counter. The bill must be paid before `callBack` can take it from the restaurant's bills.
 */
import type { Scene } from '../day';
import { changeLine, RETURN } from '../waiter/changing';
import { callBack } from '../waiter/correcting';
import { cancelPayment } from '../waiter/paying';
import { add, pay, send } from './steps';

export const CORRECTING: Record<string, Scene> = {
  'a dish is returned on a paid bill that was called back': async (a) => {
    await send(a, 'Salon 1', 'baklava', 3);
    await a.open('Salon 1');
    await pay(a);
    await callBack(a, a.till.restaurant.bills[0]);
    await changeLine(a, RETURN, a.lines[0], 1);
    await a.press('KAPAT');
  },

  'a dish is returned on a bill that was called back at the counter, and it is paid again': async (a) => {
    await a.toCounter();
    const order = await add(a, 'baklava', 3);
    await pay(a);
    order.isSent = true;
    await a.toPlan();
    await callBack(a, a.till.restaurant.bills[0]);
    a.arrive();
    // The earlier payment is cancelled and its dialog closed before the return, so that the bill
    // can be paid anew for two units instead of three.
    await cancelPayment(a, false);
    await a.closeDialog();
    await changeLine(a, RETURN, a.lines[0], 1);
    await pay(a);
  },
};
