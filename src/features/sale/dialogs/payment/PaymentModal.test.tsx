/** @jest-environment node */
import { openPaymentDialog, setUpPaymentDialogs } from '@dev/testing/payments/paymentDialogs';
import { attachTerminal } from '@dev/testing/payments/terminal';
import { renderSale } from '@dev/testing/renderSale';
import { editedTicket, isShown, run, tap } from '@dev/testing/saleDialogs';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { ticketService } from '@/data/tickets/ticketService';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import { changeEditedTicket } from '@/features/payment/dialog/editedTicketChanges';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { bookingOn } from '@/features/payment/flow/storeForPayment';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { startTicket } from '@/features/ticket/sending/ticketOperation';
import * as appText from '@/ui/controls/AppText';
import { useUiStore } from '@/ui/store/uiStore';
import { SaleScreenModals } from '../SaleScreenModals';

// Payments in these tests run through without starting a real print.
jest.mock('@/features/printing/operations/autoPrint', () => ({ autoPrint: jest.fn(async () => undefined) }));

const { openTicket, storedTicket, fault } = setUpPaymentDialogs();

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const isOpen = () => useUiStore.getState().mdlShowPaymentModal;
/**
 * Reads the stored ticket, not the dialog, so the tests compare what was really booked, in order.
 */
const paidAmounts = async () => (await storedTicket())?.payments?.map(({ amount }) => amount);
/**
 * The cash button is disabled during a booking, so its return serves as the sign that the booking
 * has ended.
 */
const isReady = () => waitFor(() => expect(button('Nakit')).toBeEnabled());

test('a key renders only the amount', async () => {
  const renders = jest.spyOn(appText, 'AppText');
  await openTicket();
  await openPaymentDialog();
  // Drops the renders from opening the dialog, so that only those caused by the key are counted.
  renders.mockClear();
  await tap('7');
  expect(renders.mock.calls.map(([{ children }]) => children)).toEqual(['TAHSİL EDİLEN', '7,00 ₺']);
});

// The ticket is 100: four teas at 25. One tea leaves 75, the keyed 2.34 leaves 72.66, and 100 in
// cash gives 27.34 change.
test('charges the amount shown for a line, a keyed amount and cash with change, then leaves', async () => {
  const { popTo } = await openTicket();
  await openPaymentDialog();
  await tap(/Çay/);
  await tap('Kredi Kartı');
  await isReady();
  expect(button(/Çay/)).toHaveTextContent(/3,00.*75,00₺/);

  // The digits after the second decimal are ignored, so "2.3422" stays 2.34.
  for (const key of '2.3422') await tap(key);
  expect(screen.getByText('2,34 ₺')).toBeOnTheScreen();
  await tap('Nakit');
  await isReady();

  await tap('C');
  await tap('100 ₺ ekle');
  expect(screen.getByText('Para üstü: 27,34 ₺')).toBeOnTheScreen();
  await tap('Nakit');
  await waitFor(() => expect(popTo).toHaveBeenCalled());
  // The last cash payment is stored as the 100 handed over, not as the 72.66 that was due.
  expect([isOpen(), await paidAmounts()]).toEqual([false, [25, 2.34, 100]]);
});

// Unlike cash for the whole rest, cash for a selected line is stored as the price of the line: 25
// of the 100 is booked and 75 is change. Otherwise the three teas left would count as paid.
test('cash above a selected line is change, not a payment for the next guest', async () => {
  await openTicket();
  await openPaymentDialog();
  await tap(/Çay/);
  await tap('100 ₺ ekle');
  expect(screen.getByText('Para üstü: 75,00 ₺')).toBeOnTheScreen();
  await tap('Nakit');
  await isReady();
  expect(button(/Çay/)).toHaveTextContent(/3,00.*75,00₺/);
  expect(await paidAmounts()).toEqual([25]);
});

