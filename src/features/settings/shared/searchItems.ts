import { foldForSearch } from '@/core/utils/text';

export type SearchedTexts<Item> = (item: Item) => (string | null | undefined)[];

/** A `fold` under which İ, ı and i stay different letters. */
export const toLowerCase = (text: string) => text.toLowerCase();

/** The items with a text that contains `searchText` as typed. A blank search keeps all. */
export function searchItems<Item>(
  items: readonly Item[],
  searchText: string,
  textsOf: SearchedTexts<Item>,
  fold: (text: string) => string = foldForSearch,
): readonly Item[] {
  if (!searchText.trim()) return items;
  const key = fold(searchText);
  return items.filter((item) => textsOf(item).some((text) => fold(text ?? '').includes(key)));
}
