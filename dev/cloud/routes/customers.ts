/*
 * Serves a branch's customers to the point of sale, which gets the stored records in a page, and
 * to the back office, which gets names and a balance worked out for each answer. Both searches
 * share `findCustomers` and differ in the query parameter they read. `nameOf` gives other routes a
 * customer's display name.
 */
import { balanceOf } from '../cashBook';
import { collectionRoutes } from '../collection';
import { recordOf, restaurantOf } from '../restaurants';
import { type Context, get, page } from '../route';
import type { Customer } from '../seed/definitions';
import type { Restaurant } from '../types';

/** An update clears these unless it sends them. */
const REPLACED = { fullName: undefined, phoneNumber2: null, phoneNumber3: null };

export const customerRoutes = [
  get('transactions/v1/definitions/customers', (context) => page(findCustomers(context, 'Filter.Value'))),
  get('backoffice/v1/customers/search', (context) =>
    findCustomers(context, 'searchText').map((customer) => toResponse(customer, context)),
  ),
  ...collectionRoutes<Customer>({
    path: 'backoffice/v1/customers',
    name: 'Müşteri',
    records: (context) => restaurantOf(context).customers,
    // Sent values come last and win over the defaults; a second phone number left out is reset to
    // null, not kept.
    toStored: (sent) => ({ ...REPLACED, ...sent }),
    toResponse,
  }),
];

/**
 * Uses the full name when there is one and otherwise joins the two parts. An unknown customer is
 * refused.
 */
export function nameOf(restaurant: Restaurant, customerId: string) {
  const { fullName, firstName, lastName } = recordOf(restaurant.customers, customerId, 'Müşteri');
  return fullName ?? `${firstName} ${lastName}`;
}

/** Matches part of the name or phone number against the given query parameter. */
function findCustomers(context: Context, parameter: string) {
  // Turkish rules lower "I" to "ı" and "İ" to "i", so both sides must use them to match. A missing
  // parameter becomes an empty text, which matches every customer.
  const wanted = (context.query.get(parameter) ?? '').toLocaleLowerCase('tr');
  return restaurantOf(context).customers.filter(({ fullName, firstName, lastName, phoneNumber }) =>
    [fullName, firstName, lastName, phoneNumber].join(' ').toLocaleLowerCase('tr').includes(wanted),
  );
}

/** The back office always has separate names, and the current balance. */
function toResponse(customer: Customer, context: Context) {
  // The split of `fullName` is only a fallback: the customer is spread after it, so stored first
  // and last names win. "Ayşe Demir" gives "Ayşe" and "Demir".
  const [firstName, lastName] = customer.fullName?.split(' ') ?? [];
  return { firstName, lastName, ...customer, balance: balanceOf(restaurantOf(context), customer.id) };
}
