/*
 * Gives components the ticket being edited, with the store's fields and actions under shorter
 * names. Values derived from the ticket are worked out on each render and not stored, so they
 * cannot fall out of step with it.
 */
import { facade } from '@/core/store/facade';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/**
 * One shared array, so that products keeps its identity while there is no ticket; a new array per
 * render would rerun effects that depend on it. It must not be changed in place.
 */
const NO_LINES: TicketItem[] = [];

const useTicketStore = facade(useTicketProductSelectionStore, (state) => ({
  ticket: state.tktCurrentTicket,
  selectedTicketItems: state.tktSelectedTicketItems,
  lastOrderIndex: state.tktLastOrderIndex,
  isLocked: state.tktIsLocked,
  setTicket: state.tktSetCurrentTicket,
  updateTicket: state.tktUpdateCurrentTicket,
  clearTicket: state.tktClearCurrentTicket,
  addProduct: state.tktAddProductToTicket,
  updateProduct: state.tktUpdateProductInTicket,
  removeProduct: state.tktRemoveProductFromTicket,
  setProducts: state.tktSetTicketProducts,
  setSelectedItems: state.tktSetSelectedTicketItems,
  toggleSelectedItem: state.tktToggleSelectedTicketItem,
  addSelectedItem: state.tktAddSelectedTicketItem,
  removeSelectedItem: state.tktRemoveSelectedTicketItem,
  clearSelectedItems: state.tktClearSelectedTicketItems,
  setOrderIndex: state.tktSetLastOrderIndex,
  setLocked: state.tktSetIsLocked,
  resetState: state.tktResetTicketState,
}));

/** The ticket being edited and values derived from it. */
export function useCurrentTicket() {
  const state = useTicketStore();
  const { ticket } = state;
  const products = ticket?.products ?? NO_LINES;
  // A line without an id counts as both new and unsaved, while one with an id and isNew set is new
  // only. Without a ticket the amounts are 0 and the flags false. The customer, department and
  // table objects are built anew on each render, so depend on their fields rather than on the
  // objects.
  return {
    ...state,
    products,
    totalAmount: ticket?.totalAmount ?? 0,
    remainingAmount: ticket?.remainingAmount ?? 0,
    hasProducts: products.length > 0,
    hasNewProducts: products.some((line) => !line.id || line.isNew),
    hasUnsavedProducts: products.some((line) => !line.id),
    ticketId: ticket?.id,
    isPaid: ticket?.isPaid ?? false,
    payments: ticket?.payments,
    discounts: ticket?.discounts,
    tags: ticket?.tags,
    customer: {
      id: ticket?.customerId,
      name: ticket?.customerName,
      phone: ticket?.phoneNumber,
      address: ticket?.address,
    },
    department: { id: ticket?.departmentId, name: ticket?.departmentName, type: ticket?.departmentType },
    table: { id: ticket?.tableId, name: ticket?.tableName },
  };
}
