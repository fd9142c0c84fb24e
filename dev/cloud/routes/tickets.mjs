/*
 * Lists, creates and changes the tickets of a restaurant, which stay in its tickets array for
 * their whole life. Closing or cancelling only sets a flag, and the lists filter on those flags. A
 * new ticket is built with its department, table, lines and tags, then settled and stored. Moving
 * a ticket to another table can instead merge it into the open ticket already there.
 */
import { randomUUID } from 'node:crypto';
import { settle } from '../bill.mjs';
import { Refusal } from '../refusal.mjs';
import { departmentOf, restaurantOf, tableOf } from '../restaurants.mjs';
import { CUSTOMERS } from '../seed/definitions.mjs';
import { addLines, isOpen, now, onTicket, setTag, ticketOf, toAnswer } from '../tickets.mjs';

/**
 * The numeric type of a department is the index into this list, so the order matters: type 2 gives
 * 'Package'.
 */
const DEPARTMENT_TYPES = ['None', 'AlaCarte', 'Package', 'Takeaway'];
const ALL_DETAILS = 'payments,discounts,ticketTags';
/**
 * One string of names separated by spaces, which pick splits; the same goes for the summary
 * fields.
 */
const CUSTOMER_FIELDS =
  'customerId customerName phoneNumber address platformName integrationCompanyType integrationOrderId';
const SUMMARY_FIELDS =
  'id ticketNumber tableName departmentName businessDate note remainingAmount totalAmount';

export const ticketRoutes = [
  {
    method: 'GET',
    path: 'transactions/v1/get-all-open-tickets',
    handle: (context) => restaurantOf(context).tickets.filter(isOpen).map(toSummary),
  },
  {
    method: 'GET',
    path: 'transactions/v1/department/:departmentId/tickets',
    handle(context) {
      const { params, query } = context;
      // The values come out in the order of the names in the array. Both dates are required, as
      // slice is called on them below.
      const [status, start, finish] = ['OrderStatus', 'StartDate', 'FinishDate'].map((key) => query.get(key));
      // Status 'None' lists closed tickets too, while any other status must match and the ticket
      // must be open. Dates are compared as text, which works for ISO days, and both ends of the
      // range are included.
      const dataList = restaurantOf(context)
        .tickets.filter(
          (ticket) =>
            ticket.departmentId === params.departmentId &&
            !ticket.isCanceled &&
            (status === 'None' || (ticket.orderStatus === status && isOpen(ticket))) &&
            ticket.businessDate >= start.slice(0, 10) &&
            ticket.businessDate <= finish.slice(0, 10),
        )
        .map((ticket) => toAnswer(ticket, ALL_DETAILS));
      return { count: dataList.length, dataList };
    },
  },
  {
    method: 'GET',
    path: 'transactions/v1/tickets/:id',
    handle: (context) => toAnswer(ticketOf(context), context.query.get('include') ?? ''),
  },
  {
    method: 'POST',
    path: 'transactions/v1/department/:departmentId/ticketsv3',
    handle: createTicket,
  },
  {
    method: 'PUT',
    path: 'transactions/v1/tickets/:id',
    handle: (context) => toAnswer(Object.assign(ticketOf(context), context.body), ALL_DETAILS),
  },
  {
    method: 'POST',
    path: 'transactions/v1/department/:departmentId/tickets/update-ticket-status',
    handle(context) {
      // The path holds only the department, so the id of the ticket is taken from the body.
      ticketOf(context, context.body.ticketId).orderStatus = context.body.status;
      return true;
    },
  },
  onTicket('POST', 'close', (ticket) => void Object.assign(ticket, { isClosed: true })),
  onTicket('PATCH', 'get-back', (ticket) => void Object.assign(ticket, { isClosed: false })),
  onTicket('PATCH', 'cancel', (ticket) => {
    // Payments block a cancel, since a cancelled ticket drops out of the department list together
    // with what was paid on it.
    if (ticket.payments.length) throw new Refusal('Ödemesi olan adisyon iptal edilemez');
    ticket.isCanceled = true;
  }),
  onTicket('POST', 'recall', (ticket) => {
    ticket.orderStatus = 'None';
    return toAnswer(ticket, ALL_DETAILS);
  }),
  onTicket('PUT', 'note', (ticket, { note }) => void Object.assign(ticket, { note })),
  onTicket('PATCH', 'ticket-locked', (ticket, { lockedStatus }, { user }) => {
    ticket.isLocked = lockedStatus;
    // Unlocking clears the name too, so lockedBy is filled only while the ticket is locked.
    ticket.lockedBy = lockedStatus ? user.fullName : null;
  }),
  onTicket('PATCH', 'change-customer', (ticket, { newCustomerId }) => {
    // An id that is not found is still stored, but name, phone and address become undefined, so
    // nothing of the previous customer remains.
    const customer = CUSTOMERS.find(({ id }) => id === newCustomerId);
    ticket.customerId = newCustomerId;
    ticket.customerName = customer?.fullName ?? customer?.firstName;
    ticket.phoneNumber = customer?.phoneNumber;
    ticket.address = customer?.address;
  }),
  onTicket('PATCH', 'change-department', (ticket, { newDepartmentId, newTableId }, context) => {
    // Without newTableId the ticket loses its table, because atTable then returns a null id and an
    // empty name.
    Object.assign(ticket, inDepartment(context, newDepartmentId), atTable(context, newTableId));
  }),
  onTicket('PATCH', 'change-table', (ticket, { newTableId, mergeTicket }, context) => {
    const host = restaurantOf(context).tickets.find((other) => isOpen(other) && other.tableId === newTableId);
    // The host can be the ticket itself when the target is its own table. Merging it into itself
    // would end with the ticket cancelled, so it takes the other path.
    if (mergeTicket && host && host !== ticket) mergeInto(host, ticket);
    else Object.assign(ticket, atTable(context, newTableId));
  }),
  onTicket('POST', 'print', () => true),
  onTicket('POST', 'print-receipt', () => true),
];

