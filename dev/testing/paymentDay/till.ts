/*
 * Drives the real sale and payment hooks as a cashier would, on top of the simulated surroundings.
 * `startTill` prepares stores, printer and terminal settings once, and the returned object then
 * opens screens, orders, taps and reads the dialog. Callbacks only set flags, such as a navigation
 * or a closed dialog, and `press` acts on them once all work has settled. After a power cut
 * `press` restarts the till from the storage as it was at that moment, which leaves the screen
 * closed until `open` is called.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useConfigStore } from '@/core/session/configStore';
import { departmentService } from '@/data/departments/saleDepartmentService';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { applyDiscountOffer } from '@/features/payment/dialog/applyDiscountOffer';
import { type PaymentModalLogic, usePaymentModalLogic } from '@/features/payment/dialog/usePaymentModalLogic';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { defaultPavoSettings } from '@/features/payment/terminal/model/pavoDefaults';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { usePrinterStore } from '@/features/printing/printerStore';
import { refreshCurrentTicket } from '@/features/sale/dialogs/editedTicket';
import type { SaleActions } from '@/features/sale/saleActions';
import { useTicketValue } from '@/features/sale/saleSelectors';
import { findTicket } from '@/features/sale/startup/startUpReads';
import { useSaleOperations } from '@/features/sale/wiring/useSaleOperations';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { generateDiscountOptions } from '@/features/ticket/discounts/discountOptions';
import { useSaleStore } from '@/features/ticket/saleStore';
import { startTicket } from '@/features/ticket/sending/ticketOperation';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useUiStore } from '@/ui/store/uiStore';
import { startCashier } from '../payments/cashier';
import { makeMap, makePrinter, makeTemplate } from '../printing';
import type { Surroundings } from './surroundings';

export type Till = Awaited<ReturnType<typeof startTill>>;

const ui = useUiStore.getState;
const cart = usePaymentCartStore.getState;
const pavo = usePavoStore.getState;
/**
 * Only clears the flag in the store. `press` unmounts the dialog afterwards.
 */
const closeDialog = () => ui().mdlCloseModal('mdlShowPaymentModal');

