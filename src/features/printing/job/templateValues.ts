/*
 * Builds the lookup table from which template lines take their text, keyed by
 * `PrinterTemplateLine.key`. Values passed in the input go before those of the ticket, and missing
 * texts become empty strings.
 */
import { twoDigits } from '@/core/utils/dates';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { toAmountText } from './printText';

export interface PrintValueInput {
  ticket: Ticket;
  tableName?: string;
  currentUser?: string;
  departmentName?: string;
  tagString?: string;
  paymentAmount?: number;
  /**
   * Replaces the ticket's discount even when it is 0, which then also keeps the discount line from
   * being added.
   */
  discountAmount?: number;
}

/** The ticket's values by the key of a template line. */
export type PrintTemplateValues = Record<string, string | number>;

export function buildTemplateValues(input: PrintValueInput): PrintTemplateValues {
  const { ticket } = input;
  // Read once, so date and time belong to the same moment: that of printing, also for `ticketDate`
  // and `ticketTime`.
  const now = new Date();
  const date = `${twoDigits(now.getDate())}-${twoDigits(now.getMonth() + 1)}-${now.getFullYear()}`;
  const time = `${twoDigits(now.getHours())}.${twoDigits(now.getMinutes())}`;
  // Missing amounts become 0.00. `discountTotal` must stay readable by `Number`, as
  // `buildPrintJob` tests it that way.
  return {
    ticketDate: date,
    ticketTime: time,
    date,
    time,
    currentUser: input.currentUser ?? '',
    id: ticket.id ?? '',
    ticketNumber: ticket.ticketNumber ?? '',
    dailyTicketNumber: ticket.dailyTicketNumber ?? '',
    department: input.departmentName ?? ticket.departmentName ?? '',
    tableName: input.tableName ?? ticket.tableName ?? '',
    note: ticket.note ?? '',
    customerName: ticket.customerName ?? '',
    customerAddress: ticket.address ?? '',
    customerPhone: ticket.phoneNumber ?? '',
    platform: ticket.platformName ?? '',
    remainingAmount: toAmountText(ticket.remainingAmount),
    totalAmount: toAmountText(ticket.totalAmount),
    paymentTotal: toAmountText(input.paymentAmount),
    discountTotal: toAmountText(input.discountAmount ?? ticket.discountAmount),
    ticketTags: input.tagString ?? '',
  };
}

export const getTemplateValue = (key: string, input: PrintValueInput): string | number =>
  buildTemplateValues(input)[key] ?? '';
