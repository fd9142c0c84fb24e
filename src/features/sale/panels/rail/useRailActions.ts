/*
 * Gathers the role, department, terminal and device facts that the rail rules depend on and
 * applies the rules to the current ticket and selection. The subscriptions work on flat visibility
 * maps; only after them are the maps turned into button objects, in two groups for actions and
 * navigation.
 */
import { useShallow } from 'zustand/react/shallow';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { usePavoStatus } from '@/features/payment/terminal/usePavoStatus';
import { useHasCashDrawer } from '@/features/sale/printing/printButtonState';
import {
  useCanCancelTicketAction,
  useCanShowCancelTransactions,
  useCanUsePavo,
  useDepartmentType,
  useTicketValue,
} from '@/features/sale/saleSelectors';
import { NO_TICKET } from '@/features/sale/useSaleScreenState';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useDeviceType } from '@/ui/useDeviceType';
import {
  type RailContext,
  toActionVisibility,
  toNavigationVisibility,
  toRailActions,
  toTagActions,
} from './railRules';

/** A change of the ticket re-renders the caller only if it changes the buttons. */
export function useRailActions() {
  // A new object on every render, so the selectors below see the current facts.
  const context: RailContext = {
    role: useRoleStore((role) => role.roleUserRole),
    departmentType: useDepartmentType(),
    departments: useDepartmentStore((dept) => dept.deptDepartments),
    tagGroups: useDepartmentStore((dept) => dept.deptTicketTagGroups),
    isLineMode: useSaleStore((sale) => sale.saleShowProductActions),
    isPackSaleScreen: useDepartmentStore((dept) => dept.deptIsPackSaleScreen),
    isTablet: useDeviceType().isTablet,
    canShowCancelTransactions: useCanShowCancelTransactions(),
    canCancelTicketAction: useCanCancelTicketAction(),
    canUsePavo: useCanUsePavo(),
    pavoPartialStatus: usePavoStatus().pavoPartialStatus,
    hasCashDrawer: useHasCashDrawer(),
  };
  // useShallow compares one level deep, which suffices for a map of booleans and 'disabled'.
  // Selecting the finished buttons here would yield new objects each time, so no two results would
  // count as equal.
  const actions = useTicketProductSelectionStore(
    useShallow(({ tktCurrentTicket, tktSelectedTicketItems }) =>
      toActionVisibility(tktCurrentTicket ?? NO_TICKET, tktSelectedTicketItems, context),
    ),
  );
  const navigation = useTicketValue((ticket) => toNavigationVisibility(ticket, context));
  // Tag buttons are appended, so they follow the fixed ones.
  return {
    actions: [...toRailActions(actions), ...toTagActions(context)],
    navigation: toRailActions(navigation),
  };
}
