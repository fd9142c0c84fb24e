/*
 * Sets up a sale screen for payment tests and returns the actions of a cashier on it. Setup opens
 * a branch on the given cloud, loads its departments, products and payment types through the app's
 * services, and fills the shared stores with them. `open` has to run before any action, because it
 * mounts the hook that supplies the sale actions. The other calls work on the ticket that the sale
 * store holds at that moment, while `tickets` and `booked` read the cloud, so a test can compare
 * the two sides.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useConfigStore } from '@/core/session/configStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { Product } from '@/data/menu/menuTypes';
import { currencyService } from '@/data/payments/currencyService';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { getPaymentAmount } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { applyDiscountOffer } from '@/features/payment/dialog/applyDiscountOffer';
import { addDialogPayment } from '@/features/payment/flow/execution/addDialogPayment';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { usePrinterStore } from '@/features/printing/printerStore';
import { enqueuePrint } from '@/features/printing/printQueue';
import type { SaleActions } from '@/features/sale/saleActions';
import { getSaleScreenState } from '@/features/sale/useSaleScreenState';
import { useSaleOperations } from '@/features/sale/wiring/useSaleOperations';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import type { DiscountOption } from '@/features/ticket/discounts/discountOptions';
import { useSaleStore } from '@/features/ticket/saleStore';
import { openTicket } from '@/features/ticket/sending/openTicket';
import { reloadTicket } from '@/features/ticket/sending/reloadTicket';
import { emptyTicketOf, startTicket } from '@/features/ticket/sending/ticketOperation';
import { useUiStore } from '@/ui/store/uiStore';
import { hearAlerts } from '../hearAlerts';
import { installPrinters, makeMap, makePrinter, makeTemplate, silencePrintDiagnostics } from '../printing';
import type { startCloud } from '../startCloud';

export type Cashier = Awaited<ReturnType<typeof startCashier>>;

/**
 * Stands in for callbacks whose effect does not matter here.
 */
const ignore = () => undefined;

