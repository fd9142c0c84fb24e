/** A deep copy of plain data. */
export function deepClone<Value>(value: Value): Value {
  if (typeof structuredClone === 'function') return structuredClone(value);
  return value === undefined ? value : JSON.parse(JSON.stringify(value));
}

/** True for null, undefined, blank text, an empty list and a record without members; never for a number or a flag. */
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

/** A sorted copy; any direction but "asc" sorts descending. */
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

/** Removes the item if the list has it, otherwise appends it. */
export const toggled = <Item>(items: readonly Item[], item: Item): Item[] =>
  items.includes(item) ? items.filter((other) => other !== item) : [...items, item];