/** The sale screen and its payment dialog without their views. A receipt starts with its ticket's id. */
export async function startTill(surroundings: Surroundings, terminal: Partial<PavoSettings> | null) {
  // The stores are shared by the whole process, so an earlier day's state has to go first.
  await loadStores(new Map());
  const { printed, alerts, edited } = await startCashier(surroundings);
  const departments = (await departmentService.getAllDepartments()) as SaleDepartment[];
  const { products } = await departmentService.getSalesCategories('salon');
  const { paymentTypes, paymentCurrencies: currencies } = cart();
  const receipt = makeTemplate('receipt', { printTrigger: 3 });
  // Replaces the printers that `startCashier` has set up. Receipts are the only slips with a
  // template here, and the id at their top lets the audit match them to tickets.
  usePrinterStore.getState().prtSetPrinterData({
    printers: [makePrinter('till')],
    templates: [
      { ...receipt, object: { ...receipt.object, topSection: [{ key: 'id', title: '', value: null }] } },
    ],
    printerMaps: [makeMap('till', 'receipt')],
  });
  if (terminal) pavo().setPavoInfo({ ...defaultPavoSettings, ...terminal });
  // Storage writes are slow here. Without this wait an early power cut could copy a storage that
  // lacks the terminal's settings, and the restarted till would lose them.
  await usePavoStore.persist.flush();

  let screen: ReturnType<typeof renderHook<SaleActions, never>> | undefined;
  let dialog: ReturnType<typeof renderHook<PaymentModalLogic, never>> | undefined;
  let hasNavigated = false;
  const navigate = () => {
    hasNavigated = true;
  };
  const actions = () => screen?.result.current as SaleActions;

  let printedAtCut = 0;
  // The dead till's code runs on and may still print, so the count at the cut marks which slips
  // are real.
  surroundings.onPowerCut = () => {
    printedAtCut = printed.length;
  };

  const useDialog = () =>
    usePaymentModalLogic({
      isOpen: true,
      ticket: useTicketValue((ticket) => ticket),
      paymentTypes,
      currencies,
      businessDate: useConfigStore.getState().configBusinessDate?.date,
      onClose: closeDialog,
      onPaymentComplete: (paid) => {
        closeDialog();
        return actions().onPaymentComplete(paid);
      },
      onTicketCreated: actions().onPaymentTicketCreated,
      onTicketUpdated: actions().onPaymentTicketUpdated,
      onPaymentError: actions().onPaymentError,
    });

  function leave(): void {
    dialog?.unmount();
    // Needs the mounted screen, so it comes before the unmount. Its result is not awaited.
    if (screen) void actions().printUnprintedLines();
    screen?.unmount();
    screen = dialog = undefined;
    hasNavigated = false;
    // These stores outlive the hooks, and the next screen would otherwise start with the old
    // ticket and selection.
    useTicketProductSelectionStore.getState().tktResetTicketState();
    useSaleStore.getState().resetSaleScreenState();
    ui().mdlCloseAllModals();
  }

  async function restart(storage: Map<string, unknown>): Promise<void> {
    leave();
    // Must finish while `storageAtCut` is still set, because that is what keeps the dead till's
    // remaining requests from arriving.
    await surroundings.settle();
    printed.length = printedAtCut;
    await loadStores(storage);
    // `loadStores` has put the cart store back to its initial state, so the payment types and
    // currencies are filled in again.
    cart().setPaymentInitBatch({ paymentTypes, currencies });
    // Brings the network back, now that nothing of the old till is running.
    surroundings.storageAtCut = null;
    surroundings.arrange(null);
  }

  /** Runs the action and all that follows from it, up to a navigation or a restart. */
  async function press(action: () => unknown, choice = 0): Promise<void> {
    await act(async () => {
      // Not awaited yet: the action may be waiting for the payment type question below, and
      // awaiting it here would never end.
      const running = action();
      await surroundings.settle();
      // The question can come up more than once in a payment. A `choice` past the end of the list
      // finds no option and closes it.
      while (pavo().pavoPaymentTypeSelection.isVisible) {
        const option = pavo().pavoPaymentTypeSelection.paymentTypes[choice];
        if (option) void actions().handlePavoPaymentTypeSelect(option);
        else actions().handlePavoPaymentTypeModalClose();
        await surroundings.settle();
      }
      await running;
    });
    // Emptying the list puts each alert into the story once.
    surroundings.story.push(...alerts.splice(0).map((text) => `  "${text}"`));
    // A power cut comes before a navigation, since whatever the dead till did on its screen no
    // longer counts.
    if (surroundings.storageAtCut) return restart(surroundings.storageAtCut);
    if (hasNavigated) return leave();
    // Mounts the dialog once and keeps it while the flag stays set, so entered amounts survive
    // further taps.
    if (ui().mdlShowPaymentModal) dialog ??= renderHook(useDialog);
    else if (dialog) {
      dialog.unmount();
      dialog = undefined;
    }
  }

  return {
    printed,
    paymentTypes,
    edited,
    actions,
    press,
    leave,
    isOpen: () => screen !== undefined,
    hasTerminal: terminal !== null,
    // Read again after each tap, because a render replaces the current result.
    dialog: () => dialog?.result.current,
    /** For the dialog's keys and lines, which send nothing. */
    key: (tap: (logic: PaymentModalLogic) => void): void => act(() => dialog && tap(dialog.result.current)),
    /** Opens the sale screen on a table, or on a takeaway order. */
    async open(table?: { id: string; currentTicketId?: string }): Promise<void> {
      leave();
      const department = departments.find(({ id }) => id === (table ? 'salon' : 'gelal')) as SaleDepartment;
      useDepartmentStore.setState({ deptSelectedDepartment: department });
      useSaleStore.getState().setSaleLoading(true);
      screen = renderHook(() => useSaleOperations({ popTo: navigate, replace: navigate }));
      await press(async () => {
        const ticket = await findTicket(department, { table } as Parameters<typeof findTicket>[1]);
        // Without a ticket the screen is left again, and `isOpen` then tells the caller that the
        // opening failed.
        if (!ticket) return navigate();
        startTicket(ticket);
        useSaleStore.getState().setSaleLoading(false);
      });
    },
    order(productId: string, units: number): void {
      const product = products.find(({ id }) => id === productId);
      if (product) void actions().addProductToTicket(product, units);
    },
    /** Does nothing if the dialog would not offer this discount. */
    async discount(typed: number, offerId: string): Promise<void> {
      const ticket = edited();
      // The offers are worked out from the typed number and the ticket as it is now, so the same
      // id can be disabled at another time.
      const offer = generateDiscountOptions(typed, ticket).find(({ id }) => id === offerId);
      if (!offer || offer.disabled) return;
      await applyDiscountOffer(offer, {
        ticket,
        onSaveTicket: actions().onSaveTicket,
        onSuccess: refreshCurrentTicket,
        onPaymentClose: closeDialog,
      });
    },
  };
}

/** Gives the stores that a payment relies on the state they have after a start with this storage. */
async function loadStores(storage: Map<string, unknown>): Promise<void> {
  for (const store of [usePavoStore, usePaymentCartStore, useUnconfirmedWritesStore]) {
    // A store without an entry is read as an empty object. Its `state` is then undefined, and
    // spreading that leaves the initial state as it is.
    const stored = JSON.parse(String(storage.get(store.persist.key) ?? '{}')).state;
    store.setState({ ...store.getInitialState(), ...stored });
  }
  // Setting the state can start writes of its own, which should be in the storage before the till
  // goes on.
  await Promise.all([usePavoStore.persist.flush(), useUnconfirmedWritesStore.persist.flush()]);
}
