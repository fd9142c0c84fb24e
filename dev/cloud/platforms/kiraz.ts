/*
 * Scripts a platform without logins: each call brings a company key and a restaurant key, and both
 * must match the ones given out in the settings. Orders start as pending, the pending list shows
 * only those, and each PUT route moves one order to its own fixed status. An accepted or rejected
 * order therefore disappears from the next poll.
 */
import { Refusal } from '../refusal';
import type { PlatformContext, ScriptedPlatform } from './platform';

const COMPANY_KEY = 'kiraz-company-key';
const RESTAURANT_KEY = 'kiraz-restaurant-key';
const PENDING = 1;

export const kiraz: ScriptedPlatform = {
  recordType: 'KirazSoft',
  platformName: 'KirazSoft',
  // The base address already includes `/api/v1/`, which is why the route paths below start with
  // it.
  settings: ({ relayed }) => ({
    isEnable: true,
    checkOrderTimeInSeconds: 15,
    baseAddress: `${relayed}/api/v1/`,
    appKey: COMPANY_KEY,
    kirazRestaurants: [{ restaurantKey: RESTAURANT_KEY, restaurantName: 'Lokanta Kadıköy' }],
  }),
  // The remaining line fields, such as `quantity` and `price`, pass through under their own names;
  // only the product id and name are reshaped.
  order: ({ number, total, lines, customerName, phoneNumber, address }) => ({
    id: `kiraz-order-${number}`,
    status: PENDING,
    confirmationId: String(number),
    totalPrice: total,
    products: lines.map(({ productId, name, ...line }) => ({
      ...line,
      product: productId,
      name: { tr: name },
    })),
    customer: {
      name: customerName,
      clientPhoneNumber: phoneNumber,
      deliveryAddress: { addressDetail: address },
    },
  }),
  routes: {
    'GET /api/v1/posentegration/pendingOrders': ({ query, account }) => {
      // The GET route takes its keys from the query, where the names are spelled differently from
      // those in the PUT bodies.
      requireKeys(query.poscompanykey, query.restaurantAppKey);
      return { orders: account.orders.filter(({ status }) => status === PENDING) };
    },
    'PUT /api/v1/posentegration/acceptorderv2': setStatus(2),
    'PUT /api/v1/posentegration/rejectOrderv2': setStatus(3),
    'PUT /api/v1/posentegration/ondeliveryorderv2': setStatus(5),
    'PUT /api/v1/posentegration/deliveredorderv2': setStatus(6),
    'PUT /api/v1/posentegration/closeorderv2': setStatus(99),
  },
};

/**
 * Builds the handler for one target status. The keys are checked before the order is looked up, so
 * a wrong key gives 403 even for an unknown order.
 */
function setStatus(status: number) {
  return ({ body, account }: PlatformContext<Record<string, string>>) => {
    requireKeys(body.posCompanyKey, body.restaurantAppKey);
    const order = account.orders.find(({ id }) => id === body.orderId);
    if (!order) throw new Refusal('Sipariş bulunamadı', 404);
    order.status = status;
    return { responseMessageCodeInt: 0 };
  };
}

function requireKeys(companyKey: string | undefined, restaurantKey: string | undefined) {
  if (companyKey !== COMPANY_KEY || restaurantKey !== RESTAURANT_KEY) {
    throw new Refusal('Restoran anahtarı geçersiz', 403);
  }
}
