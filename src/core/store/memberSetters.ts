import type { StoreSet } from './createZopStore';
import { withoutPrefix } from './fieldSetters';

type MemberOf<Entry> = Entry extends readonly [infer Member, string] ? Member : Entry;
export type MemberTable<Slice> = Record<
  string,
  (keyof Slice & string) | readonly [keyof Slice & string, string]
>;
export type MemberSetters<Slice, Table> = {
  [Action in keyof Table]: (value: Slice[MemberOf<Table[Action]> & keyof Slice]) => void;
};

/**
 * One-line actions as a table, for the members of one record field: action name to the member it sets.
 * Labelled like those of `fieldSetters`; if the actions and the labels use different prefixes,
 * both are given.
 */
export function memberSetters<
  Fields extends object,
  Field extends keyof Fields & string,
  const Table extends MemberTable<Fields[Field]>,
>(
  set: StoreSet<Fields>,
  prefixes: string | readonly [ofLabels: string, ofActions: string],
  field: Field,
  table: Table,
): MemberSetters<Fields[Field], Table> {
  const [prefix, word] = typeof prefixes === 'string' ? [prefixes, prefixes] : prefixes;
  const setters = Object.entries(table).map(([action, entry]) => {
    const [member, label] = typeof entry === 'string' ? [entry, withoutPrefix(action, word)] : entry;
    return [
      action,
      (value: unknown) =>
        set(
          (draft) => void Object.assign(draft[field] as object, { [member]: value }),
          false,
          `${prefix}/${label}`,
        ),
    ];
  });
  return Object.fromEntries(setters);
}
