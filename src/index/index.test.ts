import { readdirSync, readFileSync } from 'node:fs';
import * as core from './core';
import * as stores from './stores';

test('start-up loads every store: one that is not there yet would keep the data of the company before', () => {
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((path) =>
    /\.ts$/.test(path),
  );
  const names = sources.flatMap((path) =>
    [...readFileSync(`src/${path}`, 'utf8').matchAll(/^export const (\w+) = createZopStore/gm)].map(
      ([, name]) => name,
    ),
  );
  expect(Object.keys(stores)).toEqual(expect.arrayContaining(names));
});

test('of two services with one name screens get that of the back office', () => {
  expect(core.departmentService).toHaveProperty('createDepartment');
  expect(core.printerService).toHaveProperty('create');
});
