import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { ButtonRole, buttonRoleControl } from '@/core/session/rights/permissions';
import { DepartmentType } from '@/core/types/departmentType';
import {
  isNoPaymentType,
  isOtherPaymentType,
  isTakenByTerminal,
  type QuickPaymentMethod,
} from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { usePaymentCartStore } from '../paymentCartStore';
import type { PaymentGateOptions } from './gateTypes';
import { filterPaymentTypes, mayUseMethod } from './offeredTypes';
import { prepareForTerminal } from './prepareForTerminal';
import { checkMandatoryTags, checkProperties } from './ticketChecks';

const NO_RIGHT = 'Ödeme alma yetkiniz bulunmamaktadır.';
const NO_TYPES = 'Ödeme türleri bulunamadı.';

export const canAddPayment = ({ userRole }: PaymentGateOptions): boolean =>
  !userRole || buttonRoleControl(ButtonRole.AddPayment, userRole);

/** Checks that the ticket can be paid, then opens the payment dialog or hands the ticket to the terminal. */
export async function startPayment(given: PaymentGateOptions, isOtherPayment: boolean): Promise<void> {
  const { paymentTypes, userRole } = given;
  const about = {
    isOtherPayment,
    ticketId: given.ticket.id ?? '',
    productCount: given.ticket.products.length,
  };
  log('Payment', 'info', 'handlePayment started', about);
  if (!canAddPayment(given)) return refuse('denied: no AddPayment role', NO_RIGHT);
  if (lacksTable(given)) return refuse('failed: no table selected', 'Masa seçilmeden ödeme yapılamaz.');
  if (!filterPaymentTypes(paymentTypes, { isOtherPayment }).length) {
    return refuse('failed: paymentTypes empty (1st check)', NO_TYPES);
  }
  const types = filterPaymentTypes(paymentTypes, { isOtherPayment, userRole });
  if (!types.length) return refuse('failed: paymentTypes empty after role filter', NO_TYPES);

  let ticket: Ticket | null = toPayableTicket(given.ticket);
  given.setTicket(ticket);
  given.setSelectedTicketItems([]);

  if (!isOtherPayment && pavoService.canUsePavo()) {
    const terminalTypes = types.filter((type) => mayOfferOnTerminal(type, given.ticket));
    if (!terminalTypes.length) return refuse('failed: paymentTypes empty after Pavo filter', NO_TYPES);
    // A takeaway ticket is created only when its payment is taken.
    if (!isTakeaway(given)) {
      // Not after the lines are sent, when their options can no longer be chosen.
      if (!checkProperties(given)) return;
      ticket = await prepareForTerminal({ ...given, ticket }, terminalTypes);
    }
  }
  if (ticket) openDialog({ ...given, ticket }, isOtherPayment);
}

/** Returns false, after a message, if the user lacks the right or a mandatory property or tag has no value. */
export function checkQuickPayment(options: PaymentGateOptions, method: QuickPaymentMethod): boolean {
  if (!canAddPayment(options) || !mayUseMethod(method, options.userRole)) {
    getAlertService().toast(NO_RIGHT, 'error');
    return false;
  }
  if (!checkProperties(options)) return false;
  if (checkMandatoryTags(options)) return true;
  // As after "ÖDEME AL", the payment dialog follows the tags dialog.
  usePaymentCartStore
    .getState()
    .setPpPaymentModalPrep({ isOtherPayment: false, pendingPaymentAfterTags: true });
  return false;
}

function openDialog(options: PaymentGateOptions, isOtherPayment: boolean): void {
  if (!checkProperties(options)) return;
  const hasTags = checkMandatoryTags(options);
  usePaymentCartStore.getState().setPpPaymentModalPrep({ isOtherPayment, pendingPaymentAfterTags: !hasTags });
  if (hasTags) options.setShowPaymentModal(true);
  const about = { ticketId: options.ticket.id, isOtherPayment };
  log('Payment', 'info', 'handlePayment completed: payment modal opened', about);
}

/**
 * The line may have changed since the last payment, and closing the dialog would save an old amount as its
 * price. An untouched line stays the same record, or the basket behind the dialog would draw each row again.
 */
function withoutPayment(line: TicketItem): TicketItem {
  if (!line.isSelected && !line.selectedQuantity && line.paymentPagePrice === undefined) return line;
  return { ...line, isSelected: false, selectedQuantity: 0, paymentPagePrice: undefined };
}

function toPayableTicket(ticket: Ticket): Ticket {
  const products = ticket.products.map(withoutPayment);
  if (ticket.id) return { ...ticket, products };
  const { tagDiscount, paid } = ticketTotals(ticket);
  const left = ticket.totalAmount - (ticket.discountAmount ?? 0) - tagDiscount - paid;
  return { ...ticket, products, remainingAmount: Math.max(0, left) };
}

/** The payment dialog, which takes what the terminal does not, has no button for "Ödenmez". */
const mayOfferOnTerminal = (type: PaymentType, { customerId }: Ticket): boolean =>
  isNoPaymentType(type) ? isTakenByTerminal(type, customerId) : !isOtherPaymentType(type);

const isTakeaway = ({ selectedDepartment }: PaymentGateOptions): boolean =>
  selectedDepartment?.type === DepartmentType.Takeaway;

const lacksTable = (options: PaymentGateOptions): boolean =>
  !options.ticket.tableId &&
  !options.ticket.returnTicket &&
  !options.isPackSaleScreen &&
  !isTakeaway(options);

function refuse(reason: string, message: string): void {
  log('Payment', 'warn', `handlePayment ${reason}`);
  getAlertService().toast(message, 'error');
}
