/** @jest-environment node */

import { attachTerminal } from '@dev/testing/payments/terminal';
import { closes, editedTicket, isShown, renderDialogs, run, tap } from '@dev/testing/saleDialogs';
import { setUpBranchPerTest } from '@dev/testing/setUpCloud';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { getSaleScreenState } from '@/features/sale/useSaleScreenState';
import { useSaleModalStore } from '@/features/ticket/dialogs/saleModalStore';
import { useUiStore } from '@/ui/store/uiStore';

const { cloud, branch } = setUpBranchPerTest();
beforeEach(() => {
  attachTerminal();
});
// The spies replace methods of the shared pavoService, so without this they would still be in
// place in the next test.
afterEach(() => jest.restoreAllMocks());

describe('invoice party', () => {
  const form = () => useSaleModalStore.getState().smfInvoiceModeForm.form;
  // The anchors keep 'İl' from also matching 'İlçe', and the optional group allows for the star
  // after a required label.
  const type = (label: string, text: string) =>
    run(() => fireEvent.changeText(screen.getByLabelText(new RegExp(`^${label}( \\*)?$`)), text));
  // The change is made between closing and opening, so the dialog meets it when it binds the form
  // to the ticket, not while it is shown.
  const reopen = async (change?: () => unknown) => {
    await run(() => useUiStore.getState().mdlCloseAllModals());
    await run(() => change?.());
    await run(() => useUiStore.getState().mdlOpenModal('mdlShowInvoiceModeModal'));
  };
  // This draft has no id and a line key of its own, so nothing ties it to the entries typed
  // before.
  const openOtherDraft = () =>
    getSaleScreenState().setTicket(makeTicket({ products: [makeLine({ transactionId: 'other' })] }));
  async function start(number: string) {
    const view = await renderDialogs({ cay: 1 });
    await reopen();
    await type('VKN/TCKN', number);
    return view;
  }

  test('asks for one missing field at a time, then keeps the party for its ticket only', async () => {
    const { messages, actions } = await start('123456789');
    // Each text cures the error reported by the tap before it, in the order of the required
    // company fields. The start is a number of 9 digits, one too short.
    const steps = [
      ['VKN/TCKN', '1234567890'],
      ['Vergi Dairesi', 'Kadıköy'],
      ['Firma Adı', ' Acme '],
      ['İl', 'İstanbul'],
      ['İlçe', 'Kadıköy'],
    ] as const;
    for (const [label, text] of steps) {
      // Tapping comes before typing, so each round reports the field that is still missing: five
      // rounds, five messages.
      await tap('Kaydet');
      await type(label, text);
    }
    expect(messages).toEqual([
      'VKN (10 hane) veya TCKN (11 hane) girilmelidir.',
      'Vergi dairesi zorunludur.',
      'Firma adı zorunludur.',
      'İl zorunludur.',
      'İlçe zorunludur.',
    ]);
    // The sixth tap finds nothing missing, so this time the dialog closes.
    await tap('Kaydet');
    await closes('Fatura Modu');

    // Saving gives the ticket an id, and the entries typed for the draft must survive that.
    await reopen(actions.onSaveTicket);
    // The form keeps the spaces as typed; only the party below is trimmed.
    expect(form().companyName).toBe(' Acme ');
    // Compared as text because the order of the members matters, which toEqual would ignore. The
    // text also shows that blank optional members are left out, while TaxOfficeCode stays in as an
    // empty string.
    expect(JSON.stringify(pavoService.getCustomerParty(editedTicket().id))).toBe(
      '{"CustomerType":2,"City":"İstanbul","Country":"Türkiye","TaxNumber":"1234567890","CompanyName":"Acme","TaxOfficeCode":"","District":"Kadıköy"}',
    );

    // Payment drops both the entries and the customer, although the ticket is still the same one.
    await reopen(() => getSaleScreenState().setTicket((ticket) => ({ ...ticket, isPaid: true })));
    expect(form().vknTckn).toBe('');
    expect(pavoService.getCustomerParty()).toBeNull();
  });

  test('entries survive closing, but do not appear on another unsaved ticket', async () => {
    await start('1234567890');
    // Nothing changes in between, so the draft is recognised by its line keys alone.
    await reopen();
    expect(form().vknTckn).toBe('1234567890');
    await reopen(openOtherDraft);
    expect(form().vknTckn).toBe('');
  });

  test('a lookup fills the names and uses one transaction number', async () => {
    await start('12345678901');
    await tap('Sorgula');
    // The counter starts at 1, so 2 means that exactly one number was used.
    await waitFor(() => expect(usePavoStore.getState().pavoDevicePairingCount).toBe(2));
    expect(form()).toMatchObject({ firstName: 'Ayşe', lastName: 'Yılmaz', taxOffice: 'Kadıköy' });
    // Eleven digits make a person, for whom the company name is locked.
    expect(screen.getByLabelText('Firma Adı').props.editable).toBe(false);
  });

  // The first two failing answers carry this data as well, so an empty first name proves that
  // errors are checked before the form is filled.
  const Data = { TurmobInfo: { ad: 'Ali' } };
  // The rows cover a numeric error code, an error without a message that needs the fallback text,
  // a result marked as failed, and a rejected call.
  test.each([
    [async () => ({ success: true, data: { ErrorCode: 12, Message: 'Kayıt yok', Data } }), 'Kayıt yok'],
    [async () => ({ success: true, data: { HasError: true, Data } }), 'Turmob sorgusu başarısız.'],
    [async () => ({ success: false }), 'Pavo cihazına ulaşılamadı! Turmob bilgisi alınamadı.'],
    [() => Promise.reject(new Error('Kapalı')), 'Pavo cihazına ulaşılamadı! Kapalı'],
  ])('a failed lookup changes neither the form nor the counter %#', async (respond, message) => {
    const { messages } = await start('12345678901');
    jest.spyOn(pavoService, 'getTurmobInfo').mockImplementation(respond);
    await tap('Sorgula');
    expect(messages).toEqual([message]);
    expect(form().firstName).toBe('');
    expect(usePavoStore.getState().pavoDevicePairingCount).toBe(1);
    // Also holds for the rejected call, because the busy state is ended in a finally block.
    expect(useUiStore.getState().uiLoading).toBe(false);
  });

  test('a terminal that misses four pings gets no lookup', async () => {
    const { messages } = await start('12345678901');
    // The result has no message, so the expected toast ends right after the full stop, without a
    // trailing space.
    const ping = jest.spyOn(pavoService, 'networkPing').mockResolvedValue({ success: false });
    const lookUp = jest.spyOn(pavoService, 'getTurmobInfo');
    await tap('Sorgula');
    // The three pauses between the pings take longer than waitFor waits by default. The limit of
    // the whole test is raised for the same reason.
    await waitFor(() => expect(messages).toEqual(['Pavo cihazına ulaşılamıyor.']), { timeout: 10_000 });
    expect(ping).toHaveBeenCalledTimes(4);
    expect(lookUp).not.toHaveBeenCalled();
  }, 20_000);

  test('a late lookup does not fill the form of another ticket', async () => {
    await start('12345678901');
    let respond = () => {};
    // The executor runs at once, so respond is already the real resolver when the lookup is
    // started. The answer then stays open until the test gives it.
    jest.spyOn(pavoService, 'getTurmobInfo').mockReturnValue(
      new Promise((resolve) => {
        respond = () => resolve({ success: true, data: { ErrorCode: '000', Data } });
      }),
    );
    await tap('Sorgula');
    // Opening the other draft empties the number, so it no longer equals the one that was asked
    // for.
    await reopen(openOtherDraft);
    await run(respond);
    // The answer still uses up a transaction number, even though the form ignores it.
    expect(usePavoStore.getState().pavoDevicePairingCount).toBe(2);
    expect(form().firstName).toBe('');
  });
});

