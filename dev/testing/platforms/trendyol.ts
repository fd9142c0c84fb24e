import type { TrendyolOrder } from '@/features/platforms/trendyol/orders/orderTypes';
import {
  defaultTrendyolSettings,
  type TrendyolSettings,
} from '@/features/platforms/trendyol/trendyolSettings';

/** Two suppliers; the second has an id that must be encoded in a path. */
export const trendyolSettings = (changes?: Partial<TrendyolSettings>): TrendyolSettings => ({
  ...defaultTrendyolSettings,
  baseAddress: 'https://ty.test',
  departmentId: 'paket',
  agentUser: 'yedek@lokanta.test',
  trendyolYemekRestaurants: [
    { supplierId: '107385', apiKey: 'k1', apiSecret: 's1' },
    { supplierId: '12/34', apiKey: 'k2', apiSecret: 's2' },
  ],
  ...changes,
});

/** Paid online: two kebabs with two extras, three ayrans and a line without a name or pieces. */
export const trendyolOrder = (changes?: Partial<TrendyolOrder>): TrendyolOrder => ({
  id: 77,
  supplierId: 107385,
  orderNumber: '1042',
  orderCode: 'A7K',
  totalPrice: 853.6,
  packageStatus: 'Created',
  packageCreationDate: Date.now(),
  cancelInfo: null,
  customer: { firstName: 'Ayşe', lastName: 'Yılmaz' },
  payment: { paymentType: 'PAY_WITH_CARD' },
  address: { address1: 'Moda Cad. 12', phone: '05321234567' },
  lines: [
    {
      productId: 501,
      name: 'Adana Kebap',
      price: 340.1,
      items: [{ lineItemId: 'line-1', packageItemId: 11 }, { packageItemId: '12' }],
      modifierProducts: [
        { id: 9, name: 'Ekstra Lavaş', price: 12.7 },
        { id: 10, name: 'Acılı' },
      ],
    },
    { productId: 502, name: 'Ayran', price: 45.2, items: [{ packageItemId: '21' }, {}, {}] },
    { productId: 503, price: 25.1, items: [] },
  ],
  ...changes,
});
