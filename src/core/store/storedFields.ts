type Fields = Record<string, unknown>;

/**
 * By field, a minimal example of a valid stored value, for what its default cannot show: the kind of a field
 * that defaults to null, or of a list's entries. A record needs every member of its example.
 * For example `{ selectedBranch: { id: '' }, branches: [{ id: '' }] }`.
 */
export type StoredShapes = Readonly<Fields>;

/**
 * The stored values that are safe to use. A value of the wrong kind falls back to its default, and lists
 * lose their null and malformed entries. Stored fields that have no default are ignored.
 */
export function usableFields(stored: Fields, defaults: Fields, shapes: StoredShapes = {}): Fields {
  const usable: Fields = {};
  for (const [field, fallback] of Object.entries(defaults)) {
    if (!(field in stored)) continue;
    const value = withKindOf(withoutNullEntries(stored[field]), fallback);
    const shape = shapes[field];
    if (shape === undefined || value === null) usable[field] = value;
    else if (Array.isArray(shape) && Array.isArray(value)) {
      usable[field] = value.filter((entry) => shape.length === 0 || hasShape(entry, shape[0]));
    } else usable[field] = hasShape(value, shape) ? value : fallback;
  }
  return usable;
}

export const isRecord = (value: unknown): value is Fields => kindOf(value) === 'object';

function kindOf(value: unknown): string {
  if (value === null) return 'null';
  return Array.isArray(value) ? 'array' : typeof value;
}

function withoutNullEntries(value: unknown): unknown {
  if (Array.isArray(value)) return value.filter((entry) => entry !== null).map(withoutNullEntries);
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, it]) => [name, withoutNullEntries(it)]));
}

function withKindOf(value: unknown, fallback: unknown): unknown {
  if (fallback === null || fallback === undefined) return value;
  if (kindOf(value) !== kindOf(fallback)) return fallback;
  if (!isRecord(value) || !isRecord(fallback)) return value;
  const members = Object.entries(value);
  // A record that starts empty is a lookup table, in which null is no entry.
  if (Object.keys(fallback).length === 0) return Object.fromEntries(members.filter(([, it]) => it !== null));
  return Object.fromEntries(members.map(([name, it]) => [name, withKindOf(it, fallback[name])]));
}

function hasShape(value: unknown, shape: unknown): boolean {
  if (!isRecord(value) || !isRecord(shape)) return kindOf(value) === kindOf(shape);
  return Object.entries(shape).every(([name, member]) => hasShape(value[name], member));
}
