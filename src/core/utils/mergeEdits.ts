/**
 * Applies to the stored value what has been edited since a form was filled. The rows of a list are matched by their
 * id and keep the order that the form shows.
 */
export function mergeEdits<Value>(filled: Value, edited: Value, stored: Value): Value {
  if (isSame(edited, filled)) return stored;
  if (isSame(stored, filled)) return edited;
  if (Array.isArray(filled) && Array.isArray(edited) && Array.isArray(stored)) {
    return mergeRows(filled, edited, stored) as Value;
  }
  if (!isObject(filled) || !isObject(edited) || !isObject(stored)) return edited;
  const members = Object.keys({ ...stored, ...edited });
  return Object.fromEntries(
    members.map((member) => [member, mergeEdits(filled[member], edited[member], stored[member])]),
  ) as Value;
}

function mergeRows(filled: unknown[], edited: unknown[], stored: unknown[]): unknown[] {
  const before = byKey(filled);
  const [shown, current] = [byKey(edited, before), byKey(stored, before)];
  const kept = [...shown].flatMap(([key, row]) => {
    if (!before.has(key)) return [row];
    return current.has(key) ? [mergeEdits(before.get(key), row, current.get(key))] : [];
  });
  const added = [...current].filter(([key]) => !before.has(key) && !shown.has(key));
  return [...kept, ...added.map(([, row]) => row)];
}

type Rows = Map<unknown, unknown>;

/**
 * A row without an id, or with the id of an earlier row, is the one in `before` that reads the same, wherever that
 * stood; otherwise it is known by its position.
 */
function byKey(rows: unknown[], before: Rows = new Map()): Rows {
  const taken = new Set<unknown>();
  const take = (key: unknown) => {
    if (!key || taken.has(key)) return undefined;
    taken.add(key);
    return key;
  };
  const findUnchanged = (row: unknown) =>
    [...before].find(([key, earlier]) => !taken.has(key) && isSame(earlier, row))?.[0];
  const keys = rows
    .map((row) => take(isObject(row) ? row.id || row.tableId || row.portionId || row.branchId : row))
    .map((key, at) => key ?? take(findUnchanged(rows[at])))
    .map((key, at) => key ?? take(`row ${at}`) ?? take(`row ${before.size + at}`));
  return new Map(rows.map((row, at) => [keys[at], row]));
}

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** Compares by content. Two NaN are the same, unlike with `===`: a form stores NaN for an unreadable amount. */
const isSame = (a: unknown, b: unknown): boolean =>
  Object.is(a, b) ||
  (isObject(a) && isObject(b) && Object.keys({ ...a, ...b }).every((member) => isSame(a[member], b[member])));
