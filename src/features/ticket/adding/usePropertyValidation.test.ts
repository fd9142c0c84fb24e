import { makeLine } from '@dev/testing/tickets';
import type { PropertyGroup } from '@/data/menu/menuTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { validatePropertySelection, validateTicketProperties } from './usePropertyValidation';

const sauces: PropertyGroup = { id: 'g', name: 'Sos', properties: [{ id: 'p', name: 'Acı' }] };
const AT_LEAST_1 = '"Sos" grubundan en az 1 adet seçmelisiniz.';
const AT_LEAST_2 = '"Sos" özelliklerinden en az 2 adet seçiniz.';
const AT_MOST_2 = '"Sos" özelliklerinden en fazla 2 adet seçiniz.';

test.each([
  { rule: 'a free group asks nothing', group: { minQuantity: 0, maxQuantity: 0 }, chosen: 5, told: [] },
  { rule: 'one is mandatory', group: { minQuantity: 1 }, chosen: 0, told: [AT_LEAST_1] },
  {
    rule: 'even from an empty group',
    group: { minQuantity: 2, properties: [] },
    chosen: 0,
    told: [AT_LEAST_1],
  },
  { rule: 'of two mandatory ones, none is there', group: { minQuantity: 2 }, chosen: 0, told: [AT_LEAST_2] },
  { rule: 'of two mandatory ones, one is missing', group: { minQuantity: 2 }, chosen: 1, told: [AT_LEAST_2] },
  { rule: 'three are too many', group: { maxQuantity: 2 }, chosen: 3, told: [AT_MOST_2] },
])('$rule', ({ group, chosen, told }) => {
  const selected = Array.from({ length: chosen }, () => ({ propertyGroupId: 'g', quantity: 3 }));
  const { isValid, errors } = validatePropertySelection([{ ...sauces, ...group }], selected);
  expect(errors.map(({ message }) => message)).toEqual(told);
  expect(isValid).toBe(!told.length);
});

test('a ticket names the served lines that lack a choice', () => {
  const line = (transactionId?: string, fields: Partial<TicketItem> = {}) =>
    makeLine({ transactionId, productId: 'doner', productName: 'Döner', ...fields });
  const lines = [
    line('gifted', { isGifted: true }),
    line('wasted', { isWasted: true }),
    line('chosen', { properties: [{ propertyGroupId: 'g' }] }),
    line('unknown', { productId: 'gone' }),
    line(),
  ];
  const products = [{ id: 'doner', name: 'Döner', propertyGroups: [{ ...sauces, minQuantity: 1 }] }];
  const { errors, invalidTransactionIds } = validateTicketProperties(lines, products);
  expect(invalidTransactionIds).toEqual(['gifted']);
  expect(errors.map(({ message }) => message)).toEqual(
    Array(2).fill('Ürün: Döner - Sos grubundan seçim yapılmalı'),
  );
});
