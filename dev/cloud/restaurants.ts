import { Refusal } from './refusal';
import type { Context } from './route';

/** The sales data of the branch named in the request's header. */
export function restaurantOf({ world, branchId }: Context) {
  const restaurant = branchId ? world.restaurants[branchId] : undefined;
  if (!restaurant) throw new Refusal('Şube bulunamadı');
  return restaurant;
}

/** Finds a record by id, or responds with 404. `name` is the record's kind in Turkish. */
export function recordOf<Item extends { id: string }>(records: Item[], id: string, name: string): Item {
  const record = records.find((candidate) => candidate.id === id);
  if (!record) throw new Refusal(`${name} bulunamadı`, 404);
  return record;
}

export const departmentOf = (context: Context, id: string) =>
  recordOf(restaurantOf(context).departments, id, 'Departman');

export const tableOf = (context: Context, id: string) =>
  recordOf(
    restaurantOf(context).areas.flatMap(({ tables }) => tables),
    id,
    'Masa',
  );

export const pick = <Item, Key extends keyof Item>(record: Item, keys: readonly Key[]) =>
  Object.fromEntries(keys.map((key) => [key, record[key]])) as Pick<Item, Key>;
