import { usableFields } from './storedFields';

const defaults = {
  rate: 0.18,
  branch: null,
  branches: [],
  flags: { canSell: false, canPay: false },
  byTicket: {},
};
const shapes = { branch: { id: '' }, branches: [{ id: '' }] };

test.each([
  ['a text for a number', { rate: '0.2' }, { rate: 0.18 }],
  ['null for a list', { branches: null }, { branches: [] }],
  ['a list for a record', { flags: [] }, { flags: defaults.flags }],
  [
    'a member of the wrong kind',
    { flags: { canSell: true, canPay: 'no' } },
    { flags: { canSell: true, canPay: false } },
  ],
  ['a text for a nullable record', { branch: 'b1' }, { branch: null }],
  ['a record without a required member', { branch: { name: 'Moda' } }, { branch: null }],
  [
    'null and malformed list entries',
    { branches: [null, 7, {}, { id: 'b1' }] },
    { branches: [{ id: 'b1' }] },
  ],
  [
    'null in a nested list',
    { branch: { id: 'b1', tags: [null, 'a'] } },
    { branch: { id: 'b1', tags: ['a'] } },
  ],
  ['null in a lookup table', { byTicket: { t1: null, t2: 2 } }, { byTicket: { t2: 2 } }],
  ['a field that the store does not persist', { isAuthenticated: true }, {}],
])('repairs %s', (_case, stored, expected) => {
  expect(usableFields(stored, defaults, shapes)).toEqual(expected);
});
