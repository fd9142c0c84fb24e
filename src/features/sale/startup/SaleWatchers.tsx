import { useEffect } from 'react';
import { Platform } from 'react-native';
import { noteUnsentLines } from '@/core/session/otherTabs';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { findMissingTagGroup } from '@/features/ticket/tags/tagRules';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useUiStore } from '@/ui/store/uiStore';
import { useHardwareBack } from '@/ui/useHardwareBack';
import { useSaleActions } from '../saleActions';
import { useTicketValue } from '../saleSelectors';

/** Keeps dependent state up to date. A component of its own, so that these changes re-render no panel. */
export function SaleWatchers() {
  useProductActionsFlag();
  usePendingTicketsCount();
  useMandatoryTagDialog();
  usePageLeaveWarning();
  // The same checks as "Geri", so that the back key does not discard an order silently.
  useHardwareBack(useSaleActions().handleBack);
  return null;
}

function useProductActionsFlag(): void {
  const hasSelection = useTicketProductSelectionStore((state) => state.tktSelectedTicketItems.length > 0);
  const isShown = useSaleStore((sale) => sale.saleShowProductActions);
  useEffect(() => {
    if (isShown !== hasSelection) useSaleStore.getState().setSaleShowProductActions(hasSelection);
  }, [hasSelection, isShown]);
}

function usePendingTicketsCount(): void {
  const { updatePendingTicketsCount } = useSaleActions();
  const departmentId = useDepartmentStore((dept) => dept.deptSelectedDepartment?.id);
  useEffect(() => {
    if (departmentId) void updatePendingTicketsCount();
  }, [departmentId, updatePendingTicketsCount]);
}

/** A new ticket on a table asks for its mandatory tags until all have a value. */
function useMandatoryTagDialog(): void {
  const { onSelectTicketTagGroup } = useSaleActions();
  const groups = useDepartmentStore((dept) => dept.deptTicketTagGroups);
  const isOpen = useUiStore((ui) => ui.mdlShowTicketTagsModal);
  const missing = useTicketValue(({ id, tableId, tags }) =>
    tableId && !id ? findMissingTagGroup(groups, tags) : undefined,
  );
  useEffect(() => {
    if (missing && !isOpen) onSelectTicketTagGroup(missing);
  }, [missing, isOpen, onSelectTicketTagGroup]);
}

/** While lines are unsent, the browser asks before it closes the page, and another tab asks before it locks the till. */
function usePageLeaveWarning(): void {
  const hasUnsentLines = useTicketValue(({ products }) => products.some((line) => !line.isSendDb));
  useEffect(() => {
    if (Platform.OS !== 'web' || !hasUnsentLines) return;
    const ask = (event: Event) => event.preventDefault();
    window.addEventListener('beforeunload', ask);
    const stopNoting = noteUnsentLines();
    return () => {
      window.removeEventListener('beforeunload', ask);
      stopNoting();
    };
  }, [hasUnsentLines]);
}
