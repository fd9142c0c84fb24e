/*
 * Tests how a tap changes the chosen properties, for groups with different maximums and for the
 * price flag.
 */
import type { PropertyGroup } from '@/data/menu/menuTypes';
import { toggleProperty } from './toggleProperty';

const group = (fields: Partial<PropertyGroup>): PropertyGroup => ({
  id: 'sos',
  name: 'Sos',
  properties: [],
  ...fields,
});
/**
 * Belongs to another group, so it must survive each toggle and must not count towards the limit.
 */
const OTHER = { id: 'x', propertyGroupId: 'other' };

test.each([
  ['replaces a single choice', 1, ['a'], 'b', ['x', 'b']],
  ['removes a chosen one', 1, ['a'], 'a', ['x']],
  ['counts entries, not quantities or other groups', 2, ['a'], 'b', ['x', 'a', 'b']],
  ['refuses one too many', 2, ['a', 'b'], 'c', undefined],
  ['removes from a full group', 2, ['a', 'b'], 'a', ['x', 'b']],
  ['has no limit at a maximum of 0', 0, ['a'], 'b', ['x', 'a', 'b']],
])('%s', (_, maxQuantity, ids, tapped, expected) => {
  // Each entry has quantity 3. With a maximum of 2 and only "a" chosen, "b" still fits, because
  // entries are counted and not their quantities.
  const chosen = [OTHER, ...ids.map((id) => ({ id, propertyGroupId: 'sos', quantity: 3 }))];
  const toggled = toggleProperty(chosen, { id: tapped, name: tapped }, group({ maxQuantity }));
  expect(toggled?.map(({ id }) => id)).toEqual(expected);
});

// An undefined flag is taken from the group, while an explicit false is the property's own answer
// and stays.
test.each([
  [undefined, true],
  [false, false],
])('a property with the price flag %s in an including group gets %s', (own, includeProductPrice) => {
  const property = { id: 'a', name: 'Acı', includeProductPrice: own };
  expect(toggleProperty([], property, group({ includeProductPrice: true }))).toMatchObject([
    { propertyId: 'a', propertyGroupId: 'sos', propertyName: 'Acı', includeProductPrice },
  ]);
});
