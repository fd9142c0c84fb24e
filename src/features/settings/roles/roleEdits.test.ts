/*
 * Runs `planDeletion` on two roles, 'a' and 'b', for each outcome it can return.
 */
import { planDeletion } from './roleEdits';

test.each([
  ['a', 'a', 'a', 'refuse'],
  ['a', '', 'a', 'refuse'],
  ['a', 'b', 'a', 'saveFirst'],
  ['a', 'ab', 'ab', 'delete'],
  ['a', '', '', 'delete'],
])('deleting %s with the admins "%s" edited and "%s" saved: %s', (id, edited, saved, plan) => {
  // `'ab'` makes both roles admins, and `''` makes neither one.
  const roles = (admins: string) =>
    ['a', 'b'].map((name) => ({ id: name, name, isAdmin: admins.includes(name), actionIds: [] }));
  expect(planDeletion(id, roles(edited), roles(saved))).toBe(plan);
});
