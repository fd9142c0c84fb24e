import type { StoreSet } from './createZopStore';

type MemberOf<Entry> = Entry extends readonly [infer Member, string] ? Member : Entry;

/**
 * One-line actions as a table, for the members of one record field: action name to the member it sets.
 * The label leaves `word` out of the action's name: `setSetupBranchSearchText` is "setup/setBranchSearchText";
 * a pair gives another label.
 */
export function memberSetters<
  Fields extends object,
  Field extends keyof Fields & string,
  const Table extends Record<
    string,
    (keyof Fields[Field] & string) | readonly [keyof Fields[Field] & string, string]
  >,
>(
  set: StoreSet<Fields>,
  [prefix, word]: readonly [prefix: string, word: string],
  field: Field,
  table: Table,
): {
  [Action in keyof Table]: (value: Fields[Field][MemberOf<Table[Action]> & keyof Fields[Field]]) => void;
} {
  const setters = Object.entries(table).map(([action, entry]) => {
    const [member, label] = typeof entry === 'string' ? [entry, action.replace(word, '')] : entry;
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
