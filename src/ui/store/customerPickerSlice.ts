/*
 * Holds the state of the customer picker and the actions that change it. The defaults serve three
 * purposes: they are the initial fields, give the store its type, and are what csReset restores.
 */
import type { StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';

/** The customer fields that the picker shows and searches. */
export interface PickerCustomer {
  id: string;
  name?: string;
  phone?: string;
  phoneNumber?: string;
  email?: string;
  address?: string;
}

export const CUSTOMER_PICKER = {
  csCustomers: [] as PickerCustomer[],
  csSelectedCustomer: null as PickerCustomer | null,
  csSearchText: '',
  csLoading: false,
  csSaving: false,
  csShowAddCustomerModal: false,
};

/**
 * The setter map pairs an action name with the field it writes. The modal flag has an open and a
 * close action instead.
 */
export function createCustomerPickerSlice(set: StoreSet<typeof CUSTOMER_PICKER>) {
  return {
    ...CUSTOMER_PICKER,
    ...fieldSetters(set, 'cs', {
      csSetCustomers: 'csCustomers',
      csSetSelectedCustomer: 'csSelectedCustomer',
      csSetSearchText: 'csSearchText',
      csSetLoading: 'csLoading',
      csSetSaving: 'csSaving',
    }),
    csOpenAddModal: fieldReset(set, 'cs/openAddModal', { csShowAddCustomerModal: true }),
    csCloseAddModal: fieldReset(set, 'cs/closeAddModal', { csShowAddCustomerModal: false }),
    csReset: fieldReset(set, 'cs/reset', CUSTOMER_PICKER),
  };
}
