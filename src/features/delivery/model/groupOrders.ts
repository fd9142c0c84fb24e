import { foldForSearch } from '@/core/utils/text';
import { areOrdersEqual, OrderStatus, type PackageOrder } from './packageOrder';

const GROUPS = ['new', 'prepared', 'onDelivery', 'delivered', 'paid'] as const;

export type GroupedPackageOrders = Record<(typeof GROUPS)[number], PackageOrder[]>;

const GROUP_OF_STATUS = new Map<string, keyof GroupedPackageOrders>([
  [OrderStatus.New, 'new'],
  [OrderStatus.Prepared, 'prepared'],
  [OrderStatus.OnDelivery, 'onDelivery'],
  [OrderStatus.Delivered, 'delivered'],
  [OrderStatus.IsPaid, 'paid'],
]);

const SEARCHED_FIELDS = ['customerName', 'address', 'orderNo', 'platform', 'platformName'] as const;

/** An empty filter keeps every row. Cancelled rows belong to no group. */
export function filterAndGroupOrders(
  orders: PackageOrder[],
  searchText: string | undefined,
  statusFilter: OrderStatus[],
  courierFilter: string[],
): GroupedPackageOrders {
  const search = foldForSearch(searchText);
  const statuses = new Set(statusFilter);
  const couriers = new Set(courierFilter);
  const grouped: GroupedPackageOrders = { new: [], prepared: [], onDelivery: [], delivered: [], paid: [] };
  for (const order of orders) {
    if (search && !hasText(order, search)) continue;
    if (statuses.size && !statuses.has(order.status)) continue;
    if (couriers.size && !(order.courierId && couriers.has(order.courierId))) continue;
    const group = GROUP_OF_STATUS.get(order.status);
    if (group) grouped[group].push(order);
  }
  return grouped;
}

export const areGroupedOrdersEqual = (one: GroupedPackageOrders, other: GroupedPackageOrders): boolean =>
  GROUPS.every(
    (group) =>
      one[group].length === other[group].length &&
      one[group].every((order, index) => areOrdersEqual(order, other[group][index])),
  );

export const countOrders = (grouped: GroupedPackageOrders): number =>
  GROUPS.reduce((count, group) => count + grouped[group].length, 0);

const hasText = (order: PackageOrder, search: string): boolean =>
  SEARCHED_FIELDS.some((field) => foldForSearch(order[field]).includes(search)) ||
  foldForSearch(order.dailyTicketNumber).includes(search) ||
  toPhoneText(order.customerPhone).includes(toPhoneText(search));

/** Each platform and each cashier writes the blanks of a phone number differently. */
const toPhoneText = (text: string): string => text.replace(/(\d)[\s()-]+/g, '$1');
