import type { Restaurant } from '../types';
import { seedWorkPeriods } from '../workPeriods';
import { SETTINGS } from './definitions';
import { seedPrinting } from './printing';

const AREAS = [
  { id: 'salon', name: 'Salon', count: 8 },
  { id: 'bahce', name: 'Bahçe', count: 6 },
];

const DEPARTMENTS = [
  { id: 'salon', name: 'Salon', type: 1 },
  { id: 'paket', name: 'Paket', type: 2 },
  { id: 'gelal', name: 'Gel-Al', type: 3 },
];

export const seedRestaurant = (branchId: string): Restaurant => ({
  departments: DEPARTMENTS.map((department, at) => ({
    ...department,
    branchId,
    order: at + 1,
    isActive: true,
    posMenuId: 'ana-menu',
    terminalMenuId: 'ana-menu',
  })),
  areas: AREAS.map(({ id, name, count }) => ({
    id,
    name,
    tables: Array.from({ length: count }, (_, at) => ({ id: `${id}-${at + 1}`, name: `${name} ${at + 1}` })),
  })),
  printing: seedPrinting(),
  settings: structuredClone(SETTINGS),
  workPeriods: seedWorkPeriods(),
  tickets: [],
  lastNumber: 0,
});

/** A new branch: no departments, tables or business day yet. */
export const seedNewBranch = (): Restaurant => ({
  departments: [],
  areas: [],
  printing: { printers: [], templates: [], maps: [] },
  settings: { ...structuredClone(SETTINGS), generalSettings: { closingTime: '' } },
  workPeriods: [],
  tickets: [],
  lastNumber: 0,
});
