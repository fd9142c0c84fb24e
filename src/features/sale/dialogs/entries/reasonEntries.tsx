/*
 * Runs the gift, void and waste dialogs through one component that differs by `type`. The type
 * picks the local action given to the modal, and `finish` brings the ticket up to date after a
 * success. A ticket without an id gets its gifted totals through `setTicket`, while one with an id
 * is refreshed. Then the selection is cleared, and a gift on a ticket with an id also updates the
 * discount.
 */
import { useRoleStore } from '@/core/session/rights/roleStore';
import { useSaleActions } from '@/features/sale/saleActions';
import { useTicketValue } from '@/features/sale/saleSelectors';
import { getSaleScreenState } from '@/features/sale/useSaleScreenState';
import { withGiftedTotals } from '@/features/ticket/lines/lineStates';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { refreshCurrentTicket } from '../editedTicket';
import type { DialogEntryProps } from '../entryProps';
import { ReasonSelectModal } from '../ticket/reasons/ReasonSelectModal';

export const GiftEntry = (entry: DialogEntryProps) => <ReasonEntry type="gift" {...entry} />;
export const VoidEntry = (entry: DialogEntryProps) => <ReasonEntry type="void" {...entry} />;
export const WasteEntry = (entry: DialogEntryProps) => <ReasonEntry type="waste" {...entry} />;

/**
 * The keys define the allowed reason types. `as const` keeps the action names literal, so the
 * lookup in `actions` stays type-checked.
 */
const LOCAL_ACTIONS = {
  gift: 'localGiftAction',
  void: 'localVoidAction',
  waste: 'localWasteAction',
} as const;

function ReasonEntry({ type, onClose }: DialogEntryProps & { type: keyof typeof LOCAL_ACTIONS }) {
  const actions = useSaleActions();
  const ticketId = useTicketValue(({ id }) => id);
  const selection = useTicketProductSelectionStore((state) => state.tktSelectedTicketItems);
  const userRole = useRoleStore((role) => role.roleUserRole);

  // Compares the live ticket with the one this render was made for, as another ticket may be
  // opened during an await.
  const isStillEdited = () => getSaleScreenState().ticket.id === ticketId;
  async function finish(): Promise<void> {
    if (!ticketId) actions.setTicket((ticket) => withGiftedTotals(ticket));
    else if (isStillEdited()) await refreshCurrentTicket();
    // Checked again after the refresh, since clearing now could otherwise empty the selection of a
    // different ticket.
    if (!isStillEdited()) return;
    // The correction counts selected lines as gifted, which is wrong for the rest of a partly gifted line.
    actions.clearTicketItemSelection();
    if (ticketId && type === 'gift') await actions.onUpdateDiscountAfterGift();
  }

  return (
    <ReasonSelectModal
      isOpen
      type={type}
      selectedItems={selection}
      ticketId={ticketId}
      userRole={userRole}
      localAction={actions[LOCAL_ACTIONS[type]]}
      onSuccess={finish}
      onClose={onClose}
    />
  );
}
