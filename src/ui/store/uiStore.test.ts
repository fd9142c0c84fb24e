/*
 * Runs the actions of the shared UI store and checks the state they leave, without rendering
 * anything. The tests work on the one store the module exports, so what one leaves behind is there
 * for the next; the two calls after each test reset the loading and open-tickets parts.
 */
import { useUiStore } from './uiStore';

const ui = () => useUiStore.getState();

afterEach(() => {
  ui().uiForceStopLoading();
  ui().otsReset();
});

test('loading stays on until the last of several requests ends', () => {
  ui().uiStartLoading('Yükleniyor');
  // A start without a message keeps the earlier one.
  ui().uiStartLoading();
  ui().uiStopLoading();
  expect(ui()).toMatchObject({ uiLoading: true, uiLoadingCount: 1, uiLoadingMessage: 'Yükleniyor' });
  ui().uiStopLoading();
  // One stop more than there were starts: the count goes 2, 1, 0 and then stays at 0.
  ui().uiStopLoading();
  expect(ui()).toMatchObject({ uiLoading: false, uiLoadingCount: 0, uiLoadingMessage: null });
});

test('closing all sale dialogs keeps the amount passed to the discount dialog', () => {
  ui().mdlSetDiscountAmount(40);
  ui().mdlOpenModal('mdlShowPaymentModal');
  ui().mdlSetShowGiftModal(true);
  ui().mdlCloseAllModals();
  expect(ui()).toMatchObject({
    mdlShowPaymentModal: false,
    mdlShowGiftModal: false,
    mdlDiscountAmount: 40,
  });
  ui().mdlResetModalState();
  expect(ui().mdlDiscountAmount).toBe(0);
});

test('an alert inherits the fields of the previous one until it is hidden', () => {
  ui().uiShowAlertModal({ message: 'Silinsin mi?', showCancelButton: true });
  ui().uiShowAlertModal({ message: 'Emin misiniz?' });
  expect(ui().uiAlert).toMatchObject({ isOpen: true, message: 'Emin misiniz?', showCancelButton: true });
  ui().uiHideAlertModal();
  expect(ui().uiAlert).toMatchObject({ isOpen: false, showCancelButton: false, confirmButtonText: 'Tamam' });
});

describe('the open-tickets drawer', () => {
  const shown = () => ui().otsSelectedColumns.map((column) => column.header);

  test('always shows at least one column, in the order chosen', () => {
    ui().otsSelectAllColumns();
    // From the full set, the first toggle narrows the list to that one column instead of removing
    // it.
    ui().otsToggleColumn('ticketNumber');
    expect(shown()).toEqual(['Adisyon']);
    ui().otsToggleColumn('note');
    ui().otsToggleColumn('tableName');
    // Drops the first column, leaving the two added after it in their order; the unknown key below
    // changes nothing.
    ui().otsToggleColumn('ticketNumber');
    ui().otsToggleColumn('no such column');
    expect(shown()).toEqual(['Not', 'Masa']);
    ui().otsSelectAllColumns();
    expect(shown()).toHaveLength(7);
  });

  test('shows new tickets immediately unless a search is active', () => {
    const tickets = [{ id: 't1', ticketNumber: '12' }];
    // Spaces alone do not count as a search.
    ui().otsSetFilterText('  ');
    ui().otsSetOpenTickets(tickets);
    expect(ui().otsFilteredOpenTickets).toEqual(tickets);
    ui().otsSetFilterText('12');
    // While a search is active, the emptied list leaves the earlier result on show.
    ui().otsSetOpenTickets([]);
    expect(ui().otsFilteredOpenTickets).toEqual(tickets);
  });
});
