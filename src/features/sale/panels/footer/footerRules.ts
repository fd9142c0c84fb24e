/*
 * Decides from the ticket, the role and the kind of sale which payment, hold, send and close
 * buttons the footer offers. It is a pure function: totals come from ticketTotals, and each flag
 * is derived from the arguments alone.
 */
import { ButtonRole, buttonRoleControl, type RoleFlags } from '@/core/session/rights/permissions';
import { findTypeOfMethod, type QuickPaymentMethod } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { isOpenWithoutDebt, ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';

export interface FooterContext {
  role: RoleFlags;
  paymentTypes: PaymentType[];
  isTakeaway: boolean;
  isPackSaleScreen: boolean;
}

/** Which buttons of the footer are offered. Flat, so that a selector can compare it shallowly. */
export function toFooterRules(ticket: Ticket, context: FooterContext) {
  const { role, paymentTypes, isTakeaway, isPackSaleScreen } = context;
  const may = (right: ButtonRole) => buttonRoleControl(right, role);
  const { total, remaining } = ticketTotals(ticket);
  const isOpen = ticket.products.length > 0 && !ticket.isPaid;
  const canPay = isOpen && total > 0 && remaining > 0 && may(ButtonRole.AddPayment);
  // A method needs three things: a payable ticket, its own right, and a payment type of the branch
  // that uses it. The cash right without AddPayment therefore offers nothing.
  const canPayBy = (method: QuickPaymentMethod, right: ButtonRole) =>
    canPay && may(right) && Boolean(findTypeOfMethod(paymentTypes, method));
  const hasUnsentLines = ticket.products.some((line) => !line.isSendDb);
  // A takeaway order is sent with its payment, which one on the house does not have.
  const isSent = !isTakeaway || isOpenWithoutDebt(ticket);
  // Send and close exclude each other through hasUnsentLines, but both can be false, as for a
  // takeaway order that still has debt.
  return {
    canPay,
    canPayCash: canPayBy('Cash', ButtonRole.CashPayment),
    canPayCard: canPayBy('CreditCard', ButtonRole.CreditCardPayment),
    canPayFoodCard: canPayBy('FoodCard', ButtonRole.TicketPayment),
    canHold: isTakeaway && isOpen,
    showsSend: hasUnsentLines && isSent,
    showsClose: !hasUnsentLines && (isSent || (isPackSaleScreen && isOpen && Boolean(ticket.id))),
  };
}
