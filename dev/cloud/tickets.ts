import { randomUUID } from 'node:crypto';
import { settle } from './bill';
import { pick, recordOf, restaurantOf } from './restaurants';
import { type Context, type Method, route } from './route';
import type { TagGroup, TagOption } from './seed/definitions';
import type { Line, SentLine, Ticket } from './ticketTypes';

/** Indexed by a department's `type`. */
export const DEPARTMENT_TYPES = ['None', 'AlaCarte', 'Package', 'Takeaway'];

export const now = () => new Date().toISOString().slice(0, 23);

/** The members that a ticket without lines starts with. */
export const emptyTicket = () => ({
  isLocked: false,
  lockedBy: null,
  products: [],
  tags: [],
  discounts: [],
  payments: [],
  lastOrder: 0,
  totalAmount: 0,
  serviceFreeAmount: 0,
  discountAmount: 0,
  paidAmount: 0,
  remainingAmount: 0,
  isPaid: false,
});

export const isOpen = (ticket: Ticket) => !ticket.isPaid && !ticket.isClosed && !ticket.isCanceled;

/** A ticket of a closed day leaves the archive when it is first requested, so it can be changed like any other. */
export function ticketOf(context: Context, id = context.param('id')) {
  const { tickets, archive = [] } = restaurantOf(context);
  const archivedAt = archive.findIndex((ticket) => ticket.id === id);
  if (archivedAt >= 0) tickets.push(...archive.splice(archivedAt, 1));
  return recordOf(tickets, id, 'Adisyon');
}

/** A route that changes one ticket and then recomputes its totals. */
export const onTicket = <Body>(
  method: Method,
  path: string,
  change: (ticket: Ticket, body: Body, context: Context) => unknown,
) =>
  route<Body>(method, `transactions/v1/tickets/:id/${path}`, (context) => {
    const ticket = ticketOf(context);
    const result = change(ticket, context.body, context);
    settle(ticket);
    ticket.lastOrderDate = now();
    return result ?? true;
  });

const STORED_LINE_FIELDS = [
  'transactionId',
  'productId',
  'productName',
  'categoryId',
  'image',
  'portionId',
  'portionName',
  'orderIndex',
  'quantity',
  'price',
  'mainPrice',
  'vatRate',
  'vatTemplateId',
  'note',
  'state',
  'reasonId',
  'additionalReason',
  'isComboMenu',
  'comboMenuProducts',
  'unitId',
  'unitName',
  'unitConversionId',
  'productUnitId',
] as const;

/** Adds the lines of one order and returns their ids. A line that is sent twice is stored twice. */
export function addLines(ticket: Ticket, sentLines: SentLine[], context: Context) {
  const { user } = context;
  const { propertyGroups } = restaurantOf(context).catalogue;
  const groupOf = (propertyId?: string) =>
    propertyGroups.find(({ properties }) => properties.some(({ id }) => id === propertyId));
  const order = { orderNumber: String(++ticket.lastOrder), waiterName: user.fullName, createdDate: now() };
  const lines = sentLines.map(
    (sent): Line => ({
      ...pick(sent, STORED_LINE_FIELDS),
      ...order,
      id: randomUUID(),
      ticketId: ticket.id,
      remainingQuantity: sent.quantity,
      // The request does not say which prices the product's price includes, so look it up in the menu.
      properties: sent.properties.map((property) => ({
        ...property,
        id: randomUUID(),
        includeProductPrice:
          groupOf(property.propertyId)?.includeProductPrice ?? property.includeProductPrice ?? false,
      })),
    }),
  );
  ticket.products.push(...lines);
  return lines.map(({ id }) => id);
}

export interface TagChange {
  ticketTagGroupId: string;
  ticketTagId?: string;
  /** Free text, used when there is no `ticketTagId`. */
  name?: string;
  /** False removes the tag. */
  status?: boolean;
}

/** A ticket has at most one tag of each group. */
export function setTag(ticket: Ticket, change: TagChange, groups: TagGroup[]) {
  const { ticketTagGroupId, ticketTagId, name, status = true } = change;
  const group = recordOf(groups, ticketTagGroupId, 'Etiket grubu');
  const tag: Partial<TagOption> = ticketTagId
    ? recordOf(group.ticketTags, ticketTagId, 'Etiket')
    : { name, note: name };
  ticket.tags = ticket.tags.filter((other) => other.ticketTagGroupId !== group.id);
  if (!status) return;
  ticket.tags.push({
    ticketId: ticket.id,
    ticketTagGroupId: group.id,
    ticketTagGroupName: group.name,
    ticketTagGroupType: group.ticketTagGroupType,
    ticketTagId,
    ticketTagName: tag.name,
    ticketTagGroupServiceFreeType: tag.serviceFreeType ?? 'Amount',
    note: tag.note,
    status,
  });
}

/** Payments, discounts and tags are returned only when `include` names them. */
export const toResponse = ({ payments, discounts, tags, lastOrder, ...ticket }: Ticket, include = '') => ({
  ...ticket,
  ...(ticket.isPaid && ticket.departmentType === 'Package' && { orderStatus: 'IsPaid' }),
  ...(ticket.isCanceled && ticket.departmentType === 'Package' && { orderStatus: 'Cancelled' }),
  ...(include.includes('payments') && { payments }),
  ...(include.includes('discounts') && { discounts }),
  ...(include.includes('ticketTags') && { tags }),
});
