import { kurus } from '../../../terminal/sale';
import type { Deed } from '../deeds';
import type { Button } from '../place/drawn';
import { newCharge, noteCharge } from './paying';
import type { Waiter } from './Waiter';

/** The units that are left of a dish, those that are selected, and the value of the former. */
const ROW = /^([\d.]+,\d\d) .*?(?:\(([\d.]+,\d\d)\) )?([\d.]+,\d\d)₺$/;

const numberIn = (text = '0'): number => Number(text.replaceAll('.', '').replace(',', '.'));

/** Does not wait for what follows. */
async function press({ till }: Waiter, button: Button | undefined): Promise<void> {
  till.tell(` taps ${button?.name} at once`);
  button?.press();
  await till.pause(100 + till.dice() * 400);
}

/** Enters what the guest pays for, and returns the price in kuruş as a function of what is left to pay by then. */
type Choice = (waiter: Waiter) => Promise<(rest: number) => number>;

const chooseDishes: Choice = async (waiter) => {
  const { dice } = waiter.till;
  let price = 0;
  for (let taps = 1 + Math.floor(dice() * 3); taps > 0; taps--) {
    const rows = waiter.buttons().flatMap((button) => {
      const [left = 0, selected = 0, value = 0] = (ROW.exec(button.name)?.slice(1) ?? []).map(numberIn);
      const isOffered = left > selected && !button.isDisabled;
      return isOffered ? [{ button, price: (value / left) * Math.min(1, left - selected) }] : [];
    });
    const row = rows[Math.floor(dice() * rows.length)];
    if (!row) break;
    await press(waiter, row.button);
    price += row.price;
  }
  return (rest) => (price ? kurus(price) : rest);
};

const keyAmount: Choice = async (waiter) => {
  const amount = waiter.till.dice() < 0.5 ? '20' : '33.33';
  for (const key of amount) await press(waiter, waiter.find(key));
  return () => kurus(Number(amount));
};

const divide: Choice = async (waiter) => {
  const guests = waiter.till.dice() < 0.5 ? 2 : 3;
  await press(waiter, waiter.find(String(guests)));
  // Others may order before the guest pays.
  const [, rest] = /TOPLAM ([\d.,]+)/.exec(waiter.text()) ?? [];
  await press(waiter, waiter.find('1/n'));
  return () => Math.round(kurus(numberIn(rest)) / guests);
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
    const priceOf = await choose(waiter);
    const isOffered = await waiter.untilActive('Kredi Kartı', 30_000);
    if (!isOffered || till.messages.some(({ level }) => level === 'error' || level === 'warning')) break;
    const { due } = waiter;
    const price = Math.min(priceOf(due), due);
    // For the whole rest, a guest may give more cash than that.
    const means = price < due && till.dice() < 0.5 ? 'Nakit' : 'Kredi Kartı';
    till.tell(` guest ${guest + 1} pays ${price / 100} of ${due / 100}`);
    const charge = newCharge(waiter, means);
    noteCharge(waiter, charge, price);
    charges.push(charge);
    await press(waiter, waiter.find(means));
  }
  await waiter.settle();
  const isDone = waiter.isOn() && !waiter.hear().length;
  for (const charge of charges) charge.isPaid = isDone;
}
