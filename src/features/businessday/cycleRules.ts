import type { Cycle, CyclePage } from '@/data/workPeriods/workPeriodTypes';

const PAGE_BUTTONS = 5;

export const isCancelled = (cycle: Cycle) => cycle.status === 'Deleted';

export const isOpenCycle = (cycle?: Cycle | null) => cycle?.endDate === null && !isCancelled(cycle);

/** The open period. A cancelled one may precede it in the list. */
export const findOpenCycle = (cycles: Cycle[]): Cycle | undefined =>
  cycles.find((candidate) => isOpenCycle(candidate));

/** The period that may be cancelled: the one that started last. Among equals, the first in the list. */
export function findLatestCycle(cycles: Cycle[]): Cycle | undefined {
  let latest: Cycle | undefined;
  for (const cycle of cycles.filter((candidate) => !isCancelled(candidate))) {
    if (!latest || Date.parse(cycle.startDate) > Date.parse(latest.startDate)) latest = cycle;
  }
  return latest;
}

/** Pages the list locally if the cloud has sent more than one page. */
export function toShownPage({ count, dataList }: CyclePage, pageNumber: number, pageSize: number) {
  const pagesLocally = dataList.length > pageSize;
  const totalCount = pagesLocally ? dataList.length : count;
  return {
    cycles: pagesLocally ? dataList.slice((pageNumber - 1) * pageSize, pageNumber * pageSize) : dataList,
    totalCount,
    totalPages: Math.ceil(totalCount / pageSize) || 1,
  };
}

/** Up to five page numbers around the current one. */
export function toPageButtons(pageNumber: number, totalPages: number): number[] {
  const length = Math.min(PAGE_BUTTONS, totalPages);
  const first = Math.max(1, Math.min(pageNumber - 2, totalPages - length + 1));
  return Array.from({ length }, (_, index) => first + index);
}
