/*
 * Lists the customers of the selected branch with search, add, edit and delete. The page itself
 * only runs the deletion; adding and editing set flags in the store, on which CustomerDialogs
 * shows its dialogs. Those sit beside the list and receive the same customers, so the one to edit
 * is found by its id.
 */
import { useBTMStore } from '@/core/session/btmStore';
import { useDeleteCustomerMutation } from '@/data/customers/customerMutations';
import { useCustomersQuery } from '@/data/customers/customerQueries';
import type { Customer } from '@/data/customers/customerTypes';
import { confirmAndDelete, deleteAction, editAction, showCardActions } from '../shared/cardActions';
import { SettingsCard } from '../shared/SettingsCard';
import { SettingsListPage } from '../shared/SettingsListPage';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { CustomerDialogs } from './CustomerDialogs';
import { nameOf, searchCustomers } from './customerRules';

const store = useSettingsUI2Store.getState;

export function CustomerSettingsPageInner() {
  const branchId = useBTMStore((btm) => btm.selectedBranch?.id ?? '');
  const { data: customers, isLoading, error } = useCustomersQuery(branchId);
  const searchText = useSettingsUI2Store((state) => state.su2Customer.searchText);
  const deletion = useDeleteCustomerMutation(branchId);

  // A customer without an id is not even asked about, since the request needs one. Missing names
  // become empty strings, so the question never reads "undefined".
  const remove = ({ id, firstName, lastName }: Customer) =>
    id &&
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Cari Sil',
      question: `"${firstName ?? ''} ${lastName ?? ''}" adlı cariyi silmek istediğinizden emin misiniz?`,
      success: 'Cari başarıyla silindi',
      failure: 'Cari silinirken bir hata oluştu',
    });
  // nameOf gives an empty string when both names are missing, hence the fallback title.
  const showActions = (customer: Customer) =>
    showCardActions(nameOf(customer) || 'Cari', [
      editAction(() => openEditDialog(customer)),
      deleteAction(() => remove(customer)),
    ]);
  return (
    <>
      <SettingsListPage
        icon="Users"
        title="Cariler"
        items={customers}
        isLoading={isLoading}
        error={error}
        errorText="Cariler yüklenirken bir hata oluştu"
        search={{
          placeholder: 'Cari Ara',
          text: searchText,
          onChange: store().setCustomerSettSearchText,
          filter: searchCustomers,
        }}
        countsMatches
        onAdd={() => store().setCustomerSettAddModalOpen(true)}
        renderCard={(customer) => (
          <SettingsCard
            title={nameOf(customer) || 'İsimsiz'}
            details={[customer.phoneNumber, customer.address]}
            onMore={() => showActions(customer)}
          />
        )}
      />
      <CustomerDialogs branchId={branchId} customers={customers} />
    </>
  );
}

/**
 * Selects before opening, the reverse of closeEditDialog, so the dialog has its customer from the
 * start. Only the id is stored, which leaves the record to the current list.
 */
function openEditDialog({ id }: Customer) {
  store().setCustomerSettSelectedId(id ?? null);
  store().setCustomerSettEditModalOpen(true);
}
