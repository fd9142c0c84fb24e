/*
 * Finds the restaurant, department or table that a request names, and throws a `Refusal` when
 * there is none, so callers can use the result without testing it.
 */
import { Refusal } from './refusal.mjs';

/** What the branch of a request sells and has open. */
export function restaurantOf({ world, branchId }) {
  const restaurant = world.restaurants[branchId];
  if (!restaurant) throw new Refusal('Şube bulunamadı');
  return restaurant;
}

export function recordOf(records, id, name) {
  const record = records.find((candidate) => candidate.id === id);
  if (!record) throw new Refusal(`${name} bulunamadı`, 404);
  return record;
}

export const departmentOf = (context, id) => recordOf(restaurantOf(context).departments, id, 'Departman');

/**
 * Tables are stored by area, so the areas are flattened before the search.
 */
export const tableOf = (context, id) =>
  recordOf(
    restaurantOf(context).areas.flatMap(({ tables }) => tables),
    id,
    'Masa',
  );