test('after a part payment the rest can be paid at once, but not by a second tap on the same button', async () => {
  await openTicket();
  await openPaymentDialog();
  for (const name of ['4', '0']) await tap(name);
  await tap('Nakit');
  // Waits for the card button because isReady waits for the cash button, which must still be
  // disabled at this point.
  await waitFor(() => expect(button('Kredi Kartı')).toBeEnabled());
  expect(button('Nakit')).toBeDisabled();
  await tap('Kredi Kartı');
  await waitFor(async () => expect(await paidAmounts()).toEqual([40, 60]));
});

test('keys pressed while a payment is being booked enter the next amount', async () => {
  await openTicket();
  await openPaymentDialog();
  // The delay keeps the first booking running while the keys after "Nakit" are pressed.
  await fault({ on: '/payments', delay: 300 });
  for (const name of ['4', '0', 'Nakit', '2', '7']) await tap(name);
  expect(button('Nakit')).toBeDisabled();
  // At once: this amount cannot be taken for the whole rest.
  await waitFor(() => expect(button('Nakit')).toBeEnabled(), { timeout: 1500 });
  // Goes on from the 27 keyed during the booking: the end of the booking must neither clear the
  // text nor make the next key start a new amount.
  await tap('.');
  await tap('7');
  expect(screen.getByTestId('payment-amount')).toHaveTextContent('27,70 ₺');
  expect(await paidAmounts()).toEqual([40]);
});

// Each row enters a first payment of 25 and then, during its booking, the next one. Two teas make
// 50. For the shares, 100 / 4 is 25, and the second guest takes a third of the remaining 75, which
// is 25 again.
test.each([
  ['dishes', [/Çay/, 'Nakit', /Çay/, /Çay/], 50],
  ['share', ['4', '1/n', 'Nakit', '3', '1/n'], 25],
])('the %s of the next guest can be entered while a payment is being booked', async (_, taps, amount) => {
  await openTicket();
  await openPaymentDialog();
  await fault({ on: '/payments', delay: 300 });
  for (const name of taps) await tap(name);
  await isReady();
  await waitFor(() => expect(screen.getByTestId('payment-amount')).toHaveTextContent(`${amount},00 ₺`));
  await tap('Nakit');
  await isReady();
  expect(await paidAmounts()).toEqual([25, amount]);
});

// The tea is tapped while the paid dish is leaving the list, so it is unclear whether the tap
// counted. Going on to charge the card could then take the wrong amount, and the test expects just
// one stored payment from the two payment buttons pressed.
test('a dish that is tapped just as the list moves is not left out of the next payment', async () => {
  const { waiter } = await openTicket();
  await waiter.order('kunefe');
  await openPaymentDialog();
  for (const name of [/Künefe/, 'Nakit']) await tap(name);
  const start = performance.now();
  const touch = (name: string | RegExp, after: number) => {
    // Each press carries its own time and position, so the two touches lie 700 ms apart by their
    // time stamps, however fast the test runs.
    const nativeEvent = { pageX: after, pageY: 9, timeStamp: start + after };
    return run(() => void fireEvent.press(button(name), { nativeEvent }));
  };
  await touch(/Çay/, 100);
  await isReady();
  await touch('Kredi Kartı', 800);
  await isReady();
  expect(await paidAmounts()).toEqual([240]);
});

test('once the terminal has taken a part, the next guest shares the rest', async () => {
  const terminal = attachTerminal();
  await openTicket();
  await openPaymentDialog();
  await fault({ on: 'add-payment-list', delay: 500 });
  for (const name of ['4', '0', 'Kredi Kartı']) await tap(name);
  // The share is keyed only after the terminal has charged the 40, while the booking is still
  // delayed. The rest is then already 60, so half of it is 30.
  await waitFor(() => expect(terminal.charged()).toEqual([40]));
  for (const name of ['2', '1/n']) await tap(name);
  await isReady();
  expect(screen.getByTestId('payment-amount')).toHaveTextContent('30,00 ₺');
  // The terminal store outlives the test and would carry its state into the next one.
  usePavoStore.getState().pavoClearState();
});

