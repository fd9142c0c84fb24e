/*
 * Sets up and drives the sale screen's logic from a test, through its hook instead of visible
 * buttons. The setup loads departments, products, payment types and currencies from the data
 * services, puts what the screen needs into the global stores, and installs the printers. The
 * returned functions then act on one mounted hook and read the ticket back from the sale state. A
 * ticket has to be opened before anything is pressed or paid, because that is what mounts the
 * hook. The stores are shared by the whole module graph, so a second cashier overwrites the
 * department, role and payment setup of the first.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useConfigStore } from '@/core/session/configStore';
import type { RoleFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { Product } from '@/data/menu/menuTypes';
import { currencyService } from '@/data/payments/currencyService';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { tableService } from '@/data/tables/saleTableService';
import { tagService } from '@/data/tags/tagService';
import { placeSplit } from '@/data/tickets/splits/placeSplit';
import { getPaymentAmount, isLineInState, ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';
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
import { releaseSplit } from '@/features/ticket/splitting/returnSplits';
import { useUiStore } from '@/ui/store/uiStore';
import { hearAlerts } from './hearAlerts';
import { installPrinters, makeMap, makePrinter, makeTemplate, silencePrintDiagnostics } from './printing';
import type { startCloud } from './startCloud';

/**
 * Follows the object that startCashier returns, so a helper added there is part of this type at
 * once.
 */
export type Cashier = Awaited<ReturnType<typeof startCashier>>;

const ignore = () => undefined;

/**
 * Opens the sale screen in a new company of the stand-in cloud, with two printers. Without a cloud, it uses the branch
 * that is signed in.
 */
