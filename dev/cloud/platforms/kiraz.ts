import type { ScriptedPlatform } from './platform';

export const kiraz: ScriptedPlatform = {
  recordType: 'KirazSoft',
  platformName: 'KirazSoft',
  settings: ({ relayed }) => ({
    isEnable: true,
    checkOrderTimeInSeconds: 15,
    baseAddress: `${relayed}/api/v1/`,
    appKey: 'kiraz-company-key',
    kirazRestaurants: [{ restaurantKey: 'kiraz-restaurant-key', restaurantName: 'Lokanta Kadıköy' }],
  }),
  order: ({ number, total }) => ({ id: `kiraz-order-${number}`, totalPrice: total }),
  routes: {},
};
