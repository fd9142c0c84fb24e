/*
 * Defines the modules a till can offer and merges them with what was stored about them. The
 * built-in list decides which modules exist, their order and their look; a stored list contributes
 * one flag per id.
 */
import { toList } from '@/core/http/toList';
import { ModuleType } from '@/core/types/moduleType';

export interface ModuleInfo {
  /** A `ModuleType`. */
  id: string;
  name: string;
  description: string;
  /** Family and icon, separated by a blank; the module card draws the icon. */
  icon: string;
  smallIcon: string;
  color: string;
  route: string;
  /**
   * The one field that survives from storage.
   */
  isEnabled: boolean;
}

/**
 * Builds new objects on each call, so changing a result does not affect the next caller.
 */
export const builtInModules = (): ModuleInfo[] => [
  {
    id: ModuleType.POS,
    name: 'POS',
    description: 'Satış noktası terminali',
    icon: 'fas fa-cash-register',
    smallIcon: 'fas fa-calculator',
    color: '#ee403c',
    route: '/select-terminal',
    isEnabled: true,
  },
  {
    id: ModuleType.CustomerScreen,
    name: 'Müşteri Ekranı',
    description: 'Müşteri adisyonu görüntüleme ekranı',
    icon: 'fas fa-eye',
    smallIcon: 'fas fa-eye',
    color: '#10b981',
    route: '/customer-screen',
    isEnabled: true,
  },
  {
    id: ModuleType.KitchenScreen,
    name: 'Mutfak Ekranı',
    description: 'Mutfak sipariş yönetimi',
    icon: 'fas fa-concierge-bell',
    smallIcon: 'fas fa-fire-burner',
    color: '#f59e0b',
    route: '/kitchen-screen',
    isEnabled: true,
  },
  {
    id: ModuleType.OrderScreen,
    name: 'Sipariş Ekranı',
    description: 'Sipariş görüntüleme ekranı',
    icon: 'fas fa-utensils',
    smallIcon: 'fas fa-utensils',
    color: '#3b82f6',
    route: '/order-display-screen',
    isEnabled: true,
  },
];

/** Only whether a module is enabled comes from storage; everything else may change with a new version. */
export function withStoredFlags(stored: unknown): ModuleInfo[] {
  // Tolerates empty entries in the stored list. If an id occurs twice, the later entry counts.
  const flags = new Map(toList<ModuleInfo>(stored).map((module) => [module?.id, module?.isEnabled]));
  // A stored false for POS switches POS off, since ?? replaces just null and undefined; modules
  // without a stored flag keep true, and unknown stored ids are dropped.
  return builtInModules().map((module) => ({
    ...module,
    isEnabled: flags.get(module.id) ?? module.isEnabled,
  }));
}
