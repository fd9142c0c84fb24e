import { getDepartmentType, getDepartmentTypeFromString, normalizeDepartmentType } from './departmentType';

test.each([
  ['AlaCarte', 1],
  ['Package', 2],
  ['Takeaway', 3],
  ['TakeAway', 3],
  ['takeaway', -1],
  ['None', -1],
])('the department type named %s is %i', (name, type) => {
  expect(getDepartmentTypeFromString(name)).toBe(type);
  expect(normalizeDepartmentType(name)).toBe(type === -1 ? undefined : type);
});

test('a number written as text is no department type', () => {
  expect(getDepartmentType('1')).toEqual({ isAlaCarte: false, isPackSaleScreen: false });
  expect(getDepartmentType('Package').isPackSaleScreen).toBe(true);
});