export async function startCashier(cloud?: Awaited<ReturnType<typeof startCloud>>, departmentId = 'salon') {
  // The random part keeps companies apart when several cashiers start. `slice(2)` drops the
  // leading "0.": 0.5 is "0.i" in base 36 and gives "i".
  const branch = await cloud?.openBranch(`cashier-${Math.random().toString(36).slice(2)}.test`);
  const departments = (await departmentService.getAllDepartments()) as SaleDepartment[];
  // An unknown id falls back to the first department instead of failing.
  const department = departments.find(({ id }) => id === departmentId) ?? departments[0];
  // The products come from the first department, even if another one is selected.
  const { products } = await departmentService.getSalesCategories(departments[0]?.id ?? '');
  const paymentTypes = await currencyService.getPaymentTypes();
  const currencies = await currencyService.getCurrencies();
  const businessDate = await currencyService.getCurrentDate();
  useConfigStore.getState().setConfigBusinessDate(businessDate ? { date: businessDate, isOpen: true } : null);
  // The tag groups are awaited while the argument is built, so all three fields change in a single
  // update.
  useDepartmentStore.setState({
    deptDepartments: departments,
    deptSelectedDepartment: department,
    deptTicketTagGroups: await tagService.getTicketTagGroups(department?.id ?? ''),
  });
  useRoleStore.setState({ roleUserRole: { isAdmin: true } as RoleFlags });
  usePaymentCartStore.getState().resetPaymentPage();
  usePaymentCartStore.getState().setPaymentInitBatch({ paymentTypes, currencies });
  // Without a cloud this yields an empty list, so `booked` is empty too.
  const tickets = branch?.tickets ?? (async () => []);
  const printers = setUpPrinters();
  // One array for the whole session: hearAlerts receives it, placeSplitLines adds to it, and the
  // test reads the same array.
  const errors: string[] = [];
  const alerts = hearAlerts(undefined, errors);

  // Reads the state on every call. A ticket kept from before a press may be outdated after it.
  const edited = () => getSaleScreenState().ticket;
  const popTo = jest.fn();
  let screen: ReturnType<typeof renderHook<SaleActions, never>> | undefined;
  // Takes the actions of the latest render, so fetch them anew instead of keeping them. The cast
  // hides that there are none until `open` has run.
  const actions = () => screen?.result.current as SaleActions;
  const press = (action: (sale: SaleActions) => unknown) =>
    act(async () => {
      await action(actions());
      // Queues an empty job behind whatever the action queued and waits for it, so that a test can
      // look at the slips right after a press, as long as the queue runs in order.
      await enqueuePrint(async () => undefined);
    });

  /** Leaves the screen and opens it again, on a saved ticket or on a new one with these fields. */
  const open = async ({ id, ...fields }: Partial<Ticket> = {}): Promise<void> => {
    // Unmounting comes first, so that the old screen does not react to the stores being reset
    // below.
    screen?.unmount();
    useUiStore.getState().mdlCloseAllModals();
    useSaleStore.getState().resetSaleScreenState();
    screen = renderHook(() => useSaleOperations({ popTo, replace: ignore }));
    const opened = await openTicket({ ticketId: id, tableId: fields.tableId });
    if (opened.status === 'failed') throw new Error('Could not open the ticket');
    // A stored ticket is used as it is, and the given fields are not applied to it. Otherwise a
    // blank ticket of the selected department gets them, without the id, which was taken out
    // above.
    startTicket(opened.status === 'opened' ? opened.ticket : { ...emptyTicketOf(department), ...fields });
    useSaleStore.getState().setSaleLoading(false);
  };
  // Skips later navigation without split lines. The calls are not cleared between tickets, so the
  // last split is found until a newer one follows.
  const splitLines = (): TicketItem[] =>
    popTo.mock.calls.findLast(([, params]) => params?.splitItems)?.[1].splitItems ?? [];
  const findTable = async (tableId: string) =>
    (await tableService.getAllSalesTables()).find(({ id }) => id === tableId);

  return {
    alerts,
    errors,
    printed: printers.printed,
    edited,
    /** The remaining amount as stored on the ticket and as the footer computes it. */
    owed: () => [edited().remainingAmount, ticketTotals(edited()).remaining],
    popTo,
    press,
    actions,
    branchId: branch?.branchId ?? '',
    tickets,
    /** The payments of each ticket on the cloud, as "type amount". */
    booked: async () =>
      (await tickets()).map(({ payments = [] }) =>
        payments.map(({ paymentTypeId, amount }) => `${paymentTypeId} ${amount}`),
      ),
    open,
    leave: () => screen?.unmount(),
    /** Leaves the screen, which prints stored lines that are still new, and opens the table's ticket. */
    openTable: async (tableId: string): Promise<void> => {
      // On the first table there is no screen yet, and nothing to print. The table is looked up
      // only afterwards, so the lookup can reflect what this press changed.
      if (screen) await press((sale) => sale.printUnprintedLines());
      const table = await findTable(tableId);
      await open({ id: table?.currentTicketId ?? undefined, tableId, tableName: table?.name });
    },
    order: (productId: string, quantity = 1, properties: TicketItemProperty[] = []) => {
      const product = products.find(({ id }) => id === productId) as Product;
      return press((sale) => sale.addProductToTicket(product, quantity, undefined, null, properties));
    },
    /** Selects a line, then presses "+" `units` times to choose part of it. */
    select: async (productId: string, units = 0): Promise<void> => {
      // Leaves at least one unit unselected: with `units` 2, a line of 3 matches and a line of 2
      // does not. Of several matches the first is taken.
      const line = edited().products.find(
        (each) => each.productId === productId && !isLineInState(each) && each.quantity > units,
      ) as TicketItem;
      await press((sale) => sale.clearTicketItemSelection());
      await press((sale) => sale.handleTicketItemSelect(line));
      // Each "+" is a press of its own, so that the next one uses the actions rendered after it.
      for (let unit = 0; unit < units; unit++) await press((sale) => sale.handleIncreaseQuantity());
    },
    /** Taps a table for the lines that were split off last. */
    placeSplitLines: async (tableId: string): Promise<void> => {
      const ticketId = (await findTable(tableId))?.currentTicketId;
      const head = { tableId, departmentId: department?.id, businessDate: businessDate ?? '' };
      // A table with a ticket receives the lines on that ticket; for a free table the head
      // describes a new one. A refusal is recorded in `errors` and does not throw.
      if (!(await placeSplit(splitLines(), ticketId ? { ticketId } : head))) errors.push('Not placed');
    },
    leaveTableList: () => releaseSplit(splitLines()),
    /** Taps a payment type in the payment dialog, with this amount entered and these lines selected. */
    pay: (typeId: string, amount: number, selectedItems: TicketItem[] = []) => {
      const ticket = edited();
      const selected = selectedItems.reduce((sum, line) => sum + (line.paymentPagePrice ?? 0), 0);
      // The selection counts for no more than what is owed: lines worth 50 on a ticket with 30
      // remaining give 30. This does not go through `press`, so it does not wait for the print
      // queue.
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
    /** Replaces the ticket's discount of this type, as the discount dialog does. */
    discount: (value: number, type: DiscountOption['type'] = 'Amount') =>
      applyDiscountOffer({ type, value } as DiscountOption, {
        ticket: edited(),
        onSaveTicket: actions().onSaveTicket,
        onSuccess: reloadTicket,
      }),
    // Repeats the check until it stops throwing, so pass an `expect`; a check that merely returns
    // false counts as passed.
    until: (check: () => unknown) => waitFor(check, { timeout: 10_000 }),
  };
}

/** New lines print in the "kitchen", a paid ticket at the "till". */
function setUpPrinters() {
  silencePrintDiagnostics();
  // The maps refer to printers and templates by the names given here, so rename them together.
  usePrinterStore.getState().prtSetPrinterData({
    printers: [makePrinter('kitchen'), makePrinter('till')],
    templates: [
      makeTemplate('order', { printTrigger: 2, printContent: 2 }, { quantity: true }),
      makeTemplate('receipt', { printTrigger: 3 }),
    ],
    printerMaps: [makeMap('kitchen', 'order'), makeMap('till', 'receipt')],
  });
  return installPrinters();
}
