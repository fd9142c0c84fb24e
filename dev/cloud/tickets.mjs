import { randomUUID } from 'node:crypto';
import { settle } from './bill.mjs';
import { recordOf, restaurantOf } from './restaurants.mjs';
import { TAG_GROUPS } from './seed/definitions.mjs';
import { findProperty } from './seed/menu.mjs';

export const now = () => new Date().toISOString().slice(0, 23);

/** A ticket stands at its table until it is paid, closed or called off. */
export const isOpen = (ticket) => !ticket.isPaid && !ticket.isClosed && !ticket.isCanceled;

export const ticketOf = (context, id = context.params.id) =>
  recordOf(restaurantOf(context).tickets, id, 'Adisyon');

/** A route that changes one ticket; its money is counted anew afterwards. */
export const onTicket = (method, path, change) => ({
  method,
  path: `transactions/v1/tickets/:id/${path}`,
  handle(context) {
    const ticket = ticketOf(context);
    const answer = change(ticket, context.body ?? {}, context);
    settle(ticket);
    ticket.lastOrderDate = now();
    return answer ?? true;
  },
});

/** What the cloud keeps of a line that the till sends. */
const SENT_FIELDS =
  `transactionId productId productName categoryId image portionId portionName orderIndex quantity
  price mainPrice vatRate vatTemplateId note state reasonId additionalReason isComboMenu comboMenuProducts
  unitId unitName unitConversionId productUnitId`.split(/\s+/);

/** The lines of one order, as the till has sent them. Nothing keeps the same line from being sent twice. */
export function addLines(ticket, sentLines, { user }) {
  const order = { orderNumber: String(++ticket.lastOrder), waiterName: user.fullName, createdDate: now() };
  const lines = sentLines.map((sent) => ({
    ...Object.fromEntries(SENT_FIELDS.map((field) => [field, sent[field]])),
    ...order,
    id: randomUUID(),
    ticketId: ticket.id,
    remainingQuantity: sent.quantity,
    // The till does not tell which prices are inside the product's; the menu does.
    properties: sent.properties.map((property) => ({
      ...property,
      id: randomUUID(),
      includeProductPrice: findProperty(property.propertyId)?.includeProductPrice ?? false,
    })),
  }));
  ticket.products.push(...lines);
  return lines.map(({ id }) => id);
}

/** A ticket has one value of each tag group; without a tag of the group it is what the user has typed. */
export function setTag(ticket, { ticketTagGroupId, ticketTagId, name, status = true }) {
  const group = recordOf(TAG_GROUPS, ticketTagGroupId, 'Etiket grubu');
  const tag = ticketTagId ? recordOf(group.ticketTags, ticketTagId, 'Etiket') : { name, note: name };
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

/** Payments, discounts and tags come only when they are asked for. */
export const toAnswer = ({ payments, discounts, tags, lastOrder, ...ticket }, include = '') => ({
  ...ticket,
  ...(include.includes('payments') && { payments }),
  ...(include.includes('discounts') && { discounts }),
  ...(include.includes('ticketTags') && { tags }),
});
