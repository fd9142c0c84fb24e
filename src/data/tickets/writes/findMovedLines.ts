import { useConfigStore } from '@/core/session/configStore';
import { toDayText } from '@/core/utils/dates';
import { currentBranchId } from '@/data/currentBranch';
import { readDepartments } from '@/data/departments/saleDepartmentService';
import { readDepartmentTickets } from '../openTicketService';
import type { TicketItem } from '../ticketTypes';

/**
 * Finds the tickets with lines that are no longer where they were sent, on any table, open or paid: a till may have moved,
 * merged or paid their ticket since. Returns null if the server cannot be read.
 */
export async function findMovedLines(
  sentAt: number,
  isSought: (line: TicketItem) => boolean,
): Promise<string[] | null> {
  const departments = await readDepartments(currentBranchId());
  if (!departments.success) return null;
  // Tickets are listed by their business day, which may differ from the calendar's.
  const businessDay = useConfigStore.getState().configBusinessDate?.date?.slice(0, 10);
  const days = [toDayText(new Date(sentAt)), toDayText(new Date()), businessDay || []].flat().sort();
  const lists = await Promise.all(
    departments.data.map(({ id }) => readDepartmentTickets(id, 'None', days[0], days.at(-1))),
  );
  if (lists.some(({ success }) => !success)) return null;
  return lists
    .flatMap(({ data }) => data ?? [])
    .flatMap(({ id, products }) => (id && products?.some(isSought) ? id : []));
}
