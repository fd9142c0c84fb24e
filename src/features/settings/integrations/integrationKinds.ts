/*
 * Holds one table of the integrations and derives from it what the settings page and its dialogs
 * look up by type: display order, label, icon, colour and dialog keys. The derived lists and maps
 * are computed once at load, so an integration is added or moved by changing the table alone.
 * Lookups go through a map and have a fallback, because a type may be one that the table does not
 * know.
 */
import type { IconName } from '@/ui/icons/iconNames';
import { colors } from '@/ui/theme/tokens';
import type { IntegrationModalKey } from './store/integrationSettingsFields';

interface IntegrationKind {
  label: string;
  icon: IconName;
  color: string;
  /**
   * Required, so each entry of the table ends up in INTEGRATION_MODAL_KEYS.
   */
  settingsDialog: IntegrationModalKey;
  /** Only the delivery platforms have one. */
  matchingDialog?: IntegrationModalKey;
}

/** In the order of the page. */
const KINDS: Record<string, IntegrationKind> = {
  YemekSepeti: {
    label: 'Yemeksepeti',
    icon: 'ShoppingBag',
    color: '#fa0250',
    settingsDialog: 'yemeksepeti',
    matchingDialog: 'yemeksepetiMenuMatching',
  },
  Finedine: { label: 'Finedine', icon: 'UtensilsCrossed', color: '#8b5cf6', settingsDialog: 'finedine' },
  TrendyolYemek: {
    label: 'Trendyol Yemek',
    icon: 'ShoppingBag',
    color: '#f27a1a',
    settingsDialog: 'trendyol',
    matchingDialog: 'trendyolMenuMatching',
  },
  GetirYemek: {
    label: 'Getir Yemek',
    icon: 'ShoppingBag',
    color: '#5d3ebc',
    settingsDialog: 'getir',
    matchingDialog: 'getirMenuMatching',
  },
  Pavo: { label: 'Pavo', icon: 'Wifi', color: '#00226D', settingsDialog: 'pavo' },
  CallerId: { label: 'Caller ID', icon: 'Phone', color: '#007bff', settingsDialog: 'callerId' },
  Iletmen: { label: 'Iletmen', icon: 'Truck', color: '#28a745', settingsDialog: 'iletmen' },
  ZopCOST: { label: 'ZopCOST', icon: 'CreditCard', color: '#6366f1', settingsDialog: 'zopcost' },
  CustomerScreen: {
    label: 'Müşteri Ekranı',
    icon: 'MonitorSmartphone',
    color: '#0ea5e9',
    settingsDialog: 'customerScreen',
  },
  KitchenScreen: {
    label: 'Mutfak Ekranı',
    icon: 'Utensils',
    color: '#f59e0b',
    settingsDialog: 'kitchenScreen',
  },
  OrderScreen: {
    label: 'Sipariş Takibi',
    icon: 'ClipboardList',
    color: '#10b981',
    settingsDialog: 'orderScreen',
  },
};

/** A map, because the cloud may send any text as a type. */
const KIND_BY_TYPE = new Map(Object.entries(KINDS));

/**
 * Object.keys follows the order of writing for names like these. A key that looks like a whole
 * number would jump to the front.
 */
export const INTEGRATION_DISPLAY_ORDER = Object.keys(KINDS);
/**
 * dialogsByType is hoisted, but it reads KIND_BY_TYPE, so these lines must stay below that
 * constant.
 */
export const INTEGRATION_MODAL_KEYS = dialogsByType('settingsDialog');
/**
 * Holds YemekSepeti, TrendyolYemek and GetirYemek, the entries with a matchingDialog. For the
 * others get returns undefined.
 */
export const MENU_MATCHING_MODAL_KEYS = dialogsByType('matchingDialog');
export const MENU_MATCHING_TYPES = [...MENU_MATCHING_MODAL_KEYS.keys()];

/**
 * The names must match keys of the table, which the compiler does not check as the table is keyed
 * by plain strings.
 */
export const TERMINAL_SCREEN_TYPES = ['KitchenScreen', 'OrderScreen'] as const;

/**
 * An unknown type is shown under its own text with a neutral icon. In a plain object, a type such
 * as 'constructor' would find an inherited member and miss this fallback.
 */
export const kindOf = (type: string): Pick<IntegrationKind, 'label' | 'icon' | 'color'> =>
  KIND_BY_TYPE.get(type) ?? { label: type, icon: 'Puzzle', color: colors.primary[500] };

/** The header props that give a dialog the icon and the colour of its card. */
export function brandOf(type: string) {
  // For 'Pavo' this gives the icon 'Wifi' and the iconColor '#00226D'.
  const { icon, color } = kindOf(type);
  return { icon, iconColor: color };
}

function dialogsByType(dialog: 'settingsDialog' | 'matchingDialog') {
  const dialogs = new Map<string, IntegrationModalKey>();
  // The computed name picks one of the two dialog members. For 'matchingDialog', YemekSepeti adds
  // 'yemeksepetiMenuMatching', while Pavo has none and is skipped. The order of the table is kept.
  for (const [type, { [dialog]: key }] of KIND_BY_TYPE) if (key) dialogs.set(type, key);
  return dialogs;
}
