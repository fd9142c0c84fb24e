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
  if (!isRecord(filled) || !isRecord(edited) || !isRecord(stored)) return edited;
  const members = Object.keys({ ...stored, ...edited });
  return Object.fromEntries(
    members.map((member) => [member, mergeEdits(filled[member], edited[member], stored[member])]),
  ) as Value;
}

function mergeRows(filled: unknown[], edited: unknown[], stored: unknown[]): unknown[] {
  const [before, shown, current] = [filled, edited, stored].map(byKey) as [Rows, Rows, Rows];
  const kept = [...shown].flatMap(([key, row]) => {
    if (!before.has(key)) return [row];
    return current.has(key) ? [mergeEdits(before.get(key), row, current.get(key))] : [];
  });
  const added = [...current].filter(([key]) => !before.has(key) && !shown.has(key));
  return [...kept, ...added.map(([, row]) => row)];
}

type Rows = Map<unknown, unknown>;

/** A row without an id, or with the id of an earlier row, is known by its position. */
function byKey(rows: unknown[]): Rows {
  const keyed: Rows = new Map();
  for (const [at, row] of rows.entries()) {
    const id = isRecord(row) ? row.id || row.tableId || row.portionId : row;
    keyed.set(id && !keyed.has(id) ? id : `row ${at}`, row);
  }
  return keyed;
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** NaN, which stands for an unreadable amount, equals itself. */
const isSame = (a: unknown, b: unknown): boolean =>
  Object.is(a, b) ||
  (isRecord(a) && isRecord(b) && Object.keys({ ...a, ...b }).every((member) => isSame(a[member], b[member])));
