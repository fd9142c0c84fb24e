/*
 * Checks that the names core exports resolve to the back-office services, by their members or by
 * identity.
 */
import { tableService } from '@/data/tables/tableService';
import * as core from './core';

test('exports the back-office service where two services share a name', () => {
  expect(core.departmentService).toHaveProperty('createDepartment');
  expect(core.tableService).toBe(tableService);
  expect(core.printerService).toHaveProperty('create');
});
