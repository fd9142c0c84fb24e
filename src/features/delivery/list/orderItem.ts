/*
 * Holds what the row and the card share: their props, the Trendyol check and the hook that
 * prepares their display values. The hook memoises the two values that need parsing and derives
 * the cheap ones on each render.
 */
import { useMemo } from 'react';
import {
  getTrendyolCustomerName,
  getTrendyolPaymentTypeText,
} from '@/features/platforms/trendyol/orders/orderTexts';
import { type PackageOrder, Platform } from '../model/packageOrder';
import { formatOrderDate } from '../model/periods';
import { formatPrice, getPlatformBadge, getStripeColor } from './orderDisplay';

/**
 * The results of onOpenDetails and onChangeStatus are awaited by the buttons, so returning a
 * promise keeps a button busy until the work is done. A caller without couriers can leave out both
 * optional members.
 */
export interface OrderActions {
  hasCourierTagGroup?: boolean;
  onOpenDetails: (order: PackageOrder) => unknown;
  /**
   * The flag is true only from the cancel button. Without it the call asks for the next step.
   */
  onChangeStatus: (order: PackageOrder, isCancel?: boolean) => unknown;
  onSelectCourier?: (order: PackageOrder) => void;
}

export interface OrderItemProps extends OrderActions {
  order: PackageOrder;
  statusLabel: string;
  isDark: boolean;
}

export const isTrendyolOrder = ({ platform }: PackageOrder) =>
  platform === Platform.Trendyol || platform === Platform.TrendyolYemek;

const PAYMENT_TEXTS: Partial<Record<string, string>> = {
  Cash: 'Nakit',
  CreditCard: 'Kredi Kartı',
  FoodCard: 'Yemek Kartı',
};

/** The texts and colours that a row and a card have in common. */
export function useOrderDisplay(order: PackageOrder, isDark: boolean) {
  // Taken out one by one so that the memos depend on plain fields: an order object rebuilt with
  // equal values is not parsed again.
  const { integrationCompanyType, integrationOrderId, customerName, paymentType } = order;
  const platformName = order.platformName || order.platform;
  const isTrendyol = isTrendyolOrder(order);

  // Both parse the stored platform order.
  const name = useMemo(
    () => getTrendyolCustomerName({ platformName, integrationCompanyType, integrationOrderId, customerName }),
    [platformName, integrationCompanyType, integrationOrderId, customerName],
  );
  // An absent method or None shows nothing. For Trendyol the stored order has priority, and an
  // empty result from it falls back to the method: Cash gives Nakit, and a method without a
  // translation appears as it is.
  const payment = useMemo(() => {
    if (!paymentType || paymentType === 'None') return '';
    return (
      (isTrendyol && getTrendyolPaymentTypeText(integrationOrderId)) ||
      (PAYMENT_TEXTS[paymentType] ?? paymentType)
    );
  }, [isTrendyol, integrationOrderId, paymentType]);

  // A total of 2750.5 is shown as ₺ 2.750,50.
  return {
    name,
    payment,
    amount: `₺ ${formatPrice(order.totalAmount)}`,
    date: formatOrderDate(order.createdAt),
    badge: getPlatformBadge(order.platform),
    lineColor: getStripeColor(order.status, isDark),
  };
}
