import type { IconName } from '@/ui/icons/iconNames';
import { colors } from '@/ui/theme/tokens';
import type { IntegrationModalKey } from './store/integrationSettingsFields';

/** A map, because the cloud may send any text as a type. */
const byType = <Value>(table: Record<string, Value>) => new Map(Object.entries(table));

const LOOKS = byType<{ label: string; icon: IconName; color: string }>({
  YemekSepeti: { label: 'Yemeksepeti', icon: 'ShoppingBag', color: '#fa0250' },
  Finedine: { label: 'Finedine', icon: 'UtensilsCrossed', color: '#8b5cf6' },
  TrendyolYemek: { label: 'Trendyol Yemek', icon: 'ShoppingBag', color: '#f27a1a' },
  GetirYemek: { label: 'Getir Yemek', icon: 'ShoppingBag', color: '#5d3ebc' },
  Pavo: { label: 'Pavo', icon: 'Wifi', color: '#00226D' },
  CallerId: { label: 'Caller ID', icon: 'Phone', color: '#007bff' },
  Iletmen: { label: 'Iletmen', icon: 'Truck', color: '#28a745' },
  ZopCOST: { label: 'ZopCOST', icon: 'CreditCard', color: '#6366f1' },
  CustomerScreen: { label: 'Müşteri Ekranı', icon: 'MonitorSmartphone', color: '#0ea5e9' },
  KitchenScreen: { label: 'Mutfak Ekranı', icon: 'Utensils', color: '#f59e0b' },
  OrderScreen: { label: 'Sipariş Takibi', icon: 'ClipboardList', color: '#10b981' },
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

export const TERMINAL_SCREEN_TYPES = ['KitchenScreen', 'OrderScreen'] as const;

export const kindOf = (type: string) =>
  LOOKS.get(type) ?? { label: type, icon: 'Puzzle' as const, color: colors.primary[500] };

/** The header props that give a dialog the icon and the colour of its card. */
export function brandOf(type: string) {
  const { icon, color } = kindOf(type);
  return { icon, iconColor: color };
}
