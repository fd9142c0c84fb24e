/*
 * Answers requests for the data a point of sale needs before it can sell: departments, menus,
 * tables, payment types, customers, settings and the current business day. Fixed lists come
 * straight from the seed, while departments, tables, tickets and settings are read from the
 * restaurant of the request's branch. The table plan is put together for each request from the
 * areas and the open tickets, so it follows the tickets without being updated itself.
 */
import { Refusal } from '../refusal.mjs';
import { departmentOf, restaurantOf } from '../restaurants.mjs';
import { COURIERS, CURRENCIES, CUSTOMERS, PAYMENT_TYPES, REASONS, TAG_GROUPS } from '../seed/definitions.mjs';
import { seedMenu } from '../seed/menu.mjs';
import { isOpen } from '../tickets.mjs';

const get = (path, handle) => ({ method: 'GET', path, handle });
/**
 * Wraps a list with its length, the form that some of the paths answer with; others return the
 * bare list.
 */
const page = (dataList) => ({ count: dataList.length, dataList });

export const definitionRoutes = [
  get('transactions/v1/departments', (context) => restaurantOf(context).departments),
  get('backoffice/v1/departments', (context) => page(restaurantOf(context).departments)),
  get('transactions/v1/departments/:id/menus/PosMenu', (context) =>
    seedMenu(departmentOf(context, context.params.id).posMenuId),
  ),
  get('transactions/v1/departments/:id/ticket-tag-groups', () => TAG_GROUPS),
  get('backoffice/v1/tags/ticket-tags', () => page(TAG_GROUPS)),
  get('backoffice/v1/tags/price-tags', () => page([])),
  get('transactions/v1/definitions/regions/tables', tablePlan),
  get('transactions/v1/definitions/payment-types', () => PAYMENT_TYPES),
  get('transactions/v1/definitions/currencies', () => CURRENCIES),
  get('transactions/v1/definitions/branch-couriers', () => COURIERS),
  get('transactions/v1/definitions/customers', ({ query }) => page(findCustomers(query.get('Filter.Value')))),
  get('transactions/v1/definitions/lookups', ({ query }) =>
    page(REASONS.filter(({ type }) => type === query.get('Type'))),
  ),
  get('transactions/v1/definitions/branch-settings', branchSettings),
  get('backoffice/v1/branches/settings', branchSettings),
  {
    method: 'PUT',
    path: 'backoffice/v1/branches/settings',
    handle(context) {
      // `cloneUsedPaymentTypes` is taken out so that it is not stored as a setting. The rest is
      // merged into the existing settings, and those not sent keep their values.
      const { cloneUsedPaymentTypes, ...settings } = context.body;
      Object.assign(restaurantOf(context).settings, settings);
      return true;
    },
  },
  get('transactions/v1/work-period/current-date', (context) => {
    // A restaurant without a business date has not started its day, which is answered with 404 and
    // not with an empty date.
    const { businessDate } = restaurantOf(context);
    if (!businessDate) throw new Refusal('Gün başı yapılmamış', 404);
    return { businessDate: `${businessDate}T00:00:00`, isOpen: true };
  }),
];

/**
 * Shared by the two paths that read the settings, so both give the same answer.
 */
function branchSettings(context) {
  return { branchId: context.branchId, settings: restaurantOf(context).settings };
}

/** By a part of the name, or of the phone number. */
function findCustomers(search) {
  // No search text becomes an empty one, which matches every customer. Turkish lower-casing is
  // applied to both sides, because it maps "I" to "ı" and "İ" to "i".
  const wanted = (search ?? '').toLocaleLowerCase('tr');
  return CUSTOMERS.filter(({ fullName, firstName, lastName, phoneNumber }) =>
    [fullName, firstName, lastName, phoneNumber].join(' ').toLocaleLowerCase('tr').includes(wanted),
  );
}

/** The tables with the tickets that stand there; the oldest is the table's own. */
function tablePlan(context) {
  const { areas, tickets } = restaurantOf(context);
  // Filtering keeps the order of the restaurant's tickets, and that order decides which ticket
  // becomes the table's own.
  const open = tickets.filter(isOpen);
  // `tables` is separated from the area so that the answer holds the extended tables in place of
  // the stored ones.
  return areas.map(({ tables, ...area }) => ({
    ...area,
    tables: tables.map((table) =>
      withTickets(
        table,
        open.filter(({ tableId }) => tableId === table.id),
      ),
    ),
  }));
}

/**
 * The first ticket is the table's own and the rest are extras: of A, B and C, A fills the table's
 * fields and B and C go to `extrasTicket`. An empty list leaves `current` undefined and `others`
 * empty.
 */
function withTickets(table, [current, ...others]) {
  // Also called with undefined for a free table, where each field becomes null instead of being
  // left out of the JSON.
  const shown = (ticket) => ({
    currentTicketId: ticket?.id ?? null,
    waiterName: ticket?.waiterName ?? null,
    totalAmount: ticket?.totalAmount ?? null,
    lastUpdatedDate: ticket?.lastOrderDate ?? null,
  });
  // The ticket's fields are spread after the table's, so they win over stored values of the same
  // name. A free table ends up with `isOpen` false, null fields and no extras.
  return {
    ...table,
    ...shown(current),
    isOpen: Boolean(current),
    isTicketLocked: current?.isLocked ?? false,
    isTimeOut: false,
    tickets: {
      currentTicketNumber: current?.ticketNumber ?? null,
      extrasTicket: others.map((ticket) => ({ ...shown(ticket), ticketNumber: ticket.ticketNumber })),
    },
  };
}
