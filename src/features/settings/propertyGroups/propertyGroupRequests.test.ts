/*
 * Checks the form problems, the way from a stored group through the form to an update request, and
 * the readers for typed quantities.
 */
import { firstProblem } from '../shared/formFields';
import {
  findGroupProblems,
  readMaxQuantity,
  readMinQuantity,
  toChangedGroupRequest,
  toGroupForm,
} from './propertyGroupRequests';

const STORED = { id: 'p', propertyGroupId: 'g', name: 'Acılı', price: 5 };
/**
 * The maximum of 0 and the inactive status are values that a careless default would replace. The
 * missing tag is what makes the second case below fail.
 */
const GROUP = {
  id: 'g',
  branchId: 'b',
  name: ' Sos ',
  code: 'S',
  maxQuantity: 0,
  isActive: false,
  properties: [{ ...STORED, includeProductPrice: true }],
};
const FORM = { ...toGroupForm(GROUP), formValid: true };

// In the third case both the code and the list are empty, and the code is reported first.
test.each([
  [{}, false, undefined],
  [{}, true, 'Lütfen tüm zorunlu alanları doldurun'],
  [{ code: '', properties: [] }, false, 'Lütfen tüm zorunlu alanları doldurun'],
  [{ properties: [{ name: '', price: 0 }] }, false, 'Lütfen tüm zorunlu alanları doldurun'],
  [{ properties: [] }, false, 'En az bir özellik eklemelisiniz'],
])('checks %j (tag required: %s)', (change, needsTag, problem) => {
  expect(firstProblem(findGroupProblems({ ...FORM, ...change }, { needsTag }))).toEqual(problem);
});

test('an update keeps the status, an unlimited maximum and the ids of stored properties', () => {
  const added = { name: ' Bol ', price: 12.5 };
  // `includeProductPrice` is gone from the stored property, because the form copies only four
  // fields of each.
  expect(toChangedGroupRequest({ ...FORM, properties: [...FORM.properties, added] }, GROUP)).toEqual({
    ...GROUP,
    name: 'Sos',
    tag: '',
    minQuantity: 0,
    includeProductPrice: true,
    propertyQuantity: false,
    properties: [STORED, added],
  });
});

test('typed quantities stay within their limits', () => {
  expect(['-2', '', '3x'].map(readMinQuantity)).toEqual([0, 0, 3]);
  // An empty text counts as 1 and is then raised to the minimum of 3.
  expect([readMaxQuantity('0', 0), readMaxQuantity('', 3), readMaxQuantity('5', 3)]).toEqual([1, 3, 5]);
});
