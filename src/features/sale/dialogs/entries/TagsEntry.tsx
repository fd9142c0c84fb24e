/*
 * Feeds the tag dialog from the sale, department and payment stores and carries on with what the
 * dialog interrupted. A payment or a send may be waiting for a mandatory tag; its flag is cleared
 * on closing, and the action goes on only when the mandatory tags are complete. Tags on an unsaved
 * ticket are computed locally, while a change on the server is followed by a reload.
 */
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useSaleActions } from '@/features/sale/saleActions';
import { useTicketValue } from '@/features/sale/saleSelectors';
import { NO_TICKET } from '@/features/sale/useSaleScreenState';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { closeIfSettled } from '@/features/ticket/lines/closeSettledTicket';
import { useSaleStore } from '@/features/ticket/saleStore';
import { startTicket } from '@/features/ticket/sending/ticketOperation';
import { withoutTag, withTag } from '@/features/ticket/tags/tagRules';
import { useUiStore } from '@/ui/store/uiStore';
import { refreshCurrentTicket } from '../editedTicket';
import type { DialogEntryProps } from '../entryProps';
import { TicketTagsModal } from '../ticket/tags/TicketTagsModal';

export function TagsEntry({ onClose }: DialogEntryProps) {
  const { setTicket, setSelectedTagGroup, navigateToTableList, onPaymentComplete, handleCloseTicket } =
    useSaleActions();
  const ticket = useTicketValue((edited) => edited);
  const group = useSaleStore((sale) => sale.saleSelectedTagGroup);
  const isNewPackOrder = useSaleStore((sale) => sale.saleIsNewPackOrder);
  const groups = useDepartmentStore((dept) => dept.deptTicketTagGroups);
  const department = useDepartmentStore((dept) => dept.deptSelectedDepartment);
  const isPackSaleScreen = useDepartmentStore((dept) => dept.deptIsPackSaleScreen);
  const isPaymentWaiting = usePaymentCartStore((cart) => cart.ppPendingPaymentAfterTags);

  const isSendWaiting = useSaleStore((sale) => sale.saleSendsAfterTags);

  // Clears both flags on every way out, so an abandoned payment or send does not start after a
  // later tag dialog.
  const close = () => {
    onClose();
    if (isSendWaiting) useSaleStore.getState().setSaleSendsAfterTags(false);
    if (isPaymentWaiting) usePaymentCartStore.getState().setPpPendingPaymentAfterTags(false);
  };
  /** A campaign may leave nothing to pay. */
  const refresh = async () => {
    // A failed reload gives false instead of throwing, so the check for a settled ticket runs
    // either way.
    await refreshCurrentTicket();
    await closeIfSettled(ticket, onPaymentComplete);
  };
  // Runs right after `close`, so it needs the rendered value and not the store's.
  const resume = () => {
    // The payment goes first: if both are waiting, only the payment opens.
    if (isPaymentWaiting) useUiStore.getState().mdlOpenModal('mdlShowPaymentModal');
    else if (isSendWaiting) void handleCloseTicket();
  };

  // The tag callbacks pass setTicket a function, so they build on the current ticket and not on
  // the rendered one.
  return (
    <TicketTagsModal
      isOpen
      ticket={ticket}
      ticketTagGroups={groups}
      selectedTagGroup={group}
      setSelectedTagGroup={setSelectedTagGroup}
      selectedDepartment={department}
      isPackSaleScreen={isPackSaleScreen}
      isNewPackOrder={isNewPackOrder}
      onTagAdded={(entry) => setTicket((own) => recomputeTicket({ ...own, tags: withTag(own.tags, entry) }))}
      onTagRemoved={(name) =>
        setTicket((own) => recomputeTicket({ ...own, tags: withoutTag(own.tags, name) }))
      }
      onSuccess={refresh}
      onClose={close}
      onForceTagComplete={resume}
      onReturnTable={() => {
        // Drops the edited ticket before leaving, so its lines do not remain on the till.
        startTicket(NO_TICKET);
        navigateToTableList();
      }}
    />
  );
}
