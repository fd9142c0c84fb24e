import type { HttpResult } from '@/core/http/httpTypes';
import { findList, toList } from '@/core/http/toList';
import { useConfigStore } from '@/core/session/configStore';
import type { OpenTicketSummary } from '@/core/types/openTicketSummary';
import { createProcessTime, toDayText } from '@/core/utils/dates';
import { pagedList, withList } from '../lists';
import { logged, QUIET, restCalls, uri } from '../restCalls';
import type { Ticket } from './ticketTypes';

const { call } = restCalls('transactions', 'Ticket', QUIET);

const NO_CACHE = { 'Cache-Control': 'no-cache, no-store, must-revalidate', Pragma: 'no-cache' };

export const openTicketService = {
  getAllOpenTickets: async (): Promise<OpenTicketSummary[]> => toList((await readAllOpenTickets()).data),
  getPendingTickets: async (departmentId: string, startDate?: string, finishDate?: string) =>
    (await readPendingTickets(departmentId, startDate, finishDate)).data ?? [],
  getDepartmentTickets: async (...filter: Parameters<typeof readDepartmentTickets>) =>
    (await readDepartmentTickets(...filter)).data ?? [],
  changeDepartment,
  changeDepartmentWithTable: changeDepartment,
};

/** Returns the full result, so callers can distinguish a failure from an empty list. */
export const readAllOpenTickets = () =>
  call(
    'get',
    'get-all-open-tickets',
    undefined,
    logged('Açık ticket listesi alındı', 'Açık ticket listesi alınamadı', {
      expects: findList,
      successData: (data) => ({ count: toList(data).length }),
    }),
  );

/** A department's tickets, today's by default, as a full result. */
export function readDepartmentTickets(
  departmentId: string,
  orderStatus = 'None',
  startDate = today(),
  finishDate = today(),
) {
  const filter = uri`OrderStatus=${orderStatus}&StartDate=${startDate}&FinishDate=${finishDate}`;
  // Platform orders arrive constantly, so the response must not come from a cache.
  return departmentTickets(
    `${uri`department/${departmentId}/tickets`}?${filter}&_=${Date.now()}`,
    'Departman ticket listesi alındı',
    { departmentId, orderStatus },
    NO_CACHE,
  );
}

/** A department's held tickets, those of today and of the work day by default, as a full result. */
export function readPendingTickets(departmentId: string, startDate?: string, finishDate?: string) {
  const utcDay = new Date().toISOString().slice(0, 10);
  // A ticket held before midnight must not vanish from the list while its work day goes on.
  const workDay = useConfigStore.getState().configBusinessDate?.date || utcDay;
  const [firstDay, lastDay] = [utcDay, workDay].sort();
  const start = startDate || `${firstDay}T00:00:00`;
  const finish = finishDate || `${lastDay}T23:59:59`;
  return departmentTickets(
    uri`department/${departmentId}/tickets?OrderStatus=Pending&StartDate=${start}&FinishDate=${finish}`,
    'Bekleyen ticket listesi alındı',
    { departmentId },
  );
}

const today = () => toDayText(new Date());

async function departmentTickets(
  path: string,
  successText: string,
  logData: Record<string, unknown>,
  headers?: Record<string, string>,
): Promise<HttpResult<Ticket[]>> {
  const successData = (data: unknown) => ({ ...logData, count: toTickets(data).length });
  return withList(
    await call('get', path, undefined, { headers, successText, logData, successData }),
    toTickets,
  );
}

const toTickets = (data: unknown): Ticket[] => pagedList((data as { data?: unknown } | null)?.data ?? data);

async function changeDepartment(...move: Parameters<typeof patchDepartment>): Promise<boolean> {
  return (await patchDepartment(...move)).success;
}

/** Returns the full result, like `postTicket`. */
export function patchDepartment(ticketId: string, newDepartmentId: string, newTableId?: string | null) {
  return call(
    'patch',
    uri`tickets/${ticketId}/change-department`,
    { newDepartmentId, newTableId: newTableId || null, processTime: createProcessTime() },
    logged('Departman değiştirildi', 'Departman değiştirme başarısız', {
      showLoading: true,
      logData: { ticketId, newDepartmentId },
      successData: () => ({ ticketId, newDepartmentId, newTableId }),
    }),
  );
}
