import { ButtonRole, buttonRoleControl, type RoleFlags } from '@/core/session/rights/permissions';
import { roundMoney } from '@/core/utils/amounts';
import { isLineInState, takesAllThatIsLeft, worthOf } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';

interface LineRuleOptions {
  selectedTicketItems: TicketItem[];
  ticket: Ticket;
  userRole?: RoleFlags | null;
  isLocked: boolean;
  /** True in a takeaway department. */
  selfServiceTicketStatus?: boolean;
  isPackageOrTakeAway?: boolean;
}

export const useTicketItemValidation = (options: LineRuleOptions) => lineActionRules(options);

/** Which line actions the selection, the ticket and the user's rights allow. */
export function lineActionRules(options: LineRuleOptions) {
  const { selectedTicketItems: selection, ticket, userRole } = options;
  const { id: ticketId, products, payments, isPaid } = ticket;

  const mayAct = (role: ButtonRole) => !userRole || buttonRoleControl(role, userRole);
  const isGranted = (role: ButtonRole) => Boolean(userRole) && mayAct(role);
  const isServed = (line: TicketItem) => line.isSendDb && !isLineInState(line);
  const areAllServed = () => selection.every(isServed);
  const areAllGifted = () => selection.length > 0 && selection.every((line) => line.isGifted);
  const takesAll = () => takesAllThatIsLeft(ticket, selection.map(withChosenUnits));
  const takesAllAfterPayment = () => Boolean(ticketId && payments?.length) && takesAll();
  const isWholeTicket = selection.length === products.filter(({ quantity }) => quantity !== 0).length;

  const isChangeTableDisabled = (): boolean => {
    if (options.isPackageOrTakeAway && products.length > 0) return false;
    return !ticketId || options.isLocked || Boolean(options.selfServiceTicketStatus);
  };

  return {
    isAllSelectedGifted: areAllGifted,
    canUndoGiftItems: (): boolean => !isPaid && areAllGifted(),
    canGiftItems: (): boolean => {
      if (!selection.length || isPaid || !mayAct(ButtonRole.Gifted)) return false;
      return areAllGifted() || (!selection.some(isLineInState) && !takesAllAfterPayment());
    },
    canVoidItems: (): boolean => {
      if (!selection.length || isPaid || !mayAct(ButtonRole.Cancel)) return false;
      return areAllServed() && !(ticketId && takesAll());
    },
    canWasteItems: (): boolean => {
      if (!selection.length || isPaid || !mayAct(ButtonRole.Waste)) return false;
      return areAllServed() && !takesAllAfterPayment();
    },
    /** Allowed for unsent lines, lines with a state to reset, and all lines of an unsaved ticket. */
    canCancelItems: (): boolean => {
      if (!selection.length || !isGranted(ButtonRole.CancelProduct)) return false;
      if (takesAllAfterPayment()) return false;
      return (!ticketId && isWholeTicket) || !selection.some(isServed);
    },
    canSplitItems: (): boolean => {
      if (!selection.length || !ticketId || !isGranted(ButtonRole.SplitTicketItem)) return false;
      if (!areAllServed()) return false;
      if (isWholeTicket && !(selection.length === 1 && selection.some(({ quantity }) => quantity > 1)))
        return false;
      return isUnpaidPart(ticket, selection);
    },
    isChangePriceDisabled: (): boolean =>
      selection.length !== 1 || selection.some((line) => isLineInState(line)),
    isChangeTableDisabled,
    canChangeTable: !isChangeTableDisabled(),
  };
}

/** Why a line cannot be gifted, returned or wasted after a payment: its money would pay for the next guest's dishes. */
export function findPaymentObstacle(ticket: Ticket, selection: TicketItem[]): string | undefined {
  const chosen = selection.filter((line) => line.isSendDb && !isLineInState(line)).map(withChosenUnits);
  // The cloud does not know of what is not sent yet.
  const unsent = ticket.products.filter((line) => !line.isSendDb);
  const remainingAmount = ticket.remainingAmount - worthOf(ticket, unsent);
  // A bill that was called back may be paid.
  const isPaid = Boolean(ticket.payments?.length) && roundMoney(remainingAmount) <= 0;
  if (chosen.some(({ quantity, remainingQuantity = quantity }) => isPaid || quantity > remainingQuantity))
    return 'Seçilen ürünün ödemesi alınmış. Önce ödemesini iptal edin.';
  return ticket.payments?.length && takesAllThatIsLeft({ ...ticket, remainingAmount }, chosen)
    ? 'Ödeme alınmış adisyonda son ödenmemiş ürün çıkarılamaz. Fiyatını 0 yapın; olmazsa önce ödemeyi iptal edin.'
    : undefined;
}

/** True if the chosen units, or whole lines where none are chosen, can leave the ticket without being paid twice. */
export function isUnpaidPart(ticket: Ticket, selection: TicketItem[]): boolean {
  return roundMoney(worthOf(ticket, selection.map(withChosenUnits)) - ticket.remainingAmount) <= 0;
}

const withChosenUnits = (line: TicketItem): TicketItem => ({
  ...line,
  quantity: line.stateQuantity || line.quantity,
});
