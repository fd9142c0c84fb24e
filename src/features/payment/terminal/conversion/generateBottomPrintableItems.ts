/*
 * Builds the block that is printed under a sale for lines that are not charged.
 */
import { isLineInState } from '@/data/tickets/ticketTotals';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import type { PavoPrintableItem } from '../model/saleTypes';

/** Lists the gifted, returned, wasted and cancelled lines below the sale. */
export function generateBottomPrintableItems(lines: TicketItem[]): PavoPrintableItem[] | null {
  // Without such lines the result is null, so no heading is printed above an empty list.
  const children = lines.filter(isLineInState).flatMap(toRow);
  if (!children.length) return null;
  return [
    { type: 'dSpace', height: 20 },
    { type: 'dText', alignment: 'center', fontSize: 24, fontWeight: 'bold', text: 'Ikram Urunler' },
    { type: 'dLine', dashWidth: 4 },
    { type: 'dSpace', height: 20 },
    { type: 'dList', children },
  ];
}

function toRow({
  quantity,
  unitName,
  decimalPrecision,
  productName,
  price,
}: TicketItem): PavoPrintableItem[] {
  // A quantity of 0.5 with the unit kg and no precision prints as "0.500 kg"; without a unit, 2
  // prints as "2.0X". A precision of 0 is respected.
  const count = unitName
    ? `${quantity.toFixed(decimalPrecision ?? 3)} ${unitName}`
    : `${quantity.toFixed(1)}X`;
  // The price is the line's own, not multiplied by the quantity.
  return [
    { type: 'dText', alignment: 'left', offset: 0, text: count },
    { type: 'dText', alignment: 'right', offset: 0, rightMargin: 134, text: productName },
    { type: 'dText', alignment: 'right', text: `${price} TL` },
  ];
}
