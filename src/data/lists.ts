import type { HttpResult } from '@/core/http/httpTypes';
import { toList } from '@/core/http/toList';

/** The list of a paged answer. A resource that answers page by page has no list in any other form. */
export function findPage<Item>(answer: unknown): Item[] | null {
  const list = (answer as { dataList?: unknown } | null | undefined)?.dataList;
  return Array.isArray(list) ? list : null;
}

export const pagedList = <Item>(answer: unknown): Item[] => findPage(answer) ?? [];

/** The result with the list in place of its data: an empty one when there is none, also after a failure. */
export const withList = <Item>(
  result: HttpResult,
  read: (answer: unknown) => Item[] = toList,
): HttpResult<Item[]> => ({ ...result, data: read(result.data) }) as HttpResult<Item[]>;
