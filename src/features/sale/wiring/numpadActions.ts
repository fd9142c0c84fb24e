import { storageService } from '@/core/session/storageService';
import { parseDecimal } from '@/core/utils/amounts';
import { sameLine } from '@/data/tickets/ticketTotals';
import { dispatchSaleFloatingNumpadKey } from '@/features/ticket/dialogs/floatingNumpad';
import { withLineQuantity, withQuantity } from '@/features/ticket/lines/lineQuantity';
import { useSaleStore } from '@/features/ticket/saleStore';
import { refuseWhileBusy } from '@/features/ticket/saleVisit';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { getSaleScreenState } from '../useSaleScreenState';

const sale = useSaleStore.getState;

/** The typed number, 0 if there is none. */
export const readNumpad = (): number => parseDecimal(sale().saleNumpadValue) || 0;

// A number typed for one line or ticket must not count for the next.
useTicketProductSelectionStore.subscribe((now, before) => {
  const isSameTicket = now.tktCurrentTicket?.id === before.tktCurrentTicket?.id;
  const isSameSelection = now.tktSelectedTicketItems.length === before.tktSelectedTicketItems.length;
  if (sale().saleNumpadValue && !(isSameTicket && isSameSelection)) sale().clearSaleNumpadValue();
});

export const numpadActions = {
  /** `key` is a digit, "," or "backspace". An open dialog gets it first. */
  onNumpadKeyPress: (key: string): void => {
    if (dispatchSaleFloatingNumpadKey(key)) return;
    if (refuseWhileBusy()) return;
    sale().saleNumpadKeyPress(key);
    const quantity = readNumpad();
    if (quantity > 0) setSelectedQuantity(quantity);
  },
  onNumpadClose: (): void => {
    setPinned(false);
    sale().setSaleShowNumpad(false);
  },
  onNumpadTogglePin: (): void => setPinned(!sale().saleIsNumpadPinned),
};

function setSelectedQuantity(quantity: number): void {
  const { ticket, selectedTicketItems, setTicket, setSelectedTicketItems } = getSaleScreenState();
  const [entry, ...others] = selectedTicketItems;
  if (!entry || others.length) return;
  // The copy in the selection does not know that its line has been stored since.
  const line = ticket.products.find((own) => sameLine(own, entry));
  if (!line || line.isSendDb) return;
  setTicket(withLineQuantity(ticket, line, quantity));
  setSelectedTicketItems([withQuantity(entry, quantity)]);
}

function setPinned(isPinned: boolean): void {
  sale().setSaleNumpadPinned(isPinned);
  void storageService.setNumpadPinned(isPinned);
}
