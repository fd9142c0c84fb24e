/*
 * Keeps a list of orders and the current order in memory, with the actions that edit them, as a
 * slice to be spread into a larger store. Updaters edit the draft that set passes in, and new
 * orders go to the front of the list.
 */
import type { StoreSet } from '@/core/store/createZopStore';
import { fieldSetters } from '@/core/store/fieldSetters';

/** An entry of the orders tab. These exist only on the device. */
export interface OrderEntry {
  id: string;
  /** "pending", "preparing", "ready", "completed" or "cancelled". */
  status: string;
  items: unknown[];
  grandTotal: number;
  createdAt: string | number;
  updatedAt?: string;
}

/**
 * Derived from the constant, so the casts there decide the field types.
 */
export type OrderListFields = typeof NO_ORDERS;

export const NO_ORDERS = {
  pkgOrders: [] as OrderEntry[],
  pkgCurrentOrder: null as OrderEntry | null,
  pkgOrdersLoading: false,
  pkgOrdersError: null as string | null,
};

export const createOrderListSlice = (set: StoreSet<OrderListFields>) => ({
  ...NO_ORDERS,
  ...fieldSetters(set, null, { pkgSetOrders: 'pkgOrders', pkgSetCurrentOrder: 'pkgCurrentOrder' }),
  pkgUpdateOrderStatus: (orderId: string, status: string) =>
    set(({ pkgOrders }) => {
      // An unknown id leaves the list as it is.
      const order = pkgOrders.find(({ id }) => id === orderId);
      if (order) Object.assign(order, { status, updatedAt: new Date().toISOString() });
    }),
  // void drops the new length that unshift returns, so the updater edits the draft and returns
  // nothing.
  pkgAddOrder: (order: OrderEntry) => set(({ pkgOrders }) => void pkgOrders.unshift(order)),
  pkgRemoveOrder: (orderId: string) =>
    set((draft) => {
      draft.pkgOrders = draft.pkgOrders.filter(({ id }) => id !== orderId);
    }),
  /** The cloud has no such list, so loading it empties it. */
  pkgFetchOrders: async () => {
    set({ pkgOrdersLoading: true, pkgOrdersError: null });
    set({ pkgOrdersLoading: false, pkgOrders: [] });
  },
  pkgCreateOrder: async (data: Omit<OrderEntry, 'id' | 'createdAt' | 'updatedAt'>) => {
    const now = new Date().toISOString();
    // The spread comes first, so the generated values win over any in data. One timestamp serves
    // both fields.
    const order = { ...data, id: String(Date.now()), createdAt: now, updatedAt: now };
    set((draft) => {
      draft.pkgOrders.unshift(order);
      draft.pkgCurrentOrder = order;
    });
  },
});
