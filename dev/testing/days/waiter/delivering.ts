import type { Deed } from '../deeds';
import { printSlips } from './changing';
import { addAndSend } from './ordering';
import { payAll } from './paying';
import type { Waiter } from './Waiter';

const STEPS = /^(Kabul Et|Yola Çıkar|Teslim Et)$/;

/** A guest orders on a delivery platform. The order is taken further or cancelled, gets more dishes, and may be paid before it is accepted. */
export async function delivers(waiter: Waiter, deed: Deed): Promise<void> {
  const { till } = waiter;
  const { restaurant, dice } = till;
  // The other tills do not manage the platforms.
  if (till.terminalId !== 'kasa' || restaurant.has('tables only')) return;
  await waiter.toPlan();
  const wanted = waiter.newOrders(deed);
  const isMissed = deed.dice % 2 > 0;
  restaurant.placeOrder(wanted, isMissed);
  till.app?.stack.navigate('PackageOrderScreen');
  await waiter.settle();
  // The stand-in cloud does not repeat the notice for a till that was off.
  if (!waiter.isOn()) for (const order of wanted) order.printsByHand = true;
  waiter.arrive();
  for (let taps = Math.floor(dice() * 4); taps > 0; taps--)
    await waiter.press(dice() < 0.2 ? 'Iptal Et' : STEPS, { patience: 1000, isTwice: deed.isDoubleTap });
  await waiter.press('Sipariş detayı', { patience: 1000 });
  if (!waiter.isAtSale() || !waiter.lines.length) return;
  if (!isMissed && dice() < 0.5) await printSlips(waiter);
  if (dice() < 0.5) await addAndSend(waiter, { ...deed, no: deed.no + 100 });
  if (!waiter.isAtSale() || !waiter.lines.length || dice() < 0.3) return;
  // Then the kitchen gets it without being asked.
  const isPrinted = waiter.ticket?.orderStatus === 'New' && restaurant.has('order slips show the whole bill');
  if ((await payAll(waiter, deed)) && isPrinted) for (const order of wanted) order.printedUnits = order.units;
}
