/*
 * Maps a status or a platform to the words and colours shown for it. The tables hold the known
 * cases, and the exported functions add the fallback, so callers get a usable value for an
 * unlisted one too.
 */
import { formatAmount } from '@/core/utils/amounts';
import { colors } from '@/ui/theme/tokens';
import type { OrderStatus } from '../model/packageOrder';

export interface PlatformBadge {
  label: string;
  bg: string;
  textColor: string;
}

const { primary, secondary, success, warning, info, gray } = colors;

/**
 * A field is left out where it has no use: a paid order has no next action, and the Delivered
 * button gets its colours in OrderControls. The action names the step that leads out of the
 * status, not the status itself.
 */
const STATUS_LOOKS: Partial<Record<OrderStatus, { line: string; action?: string; actionColor?: string }>> = {
  New: { line: success[500], action: 'Kabul Et', actionColor: success[600] },
  Prepared: { line: warning[500], action: 'Yola Çıkar', actionColor: warning[600] },
  OnDelivery: { line: info[500], action: 'Teslim Et', actionColor: info[500] },
  Delivered: { line: secondary[800], action: 'Ödeme Al' },
  IsPaid: { line: success[700] },
};

const badge = (label: string, bg: string): PlatformBadge => ({ label, bg, textColor: '#ffffff' });
const OWN_ORDER = badge('Paket', primary[500]);
const TRENDYOL = badge('Trendyol', '#FF6900');
const GETIR = badge('Getir', '#5D3EBC');

/**
 * Keys must match the platform value exactly. Two names of one platform share a badge object, so
 * Trendyol and TrendyolYemek look the same.
 */
const PLATFORM_BADGES: Record<string, PlatformBadge> = {
  Trendyol: TRENDYOL,
  TrendyolYemek: TRENDYOL,
  Getir: GETIR,
  GetirYemek: GETIR,
  Yemeksepeti: badge('Y.Sepeti', '#D6145F'),
  MigrosYemek: badge('Migros', '#006837'),
  CallerID: badge('Arayan', info[500]),
};

export const formatPrice = (amount: number): string => formatAmount(amount);
/**
 * Gives an empty text for IsPaid, whose step button is not shown.
 */
export const getActionButtonText = (status: OrderStatus): string => STATUS_LOOKS[status]?.action ?? '';
/**
 * Falls back to grey, which is also the answer for Delivered.
 */
export const getActionButtonColor = (status: OrderStatus): string =>
  STATUS_LOOKS[status]?.actionColor ?? gray[500];
/**
 * An unlisted status gets the same green line as New.
 */
export const getStatusLineColor = (status: OrderStatus): string => STATUS_LOOKS[status]?.line ?? success[500];
/**
 * A platform without an entry counts as the restaurant's own order and is labelled Paket.
 */
export const getPlatformBadge = (platform: string): PlatformBadge => PLATFORM_BADGES[platform] ?? OWN_ORDER;

/** The delivered colour is almost black, so the dark scheme needs a lighter one. */
export const getStripeColor = (status: OrderStatus, isDark: boolean): string =>
  isDark && status === 'Delivered' ? secondary[400] : getStatusLineColor(status);
