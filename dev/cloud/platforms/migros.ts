import type { ScriptedPlatform } from './platform';

/** Called directly, with encrypted bodies. */
export const migros: ScriptedPlatform = {
  recordType: 'MigrosYemek',
  platformName: 'MigrosYemek',
  settings: ({ company, direct }) => ({
    IsEnable: true,
    BaseAddress: `${direct}/`,
    SecretKey: 'migros-secret',
    DepartmentId: 'paket',
    MigrosYemekRestaurants: [
      {
        XApiKey: `migros-key@${company}`,
        DepartmentId: 'paket',
        isActive: true,
        StoreId: 2301,
        StoreGroupId: 23,
      },
    ],
  }),
  companyOf: ({ headers }) => headers.xapikey?.split('@')[1],
  order: ({ number }) => ({ orderId: number }),
  routes: {},
};
