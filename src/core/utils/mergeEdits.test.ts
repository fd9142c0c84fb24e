/*
 * Runs `mergeEdits` on three states of the same value: as the form was filled, as it was edited
 * and as it is stored now. The table covers how rows are matched, which side wins and where rows
 * end up. The last test covers a save whose response never came.
 */
import { mergeEdits } from './mergeEdits';

const row = (id: string, price: number) => ({ id, price });

// Where both sides changed the same plain value, the edited one wins. Of two rows with id "a", the
// second cannot take that key again and becomes `row 1`; the stored row with price 2 finds it by
// content, the edited one with price 3 by position.
test.each([
  ['an unreadable price stays', { a: 1 }, { a: Number.NaN }, { a: 2 }, { a: Number.NaN }],
  ['the other members follow', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, b: 3 }, { a: 2, b: 3 }],
  [
    'rows added on both sides stay, and one moved to the end stays there',
    [row('a', 1), row('b', 2)],
    [row('b', 2), row('a', 5), { price: 9 }],
    [row('a', 1), row('b', 3), row('c', 4)],
    [row('b', 3), row('c', 4), row('a', 5), { price: 9 }],
  ],
  ['rows deleted on either side go', ['a', 'b', 'c'], ['b', 'c'], ['a', 'b'], ['b']],
  [
    'rows with the same id are not lost',
    [row('a', 1), row('a', 2)],
    [row('a', 1), row('a', 3)],
    [row('a', 7), row('a', 2)],
    [row('a', 7), row('a', 3)],
  ],
  [
    'rows without an id are known by what they hold when an earlier one is deleted',
    [{ key: 'a' }, { key: 'b' }],
    [{ key: 'b' }, { key: 'new' }],
    [{ key: 'a' }, { key: 'b2' }],
    [{ key: 'b2' }, { key: 'new' }],
  ],
  [
    'a row without an id keeps its edit when another till deletes an earlier one',
    [{ key: 'a' }, { key: 'b' }],
    [{ key: 'a' }, { key: 'b2' }],
    [{ key: 'b' }],
    [{ key: 'b2' }],
  ],
  [
    'rows without an id that both sides have added stay',
    [{ key: 'a' }],
    [{ key: 'a' }, { key: 'mine' }],
    [{ key: 'a' }, { key: 'theirs' }],
    [{ key: 'a' }, { key: 'theirs' }, { key: 'mine' }],
  ],
  [
    'flags are known by their place',
    [true, false, false],
    [true, true, false],
    [false, false, false],
    [false, true, false],
  ],
  [
    'a new row that is already stored is there once',
    [{ id: 'a', name: 'A' }],
    [
      { id: 'a', name: 'A' },
      { name: 'B', price: 5 },
    ],
    [
      { id: 'a', name: 'A' },
      { id: 'b', name: 'B', price: 4 },
    ],
    [
      { id: 'a', name: 'A' },
      { id: 'b', name: 'B', price: 5 },
    ],
  ],
  [
    'moves on both sides stay',
    ['a', 'b', 'c', 'd'],
    ['a', 'c', 'b', 'd'],
    ['d', 'a', 'b', 'c'],
    ['d', 'a', 'c', 'b'],
  ],
  [
    'an edited list follows a new order',
    [row('a', 1), row('b', 2)],
    [row('a', 5), row('b', 2)],
    [row('b', 2), row('c', 3), row('a', 1)],
    [row('b', 2), row('c', 3), row('a', 5)],
  ],
])('%s', (_, filled, edited, stored, merged) => {
  // List order counts in `toEqual`, so this checks positions as well as contents.
  expect(mergeEdits<unknown>(filled, edited, stored)).toEqual(merged);
});

test('after a save without a response, a new row is taken for the one that has appeared, whatever its name', () => {
  // The empty name rules out a match by name, which needs a name that is not blank.
  const [stored, unnamed] = [
    { id: 'a', name: '', price: 1 },
    { name: '', price: 5 },
  ];
  const merge = (mayBeStored: boolean) =>
    mergeEdits<unknown>([stored], [stored, unnamed], [stored, { id: 'b', name: '4', price: 4 }], {
      mayBeStored,
    });
  // The new row takes the key "b": the id comes from the stored row, the name and price from the
  // edited one.
  expect(merge(true)).toEqual([stored, { id: 'b', name: '', price: 5 }]);
  // Without the flag the row gets a key of its own, so both new rows stay.
  expect(merge(false)).toHaveLength(3);
});
