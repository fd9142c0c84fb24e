import type { StoreSet } from './createZopStore';

/**
 * One-line actions as a table, for the members of one record field: action name to the member it sets.
 * The label leaves `word` out of the action's name: `setSetupBranchSearchText` is "setup/setBranchSearchText".
 */
export function memberSetters<
  Fields extends object,
  Field extends keyof Fields & string,
  const Table extends Record<string, keyof Fields[Field] & string>,
>(
  set: StoreSet<Fields>,
  [prefix, word]: readonly [prefix: string, word: string],
  field: Field,
  table: Table,
): { [Action in keyof Table]: (value: Fields[Field][Table[Action]]) => void } {
  const setters = Object.entries(table).map(([action, member]) => {
    const label = `${prefix}/${action.replace(word, '')}`;
    return [
      action,
      (value: unknown) =>
        set((draft) => void Object.assign(draft[field] as object, { [member]: value }), false, label),
    ];
  });
  return Object.fromEntries(setters);
}
