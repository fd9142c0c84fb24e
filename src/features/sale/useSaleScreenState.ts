import { useMemo } from 'react';
import { useConfigStore } from '@/core/session/configStore';
import type { ZopStore } from '@/core/store/createZopStore';
import { facade } from '@/core/store/facade';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { usePrinterStore } from '@/features/printing/printerStore';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';

const sale = fieldsOf(useSaleStore, {
  loading: ['saleLoading', 'setSaleLoading'],
  categories: ['saleCategories', 'setSaleCategories'],
  parentCategories: ['saleParentCategories', 'setSaleParentCategories'],
  subCategories: ['saleSubCategories', 'setSaleSubCategories'],
  products: ['saleProducts', 'setSaleProducts'],
  filteredProducts: ['saleFilteredProducts', 'setSaleFilteredProducts'],
  selectedCategory: ['saleSelectedCategory', 'setSaleSelectedCategory'],
  selectedSubCategory: ['saleSelectedSubCategory', 'setSaleSelectedSubCategory'],
  selectedProduct: ['saleSelectedProduct', 'setSaleSelectedProduct'],
  selectedTagGroup: ['saleSelectedTagGroup', 'setSaleSelectedTagGroup'],
  searchText: ['saleSearchText', 'setSaleSearchText'],
  isFullScreen: ['saleIsFullScreen', 'setSaleIsFullScreen'],
  categoryLayoutMode: ['saleCategoryLayoutMode', 'setSaleCategoryLayoutMode'],
  showCustomerScreen: ['saleShowCustomerScreen', 'setSaleShowCustomerScreen'],
  showProductImages: ['saleShowProductImages', 'setSaleShowProductImages'],
  showProductActions: ['saleShowProductActions', 'setSaleShowProductActions'],
  isHolding: ['saleIsHolding', 'setSaleIsHolding'],
  isTableOrderScreen: ['saleIsTableOrderScreen', 'setSaleIsTableOrderScreen'],
  isNewPackOrder: ['saleIsNewPackOrder', 'setSaleIsNewPackOrder'],
  isEmpty: ['saleIsEmpty', 'setSaleIsEmpty'],
  pavoEnabled: ['salePavoEnabled', 'setSalePavoEnabled'],
});
const department = fieldsOf(useDepartmentStore, {
  departments: ['deptDepartments', 'deptSetDepartments'],
  selectedDepartment: ['deptSelectedDepartment', 'deptSetSelectedDepartment'],
  ticketTagGroups: ['deptTicketTagGroups', 'deptSetTicketTagGroups'],
  isPackSaleScreen: ['deptIsPackSaleScreen', 'deptSetIsPackSaleScreen'],
  pendingTicketsCount: ['deptPendingTicketsCount', 'deptSetPendingTicketsCount'],
});
const selection = fieldsOf(useTicketProductSelectionStore, {
  selectedTicketItems: ['tktSelectedTicketItems', 'tktSetSelectedTicketItems'],
  lastOrderIndex: ['tktLastOrderIndex', 'tktSetLastOrderIndex'],
});
const payment = fieldsOf(usePaymentCartStore, {
  paymentTypes: ['paymentTypes', 'setPaymentTypes'],
  currencies: ['paymentCurrencies', 'setPaymentCurrencies'],
});
const config = fieldsOf(useConfigStore, {
  branchSettings: ['configBranchSettings', 'setConfigBranchSettings'],
});
const printer = fieldsOf(usePrinterStore, { printers: ['prtPrinters', 'prtSetPrinters'] });

export const NO_TICKET: Ticket = { products: [], totalAmount: 0, remainingAmount: 0 };
const editedTicket = () => useTicketProductSelectionStore.getState().tktCurrentTicket ?? NO_TICKET;
const currentDate = () => useConfigStore.getState().configBusinessDate?.date ?? null;

const SETTERS = {
  ...sale.setters,
  ...department.setters,
  ...selection.setters,
  ...payment.setters,
  ...config.setters,
  ...printer.setters,
  setTicket: (update: Update<Ticket, Ticket | null>) =>
    useTicketProductSelectionStore.getState().tktSetCurrentTicket(resolve(update, editedTicket())),
  setBusinessDate: (update: Update<string | null>) => {
    const date = resolve(update, currentDate());
    useConfigStore.getState().setConfigBusinessDate(date ? { date, isOpen: true } : null);
  },
};

/**
 * The sale screen's shared state with setters. Each setter is stable and takes a value or an updater, which
 * receives the latest value.
 */
export function useSaleScreenState() {
  const saleValues = sale.useValues();
  const departmentValues = department.useValues();
  const selectionValues = selection.useValues();
  const paymentValues = payment.useValues();
  const configValues = config.useValues();
  const printerValues = printer.useValues();
  const ticket = useTicketProductSelectionStore((state) => state.tktCurrentTicket) ?? NO_TICKET;
  const businessDate = useConfigStore((state) => state.configBusinessDate?.date) ?? null;
  return useMemo(
    () => ({
      ...saleValues,
      ...departmentValues,
      ...selectionValues,
      ...paymentValues,
      ...configValues,
      ...printerValues,
      ticket,
      businessDate,
      ...SETTERS,
    }),
    [
      saleValues,
      departmentValues,
      selectionValues,
      paymentValues,
      configValues,
      printerValues,
      ticket,
      businessDate,
    ],
  );
}

/** The same record without a subscription, for operations that read it when they are called. */
export const getSaleScreenState = (): SaleScreenState => ({
  ...sale.getValues(),
  ...department.getValues(),
  ...selection.getValues(),
  ...payment.getValues(),
  ...config.getValues(),
  ...printer.getValues(),
  ticket: editedTicket(),
  businessDate: currentDate(),
  ...SETTERS,
});

export type SaleScreenState = ReturnType<typeof useSaleScreenState>;

type Update<Value, Next = Value> = Next | ((current: Value) => Next);

const resolve = <Value, Next>(update: Update<Value, Next>, current: Value): Next =>
  typeof update === 'function' ? (update as (current: Value) => Next)(current) : update;

type Argument<Action> = Action extends (value: infer Next) => void ? Next : never;

/** Exposes store fields under the screen's names, for example `loading` and `setLoading`. */
function fieldsOf<
  State extends object,
  const Table extends Record<string, readonly [field: keyof State, action: keyof State]>,
>(store: ZopStore<State>, table: Table) {
  type Values = { [Name in keyof Table]: State[Table[Name][0]] };
  type Setters = {
    [Name in keyof Table & string as `set${Capitalize<Name>}`]: (
      update: Update<State[Table[Name][0]], Argument<State[Table[Name][1]]>>,
    ) => void;
  };
  const rows = Object.entries(table);
  const toValues = (state: State) =>
    Object.fromEntries(rows.map(([name, [field]]) => [name, state[field]])) as Values;
  return {
    useValues: facade(store, toValues),
    getValues: () => toValues(store.getState()),
    setters: Object.fromEntries(
      rows.map(([name, [field, action]]) => [
        `set${name.charAt(0).toUpperCase()}${name.slice(1)}`,
        (update: unknown) => {
          const state = store.getState();
          (state[action] as (value: unknown) => void)(resolve(update, state[field]));
        },
      ]),
    ) as Setters,
  };
}
