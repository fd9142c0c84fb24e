import type { ScriptedPlatform } from './platform';

/** The Delivery Hero middleware, behind the relay, and the POS plugin, which is called directly. */
export const yemeksepeti: ScriptedPlatform = {
  recordType: 'YemekSepeti',
  platformName: 'Yemeksepeti',
  hubCompany: 2,
  settings: ({ company, relayed, direct }) => ({
    isEnable: true,
    automaticallyAcceptOrder: false,
    checkOrderTimeInSeconds: 15,
    departmentId: 'paket',
    username: 'lokanta',
    password: 'ys-password',
    middlewareAddress: relayed,
    pluginAddress: direct,
    onlineSystemKey: `ys-key@${company}`,
    deliveryHeroRestaurants: [
      {
        restaurantName: 'Lokanta Kadıköy',
        restaurantRemoteId: 'remote-1',
        restaurantChainCode: 'lokanta-tr',
        restaurantId: 'ys-1',
      },
    ],
  }),
  companyOf: ({ body }) => (body as { onlineSystemKey?: string } | undefined)?.onlineSystemKey?.split('@')[1],
  order: ({ number, customerName, phoneNumber, address, lines, total }) => ({
    id: number,
    key: `order-key-${number}`,
    token: `order-token-${number}`,
    status: 99,
    orderInfo: JSON.stringify({
      code: `ys-${number}`,
      customer: { firstName: customerName, lastName: '', mobilePhone: phoneNumber },
      delivery: { address: { street: address } },
      platformRestaurant: { id: 'ys-1' },
      price: { grandTotal: String(total) },
      products: lines.map(({ productId, name, quantity, price }) => ({
        id: productId,
        name,
        quantity,
        unitPrice: price,
      })),
    }),
  }),
  routes: {},
};
