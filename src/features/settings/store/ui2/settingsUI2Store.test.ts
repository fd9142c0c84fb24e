/*
 * Exercises the second settings store through its actions, with a full reset before each test
 * because the store is shared. The cases pin down which fields a reset reaches, that row edits
 * leave neighbours alone, and that unknown ids or indexes have no effect.
 */
import { useSettingsUI2Store } from './settingsUI2Store';

const store = useSettingsUI2Store.getState;
/**
 * Taken from the store and not retyped, so the expectations follow a change to the defaults.
 */
const initial = useSettingsUI2Store.getInitialState();

beforeEach(() => store().resetSettingsUI2State());

test('both user forms reset the field errors, and only the add form the password rules', () => {
  const { formErrors, passwordErrors } = initial.su2User;
  store().setUserSettFormErrors({ ...formErrors, email: true });
  store().setUserSettPasswordErrors({ ...passwordErrors, minLength: false });
  // The edit form reset clears the email error but keeps minLength false, so the password rules
  // are outside its reach.
  store().resetUserSettEditForm();
  expect(store().su2User).toMatchObject({ formErrors, passwordErrors: { minLength: false } });
  store().setUserSettFormErrors({ ...formErrors, email: true });
  store().resetUserSettAddForm();
  // Compares the complete user page, which also proves that the add form reset brings the password
  // rules back.
  expect(store().su2User).toEqual(initial.su2User);
});

test("a role match changes only in its branch's row", () => {
  const matches = ['a', 'b'].map((branchId) => ({
    branchId,
    branchName: '',
    roleId: 'r',
    existingMatchId: 'm',
  }));
  store().setUserSettMatchRoleBranchMatches(matches);
  for (const branchId of ['b', 'unknown'])
    store().updateUserSettMatchRoleById({ branchId, updates: { roleId: null } });
  // Row b gets a null role and keeps its existingMatchId, while row a is unchanged. The unknown
  // branch adds no row.
  expect(store().su2User.matchRoleBranchMatches).toEqual([matches[0], { ...matches[1], roleId: null }]);
});

test('areas are updated and removed by id, and the others stay identical', () => {
  const areas = ['a', 'b', 'c'].map((id) => ({ id, name: id, isActive: true, order: 0 }));
  store().setTableSettEditableRegions(areas);
  for (const id of ['c', 'unknown'])
    store().updateTableSettEditableRegion({ id, updates: { isActive: false } });
  // Removing a shifts b to the front, so the checks below show that rows are found by id and not
  // by position.
  for (const id of ['a', 'unknown']) store().removeTableSettEditableRegion(id);
  const [first, ...rest] = store().su2Table.editRegionForm.editableRegions;
  // Area b was neither updated nor removed and must still be the very object that was passed in.
  expect(first).toBe(areas[1]);
  expect(rest).toEqual([{ ...areas[2], isActive: false }]);
});

test('a label property outside the seven changes nothing', () => {
  // Of the three indexes only 1 lies within 0 to 6; -1 and 7 are the nearest misses on either
  // side.
  for (const index of [-1, 1, 7]) store().setTicketLabelSettAddFormProperty({ index, value: true });
  expect(store().su2TicketLabel.addForm.properties).toEqual([false, true, false, false, false, false, false]);
  // The edit form begins with the same values, so this shows that writing to the add form did not
  // reach it.
  expect(store().su2TicketLabel.editForm.properties).not.toContain(true);
});

test('choosing a branch tab clears both searches', () => {
  store().setBranchSettSearchTerm('x');
  store().setBranchSettGroupSearchTerm('y');
  store().setBranchSettActiveTab('groups');
  // Comparing the complete page shows that nothing apart from the tab differs once the searches
  // are emptied.
  expect(store().su2Branch).toEqual({ ...initial.su2Branch, activeTab: 'groups' });
});
