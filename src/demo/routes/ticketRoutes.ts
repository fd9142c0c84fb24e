/*
 * Runs the ticket endpoints of the demo against demoState, so that a ticket can be opened,
 * changed, discounted, paid and removed within a session. Handlers take the ticket ID mostly from
 * the path, read the body through bodyFields, call demoState and wrap the result in ok. Changes to
 * discounts and payments go through changeBill, other field changes through updateTicket. Both
 * payment routes end in pay, which settles the ticket once nothing is left to pay. Endpoints
 * without a demo effect answer with done or noopMutation.
 */
import type { ProductPaymentRequest } from '@/data/payments/paymentTypes';
import type { Discount, Ticket, TicketPayment } from '@/data/tickets/ticketTypes';
import { bodyFields, genId, noopMutation, ok } from '../demoResponses';
import { type DemoRoute, type DemoRouteContext, del, get, patch, post, put } from '../demoRouteTable';
import { demoState } from '../demoState';
import type { DemoTicket } from '../fixtures/openTickets';
import { idsOf, lineRoutes, newLines, payUnits } from './lineRoutes';

/**
 * Reports success without touching demoState, for actions such as tagging that the demo accepts
 * but does not carry out.
 */
const done = () => ok(true);
/**
 * Shared by the PATCH and POST forms of cancel, so both remove the ticket from demoState and give
 * the same reply.
 */
const cancelTicket = ({ params }: DemoRouteContext<'id'>) => {
  demoState.deleteTicket(params.id);
  return ok(true);
};

/**
 * The line routes are spread into this same list. The handlers may use newTicket, a const declared
 * further down, because they run on a request, after the whole module has been evaluated.
 */
export const ticketRoutes: DemoRoute[] = [
  get('transactions/v1/get-all-open-tickets', () => ok({ data: demoState.getOpenTickets() })),
  get('transactions/v1/department/:departmentId/tickets', ({ params, query }) => {
    // Only the exact value 'Pending' narrows the list; with another value or none, tickets of
    // every status pass.
    const isListed = ({ orderStatus }: DemoTicket) =>
      query.OrderStatus !== 'Pending' || orderStatus === 'Pending';
    const dataList = demoState
      .getOpenTickets()
      .filter((ticket) => ticket.departmentId === params.departmentId && isListed(ticket));
    // The count is taken after filtering: with five open tickets, two of them in this department
    // and listed, it is 2.
    return ok({ count: dataList.length, dataList });
  }),
  get('transactions/v1/tickets/:id', ({ params }) => ok(demoState.getTicketById(params.id) ?? null)),
  post('transactions/v1/department/:departmentId/ticketsv3', ({ params, body }) => {
    const ticket = demoState.createTicket(newTicket(params.departmentId, bodyFields<Ticket>(body)));
    // The IDs are read from the ticket that createTicket returned, not from the request, so the
    // caller can address the stored ticket and its lines later.
    return ok({ ticketId: ticket.id, productIds: idsOf(ticket.products) });
  }),
  put('transactions/v1/tickets/:id', ({ params, body }) =>
    ok(demoState.updateTicket(params.id, bodyFields<DemoTicket>(body)) ?? body),
  ),
  post('transactions/v1/tickets/:id/close', ({ params }) => {
    // Closing settles the ticket directly and adds no payment entry here.
    demoState.payTicket(params.id);
    return ok({ success: true });
  }),
  patch('transactions/v1/tickets/:id/cancel', cancelTicket),
  post('transactions/v1/tickets/:id/cancel', cancelTicket),
  post('transactions/v1/tickets/:id/recall', ({ params }) =>
    ok(demoState.updateTicket(params.id, { orderStatus: 'None' })),
  ),
  patch('transactions/v1/tickets/:id/get-back', done),
  put('transactions/v1/tickets/:id/note', ({ params, body }) => {
    demoState.updateTicket(params.id, { note: bodyFields<Ticket>(body).note });
    return noopMutation();
  }),
  patch('transactions/v1/tickets/:id/ticket-locked', ({ params, body }) => {
    const isLocked = Boolean(bodyFields(body).lockedStatus);
    // The name goes with the lock: a lockedStatus of true sets isLocked and the name, while false
    // or a missing value gives false and undefined.
    demoState.updateTicket(params.id, { isLocked, lockedBy: isLocked ? 'Demo Kullanıcı' : undefined });
    return ok(true);
  }),
  ...lineRoutes,
  get('transactions/v1/departments/:departmentId/ticket-tag-groups', () => ok([])),
  post('transactions/v1/tickets/:id/tags', done),
  del('transactions/v1/tickets/:ticketId/tags/:tagGroupId', noopMutation),
  post('transactions/v1/tickets/ticket-tag', done),
  put('transactions/v1/tickets/ticket-tag', done),
  del('transactions/v1/tickets/ticket-tag', noopMutation),
  patch('transactions/v1/tickets/:id/change-customer', done),
  patch('transactions/v1/tickets/:id/change-department', ({ params, body }) => {
    const { newDepartmentId } = bodyFields<{ newDepartmentId: string }>(body);
    // A missing or empty department leaves the ticket where it is, and the reply is still true.
    if (newDepartmentId) demoState.updateTicket(params.id, { departmentId: newDepartmentId });
    return ok(true);
  }),
  patch('transactions/v1/tickets/:id/change-table', ({ params, body }) => {
    const { newTableId, tableName } = bodyFields<{ newTableId: string; tableName: string }>(body);
    // The table's ID and name are written in one update so that the ticket does not show the name
    // of its previous table.
    demoState.updateTicket(params.id, { tableId: newTableId, tableName });
    return ok(true);
  }),
  post('transactions/v1/department/:departmentId/tickets/update-ticket-status', ({ body }) => {
    // The path names just the department, so the ticket to change comes from the body.
    const { ticketId = '', status } = bodyFields<{ ticketId: string; status: string }>(body);
    demoState.updateTicket(ticketId, { orderStatus: status });
    return ok(true);
  }),
  post('transactions/v1/tickets/:id/discounts', ({ params, body, query }) => {
    const { value, currencyId = '' } = bodyFields<{ value: number; currencyId: string }>(body);
    // Anything but the exact query value 'Rate', including no value, counts as an amount.
    const discountType = query.discountType === 'Rate' ? 'Rate' : 'Amount';
    const discount: Discount = { id: genId(), discountType, value, currency: { id: currencyId } };
    const discounts = demoState.getTicketById(params.id)?.discounts ?? [];
    // changeBill receives the complete list, so the earlier discounts must be passed along with
    // the new one. A new array is built instead of pushing to the stored one.
    demoState.changeBill(params.id, { discounts: [...discounts, discount] });
    // Body fields are spread last, so the caller gets back what it sent, completed with the
    // generated parts it left out.
    return ok({ ...discount, ...bodyFields(body) });
  }),
  del('transactions/v1/tickets/:ticketId/discounts/:discountId', ({ params }) => {
    const discounts = demoState.getTicketById(params.ticketId)?.discounts ?? [];
    // An unknown discount ID filters nothing out, so the bill keeps the same discounts.
    demoState.changeBill(params.ticketId, {
      discounts: discounts.filter(({ id }) => id !== params.discountId),
    });
    return noopMutation();
  }),
  post('transactions/v1/tickets/:id/payments', ({ params, body }) =>
    ok(pay(params.id, bodyFields<TicketPayment>(body))),
  ),
  post('transactions/v1/tickets/:id/products/payment', ({ params, body }) => {
    const { products = [], paymentTypeId } = bodyFields<ProductPaymentRequest>(body);
    // Units are handled line by line before the payment is booked, because pay may finish by
    // calling payTicket.
    for (const { ticketProductId, quantity } of products) payUnits(params.id, ticketProductId, quantity);
    // The lines become one payment: amounts of 40 and 25.5 are booked as 65.5, and an absent
    // product list gives 0.
    const amount = products.reduce((sum, line) => sum + line.amount, 0);
    return ok(pay(params.id, { amount, paymentTypeId }));
  }),
  del('transactions/v1/tickets/:ticketId/payments/:paymentId', noopMutation),
  del('transactions/v1/tickets/:id/payments', noopMutation),
  post('transactions/v1/tickets/add-payment-list', () => ok({ success: true })),
  post('transactions/v1/tickets/cancel-payment', noopMutation),
  post('transactions/v1/tickets/senkron-ticket', ({ body }) => ok(body)),
  post('transactions/v1/tickets/:id/print', noopMutation),
  post('transactions/v1/tickets/:id/print-receipt', noopMutation),
  post('transactions/v1/department/:departmentId/tickets/add-courier', done),
  post('transactions/v1/tickets', ({ body }) =>
    ok({ ticketId: genId(), productIds: idsOf(newLines(bodyFields<Ticket>(body).products)) }),
  ),
  del('transactions/v1/tickets/:id', ({ params }) => {
    demoState.deleteTicket(params.id);
    return noopMutation();
  }),
];

