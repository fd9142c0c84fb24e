import type { ComponentType } from 'react';
import type { MainRoutes, TabRoutes } from '@/data/mainRoutes';

export type RouteName = Exclude<keyof TabRoutes | keyof MainRoutes, 'MainTabs' | 'Home'>;

interface Route {
  title: string;
  /** Imports the screen when the route is first shown. A route without it shows a placeholder. */
  load?: () => Promise<ComponentType>;
}

/** The routes that load on demand. Home is always shown first, so it loads with the main stack. */
export const ROUTES: Record<RouteName, Route> = {
  Orders: {
    title: 'Siparişler',
    load: async () => (await import('@/features/delivery/ordersTab/OrdersScreen')).OrdersScreen,
  },
  Settings: {
    title: 'Ayarlar',
    load: async () => (await import('@/features/settings/shell/SettingsScreen')).SettingsScreen,
  },

  SaleScreen: {
    title: 'Satış',
    load: async () => (await import('@/features/sale/screen/SaleScreen')).SaleScreen,
  },
  TableListScreen: {
    title: 'Masalar',
    load: async () => (await import('@/features/tables/screen/TableListScreen')).TableListScreen,
  },
  PackageOrderScreen: {
    title: 'Paket Siparişler',
    load: async () => (await import('@/features/delivery/screen/PackageOrderScreen')).PackageOrderScreen,
  },
  CaseScreen: {
    title: 'Kasa',
    load: async () => (await import('@/features/cashdesk/screen/CaseScreen')).CaseScreen,
  },
  ReportsScreen: {
    title: 'Raporlar',
    load: async () => (await import('@/features/reports/frame/ReportsScreen')).ReportsScreen,
  },
  EndOfDayScreen: {
    title: 'Gün Sonu',
    load: async () => (await import('@/features/businessday/screen/EndOfDayScreen')).EndOfDayScreen,
  },
};
