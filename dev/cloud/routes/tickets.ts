/*
 * Handles the life of a ticket: creating it, listing it, changing its customer, department or
 * table, and closing, cancelling or reopening it. Tickets stay in the tickets array of their
 * restaurant, and flags decide which lists show them. Routes made with onTicket receive the ticket
 * they act on; the others look it up or filter the array themselves. Creating and merging both
 * finish with settle, after the lines, discounts and payments are in place.
 */
import { randomUUID } from 'node:crypto';
import { settle } from '../bill';
import { Refusal } from '../refusal';
import { departmentOf, pick, restaurantOf, tableOf } from '../restaurants';
import { type Context, get, page, route } from '../route';
import {
  addLines,
  DEPARTMENT_TYPES,
  emptyTicket,
  isOpen,
  now,
  onTicket,
  setTag,
  type TagChange,
  ticketOf,
  toResponse,
} from '../tickets';
import type { CustomerFields, SentLine, Ticket } from '../ticketTypes';

/**
 * The date and the products are optional in the type because createTicket checks them itself and
 * refuses the request without them.
 */
interface NewTicket extends CustomerFields {
  businessDate?: string;
  tableId?: string;
  note?: string;
  orderStatus?: string;
  products?: SentLine[];
  /**
   * The list itself must be present, even if empty, since createTicket loops over it without a
   * check.
   */
  tags: (TagChange & { tagName?: string })[];
}

/**
 * Shared by the department and table moves; only the table move reads mergeTicket.
 */
interface Move {
  newDepartmentId: string;
  newTableId?: string;
  mergeTicket?: boolean;
}

const ALL_DETAILS = 'payments,discounts,ticketTags';
const CUSTOMER_FIELDS = [
  'customerId',
  'customerName',
  'phoneNumber',
  'address',
  'platformName',
  'integrationCompanyType',
  'integrationOrderId',
  'yemeksepetiOrderId',
] as const;
const SUMMARY_FIELDS = [
  'id',
  'ticketNumber',
  'tableName',
  'departmentId',
  'departmentName',
  'businessDate',
  'note',
  'remainingAmount',
  'totalAmount',
] as const;

export const ticketRoutes = [
  get('transactions/v1/get-all-open-tickets', (context) =>
    restaurantOf(context)
      .tickets.filter(isOpen)
      .map((ticket) => pick(ticket, SUMMARY_FIELDS)),
  ),
  get('transactions/v1/department/:departmentId/tickets', listTickets),
  get('transactions/v1/tickets/:id', (context) =>
    toResponse(ticketOf(context), context.query.get('include') ?? ''),
  ),
  route('POST', 'transactions/v1/department/:departmentId/ticketsv3', createTicket),
  route<Partial<Ticket>>('PUT', 'transactions/v1/tickets/:id', (context) =>
    toResponse(Object.assign(ticketOf(context), context.body), ALL_DETAILS),
  ),
  route('POST', 'transactions/v1/department/:departmentId/tickets/update-ticket-status', setOrderStatus),
  onTicket('POST', 'close', (ticket) => void Object.assign(ticket, { isClosed: true })),
  onTicket('PATCH', 'get-back', (ticket) => {
    // Both closed and cancelled tickets can be brought back, so the next step clears the two flags
    // together.
    if (isOpen(ticket)) throw new Refusal('Adisyon zaten açık');
    Object.assign(ticket, { isClosed: false, isCanceled: false, isHeldOpen: true, returnTicket: true });
  }),
  onTicket('PATCH', 'cancel', (ticket) => {
    // A ticket with payments cannot be cancelled. A merge can still cancel its source, because the
    // payments have left it by then.
    if (ticket.payments.length) throw new Refusal('Ödemesi olan adisyon iptal edilemez');
    ticket.isCanceled = true;
  }),
  onTicket('POST', 'recall', (ticket) => {
    ticket.orderStatus = 'None';
    return toResponse(ticket, ALL_DETAILS);
  }),
  onTicket('PUT', 'note', (ticket, { note }: { note: string }) => void Object.assign(ticket, { note })),
  onTicket('PATCH', 'ticket-locked', (ticket, { lockedStatus }: { lockedStatus: boolean }, { user }) => {
    ticket.isLocked = lockedStatus;
    ticket.lockedBy = lockedStatus ? user.fullName : null;
  }),
  onTicket('PATCH', 'change-customer', (ticket, { newCustomerId }: { newCustomerId: string }, context) => {
    // The new id is stored even if no customer has it; the other three fields then become
    // undefined instead of keeping the old customer's data.
    const customer = restaurantOf(context).customers.find(({ id }) => id === newCustomerId);
    ticket.customerId = newCustomerId;
    // Falls back to first and last name when fullName is null or undefined.
    ticket.customerName = customer && (customer.fullName ?? `${customer.firstName} ${customer.lastName}`);
    ticket.phoneNumber = customer?.phoneNumber;
    ticket.address = customer?.address;
  }),
  onTicket<Move>('PATCH', 'change-department', (ticket, { newDepartmentId, newTableId }, context) => {
    Object.assign(ticket, inDepartment(context, newDepartmentId), atTable(context, newTableId));
  }),
  onTicket<Move>('PATCH', 'change-table', (ticket, { newTableId, mergeTicket }, context) => {
    // Looks for an open ticket at the target table. It may be the moved ticket itself, which must
    // not be merged, as that would cancel it. Without mergeTicket, two open tickets can share a
    // table.
    const host = restaurantOf(context).tickets.find((other) => isOpen(other) && other.tableId === newTableId);
    if (mergeTicket && host && host !== ticket) mergeInto(host, ticket);
    else Object.assign(ticket, atTable(context, newTableId));
  }),
  onTicket('POST', 'print', () => true),
  onTicket('POST', 'print-receipt', () => true),
];