// The refusal hits the first request only. The second tap on the card button follows with nothing
// entered again, so the stored 25 or 27 proves that the selection or the amount was kept.
test.each([
  ['dish', [/Çay/], 25],
  ['amount', ['2', '7'], 27],
])('a guest whose card was refused can pay the same %s again', async (_, taps, amount) => {
  await openTicket();
  await openPaymentDialog();
  await fault({ on: '/payment', refuse: 'Olmaz', status: 400 });
  for (const name of [...taps, 'Kredi Kartı']) await tap(name);
  await isReady();
  await tap('Kredi Kartı');
  await isReady();
  expect(await paidAmounts()).toEqual([amount]);
});

// The rest starts at 100. After 45 from the other till it is 55, so the keyed 40 still fits and
// stays. After another 45 it is 10, so the keyed 20 is lowered to 10. The cash taps themselves
// book nothing, or less would be left.
test("one guest's part stays entered when another till has changed the rest, but not above that", async () => {
  await openTicket();
  await openPaymentDialog();
  for (const [part, shown] of [
    ['4 0', '40,00 ₺'],
    ['2 0', '10,00 ₺'],
  ] as const) {
    await tap('C');
    for (const key of part.split(' ')) await tap(key);
    const id = String(editedTicket().id);
    // Pays through the service directly, so the open dialog does not know of the new rest until
    // "Nakit" is tapped.
    await run(() =>
      paymentService.savePayment(id, { paymentTypeId: 'kart', amount: 45 } as SavePaymentRequest),
    );
    await tap('Nakit');
    await isReady();
    expect(screen.getByTestId('payment-amount')).toHaveTextContent(shown);
  }
});

// The keyed 200 falls back to the 100 that is left. That amount counts as offered, not keyed, so
// the 7 replaces it instead of being appended.
test('a refused card payment of more than is left shows the rest, and the next key starts a new amount', async () => {
  await openTicket();
  await openPaymentDialog();
  await fault({ on: '/payments', refuse: 'Olmaz', status: 400 });
  for (const name of ['2', '0', '0', 'Kredi Kartı']) await tap(name);
  await isReady();
  expect(screen.getAllByText('100,00 ₺')).toHaveLength(2);
  await tap('7');
  expect(screen.getByText('7,00 ₺')).toBeOnTheScreen();
});

test('a part payment whose response was lost offers the rest', async () => {
  await openTicket();
  await openPaymentDialog();
  // The payment is stored although the request reports a failure, so the dialog has to find out
  // the real rest of 60 instead of offering the 100 again.
  await fault({ on: '/payments', failAfterWork: 502 });
  for (const name of ['4', '0', 'Nakit']) await tap(name);
  await isReady();
  expect([screen.getAllByText('60,00 ₺').length, await paidAmounts()]).toEqual([2, [40]]);
});

test('a payment that ends after its screen was left does not close the dialog of the next ticket', async () => {
  const first = await openTicket();
  await openPaymentDialog();
  await fault({ on: '/payments', delay: 200 });
  await tap('Nakit');
  // Leaves the screen during the booking. The open flag sits in a global store that the next
  // ticket's dialog uses too, so the late end of this payment must not reset it.
  first.unmount();
  await run(() => startTicket(makeTicket({ products: [makeLine()] })));
  renderSale(<SaleScreenModals />);
  await waitFor(() => expect(first.messages).toContain('Salon 1: Adisyon kapatıldı.'));
  expect([isOpen(), await paidAmounts()]).toEqual([true, [100]]);
});

