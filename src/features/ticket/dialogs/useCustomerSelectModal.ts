/*
 * Gives the customer picker its state and setters from the shared UI store, with a list filtered
 * from the stored customers by the stored search text. Since both inputs live in the store, typing
 * changes the store and the filtered list follows from it.
 */
import { derived, facade } from '@/core/store/facade';
import { foldForSearch } from '@/core/utils/text';
import { useUiStore } from '@/ui/store/uiStore';

type Customers = ReturnType<typeof useUiStore.getState>['csCustomers'];

/** State of the customer picker. */
export const useCustomerSelectModal = facade(useUiStore, (ui) => ({
  customers: ui.csCustomers,
  filteredCustomers: findCustomers(ui.csCustomers, ui.csSearchText),
  selectedCustomer: ui.csSelectedCustomer,
  searchText: ui.csSearchText,
  loading: ui.csLoading,
  saving: ui.csSaving,
  showAddCustomerModal: ui.csShowAddCustomerModal,
  setSearchText: ui.csSetSearchText,
  setSelectedCustomer: ui.csSetSelectedCustomer,
  setLoading: ui.csSetLoading,
  setSaving: ui.csSetSaving,
  setCustomers: ui.csSetCustomers,
  openAddCustomerModal: ui.csOpenAddModal,
  closeAddCustomerModal: ui.csCloseAddModal,
  resetState: ui.csReset,
}));

/**
 * The selector above names this constant before its declaration, which works as long as it first
 * runs after the module has loaded.
 */
const findCustomers = derived((customers: Customers, searchText: string): Customers => {
  // A text of spaces only counts as no search and gives back the full list, as the same array.
  if (!searchText.trim()) return customers;
  const searched = foldForSearch(searchText);
  return customers.filter(({ name, phone, email, address }) =>
    [name, phone, email, address].some((text) => foldForSearch(text).includes(searched)),
  );
});
