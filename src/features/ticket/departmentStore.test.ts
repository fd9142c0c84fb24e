/*
 * Checks how department types are turned into numbers and which store fields survive a partial
 * update or a second read. The tests share one store, which is cleared before each of them, and
 * the read test answers the HTTP call itself.
 */
import { answer } from '@dev/testing/answers';
import { httpService } from '@/core/http/httpService';
import type { Department } from '@/data/departments/departmentTypes';
import { normalizeDepartments, useDepartmentStore } from './departmentStore';

const department = (id: string, type: unknown) => ({ id, name: id, type }) as Department;
const hall = normalizeDepartments([department('hall', 1)])[0]!;
const delivery = normalizeDepartments([department('delivery', 'Package')])[0]!;
const category = { id: 'food', name: 'Yemek' };
const store = () => useDepartmentStore.getState();

beforeEach(() => store().deptClearDepartments());

// A number passes through unchanged, so 0 stays 0, whereas the string '0' lies below the lowest
// type and falls back to 1. Names match by exact spelling, which is why 'PACKAGE' also ends as 1.
test.each([
  ['Package', 2],
  ['2', 2],
  ['takeaway', 3],
  [2, 2],
  [0, 0],
  [null, 1],
  ['0', 1],
  ['', 1],
  ['PACKAGE', 1],
])('the type %p counts as %i', (type, number) => {
  expect(normalizeDepartments([department('a', type)])[0]?.type).toBe(number);
});

test('initialising the sale screen with an empty menu keeps the categories', () => {
  store().deptSetSalesCategories({ categories: [category], departmentId: 'hall' });
  store().deptSetSaleScreenInit({
    departments: [hall, delivery],
    selectedDepartment: delivery,
    salesCategories: [],
    isPackSaleScreen: true,
    ticketTagGroups: [],
  });
  expect(store()).toMatchObject({
    deptSalesCategories: [category],
    deptSelectedDepartment: delivery,
    deptIsPackSaleScreen: true,
  });
});

test('a batch changes only the given fields, and null clears one', () => {
  store().deptSetSelectedDepartment(hall);
  // The batch has no selectedDepartment key, so the hall must stay selected; the null below is a
  // present key and clears it.
  store().deptSetPackageInitBatch({ isPackSaleScreen: true });
  expect(store().deptSelectedDepartment).toEqual(hall);
  store().deptSetPackageInitBatch({ selectedDepartment: null });
  expect(store()).toMatchObject({ deptSelectedDepartment: null, deptIsPackSaleScreen: true });
});

test('reading the departments selects the first one only when none is selected', async () => {
  jest.spyOn(httpService, 'get').mockResolvedValue(answer({ dataList: [hall, delivery] }));
  await store().deptFetchDepartments('b1');
  expect(store().deptSelectedDepartment).toEqual(hall);
  // The second read returns the hall first again, so a selection that followed the list would show
  // up here.
  store().deptSetSelectedDepartment(delivery);
  await store().deptFetchDepartments('b1');
  expect(store().deptSelectedDepartment).toEqual(delivery);
});
