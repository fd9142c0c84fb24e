import type { HttpResult } from '@/core/http/httpTypes';
import { toList } from '@/core/http/toList';

export interface PagedList<Item> {
  dataList: Item[];
  count?: number;
}

/** Read it with `toList`. */
export type ListResponse<Item> = Item[] | PagedList<Item>;

/** Stricter than `findList`: paged endpoints must return `dataList`. */
export function findPage<Item>(response: unknown): Item[] | null {
  const list = (response as { dataList?: unknown } | null | undefined)?.dataList;
  return Array.isArray(list) ? list : null;
}

export const pagedList = <Item>(response: unknown): Item[] => findPage(response) ?? [];

/** Replaces the result's data with its list, which is empty when missing or on failure. */
export const withList = <Item>(
  result: HttpResult,
  read: (response: unknown) => Item[] = toList,
): HttpResult<Item[]> => ({ ...result, data: read(result.data) }) as HttpResult<Item[]>;
