/*
 * Builds the starting state of a branch, either a working one with departments, tables and
 * settings or a new one that is still empty. Both clone SETTINGS, so changing one branch's
 * settings leaves the others alone.
 */
import { SETTINGS } from './definitions.mjs';

/**
 * Name and number of tables by area id: 'salon' yields 'salon-1' to 'salon-8'.
 */
const AREAS = { salon: ['Salon', 8], bahce: ['Bahçe', 6] };

const DEPARTMENTS = [
  { id: 'salon', name: 'Salon', type: 1 },
  { id: 'paket', name: 'Paket', type: 2 },
  { id: 'gelal', name: 'Gel-Al', type: 3 },
];

/** What a branch sells, where, and what is open there. */
export const seedRestaurant = (branchId) => ({
  departments: DEPARTMENTS.map((department, at) => ({
    ...department,
    branchId,
    order: at + 1,
    isActive: true,
    posMenuId: 'ana-menu',
    terminalMenuId: 'ana-menu',
  })),
  areas: Object.entries(AREAS).map(([id, [name, count]]) => ({
    id,
    name,
    tables: Array.from({ length: count }, (_, at) => ({ id: `${id}-${at + 1}`, name: `${name} ${at + 1}` })),
  })),
  settings: structuredClone(SETTINGS),
  businessDate: new Date().toISOString().slice(0, 10),
  tickets: [],
  lastNumber: 0,
});

/** A branch that has just been opened sells nothing yet. */
export const seedNewBranch = () => ({
  departments: [],
  areas: [],
  settings: { ...structuredClone(SETTINGS), generalSettings: { closingTime: '' } },
  businessDate: null,
  tickets: [],
  lastNumber: 0,
});
