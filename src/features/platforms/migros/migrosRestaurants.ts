import { isRecord } from '@/core/utils/json';
import {
  isUsableMigrosRestaurant,
  type MigrosYemekRestaurant,
  type MigrosYemekSettings,
} from './migrosSettings';

/** The department's restaurant, else the first usable one. */
export function resolveMigrosRestaurant(
  { MigrosYemekRestaurants: rows }: Partial<MigrosYemekSettings>,
  departmentId: string | null | undefined,
): MigrosYemekRestaurant | undefined {
  const usable = Array.isArray(rows)
    ? rows.filter((row) => isRecord(row) && isUsableMigrosRestaurant(row))
    : [];
  const department = trimmed(departmentId);
  return usable.find(({ DepartmentId }) => department && String(DepartmentId) === department) ?? usable[0];
}

/** The platform expects an id of digits as a number. */
export function normalizeMigrosStoreId(storeId: unknown): number | string {
  const text = trimmed(storeId);
  return /^-?\d+$/.test(text) ? Number(text) : text;
}

/** Stored settings may hold a number, or nothing, where a text is expected. */
export const trimmed = (value: unknown): string => String(value ?? '').trim();
