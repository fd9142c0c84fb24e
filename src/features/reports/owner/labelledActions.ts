/*
 * Wraps a table of draft functions so that callers pass the remaining arguments and the store
 * supplies the draft.
 */
import type { StoreSet } from '@/core/store/createZopStore';

/**
 * `never[]` accepts recipes with any argument types; `Actions` then recovers the real ones for
 * callers.
 */
type Recipes<Fields> = Record<string, (draft: Fields, ...args: never[]) => void>;
type Actions<Table> = {
  [Name in keyof Table]: Table[Name] extends (draft: never, ...args: infer Args) => void
    ? (...args: Args) => void
    : never;
};

/** Turns functions on a draft into actions, each recorded as "prefix/name". */
export function labelledActions<Fields, Table extends Recipes<Fields>>(
  set: StoreSet<Fields>,
  prefix: string,
  table: Table,
): Actions<Table> {
  const actions = Object.entries(table).map(([name, recipe]) => [
    name,
    (...args: never[]) => set((draft) => recipe(draft, ...args), false, `${prefix}/${name}`),
  ]);
  return Object.fromEntries(actions);
}
