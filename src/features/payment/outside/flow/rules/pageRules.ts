import { roundMoney } from '@/core/utils/amounts';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { sumOf } from '@/features/payment/flow/rules/lineAmounts';
import type { PartialPaymentItem, PavoSettings } from '@/features/payment/terminal/pavoTypes';

export interface PavoAccess {
  canUsePavo: () => boolean;
  pavoPartialControl: () => boolean;
  getPavoPairingStatus: () => boolean;
  getPavoInfo: () => PavoSettings | null;
}

interface PageSetters {
  onSetAmount?: (amount: number) => void;
  onSetCurrentAmount?: (text: string) => void;
  onSetCurrentTicket?: (text: string) => void;
  onSetSelectedTicketItemsTotalAmount?: (amount: number) => void;
  onSetPaySelectedTicketItems?: (lines: TicketItem[]) => void;
  onSetPartialPaymentItems?: (items: PartialPaymentItem[]) => void;
}

export interface AmountKeyInput extends PageSetters {
  /** A digit, ".", or the empty string for the clear key. */
  char: string;
  currentAmount: string;
  ticketRemainingAmount: number;
  isOtherPayment?: boolean;
  ticketProducts?: TicketItem[];
  onUpdateTicketProducts?: (lines: TicketItem[]) => void;
}

interface SelectionInput extends PageSetters {
  paySelectedTicketItems: TicketItem[];
  ticketRemainingAmount: number;
}

interface RatioInput extends SelectionInput {
  /** The number of parts. */
  amount: number;
  selectedTicketItemsTotalAmount: number;
}

interface CloseInput {
  ticketIsPaid: boolean;
  isOtherPayment?: boolean;
  onCloseModal?: () => void;
  onCloseTicket?: (isStatus: boolean, shouldPrint: boolean) => unknown;
}

export function changeAmount(input: AmountKeyInput, pavo: PavoAccess) {
  const toResult = (currentAmount: string) => ({
    amount: Number.parseFloat(currentAmount) || 0,
    currentAmount,
    selectedTicketItemsTotalAmount: 0,
    paySelectedTicketItems: [] as TicketItem[],
  });
  const { char, ticketProducts } = input;
  const text = input.currentAmount || '0';
  if (text.startsWith('0.00')) {
    input.onSetAmount?.(0);
    input.onSetCurrentAmount?.('0');
    return toResult('0');
  }

  let typed = text === '0' && char !== '.' ? char : text + char;
  if (!char) {
    if (ticketProducts)
      input.onUpdateTicketProducts?.(ticketProducts.map((line) => ({ ...line, selectedQuantity: 0 })));
    typed = pavo.pavoPartialControl() && !input.isOtherPayment ? String(input.ticketRemainingAmount) : '0';
  }
  const result = toResult(typed);
  input.onSetCurrentAmount?.(typed);
  input.onSetSelectedTicketItemsTotalAmount?.(0);
  input.onSetPaySelectedTicketItems?.([]);
  input.onSetAmount?.(result.amount);
  return result;
}

export function getPaymentTicketItemAmount(input: SelectionInput): number {
  const value = sumOf(input.paySelectedTicketItems.map((line) => line.paymentPagePrice ?? 0));
  const total = Math.min(value, input.ticketRemainingAmount);
  input.onSetSelectedTicketItemsTotalAmount?.(total);
  return total;
}

/** One of `amount` equal shares. Null while the terminal takes the partial payments. */
export function ratioCalculate(input: RatioInput, pavo: PavoAccess): number | null {
  if (pavo.pavoPartialControl() || !(input.amount > 0)) return null;
  const whole = input.paySelectedTicketItems.length
    ? input.selectedTicketItemsTotalAmount
    : input.ticketRemainingAmount;
  const share = roundMoney(whole / input.amount);
  input.onSetAmount?.(share);
  input.onSetCurrentAmount?.('');
  return share;
}

export function resetData(setters: PageSetters): void {
  setters.onSetAmount?.(0);
  setters.onSetCurrentAmount?.('');
  setters.onSetCurrentTicket?.('');
}

export function resetPaymentInfo(setters: PageSetters): void {
  resetData(setters);
  setters.onSetPaySelectedTicketItems?.([]);
  setters.onSetSelectedTicketItemsTotalAmount?.(0);
  setters.onSetPartialPaymentItems?.([]);
}

/** A ticket that was paid on the terminal is closed by its booking instead. */
export function closePayment(input: CloseInput, pavo: PavoAccess): void {
  if (!input.ticketIsPaid) return;
  input.onCloseModal?.();
  if (!pavo.canUsePavo() || input.isOtherPayment) input.onCloseTicket?.(true, false);
}
