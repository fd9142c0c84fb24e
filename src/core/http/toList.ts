/** A list answer in any of its shapes: the list itself, or a record that holds it as `dataList` or under `data`. */
export function findList<Item>(answer: unknown): Item[] | null {
  if (Array.isArray(answer)) return answer;
  if (typeof answer !== 'object' || answer === null) return null;
  const { dataList, data } = answer as { dataList?: unknown; data?: unknown };
  return Array.isArray(dataList) ? dataList : findList(data);
}

export const toList = <Item>(answer: unknown): Item[] => findList(answer) ?? [];
