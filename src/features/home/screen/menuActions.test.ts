/*
 * Taps the menu buttons with different store states and checks the warning, the route and the
 * selected department. `tap` sets the day, the rights, the menu and the departments anew for each
 * case and returns the alerts it heard.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { useConfigStore } from '@/core/session/configStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import type { Department } from '@/data/departments/departmentTypes';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { createMenuActions } from './menuActions';

const NO_RIGHT = 'Bu işlem için yetkiniz bulunmamaktadır.';
const navigate = jest.fn();
// Created once, so every case also shows that a tap reads the current state.
const actions = createMenuActions({ navigate });

function tap(action: keyof typeof actions, { hasDay = true, hasRights = true, hasMenu = true, type = 1 }) {
  navigate.mockClear();
  useConfigStore.getState().setConfigCreateStatus(!hasDay);
  // Clears the role of the case before, then grants or withholds all rights at once through the
  // admin flag.
  useRoleStore.getState().clearRole();
  useRoleStore.getState().setRoleIsAdmin(hasRights);
  const departments = useDepartmentStore.getState();
  departments.deptClearDepartments();
  // The second department stays at type 1, which shows whether sales starts in the first one or
  // passes over it.
  departments.deptSetDepartments([
    { id: 'first', type },
    { id: 'second', type: 1 },
  ] as Department[]);
  departments.deptSetIsEmptyMenu(!hasMenu);
  const alerts = hearAlerts();
  actions[action]();
  return alerts;
}

// Cases with two obstacles pin the order of the checks: the day comes before the right, and the
// right before the menu.
test.each([
  ['onSales', { hasDay: false, hasRights: false }, 'İş tarihi bulunamadı. Satış işlemi yapılamaz.'],
  ['onSales', { hasRights: false, hasMenu: false }, NO_RIGHT],
  ['onSales', { hasMenu: false }, 'Departmanda Menü veya Ürün Bulunmamaktadır. Lütfen Menü, Ürün Ekleyiniz!'],
  ['onCase', { hasDay: false }, 'İş tarihi bulunamadı. Kasa işlemi yapılamaz.'],
  ['onCase', { hasRights: false }, NO_RIGHT],
  ['onReports', { hasRights: false }, NO_RIGHT],
  ['onEndOfDay', { hasRights: false }, NO_RIGHT],
] as const)('%s is refused with %j', (action, state, warning) => {
  expect(tap(action, state)).toEqual([warning]);
  expect(navigate).not.toHaveBeenCalled();
});

// Shows what a button does without: the case screen needs no menu, and reports and end of day need
// no open day.
test.each([
  ['onCase', { hasMenu: false }, 'CaseScreen'],
  ['onReports', { hasDay: false }, 'ReportsScreen'],
  ['onEndOfDay', { hasDay: false }, 'EndOfDayScreen'],
] as const)('%s with %j opens %s', (action, state, route) => {
  tap(action, state);
  expect(navigate.mock.calls).toEqual([[route]]);
});

// Type 4 is passed over, so the second department is selected and its type 1 opens the table list.
// Type 0 has no case of its own: the table list opens with nothing selected.
test.each([
  { type: 1, opens: [['TableListScreen']], selected: 'first' },
  { type: 2, opens: [['PackageOrderScreen', { departmentId: 'first' }]], selected: 'first', isPackage: true },
  { type: 3, opens: [['SaleScreen']], selected: 'first', isSelfService: true },
  { type: 4, opens: [['TableListScreen']], selected: 'second' },
  { type: 0, opens: [['TableListScreen']] },
])('sales in a department of type $type', ({ type, opens, selected, isPackage, isSelfService }) => {
  expect(tap('onSales', { type })).toEqual([]);
  expect(navigate.mock.calls).toEqual(opens);
  const departments = useDepartmentStore.getState();
  expect(departments.deptSelectedDepartment?.id).toBe(selected);
  expect(departments.deptIsPackSaleScreen).toBe(Boolean(isPackage));
  expect(departments.deptSelfServiceTicketStatus).toBe(Boolean(isSelfService));
});
