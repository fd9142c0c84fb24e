/*
 * Pairs each route that loads late with the import that fetches its screen, for screenOf to wrap.
 */
import type { ComponentType } from 'react';
import type { MainRoutes, TabRoutes } from '@/data/mainRoutes';

/**
 * MainTabs only holds the tabs and Home is imported directly, so neither has a loader. Any other
 * route added to the two route types must get an entry below, or the type check fails.
 */
export type RouteName = Exclude<keyof TabRoutes | keyof MainRoutes, 'MainTabs' | 'Home'>;

/** The routes that load on demand. Home is always shown first, so it loads with the main stack. */
export const ROUTES: Record<RouteName, () => Promise<ComponentType>> = {
  // The path is a literal in each entry because the bundler has to find it at build time.
  Orders: async () => (await import('@/features/delivery/ordersTab/OrdersScreen')).OrdersScreen,
  Settings: async () => (await import('@/features/settings/shell/SettingsScreen')).SettingsScreen,

  SaleScreen: async () => (await import('@/features/sale/screen/SaleScreen')).SaleScreen,
  TableListScreen: async () => (await import('@/features/tables/screen/TableListScreen')).TableListScreen,
  PackageOrderScreen: async () =>
    (await import('@/features/delivery/screen/PackageOrderScreen')).PackageOrderScreen,
  CaseScreen: async () => (await import('@/features/cashdesk/screen/CaseScreen')).CaseScreen,
  ReportsScreen: async () => (await import('@/features/reports/frame/ReportsScreen')).ReportsScreen,
  EndOfDayScreen: async () => (await import('@/features/businessday/screen/EndOfDayScreen')).EndOfDayScreen,
};
