// Edits of a list inside a store recipe. A position outside the list changes nothing.

/** One member of `Item` with a value of that member's type. */
export type FieldChange<Item> = { [Field in keyof Item]-?: { field: Field; value: Item[Field] } }[keyof Item];

export type ItemChange<Item> = { index: number } & FieldChange<Item>;

/** Removes the value, or appends it if it is missing. */
export function toggle<Value>(list: Value[], value: Value): void {
  const at = list.indexOf(value);
  if (at < 0) list.push(value);
  else list.splice(at, 1);
}

export function removeAt(list: unknown[], index: number): void {
  if (index in list) list.splice(index, 1);
}

export function removeById(list: { id: string }[], id: string): void {
  for (let index = list.length - 1; index >= 0; index--) if (list[index]?.id === id) list.splice(index, 1);
}

/** Merges `part` into the item, if there is one. */
export function patch<Item extends object>(item: Item | null | undefined, part: Partial<Item>): void {
  if (item) Object.assign(item, part);
}

export function setFieldAt<Item extends object>(
  list: Item[],
  { index, field, value }: ItemChange<NoInfer<Item>>,
): void {
  patch<object>(list[index], { [field]: value });
}

/** `to` counts in the list without the item; past the end puts it last. Returns whether there was an item. */
export function move(list: unknown[], from: number, to: number): boolean {
  if (!(from in list)) return false;
  list.splice(Math.max(to, 0), 0, ...list.splice(from, 1));
  return true;
}

export type Direction = 'up' | 'down';

/** Swaps the item with its neighbour. Returns whether it had one. */
export function step(list: unknown[], index: number, direction: Direction): boolean {
  const target = direction === 'up' ? index - 1 : index + 1;
  return target in list && move(list, index, target);
}
