/*
 * Checks which branch field wins and how ids are read from lists, JSON texts, comma-separated
 * texts and broken JSON.
 */
import { withBranchIds } from './companyUser';

test.each([
  [{ branches: [], branchIds: 'b1 , b2,b1,' }, ['b1', 'b2']],
  [{ authorizedBranchIds: ' ["b1", {"id": "b2"}]' }, ['b1', 'b2']],
  [{ branches: [{ id: 7 }, ' ', null, { id: 'b3' }], branchIds: ['b1'] }, ['b3']],
  [{ branches: '["b1"' }, []],
  [{}, []],
])('the branches of %j are %j', (fields, branches) => {
  expect(withBranchIds({ id: 'u1', ...fields }).branches).toEqual(branches);
});