// Two kinds of refusal are told apart: what the role does not allow is not rendered at all, while
// payments on account are shown but disabled until the ticket has a customer.
test('offers only what the role allows', async () => {
  await openTicket({ creditCardPayment: true });
  await run(() => {
    const { paymentTypes, setPaymentTypes } = usePaymentCartStore.getState();
    setPaymentTypes([...paymentTypes, { id: 'acik', name: 'Açık Hesap' }]);
  });
  await openPaymentDialog();
  for (const name of ['Cari', 'Açık Hesap']) expect(button(name)).toBeDisabled();
  for (const name of ['Nakit', /Yemek Kartları/, 'İskonto'])
    expect(screen.queryByRole('button', { name })).toBeNull();
  expect(button('Kredi Kartı')).toBeEnabled();
  expect(button('Cari Seç')).toBeDisabled();

  await run(() => changeEditedTicket(editedTicket().id!, () => ({ customerId: 'ayse' })));
  for (const name of ['Cari', 'Açık Hesap']) expect(button(name)).toBeEnabled();
});

// A 20 percent discount on 100 leaves 80. While it is being deleted the amount due is uncertain,
// so payment is locked, and afterwards the full 100 is asked for.
test('takes no payment while a discount is being deleted, then asks for the full amount', async () => {
  const { waiter } = await openTicket();
  await waiter.press(() => waiter.discount(20, 'Rate'));
  await openPaymentDialog();
  await fault({ on: 'DELETE transactions/v1/tickets/', delay: 100 });
  await tap('20,00 ₺ indirimi sil');
  expect(button('Nakit')).toBeDisabled();
  await isReady();
  expect(screen.getAllByText('100,00 ₺')).toHaveLength(2);
});

