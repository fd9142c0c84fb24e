/*
 * Builds a complete Trendyol order from one random draw and the shared sample address. The order
 * has a single line, and its price is also the order's total. The creation and modification dates
 * all take the time of the draw.
 */
import type { TrendyolOrder } from '@/features/platforms/trendyol/orders/orderTypes';
import { drawSample, pickOne, SAMPLE_ADDRESS, SAMPLE_NOTE, SAMPLE_STORE_ID } from './sampleData';

export function createTrendyolOrderObject(): TrendyolOrder {
  // The draw's `count` is not taken: the order is priced as one unit, so a Lahmacun gives a total
  // of 18. The total and both line prices must change together if a quantity is ever added.
  const { time, id, code, customer, customerId, product } = drawSample('TY');
  const { firstName, lastName, email, phone } = customer;
  // The street, number and flat are folded into two text lines below, "Moda Caddesi No: 12" and
  // "Daire: 5".
  const { street, number, flat, neighborhood, district, city, postcode, latitude, longitude } =
    SAMPLE_ADDRESS;
  // `orderCode` and `orderNumber` share the short code, such as TY123456, while `orderId` puts a
  // prefix before the long id, as in order_TEST_1700000123456. The coordinates are sent as text.
  return {
    id,
    orderCode: code,
    orderNumber: code,
    orderId: `order_${id}`,
    supplierId: 100200,
    storeId: SAMPLE_STORE_ID,
    totalPrice: product.price,
    packageStatus: 'Created',
    packageCreationDate: time,
    packageModificationDate: time,
    lastModifiedDate: time,
    deliveryType: 'DELIVERY',
    preparationTime: 30,
    storePickupSelected: false,
    isCourierNearby: false,
    testPackage: true,
    customerNote: SAMPLE_NOTE,
    callCenterPhone: '+905550000000',
    eta: '30-45 min',
    pickupEtaState: 'ON_TIME',
    estimatedPickupTimeMin: 25,
    estimatedPickupTimeMax: 35,
    cancelInfo: null,
    customer: { id: customerId, firstName, lastName, email },
    payment: { paymentType: pickOne(['PAY_WITH_ON_DELIVERY', 'ONLINE']) },
    address: {
      firstName,
      lastName,
      phone,
      company: '',
      address1: `${street} No: ${number}`,
      address2: `Daire: ${flat}`,
      neighborhood,
      district,
      city,
      cityCode: 34,
      postalCode: postcode,
      countryCode: 'TR',
      latitude: String(latitude),
      longitude: String(longitude),
    },
    lines: [
      {
        price: product.price,
        unitSellingPrice: product.price,
        productId: product.id,
        name: product.name,
        isClaimRateExceeded: false,
        items: [],
      },
    ],
    coupon: { code: '', discount: 0 },
    promotions: [],
  };
}
