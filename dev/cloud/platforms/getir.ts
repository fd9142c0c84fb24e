import type { ScriptedPlatform } from './platform';

export const getir: ScriptedPlatform = {
  recordType: 'GetirYemek',
  platformName: 'GetirYemek',
  hubCompany: 7,
  settings: ({ relayed }) => ({
    isEnable: true,
    checkOrderTimeInSeconds: 15,
    baseAddress: relayed,
    departmentId: 'paket',
    apiKey: 'getir-app-key',
    getirYemekRestaurants: [
      { id: 'getir-1', name: 'Lokanta Kadıköy', restaurantApiKey: 'getir-restaurant-key' },
    ],
  }),
  order: ({ number, customerName, phoneNumber, address, lines, total }) => ({
    id: `getir-order-${number}`,
    confirmationId: `g${number}`,
    restaurant: { id: 'getir-1' },
    client: { name: customerName, contactPhoneNumber: phoneNumber, deliveryAddress: { address } },
    totalPrice: total,
    products: lines.map(({ productId, name, quantity, price }) => ({
      id: productId,
      name: { tr: name },
      count: quantity,
      price,
      totalPriceWithOption: price * quantity,
    })),
  }),
  routes: {},
};
