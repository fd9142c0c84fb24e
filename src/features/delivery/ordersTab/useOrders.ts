/*
 * Exposes the order part of the delivery store as one hook, adding three lists split by status.
 */
import { derived, facade } from '@/core/store/facade';
import type { OrderEntry } from '../store/orderListSlice';
import { useOrderPackageStore } from '../store/orderPackageStore';

/**
 * Statuses are matched exactly, so 'ready', 'cancelled' or an unknown one appears in `orders` but
 * in none of these lists.
 */
const byStatus = derived((orders: OrderEntry[]) => ({
  pendingOrders: orders.filter(({ status }) => status === 'pending'),
  preparingOrders: orders.filter(({ status }) => status === 'preparing'),
  completedOrders: orders.filter(({ status }) => status === 'completed'),
}));

export const useOrders = facade(useOrderPackageStore, (pkg) => ({
  orders: pkg.pkgOrders,
  currentOrder: pkg.pkgCurrentOrder,
  ...byStatus(pkg.pkgOrders),
  loading: pkg.pkgOrdersLoading,
  error: pkg.pkgOrdersError,
}));
