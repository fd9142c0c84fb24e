interface Context {
  /** After a save without a response: the rows that were added here are those that have appeared since. */
  mayBeStored?: boolean;
  /** Called for an edited row that is no longer stored. */
  onLostEdit?: () => void;
}

/**
 * Applies to the stored value what has been edited since a form was filled. A row of a list is identified by its
 * id, a plain text by its content and a flag by its position. A row that was moved or added comes after the same row as
 * on the screen, or last if it was last there.
 */
export function mergeEdits<Value>(filled: Value, edited: Value, stored: Value, context: Context = {}): Value {
  if (isSame(edited, filled)) return stored;
  if (isSame(stored, filled)) return edited;
  if (Array.isArray(filled) && Array.isArray(edited) && Array.isArray(stored)) {
    return mergeRows(filled, edited, stored, context) as Value;
  }
  if (!isObject(filled) || !isObject(edited) || !isObject(stored)) return edited;
  const members = Object.keys({ ...stored, ...edited });
  return Object.fromEntries(
    members.map((member) => [member, mergeEdits(filled[member], edited[member], stored[member], context)]),
  ) as Value;
}

function mergeRows(filled: unknown[], edited: unknown[], stored: unknown[], context: Context): unknown[] {
  const before = keyRows(filled);
  const current = keyRows(stored, before);
  const appeared = new Map([...current].filter(([key]) => !before.has(key)));
  const shown = keyRows(edited, before, appeared, context.mayBeStored);

  const mergeRow = (key: unknown): unknown[] => {
    const [was, mine, theirs] = [before.get(key), shown.get(key), current.get(key)];
    if (before.has(key))
      return shown.has(key) && current.has(key) ? [mergeEdits(was, mine, theirs, context)] : [];
    return [isObject(mine) ? { ...(theirs as object), ...mine } : (mine ?? theirs)];
  };
  const unmoved = findUnmoved([...before.keys()], [...shown.keys()]);
  const keys = [...current.keys()].filter((key) => unmoved.has(key) || !shown.has(key));
  const last = [...unmoved].at(-1);
  let at = 0;
  for (const key of shown.keys()) {
    if (!unmoved.has(key)) keys.splice(at++, 0, key);
    else if (key === last) at = keys.length;
    else if (current.has(key)) at = keys.indexOf(key) + 1;
  }
  const isLost = ([key, row]: [unknown, unknown]) =>
    before.has(key) && !current.has(key) && !isSame(row, before.get(key));
  if ([...shown].some(isLost)) context.onLostEdit?.();
  return keys.flatMap(mergeRow);
}

type Rows = Map<unknown, unknown>;

/** The longest sequence of keys that is still in its old order. */
function findUnmoved(before: unknown[], shown: unknown[]): Set<unknown> {
  const isShown = new Set(shown);
  const common = before.filter((key) => isShown.has(key));
  if (isSame(common, shown)) return new Set(common);
  const longest = (runs: unknown[][]) => runs.reduce((a, b) => (b.length > a.length ? b : a), []);
  const runs: unknown[][] = [];
  for (const key of shown) {
    const at = common.indexOf(key);
    if (at >= 0) runs.push([...longest(runs.filter((run) => common.indexOf(run.at(-1)) < at)), key]);
  }
  return new Set(longest(runs));
}

/**
 * Gives each row the key that it has in `before`. A row without an id matches one with the same content, or
 * else the one at its position. A new row may have `appeared` in the stored list too, with the same name.
 */
function keyRows(rows: unknown[], before?: Rows, appeared: Rows = new Map(), mayBeStored = false): Rows {
  const taken = new Set<unknown>();
  const take = (key: unknown) => {
    if (!key || taken.has(key)) return undefined;
    taken.add(key);
    return key;
  };
  const find = (known: Rows = new Map(), isIt: (row: unknown) => boolean) =>
    take([...known].find(([key, row]) => isObject(row) && !taken.has(key) && isIt(row))?.[0]);
  const place = (at: number) => `row ${at}`;

  const keys = rows
    .map((row) => take(idOf(row)))
    .map((key, at) => key ?? find(before, (row) => isSame(row, rows[at])))
    .map((key, at) => key ?? (!before || before.has(place(at)) ? take(place(at)) : undefined))
    .map((key, at) => key ?? find(appeared, (row) => !!nameOf(row) && nameOf(row) === nameOf(rows[at])))
    .map((key) => key ?? (mayBeStored ? find(appeared, () => true) : undefined));
  return new Map(rows.map((row, at) => [keys[at] ?? Symbol(place(at)), row]));
}

const idOf = (row: unknown) => {
  if (typeof row === 'boolean') return undefined;
  return isObject(row) ? row.id || row.tableId || row.portionId || row.branchId : row;
};
const nameOf = (row: unknown) => (isObject(row) ? row.name : undefined);

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** Compares by content. Two NaN are the same, unlike with `===`: a form stores NaN for an unreadable amount. */
export const isSame = (a: unknown, b: unknown): boolean =>
  Object.is(a, b) ||
  (isObject(a) && isObject(b) && Object.keys({ ...a, ...b }).every((member) => isSame(a[member], b[member])));
