/*
 * Runs the ticket hooks side by side and hands the screen one record of actions. The hooks get
 * functions that read the options, so an action works on the stores as they are when it runs, not
 * as they were at the render. Some hooks need results of others, and these are passed on through
 * the same functions. Navigation and the two most used setters go through a guard that stops
 * working once the screen is unmounted.
 */
import { useState } from 'react';
import type { MainRoutes } from '@/data/mainRoutes';
import { useProductSelection } from '@/features/ticket/adding/useProductSelection';
import { useDiscountNoteOperations } from '@/features/ticket/discounts/useDiscountNoteOperations';
import { useTicketItemOperations } from '@/features/ticket/lines/useTicketItemOperations';
import { useTicketItemSelection } from '@/features/ticket/lines/useTicketItemSelection';
import { useCategoryNavigation } from '@/features/ticket/menu/useCategoryNavigation';
import { useDepartmentOperations } from '@/features/ticket/moving/useDepartmentOperations';
import { TABLE_LIST } from '@/features/ticket/sending/ticketOperation';
import { useTicketOperations } from '@/features/ticket/sending/useTicketOperations';
import { useHelperFunctions } from '@/features/ticket/useHelperFunctions';
import { useIsMounted } from '@/ui/useIsMounted';
import { usePrintOperations } from '../printing/usePrintOperations';
import { dialogOpeners } from './dialogOpeners';
import { numpadActions } from './numpadActions';
import { useSalePayments } from './paymentOperations';
import { navigateToTarget, type SaleNavigation } from './saleNavigation';
import { readSaleOptions, type SaleOptions } from './saleOptions';
import { ticketEdits } from './ticketEdits';
import { useNativeUIOperations } from './useNativeUIOperations';

type ReturnRoute = NonNullable<MainRoutes['SaleScreen']>['returnsTo'];

/** Joins the ticket hooks into one stable record. Subscribes to no store. */
export function useSaleOperations(stack: SaleNavigation, returnsTo?: ReturnRoute) {
  const { navigation, read } = useWhileMounted(stack, returnsTo);
  // The return route counts only for a target without params. With params such as `{ splitMode:
  // true }` the target opens its own route, even if `returnsTo` is set.
  const onNavigate = (target: string, params?: object) =>
    returnsTo && !params ? navigation.popTo(returnsTo) : navigateToTarget(navigation, target, params);

  const formats = useHelperFunctions();
  const { filterProductsByCategory, ...categories } = useCategoryNavigation(read);
  const products = useProductSelection(read);
  const selection = useTicketItemSelection(read);
  const discounts = useDiscountNoteOperations(read);
  const departments = useDepartmentOperations(() => ({ ...read(), filterProductsByCategory }));
  const { updateDiscountAfterGift, ...lines } = useTicketItemOperations(() => ({
    ...read(),
    onNavigate,
    // `payments` is declared further down, so it may be touched only inside this callback, which
    // runs after the render. Reading it directly while the hooks are being set up would throw.
    closePaidTicket: (ticket) => payments.onPaymentComplete(ticket),
  }));
  const printing = usePrintOperations({
    onNavigate,
    // Wrapped for the same reason: the ticket operations are created after printing, which they
    // need for `onAutoPrint`.
    onCloseTicket: (isStatus): Promise<void> => handleCloseTicket(isStatus),
    onSaveTicket: (): Promise<string | null> => handleSaveTicket(),
  });
  const { handleCloseTicket, handleSaveTicket, ...ticket } = useTicketOperations(() => ({
    ...read(),
    onNavigate,
    onAutoPrint: printing.handleAutoPrint,
    updatePendingTicketsCount: departments.updatePendingTicketsCount,
  }));
  // The spread of `products` supplies the `handleProductSelect` that the search requires.
  const ui = useNativeUIOperations(() => ({ ...read(), ...products, navigation, filterProductsByCategory }));
  const payments = useSalePayments(() => ({
    ...read(),
    ...printing,
    handleCloseTicket,
    onNavigate,
    filterProductsByCategory,
  }));

  // The initializer runs once, so the record keeps its identity and holds the functions of the
  // first render. An action added here must get current values through `read`, since a value
  // captured from the render would stay at its first state. Later entries replace earlier ones of
  // the same name, so the order of the spreads matters.
  const [actions] = useState(() => {
    const { setTicket, setSelectedTicketItems, setSelectedProduct, setSelectedTagGroup, setLastOrderIndex } =
      read();
    return {
      setTicket,
      setSelectedTicketItems,
      setSelectedProduct,
      setSelectedTagGroup,
      setLastOrderIndex,
      ...formats,
      ...categories,
      ...products,
      ...selection,
      ...discounts,
      ...departments,
      ...lines,
      ...printing,
      ...ticket,
      ...dialogOpeners,
      ...numpadActions,
      ...ticketEdits(read),
      ...payments,
      // The argument is fixed, so a press event handed over by a button cannot arrive as the flag.
      handleCloseTicket: () => handleCloseTicket(false),
      /** Stores the ticket and stays on it. Returns its id, or null after showing the error. */
      onSaveTicket: handleSaveTicket,
      onUpdateDiscountAfterGift: updateDiscountAfterGift,
      onPrint: printing.handlePrintClick,
      onSearchChange: ui.handleSearch,
      onSearchSubmit: ui.handleSearchSubmit,
      onChangeTable: ui.handleChangeTable,
      onSelectTable: ui.handleChangeTable,
      handleBack: ui.handleBack,
      handleNavigateToPackage: ui.handleNavigateToPackage,
      /** Leaves without the checks of `handleBack`. */
      navigateToTableList: () => onNavigate(TABLE_LIST),
      /** Starts a new visit, with its own department, menu and tag groups. */
      reopenScreen: (params: MainRoutes['SaleScreen']) => navigation.replace('SaleScreen', params),
    };
  });
  return actions;
}

/** A response that arrives after the user has left must neither navigate nor change the next ticket. */
function useWhileMounted(stack: SaleNavigation, returnsTo?: ReturnRoute) {
  const isMounted = useIsMounted();

  // The check is made at each call and not when the action is wrapped. After the unmount the call
  // is dropped without an error.
  const guard =
    <Args extends unknown[]>(action: (...args: Args) => void) =>
    (...args: Args): void => {
      if (isMounted()) action(...args);
    };
  // A sale with a return route is not treated as self-service, even in a takeaway department. Of
  // the setters, just the two wrapped here are guarded.
  const read = (): SaleOptions => {
    const options = readSaleOptions();
    return {
      ...options,
      selfServiceTicketStatus: options.selfServiceTicketStatus && !returnsTo,
      setTicket: guard(options.setTicket),
      setSelectedTicketItems: guard(options.setSelectedTicketItems),
    };
  };
  // Wrapping loses the generic signatures of the two methods, and the cast gives them back.
  const navigation = { popTo: guard(stack.popTo), replace: guard(stack.replace) } as SaleNavigation;
  return { navigation, read };
}
