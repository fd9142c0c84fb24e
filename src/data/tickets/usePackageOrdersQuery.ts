import { useQuery } from '@tanstack/react-query';
import { THIRTY_SECONDS } from '@/core/query/queryClient';
import { queryKeys } from '../queryKeys';
import { readDepartmentTickets } from './openTicketService';
import type { Ticket } from './ticketTypes';

interface PackageOrdersOptions {
  departmentId: string;
  startDate: string;
  finishDate: string;
  /** "None" asks for every status. */
  orderStatus?: string;
  enabled?: boolean;
  refetchInterval?: number | false | (() => number | false);
}

/** The tickets of a package department in a period. */
export const usePackageOrdersQuery = ({
  departmentId,
  startDate,
  finishDate,
  orderStatus = 'None',
  enabled = true,
  refetchInterval = 60_000,
}: PackageOrdersOptions) =>
  useQuery({
    queryKey: queryKeys.packageOrders(departmentId, startDate, finishDate, orderStatus),
    queryFn: async (): Promise<Ticket[]> => {
      if (!departmentId) return [];
      const result = await readDepartmentTickets(departmentId, orderStatus, startDate, finishDate);
      // Throwing keeps the last orders on the screen and retries the read.
      if (!result.success) throw new Error(result.error || 'Siparişler yüklenemedi');
      return result.data;
    },
    enabled: enabled && Boolean(departmentId),
    staleTime: THIRTY_SECONDS,
    refetchInterval,
    refetchOnWindowFocus: 'always',
    // The list reuses its rows by id; a deep comparison of every ticket would be wasted.
    structuralSharing: false,
  });
