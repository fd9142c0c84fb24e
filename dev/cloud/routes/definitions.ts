import { restaurantOf } from '../restaurants';
import { type Context, get, page, route } from '../route';
import { COURIERS, CURRENCIES, CUSTOMERS, PAYMENT_TYPES } from '../seed/definitions';

export const definitionRoutes = [
  get('transactions/v1/definitions/payment-types', () => PAYMENT_TYPES),
  get('transactions/v1/definitions/currencies', () => CURRENCIES),
  get('transactions/v1/definitions/branch-couriers', () => COURIERS),
  get('transactions/v1/definitions/customers', ({ query }) => page(findCustomers(query.get('Filter.Value')))),
  get('transactions/v1/definitions/branch-settings', branchSettings),
  get('backoffice/v1/branches/settings', branchSettings),
  route<Record<string, unknown>>('PUT', 'backoffice/v1/branches/settings', (context) => {
    const { cloneUsedPaymentTypes, ...settings } = context.body;
    Object.assign(restaurantOf(context).settings, settings);
    return true;
  }),
];

function branchSettings(context: Context) {
  return { branchId: context.branchId, settings: restaurantOf(context).settings };
}

/** Matches part of the name or phone number. */
export function findCustomers(search: string | null) {
  const wanted = (search ?? '').toLocaleLowerCase('tr');
  return CUSTOMERS.filter(({ fullName, firstName, lastName, phoneNumber }) =>
    [fullName, firstName, lastName, phoneNumber].join(' ').toLocaleLowerCase('tr').includes(wanted),
  );
}
