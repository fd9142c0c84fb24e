import { kurus } from '../../../terminal/sale';
import type { Deed } from '../deeds';
import { newCharge, noteCharge } from './paying';
import type { Waiter } from './Waiter';

/** The units that are left of a dish, those that are selected, and the value of the former. */
const ROW = /^([\d.]+,\d\d) .*?(?:\(([\d.]+,\d\d)\) )?([\d.]+,\d\d)₺$/;

const numberIn = (text = '0'): number => Number(text.replaceAll('.', '').replace(',', '.'));

/** Does not wait for what follows. */
const tapAtOnce = (waiter: Waiter, name: string): Promise<boolean> =>
  waiter.tap(name, { pause: 50, isCareful: true });

/** Enters what the guest pays for, and returns its price in kuruş. Who enters nothing pays the whole rest. */
type Choice = (waiter: Waiter) => Promise<number>;

const chooseDishes: Choice = async (waiter) => {
  const { dice } = waiter.till;
  let price = 0;
  for (let taps = 1 + Math.floor(dice() * 3); taps > 0; taps--) {
    const rows = waiter.buttons().flatMap(({ name, isDisabled }) => {
      const [left = 0, selected = 0, value = 0] = (ROW.exec(name)?.slice(1) ?? []).map(numberIn);
      const isOffered = left > selected && !isDisabled;
      return isOffered ? [{ name, price: (value / left) * Math.min(1, left - selected) }] : [];
    });
    const row = rows[Math.floor(dice() * rows.length)];
    if (row && (await tapAtOnce(waiter, row.name))) price += row.price;
  }
  return kurus(price) || Infinity;
};

const keyAmount: Choice = async (waiter) => {
  const amount = waiter.till.dice() < 0.5 ? '20' : '33.33';
  for (const key of amount) await tapAtOnce(waiter, key);
  return kurus(Number(amount));
};

const divide: Choice = async (waiter) => {
  const guests = waiter.till.dice() < 0.5 ? 2 : 3;
  await tapAtOnce(waiter, String(guests));
  // Others may order before the guest pays.
  const [, rest] = /TOPLAM ([\d.,]+)/.exec(waiter.text()) ?? [];
  await tapAtOnce(waiter, '1/n');
  return Math.round(kurus(numberIn(rest)) / guests);
};

const CHOICES = [chooseDishes, chooseDishes, keyAmount, divide];

/** Guests pay one after the other. The next one chooses while the payment before is booked. */
export async function sharesBill(waiter: Waiter, { table }: Deed): Promise<void> {
  const { till } = waiter;
  // Otherwise they share it on the terminal.
  if (till.pavo?.IsPartial || !(await waiter.open(table)) || !waiter.lines.length) return;
  if (!(await waiter.press('ÖDEME AL', { patience: 1000 }))) return;
  waiter.hear();
  const charges = [];
  for (let guest = 0; guest < 4 && waiter.find('1/n'); guest++) {
    const choose = CHOICES[Math.floor(till.dice() * CHOICES.length)] ?? chooseDishes;
    const chosen = await choose(waiter);
    const isOffered = await waiter.untilActive('Kredi Kartı', 30_000);
    if (!isOffered || till.messages.some(({ level }) => level === 'error' || level === 'warning')) break;
    const { due } = waiter;
    const price = Math.min(chosen, due);
    // For the whole rest, a guest may give more cash than that.
    const means = price < due && till.dice() < 0.5 ? 'Nakit' : 'Kredi Kartı';
    till.tell(` guest ${guest + 1} pays ${price / 100} of ${due / 100}`);
    const charge = newCharge(waiter, means);
    noteCharge(waiter, charge, price);
    charges.push(charge);
    await tapAtOnce(waiter, means);
  }
  await waiter.settle();
  const isDone = waiter.isOn() && !waiter.hear().length;
  for (const charge of charges) charge.isPaid = isDone;
}