function createTicket(context) {
  const { body, params, user } = context;
  const restaurant = restaurantOf(context);
  // Checked before the counter moves, so a refused request uses up no number.
  if (!body.businessDate || !body.products?.length) throw new Refusal('Adisyon eksik');
  // With lastNumber at 4, this ticket gets daily number 5 and ticket number 1005.
  const number = ++restaurant.lastNumber;
  const ticket = {
    id: randomUUID(),
    ticketNumber: String(1000 + number),
    dailyTicketNumber: String(number),
    ...inDepartment(context, params.departmentId),
    ...atTable(context, body.tableId),
    businessDate: body.businessDate,
    createdAt: now(),
    lastOrderDate: now(),
    waiterName: user.fullName,
    note: body.note,
    orderStatus: body.orderStatus ?? 'None',
    ...pick(body, CUSTOMER_FIELDS),
    isLocked: false,
    lockedBy: null,
    products: [],
    tags: [],
    discounts: [],
    payments: [],
    lastOrder: 0,
  };
  // The lines need the ticket to exist already, with its empty arrays; settle follows once lines
  // and tags are in place.
  const productIds = addLines(ticket, body.products, context);
  for (const tag of body.tags) setTag(ticket, { ...tag, name: tag.tagName });
  settle(ticket);
  // Stored last, so an error in a step above leaves no half-built ticket in the list.
  restaurant.tickets.push(ticket);
  return { ticketId: ticket.id, productIds };
}

function inDepartment(context, departmentId) {
  const { id, name, type } = departmentOf(context, departmentId);
  return { departmentId: id, departmentName: name, departmentType: DEPARTMENT_TYPES[type] };
}

function atTable(context, tableId) {
  // Both keys are returned even without a table, so that assigning the result over a ticket clears
  // its old table.
  return tableId ? { tableId, tableName: tableOf(context, tableId).name } : { tableId: null, tableName: '' };
}

/** The guests of two tables sit together: one ticket takes in all of the other. */
function mergeInto(host, ticket) {
  // splice(0) empties the source array while handing over its content, so no line or payment
  // belongs to two tickets.
  for (const part of ['products', 'discounts', 'payments']) host[part].push(...ticket[part].splice(0));
  for (const line of host.products) line.ticketId = host.id;
  // The flag is set directly, as the payments have already moved to the host.
  ticket.isCanceled = true;
  settle(host);
}

/**
 * A field the record lacks still appears in the result, with the value undefined.
 */
const pick = (record, fields) => Object.fromEntries(fields.split(' ').map((key) => [key, record[key]]));

const toSummary = (ticket) => pick(ticket, SUMMARY_FIELDS);
