import { foldForSearch } from '@/core/utils/text';

export type SearchedTexts<Item> = (item: Item) => (string | null | undefined)[];

/** The items with a text that contains `searchText` as typed. A blank search keeps all. */
export function searchItems<Item>(items: readonly Item[], searchText: string, textsOf: SearchedTexts<Item>): readonly Item[] {
  if (!searchText.trim()) return items;
  const key = foldForSearch(searchText);
  return items.filter((item) => textsOf(item).some((text) => foldForSearch(text).includes(key)));
}
