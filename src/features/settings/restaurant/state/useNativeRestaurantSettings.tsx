import { createContext, type ReactNode, useContext } from 'react';
import { fieldHandlers } from './fieldHandlers';
import { useRestaurantSettingsState } from './useRestaurantSettingsState';

export type RestaurantSettings = ReturnType<typeof useRestaurantSettingsState> & typeof fieldHandlers;

const SettingsContext = createContext<RestaurantSettings | null>(null);

/** Holds the page's one state, so that a tab that mounts later does not fill the form again. */
export function RestaurantSettingsProvider({ children }: { children: ReactNode }) {
  const settings = { ...useRestaurantSettingsState({}), ...fieldHandlers };
  return <SettingsContext.Provider value={settings}>{children}</SettingsContext.Provider>;
}

export function useNativeRestaurantSettings(): RestaurantSettings {
  const settings = useContext(SettingsContext);
  if (!settings) throw new Error('useNativeRestaurantSettings needs a RestaurantSettingsProvider');
  return settings;
}
