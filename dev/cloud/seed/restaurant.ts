/*
 * Assembles the state of one branch from the other seed modules. seedRestaurant() gives a working
 * branch, seedNewBranch() one that keeps little more than units and a cut-down settings record.
 * Shared constants are cloned, so an edit in one branch reaches neither another branch nor the
 * seed. Both start without tickets.
 */
import type { Area, Restaurant, Table } from '../types';
import { seedWorkPeriods } from '../workPeriods';
import { CUSTOMERS, REASONS, SETTINGS, TAG_GROUPS } from './definitions';
import { seedCatalogue } from './menu';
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

/**
 * Every department is linked to all tag groups, which makes 3 × 4 = 12 links. branchId is stored
 * on the departments, and closedDays.ts reads it from the first one to recognise the branch.
 */
export const seedRestaurant = (branchId: string): Restaurant => ({
  departments: DEPARTMENTS.map((department, at) => ({
    ...department,
    branchId,
    order: at + 1,
    isActive: true,
    posMenuId: 'ana-menu',
    terminalMenuId: 'ana-menu',
    departmentTicketTags: TAG_GROUPS.map(({ id }) => ({ ticketTagGroupId: id, departmentId: department.id })),
  })),
  areas: AREAS.map(({ id, name, count }, at) => ({
    id,
    name,
    order: at + 1,
    isActive: true,
    tables: Array.from({ length: count }, (_, index) => seedTable({ id, name }, index + 1)),
  })),
  tagGroups: structuredClone(TAG_GROUPS),
  reasons: structuredClone(REASONS),
  customers: structuredClone(CUSTOMERS),
  catalogue: seedCatalogue(),
  printing: seedPrinting(),
  settings: structuredClone(SETTINGS),
  workPeriods: seedWorkPeriods(),
  tickets: [],
  lastNumber: 0,
});

/**
 * The id joins area and number, as in 'bahce-3', so a number must not be used twice within an
 * area.
 */
export const seedTable = (area: Pick<Area, 'id' | 'name'>, number: number): Table => ({
  id: `${area.id}-${number}`,
  name: `${area.name} ${number}`,
  order: number,
  isActive: true,
});

/** A new branch: no departments, tables, menus or business day yet. */
export const seedNewBranch = (): Restaurant => ({
  departments: [],
  areas: [],
  tagGroups: [],
  reasons: [],
  customers: [],
  catalogue: { ...seedCatalogue(), menus: [], propertyGroups: [], productUnits: [] },
  printing: { printers: [], templates: [], maps: [] },
  settings: { ...structuredClone(SETTINGS), generalSettings: { closingTime: '' } },
  workPeriods: [],
  tickets: [],
  lastNumber: 0,
});
