import '@/features/payment/terminal/registerPavoTerminal';
import { useShallow } from 'zustand/react/shallow';
import { useRoleStore } from '@/core/session/rights/roleStore';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { getSaleTerminal } from '@/features/ticket/saleTerminal';
import { isLockedByOther } from '@/features/ticket/sending/sameBill';
import { isCancellable } from '@/features/ticket/sending/useTicketOperations';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { type LineRules, toLineRules } from './saleRules';
import { NO_TICKET } from './useSaleScreenState';

/** Selects from the ticket being edited. Records and lists are compared shallowly. */
export const useTicketValue = <Value>(select: (ticket: Ticket) => Value): Value =>
  useTicketProductSelectionStore(useShallow((state) => select(state.tktCurrentTicket ?? NO_TICKET)));

/** A line whose units were all moved to another table stays on the ticket. */
export const useBasketLines = (): TicketItem[] =>
  useTicketValue(({ products }) => products.filter(({ quantity }) => quantity !== 0));

/** True while another till has locked the ticket. */
export const useIsTicketLocked = (): boolean => useTicketValue(isLockedByOther);

/** The layout can show before the ticket has been read. An occupied table must not look empty meanwhile. */
export function useIsStarting(): boolean {
  const isLoading = useSaleStore((sale) => sale.saleLoading);
  const hasTicket = useTicketProductSelectionStore((state) => state.tktCurrentTicket !== null);
  return isLoading && !hasTicket;
}

export const useDepartmentType = () => useDepartmentStore((dept) => dept.deptSelectedDepartment?.type);

/** Selects from the line action rules, for example `(rules) => rules.canGiftItems()`. Compared shallowly. */
export function useLineRules<Value>(select: (rules: LineRules) => Value): Value {
  const userRole = useRoleStore((role) => role.roleUserRole);
  const departmentType = useDepartmentType();
  return useTicketProductSelectionStore(
    useShallow(({ tktCurrentTicket, tktSelectedTicketItems: selectedTicketItems }) => {
      const ticket = tktCurrentTicket ?? NO_TICKET;
      return select(toLineRules({ ticket, selectedTicketItems, userRole, departmentType }));
    }),
  );
}

export const useCanChangeTable = (): boolean => useLineRules((rules) => rules.canChangeTable);

export const useHasChangeTableRole = (): boolean => useRoleStore((role) => role.roleUserRole.changeTable);

export const useCanShowCancelTransactions = (): boolean =>
  useTicketValue(({ id, products, payments, discounts }) =>
    Boolean(((id || products.length) && payments?.length) || discounts?.length),
  );

/** The terminal's result depends on its settings and pairing, which the Pavo store holds. */
export const useCanUsePavo = (): boolean => usePavoStore(() => getSaleTerminal().canUsePavo());

export function useCanCancelTicketAction(): boolean {
  // The rule also depends on the terminal.
  useCanUsePavo();
  return useTicketValue(isCancellable);
}
