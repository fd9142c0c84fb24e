/*
 * Joins fields of six stores into one record that the sale screen reads and writes under its own
 * names. Tables pair each name with a store's field and action, and `fieldsOf` turns a table into
 * a hook, a plain read and setters. `useSaleScreenState` subscribes through the hooks, then builds
 * its record with the same `getSaleScreenState` that code outside React can call. No state is held
 * here: a setter writes to its store, and that change leads to the next record.
 */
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

/**
 * The tables are built while the module loads, above the definition of `fieldsOf`, so that must
 * stay a hoisted function declaration; a const arrow would throw here.
 */
const sale = fieldsOf(useSaleStore, {
  loading: ['saleLoading', 'setLoading', 'setSaleLoading'],
  categories: ['saleCategories', 'setCategories', 'setSaleCategories'],
  parentCategories: ['saleParentCategories', 'setParentCategories', 'setSaleParentCategories'],
  subCategories: ['saleSubCategories', 'setSubCategories', 'setSaleSubCategories'],
  products: ['saleProducts', 'setProducts', 'setSaleProducts'],
  filteredProducts: ['saleFilteredProducts', 'setFilteredProducts', 'setSaleFilteredProducts'],
  selectedCategory: ['saleSelectedCategory', 'setSelectedCategory', 'setSaleSelectedCategory'],
  selectedSubCategory: ['saleSelectedSubCategory', 'setSelectedSubCategory', 'setSaleSelectedSubCategory'],
  selectedProduct: ['saleSelectedProduct', 'setSelectedProduct', 'setSaleSelectedProduct'],
  selectedTagGroup: ['saleSelectedTagGroup', 'setSelectedTagGroup', 'setSaleSelectedTagGroup'],
  searchText: ['saleSearchText', 'setSearchText', 'setSaleSearchText'],
  isFullScreen: ['saleIsFullScreen', 'setIsFullScreen', 'setSaleIsFullScreen'],
  categoryLayoutMode: ['saleCategoryLayoutMode', 'setCategoryLayoutMode', 'setSaleCategoryLayoutMode'],
  showCustomerScreen: ['saleShowCustomerScreen', 'setShowCustomerScreen', 'setSaleShowCustomerScreen'],
  showProductImages: ['saleShowProductImages', 'setShowProductImages', 'setSaleShowProductImages'],
  showProductActions: ['saleShowProductActions', 'setShowProductActions', 'setSaleShowProductActions'],
  isHolding: ['saleIsHolding', 'setIsHolding', 'setSaleIsHolding'],
  isTableOrderScreen: ['saleIsTableOrderScreen', 'setIsTableOrderScreen', 'setSaleIsTableOrderScreen'],
  isNewPackOrder: ['saleIsNewPackOrder', 'setIsNewPackOrder', 'setSaleIsNewPackOrder'],
  isEmpty: ['saleIsEmpty', 'setIsEmpty', 'setSaleIsEmpty'],
  pavoEnabled: ['salePavoEnabled', 'setPavoEnabled', 'setSalePavoEnabled'],
});
const department = fieldsOf(useDepartmentStore, {
  departments: ['deptDepartments', 'setDepartments', 'deptSetDepartments'],
  selectedDepartment: ['deptSelectedDepartment', 'setSelectedDepartment', 'deptSetSelectedDepartment'],
  ticketTagGroups: ['deptTicketTagGroups', 'setTicketTagGroups', 'deptSetTicketTagGroups'],
  isPackSaleScreen: ['deptIsPackSaleScreen', 'setIsPackSaleScreen', 'deptSetIsPackSaleScreen'],
  pendingTicketsCount: ['deptPendingTicketsCount', 'setPendingTicketsCount', 'deptSetPendingTicketsCount'],
});
const selection = fieldsOf(useTicketProductSelectionStore, {
  selectedTicketItems: ['tktSelectedTicketItems', 'setSelectedTicketItems', 'tktSetSelectedTicketItems'],
  lastOrderIndex: ['tktLastOrderIndex', 'setLastOrderIndex', 'tktSetLastOrderIndex'],
});
/**
 * Only listed fields reach the record, so a change of `ppAmount` in this store does not re-render
 * the screen.
 */
const payment = fieldsOf(usePaymentCartStore, {
  paymentTypes: ['paymentTypes', 'setPaymentTypes', 'setPaymentTypes'],
  currencies: ['paymentCurrencies', 'setCurrencies', 'setPaymentCurrencies'],
});
const config = fieldsOf(useConfigStore, {
  branchSettings: ['configBranchSettings', 'setBranchSettings', 'setConfigBranchSettings'],
});
const printer = fieldsOf(usePrinterStore, { printers: ['prtPrinters', 'setPrinters', 'prtSetPrinters'] });

