/** @jest-environment node */

import { hearAlerts } from '@dev/testing/hearAlerts';
import { closes, editedTicket, isShown, renderDialogs, run, tap } from '@dev/testing/saleDialogs';
import { setUpBranchPerTest } from '@dev/testing/setUpCloud';
import { makeTicket } from '@dev/testing/tickets';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';
import { ticketService } from '@/data/tickets/ticketService';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { autoPrint } from '@/features/printing/operations/autoPrint';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { emptyTicketOf } from '@/features/ticket/sending/ticketOperation';
import { useUiStore } from '@/ui/store/uiStore';
import type { SaleActions } from '../saleActions';
import { getSaleScreenState } from '../useSaleScreenState';

// Replaces printing with a mock that does nothing, whose recorded calls tell the tests which lines
// would have been printed.
jest.mock('@/features/printing/operations/autoPrint', () => ({ autoPrint: jest.fn(async () => undefined) }));

const { cloud, branch } = setUpBranchPerTest();
// One test turns the package screen on, and the mock collects calls across tests, so both start
// afresh. mockClear drops the calls but keeps the implementation.
beforeEach(() => {
  useDepartmentStore.setState({ deptIsPackSaleScreen: false });
  jest.mocked(autoPrint).mockClear();
});

/**
 * Reads the first ticket of the branch from the cloud, or undefined as long as nothing has been
 * stored.
 */
const storedTicket = async () => (await branch.tickets())[0];

test('a note typed before the one of another till has been read is added to it', async () => {
  const { actions } = await renderDialogs({ cay: 1 });
  await run(actions.onSaveTicket);
  // Goes past the till straight to the service, as another till would, so the edited ticket does
  // not know of this note.
  await ticketService.addTicketNote(String((await storedTicket())?.id), 'Doğum günü');
  await run(actions.handleAddTicketNote);
  // getBy does not wait, so the text is typed while the stored note may still be loading. The
  // loaded note must then go in front of the text and not replace it.
  fireEvent.changeText(screen.getByPlaceholderText('Not giriniz...'), 'Acısız');
  expect(await screen.findByDisplayValue('Doğum günü\nAcısız')).toBeOnTheScreen();
});

test('a note that another till has stored since is kept', async () => {
  const { actions } = await renderDialogs({ cay: 1 });
  await run(actions.onSaveTicket);
  await run(actions.handleAddTicketNote);
  fireEvent.changeText(await screen.findByPlaceholderText('Not giriniz...'), 'Doğum günü');
  // Stored only after the dialog has opened, so the note in the dialog is out of date when it is
  // saved. Saving must append to what the server holds now.
  await ticketService.addTicketNote(String((await storedTicket())?.id), 'Fıstık alerjisi');
  await tap('Ekle');
  await waitFor(async () => expect((await storedTicket())?.note).toBe('Fıstık alerjisi\nDoğum günü'));
});

