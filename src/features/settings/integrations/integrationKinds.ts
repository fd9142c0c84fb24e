import type { IconName } from '@/ui/icons/iconNames';
import { colors } from '@/ui/theme/tokens';
import type { IntegrationModalKey } from './store/integrationSettingsFields';

/** A map, because the cloud may send any text as a type. */
const byType = <Value>(table: Record<string, Value>) => new Map(Object.entries(table));

const LOOKS = byType<{ label: string; icon: IconName }>({
  YemekSepeti: { label: 'Yemeksepeti', icon: 'ShoppingBag' },
  Finedine: { label: 'Finedine', icon: 'UtensilsCrossed' },
  TrendyolYemek: { label: 'Trendyol Yemek', icon: 'ShoppingBag' },
  GetirYemek: { label: 'Getir Yemek', icon: 'ShoppingBag' },
  Pavo: { label: 'Pavo', icon: 'Wifi' },
  CallerId: { label: 'Caller ID', icon: 'Phone' },
  Iletmen: { label: 'Iletmen', icon: 'Truck' },
  ZopCOST: { label: 'ZopCOST', icon: 'CreditCard' },
  CustomerScreen: { label: 'Müşteri Ekranı', icon: 'MonitorSmartphone' },
  KitchenScreen: { label: 'Mutfak Ekranı', icon: 'Utensils' },
  OrderScreen: { label: 'Sipariş Takibi', icon: 'ClipboardList' },
});

const INTEGRATION_TYPE_COLORS = byType({
  YemekSepeti: '#fa0250',
  Finedine: '#8b5cf6',
  TrendyolYemek: '#f27a1a',
  GetirYemek: '#5d3ebc',
  Pavo: '#00226D',
  CallerId: '#007bff',
  Iletmen: '#28a745',
  ZopCOST: '#6366f1',
  CustomerScreen: '#0ea5e9',
  KitchenScreen: '#f59e0b',
  OrderScreen: '#10b981',
});

export const INTEGRATION_DISPLAY_ORDER = [...LOOKS.keys()];

export const INTEGRATION_MODAL_KEYS = byType<IntegrationModalKey>({
  YemekSepeti: 'yemeksepeti',
  Finedine: 'finedine',
  TrendyolYemek: 'trendyol',
  GetirYemek: 'getir',
  Pavo: 'pavo',
  CallerId: 'callerId',
  Iletmen: 'iletmen',
  ZopCOST: 'zopcost',
  CustomerScreen: 'customerScreen',
  KitchenScreen: 'kitchenScreen',
  OrderScreen: 'orderScreen',
});

/** Only the delivery platforms have a matching dialog. */
export const MENU_MATCHING_MODAL_KEYS = byType<IntegrationModalKey>({
  YemekSepeti: 'yemeksepetiMenuMatching',
  TrendyolYemek: 'trendyolMenuMatching',
  GetirYemek: 'getirMenuMatching',
});

export const MENU_MATCHING_TYPES = [...MENU_MATCHING_MODAL_KEYS.keys()];

export const TERMINAL_SCREEN_TYPES = ['KitchenScreen', 'OrderScreen'] as const;

export const kindOf = (type: string) => ({
  ...(LOOKS.get(type) ?? { label: type, icon: 'Puzzle' as const }),
  color: INTEGRATION_TYPE_COLORS.get(type) ?? colors.primary[500],
});

/** The header props that give a dialog the icon and the colour of its card. */
export function brandOf(type: string) {
  const { icon, color } = kindOf(type);
  return { icon, iconColor: color };
}
