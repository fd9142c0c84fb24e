/*
 * Checks cloning, grouping, sorting and the meaning of empty, including that the inputs stay
 * unchanged.
 */
import { deepClone, groupBy, isEmpty, sortBy } from './objects';

test('deepClone copies nested data, also without structuredClone', () => {
  const native = globalThis.structuredClone;
  const product = { name: 'Çay', portions: [{ price: 20 }] };
  try {
    // The second round removes the native function and so forces the JSON path, which needs its
    // own check for undefined.
    for (const clone of [native, undefined]) {
      Object.assign(globalThis, { structuredClone: clone });
      const copy = deepClone(product);
      copy.portions[0]!.price = 25;
      expect(deepClone(undefined)).toBeUndefined();
    }
  } finally {
    // Restored even after a failure, or later tests would run without it.
    Object.assign(globalThis, { structuredClone: native });
  }
  expect(product).toEqual({ name: 'Çay', portions: [{ price: 20 }] });
});

// "constructor" is also an inherited member of plain objects, so grouping must not mistake that
// for an existing group.
test('groups and sorts keep the order of equal items and leave the list as it was', () => {
  const lines = [
    { area: 'constructor', seat: 2 },
    { area: 'Bahçe', seat: 1 },
    { area: 'constructor', seat: 1 },
  ];
  expect(groupBy(lines, 'area')).toEqual({ constructor: [lines[0], lines[2]], Bahçe: [lines[1]] });
  expect(sortBy(lines, 'seat')).toEqual([lines[1], lines[2], lines[0]]);
  // "down" is not "asc", hence descending.
  expect(sortBy(lines, 'seat', 'down')).toEqual([lines[0], lines[1], lines[2]]);
});

test.each([
  ['blank text', '  ', true],
  ['an empty record', {}, true],
  ['nothing', null, true],
  ['zero', 0, false],
  ['false', false, false],
])('%s counts as empty: %3$s', (_what, value, empty) => {
  expect(isEmpty(value)).toBe(empty);
});