describe('tags', () => {
  // Opens the tag dialog on one group. Only the id has to be right, as the name is just a copy of
  // it.
  const open = (actions: SaleActions, id: string) =>
    run(() => actions.onSelectTicketTagGroup({ id, name: id }));
  // Makes exactly the given groups mandatory and all others optional, whatever they were before.
  const requireGroups = (...ids: string[]) =>
    run(() =>
      getSaleScreenState().setTicketTagGroups((groups) =>
        groups.map((group) => ({ ...group, forceValue: ids.includes(group.id) })),
      ),
    );

  // Four teas cost 100. The tag lowers that to 95 and its removal restores 100, without the ticket
  // ever being saved.
  test('adding and removing a tag recomputes an unsaved ticket', async () => {
    const { actions } = await renderDialogs({ cay: 4 });
    await open(actions, 'kampanya');
    await tap('Öğrenci', 'checkbox');
    await tap('Kaydet');
    expect(editedTicket().remainingAmount).toBe(95);

    await open(actions, 'kampanya');
    // The dialog was closed in between, so the checked box has to come from the tag on the ticket.
    expect(screen.getByRole('checkbox', { name: 'Öğrenci' })).toBeChecked();
    await tap('ETİKETİ İPTAL ET');
    expect(editedTicket().remainingAmount).toBe(100);
  });

  test('an order is sent without another tap once its mandatory tag has been chosen', async () => {
    const { actions } = await renderDialogs({ cay: 4 });
    await requireGroups('kampanya');
    // Closing opens the tag dialog instead of sending, which is why nothing is stored yet on the
    // next line.
    await run(actions.handleCloseTicket);
    expect(await storedTicket()).toBeUndefined();
    await tap('Öğrenci', 'checkbox');
    await tap('Kaydet');
    // The order goes out after the dialog has closed and nobody awaits it, so the stored ticket
    // has to be polled for.
    await waitFor(async () => expect(await storedTicket()).toMatchObject({ remainingAmount: 95 }));
  });

  // A text with two commas is refused with an alert. A minus sign is dropped: '-12,5' counts as
  // 12.5, which makes 112.5 of the 100 for four teas.
  test('a typed fee cannot be unreadable or negative', async () => {
    const { actions } = await renderDialogs({ cay: 4 });
    await open(actions, 'servis');
    fireEvent.changeText(screen.getByPlaceholderText('Manuel değer giriniz.'), '1,2,5');
    await tap('Kaydet');
    expect(screen.getByRole('alert')).toHaveTextContent(/okunamadı/);
    fireEvent.changeText(screen.getByPlaceholderText('Manuel değer giriniz.'), '-12,5');
    await tap('Kaydet');
    expect(editedTicket().remainingAmount).toBe(112.5);
  });

  test('the reload after one mandatory tag keeps the unsent line and the choice for the next tag', async () => {
    const { actions, waiter } = await renderDialogs({ cay: 3 });
    await run(actions.onSaveTicket);
    await waiter.order('cay');
    await requireGroups('kisi', 'servis');
    await open(actions, 'kisi');
    // One step down and three up end at 3, the name of the tag that is expected below.
    for (const step of ['Azalt', 'Artır', 'Artır', 'Artır']) await tap(step);
    // Delays the reload that follows the first tag, so that the choice in the next group is made
    // before the reload arrives.
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', delay: 200 });
    await tap('Kaydet');
    await tap('%10', 'checkbox');
    // The ticket number arrives with the delayed reload. Saving only now proves that the reload
    // has not cleared the choice of %10.
    await waitFor(() => expect(editedTicket().ticketNumber).toBeDefined());
    await tap('Kaydet');
    await closes('Servis Ücreti');

    expect((await storedTicket())?.tags).toMatchObject([{ ticketTagName: '3' }, { ticketTagName: '%10' }]);
    // Three sent teas and the unsent one make 100, and 10% service makes 110. Had the reload
    // dropped the unsent tea, it would be 82.5.
    expect(editedTicket().remainingAmount).toBe(110);
  });

  // Both buttons must clear the waiting flag, but only saving goes on to the payment. A flag left
  // set would open the payment after some later tag dialog.
  test.each([
    ['Kaydet', true],
    ['Masadan Çık', false],
  ])('after "%s" the waiting payment opens: %s', async (button, opensPayment) => {
    const { actions } = await renderDialogs({ cay: 1 });
    await requireGroups('kisi');
    usePaymentCartStore.getState().setPpPendingPaymentAfterTags(true);
    await open(actions, 'kisi');
    await tap('2', 'checkbox');
    await tap(button);
    expect(useUiStore.getState().mdlShowPaymentModal).toBe(opensPayment);
    expect(usePaymentCartStore.getState().ppPendingPaymentAfterTags).toBe(false);
  });

  test('a missing mandatory tag allows only leaving the table, which asks before it discards lines', async () => {
    const { actions, popTo } = await renderDialogs({ cay: 1 });
    await requireGroups('kisi');
    await open(actions, 'kisi');
    await tap('İptal');
    // Answers the question with no, so the dialog stays open and the line is kept.
    hearAlerts(async () => false);
    await tap('Masadan Çık');
    expect(isShown('Kişi Sayısı')).toBe(true);
    expect(editedTicket().products).toHaveLength(1);

    // Restores the default answer, which agrees, so the same button now discards the ticket and
    // goes to the table list.
    hearAlerts();
    await tap('Masadan Çık');
    expect(isShown('Kişi Sayısı')).toBe(false);
    expect(editedTicket()).toEqual(makeTicket());
    expect(popTo).toHaveBeenCalledWith('TableListScreen', undefined);
  });

  test('a new package order goes out as soon as its mandatory courier has been chosen', async () => {
    const { actions } = await renderDialogs({ cay: 1 });
    // Both flags are needed: the screen must be the one for package orders, and the order must be
    // a new one.
    await run(() => {
      useDepartmentStore.setState({ deptIsPackSaleScreen: true });
      useSaleStore.setState({ saleIsNewPackOrder: true });
    });
    await requireGroups('kurye');
    await run(actions.handleCloseTicket);
    await tap('Murat', 'checkbox');
    await tap('Kurye Seç');
    await waitFor(async () =>
      expect((await storedTicket())?.tags).toMatchObject([{ ticketTagName: 'Murat' }]),
    );
  });
});

