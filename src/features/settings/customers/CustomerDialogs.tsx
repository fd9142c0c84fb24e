/*
 * Hosts the add, edit and address dialogs and connects them to the store and the mutations. The
 * address dialog opens over one of the other two and writes its result into that one's form, so an
 * address reaches the server only when the customer is saved. Which form it writes to is
 * remembered in the store as isEditingAddress.
 */
import { useMemo, useState } from 'react';
import { useCreateCustomerMutation, useUpdateCustomerMutation } from '@/data/customers/customerMutations';
import type { Customer } from '@/data/customers/customerTypes';
import { runWithToast } from '../shared/runWithToast';
import type { AddressForm } from '../store/ui2/customers';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { AddAddressModalInner } from './AddAddressModal';
import { AddCustomerModalInner } from './AddCustomerModal';
import { toUpdateRequest } from './customerRules';
import { EditCustomerModalInner } from './EditCustomerModal';

interface CustomerDialogsProps {
  branchId: string;
  customers: readonly Customer[] | undefined;
}

const store = useSettingsUI2Store.getState;

/** Selects the dialog flags and runs the saves, so that neither re-renders the list. */
export function CustomerDialogs({ branchId, customers }: CustomerDialogsProps) {
  const isAdding = useSettingsUI2Store((state) => state.su2Customer.addModalOpen);
  const isEditing = useSettingsUI2Store((state) => state.su2Customer.editModalOpen);
  const showsAddress = useSettingsUI2Store((state) => state.su2Customer.addressModalOpen);
  const selectedId = useSettingsUI2Store((state) => state.su2Customer.selectedCustomerId);
  // Looked up by id in the present list, so a refetch gives the edit dialog the fresh record.
  // Undefined when nothing is selected or the customer has left the list.
  const selected = useMemo(() => customers?.find(({ id }) => id === selectedId), [customers, selectedId]);
  const [addressOwner, setAddressOwner] = useState<Partial<Customer>>();
  const creation = useCreateCustomerMutation(branchId);
  const update = useUpdateCustomerMutation(branchId);

  // The owner and the flag are set before the dialog opens: the first fills its form, and
  // saveAddress later reads the second.
  const openAddress = (owner: Partial<Customer>, isFromEditDialog: boolean) => {
    setAddressOwner(owner);
    store().setCustomerSettIsEditingAddress(isFromEditDialog);
    store().setCustomerSettAddressModalOpen(true);
  };
  // Both customer saves return the promise of runWithToast, and its result decides whether the
  // dialog closes.
  return (
    <>
      <AddCustomerModalInner
        visible={isAdding}
        isSaving={creation.isPending}
        onOpenAddAddress={openAddress}
        onHide={() => store().setCustomerSettAddModalOpen(false)}
        onSave={(customer) =>
          runWithToast(() => creation.mutateAsync(customer), {
            success: 'Cari başarıyla eklendi',
            failure: 'Cari eklenirken bir hata oluştu',
          })
        }
      />
      <EditCustomerModalInner
        visible={isEditing}
        customer={selected}
        isSaving={update.isPending}
        onOpenAddAddress={openAddress}
        onHide={closeEditDialog}
        onSave={(customer) =>
          runWithToast(() => update.mutateAsync(toUpdateRequest(customer)), {
            success: 'Cari başarıyla güncellendi',
            failure: 'Cari güncellenirken bir hata oluştu',
          })
        }
      />
      <AddAddressModalInner
        visible={showsAddress}
        customer={addressOwner}
        onHide={closeAddress}
        onSave={saveAddress}
      />
    </>
  );
}

/**
 * Hides first and clears the id second, so the customer is not taken from a dialog still marked as
 * open.
 */
function closeEditDialog() {
  store().setCustomerSettEditModalOpen(false);
  store().setCustomerSettSelectedId(null);
}

/**
 * The flag of the dialog beneath is left alone, so the user returns to it.
 */
const closeAddress = () => store().setCustomerSettAddressModalOpen(false);

/**
 * Relies on openAddress having set isEditingAddress for this opening; the wrong value would put
 * the address into the other form.
 */
function saveAddress(address: AddressForm) {
  if (store().su2Customer.isEditingAddress) store().setCustomerSettEditFormField(address);
  else store().setCustomerSettAddFormField(address);
  closeAddress();
}
