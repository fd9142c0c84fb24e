import type { ComponentType } from 'react';
import type { MainRoutes, TabRoutes } from '../data/mainRoutes';
import { OnboardingStack } from '../session/onboarding/OnboardingStack';
import { SetupStack } from '../session/setup/SetupStack';
import { AuthStack } from '../session/signIn/AuthStack';

export type SessionStack = 'AuthStack' | 'OnboardingStack' | 'SetupStack';
export type RouteName = SessionStack | keyof TabRoutes | Exclude<keyof MainRoutes, 'MainTabs'>;

interface Route {
  title: string;
  /** A route without a screen shows the shared plain view. */
  screen?: ComponentType;
  /** In place of `screen`: its code is loaded when the route is first shown. */
  load?: () => Promise<ComponentType>;
}

/** Every place of the application and the screen that stands there. */
export const ROUTES: Record<RouteName, Route> = {
  AuthStack: { title: 'Giriş', screen: AuthStack },
  OnboardingStack: { title: 'İşletme Bilgileri', screen: OnboardingStack },
  SetupStack: { title: 'Şube ve Terminal Seçimi', screen: SetupStack },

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
