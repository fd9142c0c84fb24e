import { useEffect, useLayoutEffect, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { customerService, readCustomers } from '@/data/customers/customerService';
import type { Customer } from '@/data/customers/customerTypes';
import { mayChangeCustomer } from '@/features/payment/flow/customerDebt';
import { getSaleScreenState } from '@/features/sale/useSaleScreenState';
import { useOperations } from '@/features/ticket/useOperations';
import { showFailure } from '@/ui/feedback/showFailure';
import { useUiStore } from '@/ui/store/uiStore';
import { useIsMounted } from '@/ui/useIsMounted';

export interface CustomerChoiceOptions {
  /** Absent for a ticket that is not saved yet. */
  ticketId?: string;
  /** May return a promise; the dialog closes after it has settled. */
  onCustomerSelect: (customer: Customer) => unknown;
  onClose: () => void;
}

const ASSIGN_FAILURE = 'Müşteri atanırken bir hata oluştu.';
const picker = useUiStore.getState;
/** The cloud sends no more customers than this at once. */
const PAGE = 1000;

/** Loads the customers for one opening of the dialog and assigns the chosen one. */
export function useCustomerChoice(options: CustomerChoiceOptions) {
  const isMounted = useIsMounted();
  const [hasFailed, setFailed] = useState(false);
  const [hasMore, setHasMore] = useState(false);
  const search = useUiStore((ui) => ui.csSearchText).trim();
  useEffect(() => {
    if (!hasMore) return;
    const timer = setTimeout(async () => {
      const result = await readCustomers(search).catch(() => null);
      if (isMounted() && result?.success && picker().csSearchText.trim() === search)
        picker().csSetCustomers(result.data);
    }, 300);
    return () => clearTimeout(timer);
  }, [hasMore, search, isMounted]);

  const { load, choose } = useOperations(options, (latest) => ({
    load: async (): Promise<void> => {
      picker().csSetLoading(true);
      const result = await readCustomers().catch(() => null);
      if (!isMounted()) return;
      setFailed(!result?.success);
      picker().csSetCustomers(result?.data ?? []);
      setHasMore((result?.data?.length ?? 0) >= PAGE);
      picker().csSetLoading(false);
    },
    choose: async (customer: Customer): Promise<void> => {
      if (picker().csSaving) return;
      picker().csSetSelectedCustomer(customer);
      picker().csSetSaving(true);
      const isOver = await assign(customer, latest());
      // The picker's state may belong to a later opening by now.
      if (!isMounted()) return;
      picker().csSetSaving(false);
      if (isOver) latest().onClose();
      else picker().csSetSelectedCustomer(null);
    },
  }));
  useLayoutEffect(() => {
    void load();
    return () => picker().csReset();
  }, [load]);

  return { choose, load, hasFailed };
}

/** Returns false after a failure that a second attempt may overcome. */
async function assign(
  customer: Customer,
  { ticketId, onCustomerSelect }: CustomerChoiceOptions,
): Promise<boolean> {
  try {
    const { ticket } = getSaleScreenState();
    if (ticketId && ticket.id === ticketId && !(await mayChangeCustomer(ticket))) return true;
    if (ticketId && !(await customerService.assignCustomerToTicket(ticketId, customer.id))) {
      getAlertService().error(ASSIGN_FAILURE);
      return false;
    }
    await onCustomerSelect(customer);
    return true;
  } catch (error) {
    showFailure(error, ASSIGN_FAILURE);
    return false;
  }
}
