/*
 * Lets two tills of one company charge the same bill, then two different bills at the same moment.
 * Each till has its own printer and terminal, attached before its page is loaded, while both share
 * the tickets on the cloud. The first till sends the order, both open it, and a delayed booking
 * makes the card and the cash overlap.
 */
import { expect, test } from './fixtures';
import { attachPrinter } from './steps/printer';
import {
  addProduct,
  confirm,
  dialog,
  openPlan,
  openTable,
  send,
  showBasket,
  ticketsOnCloud,
} from './steps/sale';
import { attachTerminal } from './steps/terminal';
import { control, enterTill, press, showsPage, signIn } from './steps/till';

test('two tills charge the same bill, by card and in cash; both can charge the next table at once', async ({
  page,
  otherPage,
}) => {
  const tills = [page, otherPage] as const;
  for (const till of tills) await attachPrinter(till);
  const terminals = [await attachTerminal(page), await attachTerminal(otherPage)] as const;
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await addProduct(page, 'Tatlılar', 'Künefe');
  await send(page);
  // Signs in step by step because this till uses the terminal "Üst Kat" instead of the default one
  // of `enterTill`.
  await signIn(otherPage, 'mudur');
  await press(otherPage, 'Kadıköy Şubesi');
  await press(otherPage, 'POS');
  await press(otherPage, /Üst Kat/);
  await showsPage(otherPage, 'Ana Sayfa');
  await openPlan(otherPage);
  // Both tills open the bill before either pays, so each still sees it as unpaid.
  for (const till of tills) {
    await openTable(till, 'Salon 1');
    await showBasket(till);
  }

  // Holds the card's booking back until the other till has paid.
  await control(page, 'fault', { on: 'add-payment-list', delay: 5000 });
  await press(page, 'K.KARTI');
  // The card must be charged before the cash is taken. Its booking then waits 5000 ms, and the
  // cash payment has to finish within that time.
  await expect.poll(terminals[0].charged).toEqual([240]);
  await press(otherPage, 'NAKİT');
  await showsPage(otherPage, 'MASA LİSTESİ');
  await expect(dialog(page)).toContainText('Misafirden iki kez ödeme alındı');
  await expect(dialog(page)).toContainText(`Sipariş no: ${terminals[0].ledger[0]?.orderNo}`);
  await confirm(page, 'Tamam');

  // The first till is still on Salon 1's screen; the other one went back to the plan after its
  // payment.
  await press(page, 'Geri');
  for (const [index, till] of tills.entries()) {
    // Index 0 takes Salon 2 and index 1 takes Salon 3, so the tills no longer share a bill.
    await openTable(till, `Salon ${index + 2}`);
    await addProduct(till, 'Tatlılar', 'Künefe');
    await showBasket(till);
  }
  // Starts both presses together, so that neither payment waits for the other to finish.
  await Promise.all(tills.map((till) => press(till, 'K.KARTI')));
  for (const till of tills) await showsPage(till, 'MASA LİSTESİ');
  expect(terminals.map((terminal) => terminal.charged())).toEqual([
    [240, 240],
    [240, 240],
  ]);
  // Three tickets with one payment each, including Salon 1, for which the guest was charged twice.
  expect((await ticketsOnCloud(page)).map(({ payments }) => payments.length)).toEqual([1, 1, 1]);
});
