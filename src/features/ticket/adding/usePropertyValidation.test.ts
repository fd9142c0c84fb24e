/*
 * Covers the limits on one product's choices and the check of a whole ticket. Messages are
 * compared as complete lists, so a repeated or additional error fails a case too.
 */
import { makeLine } from '@dev/testing/tickets';
import type { PropertyGroup } from '@/data/menu/menuTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { validatePropertySelection, validateTicketProperties } from './usePropertyValidation';

/**
 * Has one property and no limits; each case lays its own limits over it.
 */
const sauces: PropertyGroup = { id: 'g', name: 'Sos', properties: [{ id: 'p', name: 'Acı' }] };
const AT_LEAST_1 = '"Sos" grubundan en az 1 adet seçmelisiniz.';
const AT_LEAST_2 = '"Sos" özelliklerinden en az 2 adet seçiniz.';
const AT_MOST_2 = '"Sos" özelliklerinden en fazla 2 adet seçiniz.';

test.each([
  {
    rule: 'an optional group accepts any number',
    group: { minQuantity: 0, maxQuantity: 0 },
    chosen: 5,
    alerts: [],
  },
  { rule: 'one is mandatory', group: { minQuantity: 1 }, chosen: 0, alerts: [AT_LEAST_1] },
  {
    rule: 'even from an empty group',
    group: { minQuantity: 2, properties: [] },
    chosen: 0,
    alerts: [AT_LEAST_1],
  },
  {
    rule: 'of two mandatory ones, none is there',
    group: { minQuantity: 2 },
    chosen: 0,
    alerts: [AT_LEAST_2],
  },
  {
    rule: 'of two mandatory ones, one is missing',
    group: { minQuantity: 2 },
    chosen: 1,
    alerts: [AT_LEAST_2],
  },
  { rule: 'three are too many', group: { maxQuantity: 2 }, chosen: 3, alerts: [AT_MOST_2] },
])('$rule', ({ group, chosen, alerts }) => {
  // Each entry has a quantity of 3 to show that entries are counted, not quantities: one entry
  // still fails a minimum of 2.
  const selected = Array.from({ length: chosen }, () => ({ propertyGroupId: 'g', quantity: 3 }));
  const { isValid, errors } = validatePropertySelection([{ ...sauces, ...group }], selected);
  expect(errors.map(({ message }) => message)).toEqual(alerts);
  expect(isValid).toBe(!alerts.length);
});

test('lists the unsent active lines that lack a mandatory property', () => {
  const line = (transactionId?: string, fields: Partial<TicketItem> = {}) =>
    makeLine({ transactionId, productId: 'doner', productName: 'Döner', ...fields });
  // Only the gifted line and the last one fail. Wasted and sent lines are skipped, the chosen one
  // has its property, and the unknown product has no groups to check.
  const lines = [
    line('gifted', { isGifted: true }),
    line('wasted', { isWasted: true }),
    line('sent', { isSendDb: true }),
    line('chosen', { properties: [{ propertyGroupId: 'g' }] }),
    line('unknown', { productId: 'gone' }),
    line(),
  ];
  const products = [{ id: 'doner', name: 'Döner', propertyGroups: [{ ...sauces, minQuantity: 1 }] }];
  const { errors, invalidTransactionIds } = validateTicketProperties(lines, products);
  // The last line has no transaction id, so it adds a second message but nothing to highlight.
  expect(invalidTransactionIds).toEqual(['gifted']);
  expect(errors.map(({ message }) => message)).toEqual(
    Array(2).fill('Ürün: Döner - Sos grubundan seçim yapılmalı'),
  );
});
