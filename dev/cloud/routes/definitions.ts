/*
 * Serves the lists a branch works with (payment types, currencies, couriers) and the branch's own
 * settings. The two transactions lists of payment types and currencies are narrowed to what the
 * settings select, while the backoffice routes page the full seed lists. The settings are one
 * object on the restaurant, so a PUT changes what later reads return.
 */
import { pick, recordOf, restaurantOf } from '../restaurants';
import { type Context, get, page, route } from '../route';
import { COURIERS, CURRENCIES, PAYMENT_TYPES } from '../seed/definitions';

interface UsedPaymentType {
  id: string;
  order: number;
  code?: number;
  mediator?: number;
  type?: number;
}

export const definitionRoutes = [
  get('transactions/v1/definitions/payment-types', usedPaymentTypes),
  get('transactions/v1/definitions/currencies', (context) => {
    // The result keeps the order of `CURRENCIES`, not the order in which the branch listed them.
    const usedCurrencies = restaurantOf(context).settings.usedCurrencies as { id: string }[];
    return CURRENCIES.filter((currency) => usedCurrencies.some(({ id }) => id === currency.id));
  }),
  get('backoffice/v1/definitions/payment-types', () => page(PAYMENT_TYPES)),
  get('backoffice/v1/definitions/currencies', () => page(CURRENCIES)),
  get('transactions/v1/definitions/branch-couriers', () => COURIERS),
  get('transactions/v1/definitions/branch-settings', branchSettings),
  get('backoffice/v1/branches/settings', branchSettings),
  route<Record<string, unknown>>('PUT', 'backoffice/v1/branches/settings', (context) => {
    // `cloneUsedPaymentTypes` is split off so that it isn't stored as a setting. The merge is
    // shallow: a sent key replaces its whole old value, and a key left out keeps it.
    const { cloneUsedPaymentTypes, ...settings } = context.body;
    Object.assign(restaurantOf(context).settings, settings);
    return true;
  }),
];

/** The branch's payment types in its own order, with the terminal codes it has given them; all if it has chosen none. */
function usedPaymentTypes(context: Context) {
  const used = restaurantOf(context).settings.usedPaymentTypes as UsedPaymentType[];
  if (used.length === 0) return PAYMENT_TYPES;
  // `sort` works in place, so without the copy a read would reorder the stored setting.
  return [...used]
    .sort((a, b) => a.order - b.order)
    .map((entry) => ({
      ...recordOf(PAYMENT_TYPES, entry.id, 'Ödeme tipi'),
      ...pick(entry, ['code', 'mediator', 'type']),
    }));
}

function branchSettings(context: Context) {
  return { branchId: context.branchId, settings: restaurantOf(context).settings };
}
