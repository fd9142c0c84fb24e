/** One meal package. A ticket keeps all of it, unlisted members too, as JSON text in `integrationOrderId`. */
export interface TrendyolOrder {
  id: string | number;
  supplierId?: number;
  storeId?: number;
  orderCode?: string;
  orderId?: string;
  orderNumber?: string;
  totalPrice?: number;
  packageStatus?: string;
  /** The three dates are in milliseconds since 1970. */
  packageCreationDate?: number;
  packageModificationDate?: number;
  lastModifiedDate?: number;
  deliveryType?: string;
  /** In minutes, like the pickup window. */
  preparationTime?: number;
  storePickupSelected?: boolean;
  isCourierNearby?: boolean;
  testPackage?: boolean;
  customerNote?: string;
  callCenterPhone?: string;
  eta?: string;
  pickupEtaState?: string;
  estimatedPickupTimeMin?: number;
  estimatedPickupTimeMax?: number;
  /** Null unless the package was cancelled. */
  cancelInfo?: object | null;
  customer?: { id?: number; firstName?: string; lastName?: string; email?: string };
  payment?: { paymentType?: string; mealCard?: unknown; onDelivery?: { paymentType?: string } | null };
  address?: TrendyolAddress;
  lines?: TrendyolOrderLine[];
  coupon?: { code?: string; discount?: number } | null;
  promotions?: unknown[];
}

export interface TrendyolAddress {
  firstName?: string;
  lastName?: string;
  company?: string;
  address1?: string;
  address2?: string;
  floor?: string | number;
  apartmentNumber?: string | number;
  neighborhood?: string;
  district?: string;
  city?: string;
  cityCode?: number;
  postalCode?: string;
  countryCode?: string;
  latitude?: string;
  longitude?: string;
  phone?: string;
}

export interface TrendyolOrderLine {
  productId: string | number;
  name?: string;
  /** For one piece, without the extras. */
  price?: number;
  unitSellingPrice?: number;
  isClaimRateExceeded?: boolean;
  /** One entry for each piece. */
  items?: { lineItemId?: string; packageItemId?: string | number }[];
  modifierProducts?: TrendyolModifier[];
  extraIngredients?: unknown[];
  removedIngredients?: unknown[];
}

export interface TrendyolModifier {
  id?: string | number;
  name?: string;
  price?: number;
}

/** Any record that keeps a package as JSON text. */
export interface TrendyolOrderHolder {
  id?: string;
  integrationOrderId?: string | null;
  orderStatus?: string;
}

export const isPaidOnDelivery = (order: Pick<TrendyolOrder, 'payment'>): boolean =>
  order.payment?.paymentType === 'PAY_WITH_ON_DELIVERY';

export const pieceCountOf = (line: TrendyolOrderLine): number => line.items?.length || 1;