// The note and the customer follow the same rules, so the same three tests run for both. Each
// entry supplies the request to disturb, the message after a failure and the steps in its dialog.
describe.each([
  {
    title: 'Adisyon Notu',
    request: '/note',
    failure: 'Not kaydedilemedi.',
    open: (actions: SaleActions) => actions.handleAddTicketNote(),
    // The blanks around the text are intended, as the note has to be stored exactly as typed.
    fill: () => fireEvent.changeText(screen.getByPlaceholderText('Not giriniz...'), ' Acısız\n'),
    save: () => tap('Ekle'),
    saved: { note: ' Acısız\n' },
  },
  {
    title: 'Cari Seç',
    request: 'change-customer',
    failure: 'Müşteri atanırken bir hata oluştu.',
    open: (actions: SaleActions) => actions.onSelectCustomer(),
    // Waits for the list before searching. The capitals check that the search ignores case, also
    // for the letter Ş.
    fill: async () => {
      await screen.findByText('Can Öztürk');
      fireEvent.changeText(screen.getByPlaceholderText('Cari Ara'), 'AYŞE');
    },
    save: () => tap(/0\d{10}/),
    saved: { customerId: 'ayse', customerName: 'Ayşe Demir' },
  },
])('$title', ({ title, request, failure, open, fill, save, saved }) => {
  // Opens the dialog and fills it in, but does not save. With isSaved the ticket is already in the
  // cloud, so saving the dialog sends its own request; otherwise the input stays on the ticket
  // until that is sent.
  async function start({ isSaved }: { isSaved: boolean }) {
    const sale = await renderDialogs({ cay: 1 });
    if (isSaved) await run(sale.actions.onSaveTicket);
    await run(() => open(sale.actions));
    await fill();
    return sale;
  }

  test('goes out with a new ticket', async () => {
    const { actions } = await start({ isSaved: false });
    await save();
    await closes(title);
    await run(actions.onSaveTicket);
    expect(await storedTicket()).toMatchObject(saved);
  });

  test('keeps the input after a refusal and saves it on the next attempt', async () => {
    const { messages } = await start({ isSaved: true });
    // Refuses a single request, so the second save succeeds. It is pressed without filling in the
    // dialog again, which proves that the input was kept.
    await cloud.control('fault', { on: request, refuse: 'no' });
    await save();
    await waitFor(() => expect(messages).toContain(failure));
    // After the refusal the edited ticket must not show a value that the cloud does not have.
    expect(editedTicket()).not.toMatchObject(saved);
    await save();
    await closes(title);
    expect([editedTicket(), await storedTicket()]).toMatchObject([saved, saved]);
  });

  test('a late response does not change the next ticket', async () => {
    const { actions } = await start({ isSaved: true });
    await cloud.control('fault', { on: request, delay: 100 });
    await save();
    // Puts a new ticket on the screen while the response for the old one is still on its way.
    await run(() => {
      useUiStore.getState().mdlCloseAllModals();
      actions.setTicket(makeTicket());
    });
    // Waits well beyond the delay of 100 ms, so the late response has come in before the check.
    await run(() => new Promise((resolve) => setTimeout(resolve, 400)));
    // The change belongs to the stored ticket only. Applied to the edited one, it would give the
    // new ticket the note or customer of the old.
    expect([editedTicket(), await storedTicket()]).toEqual([makeTicket(), expect.objectContaining(saved)]);
  });
});

