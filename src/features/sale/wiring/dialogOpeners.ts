import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { withFormerGroups } from '@/features/ticket/tags/tagRules';
import type { SaleDialog } from '@/ui/store/saleDialogsSlice';
import { useUiStore } from '@/ui/store/uiStore';
import { getSaleScreenState } from '../useSaleScreenState';

const open = (dialog: SaleDialog): void => useUiStore.getState().mdlOpenModal(dialog);

export const dialogOpeners = {
  onOpenTickets: () => open('mdlShowOpenTicketsModal'),
  onSelectCustomer: () => open('mdlShowSelectCustomerModal'),
  onOpenPendingTickets: () => open('mdlShowPendingTicketsModal'),
  onOpenInvoiceMode: () => open('mdlShowInvoiceModeModal'),
  /** Opens the tags dialog for the department's group with the same id, or else the same name. */
  onSelectTicketTagGroup: ({ id, name }: Pick<TicketTagGroup, 'id' | 'name'>): void => {
    const { ticket, ticketTagGroups, setSelectedTagGroup } = getSaleScreenState();
    const groups = withFormerGroups(ticketTagGroups, ticket.tags);
    const group =
      groups.find((own) => String(own.id) === String(id)) ?? groups.find((own) => own.name === name);
    if (!group) return;
    setSelectedTagGroup(group);
    open('mdlShowTicketTagsModal');
  },
};
