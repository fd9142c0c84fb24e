import type { StoreSet } from './createZopStore';

type SetterTable<Fields> = Record<string, (keyof Fields & string) | readonly [keyof Fields & string, string]>;
type FieldOf<Entry> = Entry extends readonly [infer Field, string] ? Field : Entry;
export type FieldSetters<Fields, Table> = {
  [Action in keyof Table]: (value: Fields[FieldOf<Table[Action]> & keyof Fields]) => void;
};

/**
 * One-line actions as a table: action name to the field it sets.
 * The change is labelled with the action's name without the prefix; a pair gives another label.
 * With a null prefix the changes have no label.
 */
export function fieldSetters<Fields extends object, const Table extends SetterTable<Fields>>(
  set: StoreSet<Fields>,
  prefix: string | null,
  table: Table,
): FieldSetters<Fields, Table> {
  const setters = Object.entries(table).map(([action, entry]) => {
    const [field, name] = typeof entry === 'string' ? [entry, withoutPrefix(action, prefix ?? '')] : entry;
    const label = prefix === null ? undefined : `${prefix}/${name}`;
    return [action, (value: unknown) => set({ [field]: value } as Partial<Fields>, false, label)];
  });
  return Object.fromEntries(setters) as FieldSetters<Fields, Table>;
}

/** "uiSetIsOnline" and "setUiIsOnline" are both "setIsOnline" under the prefix "ui". */
export function withoutPrefix(action: string, prefix: string): string {
  const bare = action.replace(new RegExp(`^(set)?${prefix}`, 'i'), '$1');
  return bare.charAt(0).toLowerCase() + bare.slice(1);
}

/** An action that merges the given members into a record field. */
export function fieldMerger<Fields extends object, Field extends keyof Fields>(
  set: StoreSet<Fields>,
  label: string,
  field: Field,
): (part: Partial<Fields[Field]>) => void {
  return (part) => set((draft) => void Object.assign(draft[field] as object, part), false, label);
}

/** An action that resets fields to the given values. */
export function fieldReset<Fields extends object>(
  set: StoreSet<Fields>,
  label: string,
  initial: Partial<Fields>,
): () => void {
  return () => set(initial, false, label);
}
