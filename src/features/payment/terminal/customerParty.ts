import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore } from '@/core/store/createZopStore';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import type { PavoCustomerParty } from './model/saleTypes';

interface InvoiceState {
  /** Without `ticketId` the party belongs to the unsaved ticket being edited. */
  currentCustomerParty: { party: PavoCustomerParty; ticketId?: string } | null;
}

const useInvoiceStore = createZopStore<InvoiceState>('PavoInvoice', () => ({ currentCustomerParty: null }), {
  excludedFields: ['currentCustomerParty'],
});

const setInvoice = (invoice: InvoiceState['currentCustomerParty']) =>
  useInvoiceStore.setState({ currentCustomerParty: invoice }, false, 'pavoInvoice/set');

const editedTicketId = () => useTicketProductSelectionStore.getState().tktCurrentTicket?.id || undefined;

/** Sets the invoice customer of the ticket being edited. */
export const setCustomerParty = (party: PavoCustomerParty): void =>
  setInvoice({ party, ticketId: editedTicketId() });

export function getCustomerParty(ticketId = editedTicketId()): PavoCustomerParty | null {
  const invoice = useInvoiceStore.getState().currentCustomerParty;
  return invoice && invoice.ticketId === ticketId ? invoice.party : null;
}

/** With a ticket id, the party of another ticket is kept. */
export function clearCustomerParty(ticketId?: string): void {
  if (!ticketId || getCustomerParty(ticketId)) setInvoice(null);
}

onSessionEnded(clearCustomerParty);
onBranchChanged(clearCustomerParty);

useTicketProductSelectionStore.subscribe(
  (state) => state.tktCurrentTicket,
  (ticket, previous) => {
    const invoice = useInvoiceStore.getState().currentCustomerParty;
    if (!invoice || invoice.ticketId) return;
    if (!ticket || !previous || !isSameDraft(previous, ticket)) setInvoice(null);
    else if (ticket.id) setInvoice({ ...invoice, ticketId: ticket.id });
  },
);

/** An unsaved ticket has no id; it is recognised by its lines or, while it has none, by its place. */
function isSameDraft(draft: Ticket, next: Ticket): boolean {
  if (!draft.products.length) {
    return !next.id && next.tableId === draft.tableId && next.departmentId === draft.departmentId;
  }
  const keys = new Set(draft.products.map((line) => line.transactionId));
  return next.products.some((line) => line.transactionId && keys.has(line.transactionId));
}