function listTickets(context: Context) {
  const { param, query } = context;
  const status = query.get('OrderStatus');
  // Only the first ten characters count, the day of an ISO date, so a time in the query does not
  // narrow the range.
  const start = query.get('StartDate')?.slice(0, 10);
  const finish = query.get('FinishDate')?.slice(0, 10);
  if (!start || !finish) throw new Refusal('Tarih aralığı eksik');
  // Status 'None' includes closed tickets; any other status needs a match on an open ticket. Days
  // are compared as yyyy-mm-dd text, with both ends included. For package orders that text comes
  // from createdAt, read as UTC through the added Z and formatted with the Swedish locale, which
  // writes dates in this form. An order created at 22:30 UTC thus counts for the next day where
  // local time is three hours ahead.
  const tickets = restaurantOf(context).tickets.filter(
    (ticket) =>
      ticket.departmentId === param('departmentId') &&
      !ticket.isCanceled &&
      (status === 'None' || (ticket.orderStatus === status && isOpen(ticket))) &&
      listedDayOf(ticket) >= start &&
      listedDayOf(ticket) <= finish,
  );
  return page(tickets.map(toListEntry));
}

/** The till asks for package orders by local calendar day, which at night differs from the business day. */
const listedDayOf = ({ departmentType, createdAt, businessDate }: Ticket) =>
  departmentType === 'Package'
    ? new Date(`${createdAt}Z`).toLocaleDateString('sv')
    : businessDate.slice(0, 10);

/** Only lists name the courier and the payment method. */
function toListEntry(ticket: Ticket) {
  const courier = ticket.tags.find(({ ticketTagGroupType }) => ticketTagGroupType === 'Courier');
  // Without a courier tag the courier is null. With several payments the last one names the
  // method, and a ticket without payments shows 'None'.
  return {
    ...toResponse(ticket, ALL_DETAILS),
    courier: courier ? { id: courier.ticketTagId, name: courier.ticketTagName } : null,
    paymentMethod: ticket.payments.at(-1)?.method.value ?? 'None',
  };
}

function setOrderStatus(context: Context<{ ticketId: string; status: string }>) {
  ticketOf(context, context.body.ticketId).orderStatus = context.body.status;
  return true;
}

/**
 * Takes the next number, builds the ticket, adds lines and tags, settles it and only then stores
 * it. An error after the counter has moved leaves a gap in the numbers but no incomplete ticket.
 */
export function createTicket(context: Context<NewTicket>) {
  const { body, param, user } = context;
  const restaurant = restaurantOf(context);
  if (!body.businessDate || !body.products?.length) throw new Refusal('Adisyon eksik');
  // The counter is raised before use: from 7 it goes to 8, giving daily number 8 and ticket number
  // 1008.
  const number = ++restaurant.lastNumber;
  // Worked out ahead of the ticket because the default order status depends on the department
  // type.
  const department = inDepartment(context, param('departmentId'));
  // The empty ticket comes first so that the values after it replace its defaults. If the body has
  // no order status, a package order starts as 'New' and others as 'None'.
  const ticket: Ticket = {
    ...emptyTicket(),
    id: randomUUID(),
    ticketNumber: String(1000 + number),
    dailyTicketNumber: String(number),
    ...department,
    ...atTable(context, body.tableId),
    businessDate: body.businessDate,
    createdAt: now(),
    lastOrderDate: now(),
    waiterName: user.fullName,
    note: body.note,
    orderStatus: body.orderStatus ?? (department.departmentType === 'Package' ? 'New' : 'None'),
    ...pick(body, CUSTOMER_FIELDS),
  };
  const productIds = addLines(ticket, body.products, context);
  // The request calls the name of a tag tagName, while setTag reads name, so it is copied over.
  for (const tag of body.tags) setTag(ticket, { ...tag, name: tag.tagName }, restaurantOf(context).tagGroups);
  settle(ticket);
  restaurant.tickets.push(ticket);
  return { ticketId: ticket.id, productIds };
}

function inDepartment(context: Context, departmentId: string) {
  const { id, name, type } = departmentOf(context, departmentId);
  // The stored department type is a number that serves as the index into DEPARTMENT_TYPES.
  return { departmentId: id, departmentName: name, departmentType: DEPARTMENT_TYPES[type] };
}

function atTable(context: Context, tableId?: string) {
  // A move without a table returns a null id and an empty name rather than no keys, so the old
  // table does not stay on the ticket.
  return tableId ? { tableId, tableName: tableOf(context, tableId).name } : { tableId: null, tableName: '' };
}

/**
 * Moves lines, discounts and payments to the host, emptying the arrays of the source so that
 * nothing is counted twice. The source stays in the list as a cancelled ticket.
 */
function mergeInto(host: Ticket, ticket: Ticket) {
  host.products.push(...ticket.products.splice(0));
  host.discounts.push(...ticket.discounts.splice(0));
  host.payments.push(...ticket.payments.splice(0));
  // Moved lines still carry the id of their old ticket; rewriting all lines is harmless for those
  // the host already had.
  for (const line of host.products) line.ticketId = host.id;
  ticket.isCanceled = true;
  settle(host);
}