describe('customers', () => {
  // Replaces the account payment type with one named "Açık Hesap" and taps it on a ticket without
  // a customer. The customer list opens while the payment waits for the choice; callers start from
  // there.
  async function openWithOpenAccount() {
    const sale = await openTicket();
    await run(() => {
      const { paymentTypes, setPaymentTypes } = usePaymentCartStore.getState();
      setPaymentTypes([
        ...paymentTypes.filter(({ id }) => id !== 'cari'),
        { id: 'cari', name: 'Açık Hesap' },
      ]);
    });
    await openPaymentDialog();
    await tap('Açık Hesap');
    await screen.findByText(/Ayşe/);
    return sale;
  }

  test('"Cari" asks for a customer without paying, and an unsent line stays on the ticket', async () => {
    const { waiter } = await openTicket();
    await waiter.order('cay');
    await openPaymentDialog();
    await tap('Cari');
    await tap(/Ayşe/);
    await screen.findByRole('button', { name: 'Cari İptal' });
    // The 125 is the stored 100 plus the unsent tea at 25. Neither setting nor removing the
    // customer may replace the edited ticket with the stored one, which lacks that tea.
    expect([editedTicket().remainingAmount, await paidAmounts()]).toEqual([125, []]);

    await fault({ on: 'DELETE transactions/v1/tickets/', delay: 100 });
    await tap('Cari İptal');
    expect(button('Cari')).toBeDisabled();
    await screen.findByRole('button', { name: 'Cari Seç' });
    expect([editedTicket().remainingAmount, (await storedTicket())?.customerId]).toEqual([125, null]);
  });

  test('a slow read after choosing the customer does not undo a payment taken meanwhile', async () => {
    await openTicket();
    await openPaymentDialog();
    // Read before the payment, so this copy still has 100 open. It is delivered only after 40 has
    // been paid; taking it over as it is would bring the 100 back instead of 60.
    const outdated = await ticketService.getTicketById(editedTicket().id!);
    let respond = () => {};
    const read = jest
      .spyOn(ticketService, 'getTicketById')
      .mockReturnValueOnce(new Promise((resolve) => (respond = () => resolve(outdated))));
    await tap('Cari Seç');
    await tap(/Ayşe/);
    await waitFor(() => expect(read).toHaveBeenCalled());
    for (const name of ['4', '0', 'Nakit']) await tap(name);
    await isReady();

    await run(() => respond());
    await screen.findByRole('button', { name: 'Cari İptal' });
    expect(screen.getAllByText('60,00 ₺')).toHaveLength(2);
  });

  test('the open account is charged to the customer chosen for it', async () => {
    await openWithOpenAccount();
    await tap(/Ayşe/);
    await waitFor(() => expect(isOpen()).toBe(false));
    expect(await storedTicket()).toMatchObject({ customerId: 'ayse', payments: [{ amount: 100 }] });
  });

  // If the waiting payment survived "İptal", choosing a customer later for another reason would
  // charge the account without being asked.
  test('closing the customer dialog forgets the waiting payment', async () => {
    await openWithOpenAccount();
    await tap('İptal');
    expect(isShown('Cari Seç')).toBe(false);
    await tap('Cari Seç');
    await tap(/Ayşe/);
    await screen.findByRole('button', { name: 'Cari İptal' });
    await isReady();
    expect(await paidAmounts()).toEqual([]);
  });

  test('a bill that another till has closed keeps its customer', async () => {
    const { messages } = await openTicket();
    await openPaymentDialog();
    await tap('Cari Seç');
    await screen.findByText(/Ayşe/);
    // Closes the bill behind the back of the dialog, whose customer list is still open. The choice
    // must then be refused, so the stored ticket stays without a customer.
    await salePaymentService.addPayment(editedTicket().id!, { paymentTypeId: 'nakit', amount: 100 });
    await tap(/Ayşe/);
    await waitFor(() => expect(messages).toEqual([expect.stringContaining('ödenmiş')]));
    expect([isShown('Cari Seç'), (await storedTicket())?.customerId]).toEqual([false, undefined]);
  });

  // Removing the customer is refused in both cases: the first bill is paid in full, and the second
  // has 40 booked on that customer's account.
  test.each([
    ['another till has closed', 'nakit', 100, /ödenmiş/],
    ['has a payment on account', 'cari', 40, /cariye yazılmış/],
  ])('the customer stays on a bill that %s', async (_, paymentTypeId, amount, message) => {
    const { messages } = await openTicket();
    await openPaymentDialog();
    await tap('Cari Seç');
    await tap(/Ayşe/);
    await screen.findByRole('button', { name: 'Cari İptal' });
    await salePaymentService.addPayment(editedTicket().id!, { paymentTypeId, amount });
    await tap('Cari İptal');
    await waitFor(() => expect(messages).toContainEqual(expect.stringMatching(message)));
    expect((await storedTicket())?.customerId).toBe('ayse');
  });

  test('the customer stays while an earlier payment, which may be on account, is being booked', async () => {
    const { messages } = await openTicket();
    await openPaymentDialog();
    await tap('Cari Seç');
    await tap(/Ayşe/);
    await screen.findByRole('button', { name: 'Cari İptal' });
    // Registers a booking that never ends under the ticket's key, so "Cari İptal" meets a payment
    // whose outcome is unknown.
    void joinRunning(bookingOn(editedTicket().id!), () => new Promise(() => {}));
    await tap('Cari İptal');
    await waitFor(() => expect(messages).toEqual([expect.stringContaining('henüz sonuçlanmadı')]));
    expect((await storedTicket())?.customerId).toBe('ayse');
  });

  // The waiting payment was meant for 100, but 40 is paid before the customer is chosen. Charging
  // either the old or the new amount unasked would be wrong, so only the 40 is stored and 60 stays
  // open.
  test('the waiting payment is dropped if the amount to pay has changed meanwhile', async () => {
    const { messages } = await openWithOpenAccount();
    await salePaymentService.addPayment(editedTicket().id!, { paymentTypeId: 'nakit', amount: 40 });
    await tap(/Ayşe/);
    await waitFor(() => expect(messages).toEqual([expect.stringContaining('Adisyon tutarı değişti')]));
    expect([editedTicket().remainingAmount, await paidAmounts()]).toEqual([60, [40]]);
  });
});