/**
 * One shared object stands for no ticket, so repeated reads compare equal and cause no render.
 * Updaters receive it too and must copy it, since a change in place would show in every later
 * empty ticket.
 */
export const NO_TICKET: Ticket = { products: [], totalAmount: 0, remainingAmount: 0 };
const editedTicket = () => useTicketProductSelectionStore.getState().tktCurrentTicket ?? NO_TICKET;
const currentDate = () => useConfigStore.getState().configBusinessDate?.date ?? null;

/**
 * Built once, which keeps each setter the same function across renders. Names must differ between
 * the tables, as a later spread replaces an earlier entry.
 */
const SETTERS = {
  ...sale.setters,
  ...department.setters,
  ...selection.setters,
  ...payment.setters,
  ...config.setters,
  ...printer.setters,
  // An updater gets `NO_TICKET` in place of null, so it can spread the ticket unchecked, yet it
  // may return null to clear it.
  setTicket: (update: Update<Ticket, Ticket | null>) =>
    useTicketProductSelectionStore.getState().tktSetCurrentTicket(resolve(update, editedTicket())),
  setBusinessDate: (update: Update<string | null>) => {
    const date = resolve(update, currentDate());
    // '2026-01-05' is stored as { date: '2026-01-05', isOpen: true }, while null or '' stores
    // null, which reads back as no date.
    useConfigStore.getState().setConfigBusinessDate(date ? { date, isOpen: true } : null);
  },
};

/**
 * The sale screen's shared state with setters. Each setter is stable and takes a value or an updater, which
 * receives the latest value.
 */
export const getSaleScreenState = () => ({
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

export type SaleScreenState = ReturnType<typeof getSaleScreenState>;

/** The same record for a component, which re-renders after each change of it. */
export function useSaleScreenState(): SaleScreenState {
  // These hooks must run in a fixed order and number. Their results only tell `useMemo` when to
  // rebuild; the record is read afresh from the stores, so a field added to it by hand also needs
  // an entry here, or its changes go unseen.
  const values = [
    sale.useValues(),
    department.useValues(),
    selection.useValues(),
    payment.useValues(),
    config.useValues(),
    printer.useValues(),
    useTicketProductSelectionStore(editedTicket),
    useConfigStore(currentDate),
  ];
  // biome-ignore lint/correctness/useExhaustiveDependencies: the record is built of these values
  return useMemo(getSaleScreenState, values);
}

type Update<Value, Next = Value> = Next | ((current: Value) => Next);

/**
 * A function counts as an updater: with 1 stored, `(last) => last + 1` gives 2, whereas a plain 5
 * is passed on as it is. A field that holds a function could not be set by value.
 */
const resolve = <Value, Next>(update: Update<Value, Next>, current: Value): Next =>
  typeof update === 'function' ? (update as (current: Value) => Next)(current) : update;

/**
 * Takes the accepted type from the store's action, as it may differ from the type of the field.
 */
type Argument<Action> = Action extends (value: infer Next) => void ? Next : never;

/** A row gives a store's field, the name of its setter on the screen, and the store's action behind that setter. */
function fieldsOf<
  State extends object,
  const Table extends Record<string, readonly [field: keyof State, setter: string, action: keyof State]>,
>(store: ZopStore<State>, table: Table) {
  type Values = { [Name in keyof Table]: State[Table[Name][0]] };
  // The `as` clause renames the keys: the row `loading` yields `setLoading`, which takes what
  // `setSaleLoading` accepts.
  type Setters = {
    [Name in keyof Table as Table[Name][1]]: (
      update: Update<State[Table[Name][0]], Argument<State[Table[Name][2]]>>,
    ) => void;
  };
  const rows = Object.entries(table);
  const toValues = (state: State) =>
    Object.fromEntries(rows.map(([name, [field]]) => [name, state[field]])) as Values;
  return {
    useValues: facade(store, toValues),
    getValues: () => toValues(store.getState()),
    setters: Object.fromEntries(
      rows.map(([, [field, setter, action]]) => [
        setter,
        (update: unknown) => {
          // Read at each call, not when the setter is made, so two `last + 1` updates in a row
          // take 0 to 2.
          const state = store.getState();
          (state[action] as (value: unknown) => void)(resolve(update, state[field]));
        },
      ]),
    ) as Setters,
  };
}