describe('information receipt', () => {
  test('a second tap is refused: one ticket is stored and printed; the kitchen slip is still due', async () => {
    const { actions, messages } = await renderDialogs({ cay: 2 });
    const print = jest.spyOn(pavoService, 'printTicketToPavo');
    // Both calls start before either has finished, as with two quick taps.
    await run(() => Promise.all([actions.handlePrintTicketToPavo(), actions.handlePrintTicketToPavo()]));

    expect(await branch.tickets()).toHaveLength(1);
    // One call, made with the id that the ticket got when it was stored.
    expect(print.mock.calls).toEqual([[editedTicket().id]]);
    // The line is stored but still marked as new, which is what leaves its kitchen slip due.
    expect(editedTicket().products).toMatchObject([{ isSendDb: true, isNew: true }]);
    // The refusal comes first, because the second call is turned away while the first is still at
    // work.
    expect(messages).toEqual([expect.stringContaining('sürüyor'), 'Bilgi fişi yazdırma isteği gönderildi']);
  });

  test('prints nothing once the screen was left, because another ticket may be open', async () => {
    const { actions, unmount } = await renderDialogs({ cay: 2 });
    const print = jest.spyOn(pavoService, 'printTicketToPavo');
    let printing: unknown;
    // The call is started but not awaited, so the screen can be left while it is pending.
    act(() => {
      printing = actions.handlePrintTicketToPavo();
    });
    unmount();
    await run(() => printing);

    // Leaving the screen stops the printing, not the storing.
    expect(await branch.tickets()).toHaveLength(1);
    expect(print).not.toHaveBeenCalled();
  });

  test('prints no bill that another till has closed', async () => {
    const { actions, messages } = await renderDialogs({ cay: 2 });
    const print = jest.spyOn(pavoService, 'printTicketToPavo');
    await run(actions.onSaveTicket);
    // Paid through the data service, past the sale screen, just as a payment from another till
    // would arrive.
    await salePaymentService.addPayment(editedTicket().id!, { paymentTypeId: 'nakit', amount: 50 });
    await run(actions.handlePrintTicketToPavo);

    expect(print).not.toHaveBeenCalled();
    expect(messages).toEqual(['Bu adisyon başka bir cihazda ödenmiş.']);
  });

  test('prints nothing when the ticket cannot be stored', async () => {
    const { actions, messages } = await renderDialogs({ cay: 2 });
    const print = jest.spyOn(pavoService, 'printTicketToPavo');
    await cloud.control('fault', { on: 'ticketsv3', refuse: 'Hayır', status: 400 });
    await run(actions.handlePrintTicketToPavo);

    expect(print).not.toHaveBeenCalled();
    expect(messages).toEqual(['Ticket oluşturulamadı']);
    // The printing flag must be released after a failure too.
    expect(useUiStore.getState().mdlIsPrinting).toBe(false);
  });
});

test('the connection status stays closed until the next report', async () => {
  await renderDialogs({});
  const report = {
    showModal: true,
    isReachable: true,
    responseTime: 340,
    message: 'Yavaş',
    messageType: 'warning',
  } as const;
  // The same report is sent twice, so a closed dialog must open again without any change in
  // showModal's value.
  await run(() => usePavoStore.getState().setPavoPingStatusUI(report));
  expect(screen.getByText('340 ms')).toBeTruthy();
  await tap('Tamam');
  expect(isShown('Bağlantı Durumu')).toBe(false);
  await run(() => usePavoStore.getState().setPavoPingStatusUI({ ...report, responseTime: 0 }));
  expect(isShown('Bağlantı Durumu')).toBe(true);
  // A response time of 0 means that nothing was measured, so no duration is shown.
  expect(screen.queryByText(/ ms$/)).toBeNull();
});
