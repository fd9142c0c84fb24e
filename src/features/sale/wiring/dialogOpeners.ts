/*
 * Opens the sale screen's dialogs by passing each one's name to the UI store; the tags dialog also
 * needs its group selected first.
 */
import type { TicketTagGroup } from '@/data/tags/tagTypes';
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
    const { ticketTagGroups, setSelectedTagGroup } = getSaleScreenState();
    // Ids are compared as text, so 7 finds '7', and the name is tried only when no id fits.
    // Without a match nothing is selected or opened.
    const group =
      ticketTagGroups.find((own) => String(own.id) === String(id)) ??
      ticketTagGroups.find((own) => own.name === name);
    if (!group) return;
    setSelectedTagGroup(group);
    open('mdlShowTicketTagsModal');
  },
};