/**
 * Builds a complete ticket from the partly filled request. The department comes from the path, not
 * the body. A missing business date becomes the current UTC day, cut from the ISO string to its
 * first ten characters. Total and remainder start equal: a sent total of 120 gives 120 for both,
 * none gives 0. Lines come from newLines, and the spread is followed by isSendDb and isNew so that
 * these values win.
 */
const newTicket = (departmentId: string, sent: Partial<Ticket>): DemoTicket => ({
  id: genId(),
  departmentId,
  departmentType: sent.departmentType,
  businessDate: sent.businessDate ?? new Date().toISOString().slice(0, 10),
  tableId: sent.tableId,
  tableName: sent.tableName,
  customerId: sent.customerId,
  customerName: sent.customerName,
  phoneNumber: sent.phoneNumber,
  address: sent.address,
  note: sent.note,
  waiterName: 'Demo Garson',
  products: newLines(sent.products).map((line) => ({ ...line, isSendDb: true, isNew: false })),
  totalAmount: sent.totalAmount ?? 0,
  remainingAmount: sent.totalAmount ?? 0,
  isLocked: false,
  isPaid: false,
});

/** A remainder below half a kuruş is floating-point error. */
const ROUNDING_TOLERANCE = 0.005;

/**
 * Adds a payment to the ticket, settles it if the remainder is gone, and returns the new payment's
 * ID. The type ID and amount come from the caller; the type name, method and currency are fixed.
 */
function pay(ticketId: string, { amount = 0, paymentTypeId = '' }: Partial<TicketPayment>): string {
  const payment = {
    id: genId(),
    paymentTypeId,
    paymentTypeName: 'Demo',
    amount,
    currencyId: 'cur-tl',
    method: { id: 0, value: 'Cash' },
    processTime: Date.now(),
    isOtherPayment: false,
    mediator: 0,
  };
  const payments = demoState.getTicketById(ticketId)?.payments ?? [];
  // The remainder must be read from the ticket that changeBill returns, since it has to reflect
  // the payment just added.
  const ticket = demoState.changeBill(ticketId, { payments: [...payments, payment] });
  // A remainder of 0.004 settles the ticket and 0.01 keeps it open; an overpayment leaves a
  // negative remainder and settles it too. If changeBill returns no ticket, nothing is settled,
  // but the caller still gets a payment ID.
  if (ticket && ticket.remainingAmount < ROUNDING_TOLERANCE) demoState.payTicket(ticketId);
  return payment.id;
}
