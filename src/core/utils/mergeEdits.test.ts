import { mergeEdits } from './mergeEdits';

const row = (id: string, price: number) => ({ id, price });

test.each([
  ['an unreadable price stays', { a: 1 }, { a: Number.NaN }, { a: 2 }, { a: Number.NaN }],
  ['the other members follow', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, b: 3 }, { a: 2, b: 3 }],
  [
    'rows added on both sides stay, in the order shown',
    [row('a', 1), row('b', 2)],
    [row('b', 2), row('a', 5), { price: 9 }],
    [row('a', 1), row('b', 3), row('c', 4)],
    [row('b', 3), row('a', 5), { price: 9 }, row('c', 4)],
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
])('%s', (_, filled, edited, stored, merged) => {
  expect(mergeEdits<unknown>(filled, edited, stored)).toEqual(merged);
});
