import { useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { customerService } from '@/data/customers/customerService';
import type { Customer } from '@/data/customers/customerTypes';
import { textOf } from '@/features/ticket/report';
import { useOperations } from '@/features/ticket/useOperations';
import { useUiStore } from '@/ui/store/uiStore';
import { useIsMounted } from '../../../wiring/useIsMounted';

export interface CustomerChoiceOptions {
  /** Absent for a ticket that is not saved yet. */
  ticketId?: string;
  /** May return a promise; the dialog closes after it has settled. */
  onCustomerSelect: (customer: Customer) => unknown;
  onClose: () => void;
}

const ASSIGN_FAILURE = 'Müşteri atanırken bir hata oluştu.';
const picker = useUiStore.getState;

/** Loads the customers for one opening of the dialog and assigns the chosen one. */
export function useCustomerChoice(options: CustomerChoiceOptions) {
  const isMounted = useIsMounted();
  useLayoutEffect(loadCustomers, []);

  return useOperations(options, (latest) => ({
    choose: async (customer: Customer): Promise<void> => {
      if (picker().csSaving) return;
      picker().csSetSelectedCustomer(customer);
      picker().csSetSaving(true);
      const isAssigned = await assign(customer, latest());
      // The picker's state may belong to a later opening by now.
      if (!isMounted()) return;
      picker().csSetSaving(false);
      if (isAssigned) latest().onClose();
      else picker().csSetSelectedCustomer(null);
    },
  }));
}

function loadCustomers(): () => void {
  let isCurrent = true;
  picker().csSetLoading(true);
  void customerService
    .getCustomers()
    .catch(() => [])
    .then((customers) => {
      if (!isCurrent) return;
      picker().csSetCustomers(customers);
      picker().csSetLoading(false);
    });
  return () => {
    isCurrent = false;
    picker().csReset();
  };
}

async function assign(
  customer: Customer,
  { ticketId, onCustomerSelect }: CustomerChoiceOptions,
): Promise<boolean> {
  try {
    if (ticketId && !(await customerService.assignCustomerToTicket(ticketId, customer.id))) {
      getAlertService().error(ASSIGN_FAILURE);
      return false;
    }
    await onCustomerSelect(customer);
    return true;
  } catch (error) {
    getAlertService().error(textOf(error) || ASSIGN_FAILURE);
    return false;
  }
}