// Only the first read is refused, so the retry button loads the list.
test('a failed read of the customers offers a retry', async () => {
  const { actions } = await renderDialogs({});
  await cloud.control('fault', { on: 'customers', refuse: 'down' });
  await run(actions.onSelectCustomer);
  await tap('Tekrar Dene');
  expect(await screen.findByText('Can Öztürk')).toBeTruthy();
});

// When several departments are tapped, the last one counts, and nothing is stored before the save.
test.each([
  [['Gel-Al'], 'gelal'],
  [['Gel-Al', 'Salon'], 'salon'],
])('choosing the departments %s leaves the ticket in %s', async (names, departmentId) => {
  const { actions } = await renderDialogs({ cay: 1 });
  await run(actions.onSaveTicket);
  await run(actions.handleChangeDepartment);
  for (const name of names) await tap(name, 'radio');
  await tap('Kaydet');
  await closes('Departman Değiştir');
  expect(await storedTicket()).toMatchObject({ departmentId });
});

describe('held tickets', () => {
  const TITLE = 'Askıda Adisyonlar';
  // Gathers the product ids from all recorded print calls, in the order of the calls.
  const printedProducts = () =>
    jest
      .mocked(autoPrint)
      .mock.calls.flatMap(([{ ticket }]) => ticket.products.map((line) => line.productId));

  /** Holds four teas as ticket 1001, then orders a baklava. */
  async function holdTeas() {
    const sale = await renderDialogs({});
    const { departments, setSelectedDepartment } = getSaleScreenState();
    const counter = departments.find(({ id }) => id === 'gelal') ?? null;
    // Sets the department and an empty ticket of that department together, so that the order
    // belongs to the counter.
    await run(() => {
      setSelectedDepartment(counter);
      sale.actions.setTicket(emptyTicketOf(counter));
    });
    await sale.waiter.order('cay', 4);
    await run(sale.actions.handleHoldTicket);
    await sale.waiter.order('baklava');
    return sale;
  }
  // Only taps the row. The caller checks whether the list closes, since some recalls are refused
  // or cancelled.
  async function recall(actions: SaleActions, row: RegExp) {
    await run(actions.onOpenPendingTickets);
    await tap(row);
  }

  test('a recalled ticket keeps its lines unprinted, also when another one is recalled over it', async () => {
    const { actions } = await holdTeas();
    // Holds the baklava as ticket 1002, so that there are two tickets to recall over each other.
    await run(actions.handleHoldTicket);
    for (const row of [/#1001/, /#1002/, /#1001/]) {
      await recall(actions, row);
      await closes(TITLE);
    }
    await run(actions.handleCloseTicket);
    expect(printedProducts()).toEqual([]);
  });

  // The saved baklava is unpaid, so the recall of 1001 is refused with a message. After the
  // payment the same tap works, and the kitchen gets the baklava but not the teas of the recalled
  // ticket.
  test('an order that is still to be paid stays; once it is closed elsewhere, its lines go to the kitchen', async () => {
    const { actions, messages } = await holdTeas();
    await run(actions.onSaveTicket);
    await recall(actions, /#1001/);
    await waitFor(() => expect(messages.at(-1)).toMatch(/ödeme alınması veya askıya alınması gerekmektedir/));
    expect([isShown(TITLE), editedTicket().products]).toMatchObject([true, [{ productId: 'baklava' }]]);

    // Pays the full price of the baklava, 220, through the service. The till is not told and still
    // holds the ticket as unpaid.
    const payment = { paymentTypeId: 'nakit', amount: 220 } as SavePaymentRequest;
    await paymentService.savePayment(String(editedTicket().id), payment);
    await tap(/#1001/);
    await closes(TITLE);
    await waitFor(() => expect(printedProducts()).toEqual(['baklava']));
  });

  test('unsent lines stay unless the user agrees to drop them', async () => {
    const { actions } = await holdTeas();
    const confirm = jest.fn(async () => false);
    // Declines the question about the unsent baklava, so both the list and the line have to stay.
    hearAlerts(confirm);
    await recall(actions, /#1001/);
    await waitFor(() => expect(confirm).toHaveBeenCalled());
    expect([isShown(TITLE), editedTicket().products]).toMatchObject([true, [{ productId: 'baklava' }]]);
  });

  // The ayran exists only on the till. Loading 1001 again from the cloud would lose it, so
  // choosing the ticket already being edited must leave its lines alone.
  test('choosing the ticket being edited keeps its unsent lines', async () => {
    const { actions, waiter } = await holdTeas();
    await recall(actions, /#1001/);
    await closes(TITLE);
    await waiter.order('ayran');
    await recall(actions, /#1001/);
    await closes(TITLE);
    expect(editedTicket().products).toMatchObject([{ productId: 'ayran' }, { productId: 'cay' }]);
  });

  test('a second row tapped while the first one loads is the one that opens', async () => {
    const { actions } = await holdTeas();
    await run(actions.handleHoldTicket);
    // The delay keeps the first ticket loading while the second row is tapped. Its response must
    // not replace the ticket chosen last.
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', delay: 100 });
    await recall(actions, /#1001/);
    await tap(/#1002/);
    await closes(TITLE);
    expect(editedTicket().products).toMatchObject([{ productId: 'baklava' }]);
  });

  test('closing the list cancels a recall that is still loading', async () => {
    const { actions } = await holdTeas();
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', delay: 100 });
    await recall(actions, /#1001/);
    await run(() => useUiStore.getState().mdlCloseAllModals());
    // Waits longer than the delay, so a recall that was not cancelled would have replaced the
    // baklava by now.
    await run(() => new Promise((resolve) => setTimeout(resolve, 400)));
    expect(editedTicket().products).toMatchObject([{ productId: 'baklava' }]);
  });

  test('the list corrects the number on its button after another till has held an order', async () => {
    const { actions } = await holdTeas();
    // Keeps the getter and not its result, because each call has to read the current state of the
    // store.
    const counter = useDepartmentStore.getState;
    // Sets a wrong number on purpose. The list finds one held ticket and must correct the count to
    // 1.
    await run(() => counter().deptSetPendingTicketsCount(0));
    await run(actions.onOpenPendingTickets);
    await screen.findByText(/#1001/);
    expect(counter().deptPendingTicketsCount).toBe(1);
  });

  test('a failed read of the list offers a retry', async () => {
    const { actions } = await holdTeas();
    await cloud.control('fault', { on: 'v1/department/', refuse: 'down' });
    await run(actions.onOpenPendingTickets);
    await tap('Tekrar Dene');
    expect(await screen.findByText(/#1001/)).toBeTruthy();
  });

  test('a ticket that cannot be read leaves the list open', async () => {
    const { actions, messages } = await holdTeas();
    // The list itself still loads, as only the read of a single ticket is refused.
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'down' });
    await recall(actions, /#1001/);
    await waitFor(() => expect(messages).toContain('Adisyon yüklenirken hata oluştu.'));
    expect(isShown(TITLE)).toBe(true);
  });
});
