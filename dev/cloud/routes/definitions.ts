import { departmentOf, restaurantOf } from '../restaurants';
import { type Context, get, page, route } from '../route';
import { COURIERS, CURRENCIES, CUSTOMERS, PAYMENT_TYPES, REASONS, TAG_GROUPS } from '../seed/definitions';
import { seedMenu, UNIT_CONVERSIONS, UNITS } from '../seed/menu';
import { tablePlan } from '../tablePlan';

export const definitionRoutes = [
  get('transactions/v1/departments', (context) => restaurantOf(context).departments),
  get('backoffice/v1/departments', (context) => page(restaurantOf(context).departments)),
  get('transactions/v1/departments/:id/menus/PosMenu', (context) =>
    seedMenu(departmentOf(context, context.param('id')).posMenuId),
  ),
  get('transactions/v1/departments/:id/ticket-tag-groups', (context) =>
    TAG_GROUPS.map((group) => ({
      ...group,
      forceValue: group.id === restaurantOf(context).mandatoryTagGroup,
    })),
  ),
  get('backoffice/v1/tags/ticket-tags', () => page(TAG_GROUPS)),
  get('backoffice/v1/units', () => page(UNITS)),
  get('backoffice/v1/units/conversions', () => page(UNIT_CONVERSIONS)),
  get('backoffice/v1/tags/price-tags', () => page([])),
  get('transactions/v1/definitions/regions/tables', (context) => tablePlan(restaurantOf(context))),
  get('transactions/v1/definitions/payment-types', () => PAYMENT_TYPES),
  get('transactions/v1/definitions/currencies', () => CURRENCIES),
  get('transactions/v1/definitions/branch-couriers', () => COURIERS),
  get('transactions/v1/definitions/customers', ({ query }) => page(findCustomers(query.get('Filter.Value')))),
  get('transactions/v1/definitions/lookups', ({ query }) =>
    page(REASONS.filter(({ type }) => type === query.get('Type'))),
  ),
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
