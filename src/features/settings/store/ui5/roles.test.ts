/*
 * Runs the role form actions on the real store, covering the name error and edits to a list of
 * roles.
 */
import { useSettingsUI5Store } from './settingsUI5Store';

const store = useSettingsUI5Store.getState;

test.each([
  ['  ', true],
  [' A ', false],
])('after typing "%s" the name error is %s', (name, nameError) => {
  // The error is raised first to show that a blank name keeps it and that ' A ' clears it.
  store().setSu5PermAddFormNameError(true);
  store().setSu5PermAddFormName(name);
  expect(store().su5PermissionAddForm).toMatchObject({ name, nameError });
});

test('a role edit changes that role only and keeps its rights', () => {
  const roles = ['a', 'b', 'c'].map((id) => ({ id, name: id, isAdmin: false, actionIds: ['sell'] }));
  store().setSu5PermEditRoles(roles);
  store().updateSu5PermEditRoleName({ roleId: 'b', name: 'Müdür' });
  // The second round uses an id that is not in the list and must change nothing.
  for (const roleId of ['b', 'unknown']) store().updateSu5PermEditRoleAdmin({ roleId, isAdmin: true });
  store().removeSu5PermEditRole('c');
  expect(store().su5PermissionEditForm.editedRoles).toEqual([
    roles[0],
    { ...roles[1], name: 'Müdür', isAdmin: true },
  ]);
});
