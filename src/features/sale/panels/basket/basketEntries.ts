/*
 * Turns a ticket's lines into the flat list of headers and items that the basket shows. New lines
 * form the first group; sent ones are gathered into rounds by order number, sorted, and flattened
 * behind a header each. Keys carry their group as a prefix, which keeps equal ids in different
 * groups apart.
 */
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { getOrderDate } from '@/features/ticket/useHelperFunctions';

export type BasketEntry = { key: string } & (
  | { type: 'newHeader' }
  | { type: 'orderHeader'; title: string }
  | { type: 'item'; line: TicketItem }
);

/** Lines that were sent together. */
interface BasketRound {
  orderName: string;
  waiterName: string;
  createdDate?: string;
  orderNumber: number;
  products: TicketItem[];
}

const NEW_HEADER: BasketEntry = { type: 'newHeader', key: 'new-header' };

/** The new lines, then the rounds from the newest to the oldest, each group under its header. */
export function toBasketEntries(lines: TicketItem[], lastOrderDate?: string): BasketEntry[] {
  const newLines = lines.filter((line) => line.isNew);
  const entries = newLines.length ? [NEW_HEADER, ...toItems('new', newLines)] : [];
  // A line that is both new and sent counts as new, and one that is neither gets no entry.
  for (const round of toRounds(lines.filter((line) => line.isSendDb && !line.isNew))) {
    const { orderName, waiterName, createdDate, products } = round;
    // Empty parts are dropped, so a round without a waiter name gets no doubled separator.
    const title = [orderName, waiterName, getOrderDate(createdDate || lastOrderDate)]
      .filter(Boolean)
      .join(' - ');
    entries.push(
      { type: 'orderHeader', key: `oh-${orderName}`, title },
      ...toItems(`sent-${orderName}`, products),
    );
  }
  return entries;
}

function toRounds(lines: TicketItem[]): BasketRound[] {
  const rounds = new Map<string, BasketRound>();
  for (const line of lines) {
    const orderName = line.orderNumber ?? '';
    // The first line of a round supplies its waiter and date. The sort number is what follows the
    // "#": "A#12" gives 12, while a name without a usable number gives 0 and sorts behind the
    // positive ones.
    const round = rounds.get(orderName) ?? {
      orderName,
      waiterName: line.waiterName ?? '',
      createdDate: line.createdDate,
      orderNumber: Number(orderName.split('#')[1]) || 0,
      products: [],
    };
    round.products.push(line);
    rounds.set(orderName, round);
  }
  return [...rounds.values()].sort((one, other) => other.orderNumber - one.orderNumber);
}

/** The id comes first, because the parts of a split line share their transaction id. */
const toItems = (group: string, lines: TicketItem[]): BasketEntry[] =>
  lines.map((line, index) => ({
    type: 'item',
    key: `${group}-${line.id || line.transactionId || index}`,
    line,
  }));
