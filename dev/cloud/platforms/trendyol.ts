import type { ScriptedPlatform } from './platform';

export const trendyol: ScriptedPlatform = {
  recordType: 'TrendyolYemek',
  platformName: 'TrendyolYemek',
  hubCompany: 3,
  settings: ({ relayed }) => ({
    isEnable: true,
    checkOrderTimeInSeconds: 5,
    baseAddress: relayed,
    departmentId: 'paket',
    agentName: 'ZuvORI',
    agentUser: 'entegrasyon@lokanta.test',
    trendyolYemekRestaurants: [
      { supplierId: '107385', apiKey: 'trendyol-key', apiSecret: 'trendyol-secret', stores: [] },
    ],
  }),
  order: ({ number, customerName, phoneNumber, address, lines, total }) => ({
    id: `package-${number}`,
    supplierId: 107385,
    orderNumber: String(number),
    packageStatus: 'Created',
    totalPrice: total,
    cancelInfo: null,
    customer: { firstName: customerName, lastName: '' },
    address: { address1: address, phone: phoneNumber },
    lines: lines.map(({ productId, name, quantity, price }) => ({
      productId,
      name,
      price,
      items: Array.from({ length: quantity }, (_, at) => ({ packageItemId: `${productId}-${at + 1}` })),
    })),
  }),
  routes: {},
};
