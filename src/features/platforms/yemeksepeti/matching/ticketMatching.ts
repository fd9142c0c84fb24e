/*
 * Gives the lines of a ticket the remote codes of the products in its stored order and, where a
 * code leads to a menu portion, that portion's fields. A platform line is recognised by the mark
 * in its note, and the rest of the note is the name to look for. Lines without the mark or without
 * an ordered product stay as they are.
 */
import type { Ticket } from '@/data/tickets/ticketTypes';
import { storedOrderOf } from '@/features/platforms/tickets/savedOrders';
import { type Connector, reportFailure } from '../connectorContext';
import { LINE_NOTE_MARK } from '../orders/orderLines';
import { toOrderInfo } from '../orders/orderText';
import type { YemeksepetiProduct } from '../orderTypes';
import { findLinkedPortion } from './linkedPortion';

/** Links the platform's lines of a loaded ticket to the menu, in place. Never throws. */
export async function matchYemeksepetiTicketProducts(connector: Connector, ticket: Ticket): Promise<Ticket> {
  const { products } = toOrderInfo(storedOrderOf(ticket)?.orderInfo);
  if (!products?.length || !Array.isArray(ticket.products)) return ticket;
  try {
    for (const line of ticket.products) {
      const note = String(line.note ?? '');
      if (!note.includes(LINE_NOTE_MARK)) continue;
      const ordered = findOrderProduct(products, note.replace(LINE_NOTE_MARK, '').trim());
      if (!ordered) continue;
      line.remoteCode = String(ordered.remoteCode ?? '');
      // `Object.assign` ignores undefined, so a line without a linked portion changes in its
      // remote code alone.
      Object.assign(line, findLinkedPortion(connector, line.remoteCode)?.lineFields);
    }
  } catch (error) {
    reportFailure(connector, 'matchYemeksepetiTicketProducts', error);
  }
  return ticket;
}

/** The exact name comes first: "Cola" is contained in "Cola Zero". */
const findOrderProduct = (products: YemeksepetiProduct[], lineName: string) =>
  products.find((product) => nameOf(product) === lineName) ??
  products.find((product) => nameOf(product) && lineName.includes(nameOf(product)));

/**
 * A missing name becomes '', which the partial search must skip, since `includes('')` is true for
 * any line.
 */
const nameOf = ({ name }: YemeksepetiProduct) => String(name ?? '').trim();
