import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { isPayable, unitsLeft, unitValue } from '../flow/rules/lineAmounts';
import { isCopyOf } from '../flow/rules/ticketAfterPayment';

export const findSelectedQuantity = (selection: TicketItem[], line: TicketItem): number =>
  selection.find((entry) => isCopyOf(entry, line))?.selectedQuantity ?? 0;

export const selectionTotal = (selection: TicketItem[]): number =>
  selection.reduce((total, entry) => total + (entry.paymentPagePrice ?? 0), 0);

const select = (line: TicketItem, units: number): TicketItem => ({
  ...line,
  selectedQuantity: units,
  paymentPagePrice: unitValue(line) * units,
});

/** Another till may have paid or gifted some of the units meanwhile. */
export const withUnitsLeft = (selection: TicketItem[], lines: TicketItem[]): TicketItem[] =>
  selection.flatMap((entry) => {
    const line = lines.find((each) => isPayable(each) && isCopyOf(entry, each));
    return line ? [select(line, Math.min(entry.selectedQuantity ?? 0, unitsLeft(line)))] : [];
  });

/** A tap selects the keyed quantity if the line has that many units left, else one more. A full line is dropped. */
export function withTappedLine(selection: TicketItem[], line: TicketItem, keyed: number): TicketItem[] {
  const left = unitsLeft(line);
  const selected = findSelectedQuantity(selection, line);
  const isOther = (entry: TicketItem) => !isCopyOf(entry, line);
  if (selected >= left) return selection.filter(isOther);

  const units = keyed > 0 && keyed <= left ? keyed : Math.min(selected + 1, left);
  const tapped = select(line, units);
  return selection.every(isOther)
    ? [...selection, tapped]
    : selection.map((entry) => (isOther(entry) ? entry : tapped));
}

/** True if the ticket has payments that belong to none of its lines. */
export const isPaidByAmount = ({ products, payments, totalAmount }: Ticket, remaining: number): boolean =>
  products.length > 0 &&
  products.every((line) => unitsLeft(line) === line.quantity) &&
  remaining < totalAmount &&
  Boolean(payments?.length);
