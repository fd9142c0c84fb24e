import { ButtonRole, buttonRoleControl, type RoleFlags } from '@/core/session/rights/permissions';
import { isOpenWithoutDebt, ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';

export interface FooterContext {
  role: RoleFlags;
  isTakeaway: boolean;
  isPackSaleScreen: boolean;
}

/** Which buttons of the footer are offered. Flat, so that a selector can compare it shallowly. */
export function toFooterRules(ticket: Ticket, { role, isTakeaway, isPackSaleScreen }: FooterContext) {
  const may = (right: ButtonRole) => buttonRoleControl(right, role);
  const { total, remaining } = ticketTotals(ticket);
  const isOpen = ticket.products.length > 0 && !ticket.isPaid;
  const canPay = isOpen && total > 0 && remaining > 0 && may(ButtonRole.AddPayment);
  const hasUnsentLines = ticket.products.some((line) => !line.isSendDb);
  // A takeaway order is sent with its payment, but nobody pays for one on the house.
  const isSent = !isTakeaway || isOpenWithoutDebt(ticket);
  return {
    canPay,
    canPayCash: canPay && may(ButtonRole.CashPayment),
    canPayCard: canPay && may(ButtonRole.CreditCardPayment),
    canPayFoodCard: canPay && may(ButtonRole.TicketPayment),
    canHold: isTakeaway && isOpen,
    showsSend: hasUnsentLines && isSent,
    showsClose: !hasUnsentLines && (isSent || (isPackSaleScreen && isOpen && Boolean(ticket.id))),
  };
}
