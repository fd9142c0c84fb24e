/** Accepts a bare list, or a record that holds the list in `dataList` or `data`. */
export function findList<Item>(response: unknown): Item[] | null {
  if (Array.isArray(response)) return response;
  if (typeof response !== 'object' || response === null) return null;
  const { dataList, data } = response as { dataList?: unknown; data?: unknown };
  return Array.isArray(dataList) ? dataList : findList(data);
}

export const toList = <Item>(response: unknown): Item[] => findList(response) ?? [];