/** Operates the sale screen's payment operations in a new company of the stand-in cloud, with two printers. */
export async function startCashier(cloud: Awaited<ReturnType<typeof startCloud>>, departmentId = 'salon') {
  // A random company name gives each call its own branch, so tickets of an earlier test do not
  // show up.
  const branch = await cloud.openBranch(`cashier-${Math.random().toString(36).slice(2)}.test`);
  const departments = (await departmentService.getAllDepartments()) as SaleDepartment[];
  const department = departments.find(({ id }) => id === departmentId);
  const { products } = await departmentService.getSalesCategories('salon');
  const paymentTypes = await currencyService.getPaymentTypes();
  const currencies = await currencyService.getCurrencies();
  const businessDate = await currencyService.getCurrentDate();
  // Without a date from the cloud there is no business day at all, rather than an open one without
  // a date.
  useConfigStore.getState().setConfigBusinessDate(businessDate ? { date: businessDate, isOpen: true } : null);
  useDepartmentStore.setState({ deptSelectedDepartment: department, deptTicketTagGroups: [] });
  // Clears a role that an earlier test may have left in the shared store.
  useRoleStore.setState({ roleUserRole: undefined });
  // The reset comes first, as the payment types and currencies filled in next have to survive it.
  usePaymentCartStore.getState().resetPaymentPage();
  usePaymentCartStore.getState().setPaymentInitBatch({ paymentTypes, currencies });
  const printers = setUpPrinters();

  // Reads the store on each call, so a ticket that a payment has replaced is not kept here.
  const edited = () => getSaleScreenState().ticket;
  const popTo = jest.fn();
  let screen: ReturnType<typeof renderHook<SaleActions, never>> | undefined;
  // Undefined until `open` has mounted the screen, despite the cast.
  const actions = () => screen?.result.current as SaleActions;
  const press = (action: (sale: SaleActions) => unknown) =>
    act(async () => {
      await action(actions());
      // An empty job joins the print queue behind those of the action. Once it has run, the slips
      // queued before it are in `printed`.
      await enqueuePrint(async () => undefined);
    });

  return {
    alerts: hearAlerts(),
    printed: printers.printed,
    edited,
    popTo,
    press,
    actions,
    branchId: branch.branchId,
    tickets: branch.tickets,
    /** The payments of each ticket on the cloud, as "type amount". */
    booked: async () =>
      (await branch.tickets()).map(({ payments = [] }) =>
        payments.map(({ paymentTypeId, amount }) => `${paymentTypeId} ${amount}`),
      ),
    /** Leaves the screen and opens it again, on a saved ticket or on a new one with these fields. */
    open: async ({ id, ...fields }: Partial<Ticket> = {}): Promise<void> => {
      // The old screen goes before the stores are reset, so it does not react to the emptied
      // state.
      screen?.unmount();
      useUiStore.getState().mdlCloseAllModals();
      useSaleStore.getState().resetSaleScreenState();
      screen = renderHook(() => useSaleOperations({ popTo, replace: ignore }));
      const opened = await openTicket({ ticketId: id });
      // The extra fields count only for a new ticket. If the saved ticket cannot be opened, the
      // cashier also gets a new one, without an error.
      startTicket(opened.status === 'opened' ? opened.ticket : { ...emptyTicketOf(department), ...fields });
      useSaleStore.getState().setSaleLoading(false);
    },
    order: (productId: string, quantity = 1) =>
      press((sale) =>
        sale.addProductToTicket(products.find(({ id }) => id === productId) as Product, quantity),
      ),
    /** Taps a payment type in the payment dialog, with this amount entered and these lines selected. */
    pay: (typeId: string, amount: number, selectedItems: TicketItem[] = []) => {
      const ticket = edited();
      // Lines without a price on the payment page add nothing. Two lines of 30 and 45 add up to
      // 75, but with 60 left on the ticket the total passed on is 60.
      const selected = selectedItems.reduce((sum, line) => sum + (line.paymentPagePrice ?? 0), 0);
      // Calls the payment flow directly, without the hook of the dialog. Amount and selection are
      // fixed for this one call, so the setters have nothing to do. Unlike `press`, it does not
      // wait for the print queue, so a test that looks at slips can use `until`.
      return addDialogPayment(
        {
          ticket,
          paymentTypes,
          currencies,
          businessDate,
          amount: String(amount),
          selectedItems,
          selectedItemsTotal: Math.min(selected, ticket.remainingAmount),
          ticketRemainingAmount: ticket.remainingAmount,
          totalAmount: ticket.totalAmount,
          paidAmount: getPaymentAmount(ticket),
          setAmount: ignore,
          resetAmounts: ignore,
          setSelectedItems: ignore,
          onClose: ignore,
          onPaymentComplete: actions().onPaymentComplete,
          onTicketCreated: actions().onPaymentTicketCreated,
          onTicketUpdated: actions().onPaymentTicketUpdated,
          onPaymentError: actions().onPaymentError,
        },
        paymentTypes.find(({ id }) => id === typeId) as PaymentType,
      );
    },
    /** Replaces the ticket's discount by amount, as the discount dialog does. */
    discount: (value: number) =>
      applyDiscountOffer({ type: 'Amount', value } as DiscountOption, {
        ticket: edited(),
        onSaveTicket: actions().onSaveTicket,
        onSuccess: reloadTicket,
      }),
    // Repeats the check until it stops throwing, for up to ten seconds. A check that merely
    // returns false passes at once, so it should contain an expectation.
    until: (check: () => unknown) => waitFor(check, { timeout: 10_000 }),
  };
}

/** New lines print in the "kitchen", a paid ticket at the "till". */
function setUpPrinters() {
  silencePrintDiagnostics();
  // Each printer is mapped to a single template, so the printer's name tells an order slip from a
  // receipt.
  usePrinterStore.getState().prtSetPrinterData({
    printers: [makePrinter('kitchen'), makePrinter('till')],
    templates: [
      makeTemplate('order', { printTrigger: 2, printContent: 2 }),
      makeTemplate('receipt', { printTrigger: 3 }),
    ],
    printerMaps: [makeMap('kitchen', 'order'), makeMap('till', 'receipt')],
  });
  // The returned object holds the `printed` list that the cashier passes on to the test.
  return installPrinters();
}
