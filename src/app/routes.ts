import type { ComponentType } from 'react';
import type { MainRoutes, TabRoutes } from '@/data/mainRoutes';

export type RouteName = keyof TabRoutes | Exclude<keyof MainRoutes, 'MainTabs'>;

interface Route {
  title: string;
  /** A route without a screen shows the shared plain view. */
  screen?: ComponentType;
  /** In place of `screen`: its code is loaded when the route is first shown. */
  load?: () => Promise<ComponentType>;
}

/** Every place a signed-in user can go to, and the screen that stands there. */
export const ROUTES: Record<RouteName, Route> = {
  Home: { title: 'Ana Sayfa' },
  Orders: { title: 'Siparişler' },
  Settings: { title: 'Ayarlar' },

  SaleScreen: { title: 'Satış' },
  TableListScreen: { title: 'Masalar' },
  PackageOrderScreen: { title: 'Paket Siparişler' },
  CaseScreen: { title: 'Kasa' },
  ReportsScreen: { title: 'Raporlar' },
  EndOfDayScreen: { title: 'Gün Sonu' },
};
