/*
 * Checks which department findDepartment picks for table service: the bill's own, then the latest
 * hand-made choice that still has the wanted type.
 */
import { DepartmentType } from '@/core/types/departmentType';
import { chooseDepartment, findDepartment } from './departmentMenu';
import type { SaleDepartment } from './departmentStore';

const [SALON, TERRACE, COUNTER] = [1, 1, 3].map((type, at) => ({ id: `d${at}`, type })) as SaleDepartment[];

test.each([
  ["a bill's own", [SALON, TERRACE, COUNTER], SALON?.id, SALON],
  ['the one that was last chosen', [SALON, TERRACE, COUNTER], undefined, TERRACE],
  ["the one that was last chosen, for a counter's order", [SALON, TERRACE, COUNTER], COUNTER?.id, TERRACE],
  [
    'another one, once the chosen one has become a counter',
    [SALON, { ...TERRACE, type: 3 }],
    undefined,
    SALON,
  ],
])('the hall is %s', (_, departments, billsOwnId, hall) => {
  // The counter is chosen last, so the ids run d2, d1, d0; d2 has type 3 and drops out, which
  // leaves the terrace, d1.
  for (const chosen of [SALON, TERRACE, COUNTER]) if (chosen) chooseDepartment(chosen);
  const known = departments as SaleDepartment[];
  expect(findDepartment(known, DepartmentType.AlaCarte, billsOwnId)).toBe(hall);
});
