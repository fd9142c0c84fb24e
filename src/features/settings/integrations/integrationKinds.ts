import type { IconName } from '@/ui/icons/iconNames';
import { colors } from '@/ui/theme/tokens';
import type { IntegrationModalKey } from './store/integrationSettingsFields';

interface IntegrationKind {
  label: string;
  icon: IconName;
  color: string;
  dialog?: IntegrationModalKey;
  /** Only the delivery platforms have one. */
  matchingDialog?: IntegrationModalKey;
}

/** By integration type, in the order of the passive cards. */
const KINDS = new Map<string, IntegrationKind>(
  Object.entries({
    YemekSepeti: {
      label: 'Yemeksepeti',
      icon: 'ShoppingBag',
      color: '#fa0250',
      dialog: 'yemeksepeti',
      matchingDialog: 'yemeksepetiMenuMatching',
    },
    Finedine: { label: 'Finedine', icon: 'UtensilsCrossed', color: '#8b5cf6', dialog: 'finedine' },
    TrendyolYemek: {
      label: 'Trendyol Yemek',
      icon: 'ShoppingBag',
      color: '#f27a1a',
      dialog: 'trendyol',
      matchingDialog: 'trendyolMenuMatching',
    },
    GetirYemek: {
      label: 'Getir Yemek',
      icon: 'ShoppingBag',
      color: '#5d3ebc',
      dialog: 'getir',
      matchingDialog: 'getirMenuMatching',
    },
    Pavo: { label: 'Pavo', icon: 'Wifi', color: '#00226D', dialog: 'pavo' },
    CallerId: { label: 'Caller ID', icon: 'Phone', color: '#007bff', dialog: 'callerId' },
    Iletmen: { label: 'Iletmen', icon: 'Truck', color: '#28a745', dialog: 'iletmen' },
    ZopCOST: { label: 'ZopCOST', icon: 'CreditCard', color: '#6366f1', dialog: 'zopcost' },
    CustomerScreen: {
      label: 'Müşteri Ekranı',
      icon: 'MonitorSmartphone',
      color: '#0ea5e9',
      dialog: 'customerScreen',
    },
    KitchenScreen: { label: 'Mutfak Ekranı', icon: 'Utensils', color: '#f59e0b', dialog: 'kitchenScreen' },
    OrderScreen: { label: 'Sipariş Takibi', icon: 'ClipboardList', color: '#10b981', dialog: 'orderScreen' },
  } as const),
);

export const INTEGRATION_DISPLAY_ORDER = [...KINDS.keys()];
export const TERMINAL_SCREEN_TYPES = ['KitchenScreen', 'OrderScreen'] as const;

export const kindOf = (type: string): IntegrationKind =>
  KINDS.get(type) ?? { label: type, icon: 'Puzzle', color: colors.primary[500] };

/** The header props that give a dialog the icon and the colour of its card. */
export function brandOf(type: string) {
  const { icon, color } = kindOf(type);
  return { icon, iconColor: color };
}
