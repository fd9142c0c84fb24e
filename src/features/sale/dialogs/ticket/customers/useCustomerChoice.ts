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
/** The cloud sends no more customers than this at once. With more, it is asked for the typed text. */
const PAGE = 1000;
const PAUSE_IN_TYPING = 300;

/** Loads the customers for one opening of the dialog and assigns the chosen one. */
export function useCustomerChoice(options: CustomerChoiceOptions) {
  const isMounted = useIsMounted();
  const [hasFailed, setFailed] = useState(false);
  /** The text that the shown customers were asked for. */
  const [asked, setAsked] = useState('');

  const { load, choose } = useOperations(options, (latest) => ({
    load: async (text: string): Promise<void> => {
      picker().csSetLoading(true);
      const result = await readCustomers(text).catch(() => null);
      if (!isMounted()) return;
      setFailed(!result?.success);
      picker().csSetCustomers(result?.data ?? []);
      setAsked(text);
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
    void load('');
    return () => picker().csReset();
  }, [load]);

  const text = useUiStore((ui) => ui.csSearchText.trim());
  const isWholeList = useUiStore((ui) => !asked && ui.csCustomers.length < PAGE);
  const isSearching = text !== asked && !isWholeList;
  useEffect(() => {
    if (!isSearching) return;
    const timer = setTimeout(load, PAUSE_IN_TYPING, text);
    return () => clearTimeout(timer);
  }, [isSearching, text, load]);

  return { choose, load, hasFailed, isSearching };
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
