/*
 * Joins the search fields into one text, stores it after a pause and queries the customers of the
 * selected branch with it.
 */
import { useEffect, useMemo } from 'react';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import { useCaseSearchCustomersQuery } from '@/data/cashDesk/caseQueries';
import type { CaseCustomer } from '@/data/cashDesk/caseTypes';
import type { Customer } from '@/data/customers/customerTypes';
import { useCaseCustomersModal } from '@/features/cashdesk/store/facadeHooks';

const TYPING_PAUSE_MS = 500;

/** Searches for the text of the three fields once typing has paused. */
export function useCustomerSearch() {
  const { customerName, phone, address, debouncedSearchText, setDebouncedSearchText } =
    useCaseCustomersModal();
  const branchId = useSelectedBranchId();
  // Empty fields are dropped, so "Ali", "" and "Ankara" give "Ali Ankara" with a single space.
  const searchText = [customerName, phone, address].filter(Boolean).join(' ');

  useEffect(() => {
    const timer = setTimeout(() => setDebouncedSearchText(searchText), TYPING_PAUSE_MS);
    // Each change cancels the waiting timer, so fast typing stores just the last text.
    return () => clearTimeout(timer);
  }, [searchText, setDebouncedSearchText]);

  const { data, isLoading } = useCaseSearchCustomersQuery(debouncedSearchText, branchId);
  // Keeps the same array until new data arrives, sparing the list needless work.
  const customers = useMemo(() => data?.map(toCaseCustomer) ?? [], [data]);
  return { customers, isLoading };
}

/**
 * Trimming removes the space left by a missing name part.
 */
const toCaseCustomer = (customer: Customer): CaseCustomer => ({
  ...customer,
  name: `${customer.firstName ?? ''} ${customer.lastName ?? ''}`.trim(),
  phone: customer.phoneNumber ?? '',
  balance: customer.balance ?? 0,
});
