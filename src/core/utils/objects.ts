/** A copy that shares nothing with plain data. */
export function deepClone<Value>(value: Value): Value {
  if (typeof structuredClone === 'function') return structuredClone(value);
  return value === undefined ? value : JSON.parse(JSON.stringify(value));
}

/** True for nothing, blank text, an empty list and a record without members; never for a number or a flag. */
export function isEmpty(value: unknown): boolean {
  if (value === null || value === undefined) return true;
  if (typeof value === 'string') return value.trim() === '';
  return typeof value === 'object' && Object.keys(value).length === 0;
}

export function groupBy<Item extends object>(
  items: readonly Item[],
  field: keyof Item,
): Record<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const key = String(item[field]);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return Object.fromEntries(groups);
}

/** A sorted copy; any direction but "asc" sorts downwards. */
export function sortBy<Item extends object>(
  items: readonly Item[],
  field: keyof Item,
  direction = 'asc',
): Item[] {
  const sign = direction === 'asc' ? 1 : -1;
  return [...items].sort((one, other) => {
    if (one[field] < other[field]) return -sign;
    return one[field] > other[field] ? sign : 0;
  });
}

/** The list without the item, or with it at the end when it was not there. */
export const toggled = <Item>(items: readonly Item[], item: Item): Item[] =>
  items.includes(item) ? items.filter((other) => other !== item) : [...items, item];
