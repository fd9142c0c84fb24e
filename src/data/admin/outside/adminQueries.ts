import type { QueryKey } from '@tanstack/react-query';
import { ONE_HOUR } from '@/core/query/queryClient';
import { createQuery, succeeded } from '@/data/createQuery';
import { queryKeys } from '@/data/queryKeys';
import { reportsService } from '@/data/reports/reportsService';
import { adminService } from './adminService';

const listQuery = <Value>(key: () => QueryKey, read: () => Promise<Value>, staleTime = 0) =>
  createQuery({ key, read: async () => succeeded(await read()), staleTime });

/** Disabled while the id is missing. */
const detailQuery = <Value>(
  key: (id?: string | null) => QueryKey,
  read: (id: string) => Promise<Value>,
  staleTime = 0,
) =>
  createQuery({
    key,
    when: Boolean,
    read: async (id?: string | null) => succeeded(id ? await read(id) : null),
    staleTime,
  });

export const useAdminCompaniesQuery = listQuery(
  queryKeys.adminCompanies,
  adminService.getAllCustomers,
  ONE_HOUR,
);

export const useAdminApprovalCompaniesQuery = listQuery(
  queryKeys.adminApprovalCompanies,
  adminService.getAllCompanies,
);

export const useAdminCurrenciesQuery = listQuery(
  queryKeys.adminCurrencies,
  adminService.getAllCurrencies,
  ONE_HOUR,
);

/** A failed read is an empty list. */
export const useAdminBranchesQuery = listQuery(
  queryKeys.adminBranches,
  async () => (await reportsService.getAllBranches()).data || [],
  ONE_HOUR,
);

export const useAdminSupportTicketsQuery = listQuery(
  queryKeys.adminSupportTickets,
  adminService.getAllSupportTicketsForAdmin,
);

export const useGetSupportTicketByIdQuery = detailQuery(
  queryKeys.adminSupportTicket,
  adminService.getSupportTicketById,
);

export const useAdminVersionReleasesQuery = listQuery(
  queryKeys.adminVersionReleases,
  adminService.getVersionReleaseNotes,
  ONE_HOUR,
);

export const useAdminVersionReleaseByIdQuery = detailQuery(
  queryKeys.adminVersionRelease,
  adminService.getVersionReleaseNoteById,
  ONE_HOUR,
);
