import { useLayoutEffect } from 'react';
import type { Customer } from '@/data/customers/customerTypes';
import { TextField } from '@/ui/controls/fields/TextField';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import type { AddressForm } from '../store/ui2/customers';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { addressOf } from './customerRules';

interface AddAddressProps {
  customer: Partial<Customer> | undefined;
  onHide: () => void;
  /** The caller hides the dialog. */
  onSave: (address: AddressForm) => void;
}

const store = useSettingsUI2Store.getState;

export const AddAddressModalInner = whileVisible(function AddAddressModal({
  customer,
  onHide,
  onSave,
}: AddAddressProps) {
  const form = useSettingsUI2Store((state) => state.su2Customer.addressForm);
  const setFields = store().setCustomerSettAddressFormField;
  useLayoutEffect(() => {
    if (customer) store().setCustomerSettAddressFormField(addressOf(customer));
  }, [customer]);

  const save = () => {
    const { addressTitle, address, addressDirection } = store().su2Customer.addressForm;
    onSave({
      addressTitle: addressTitle.trim(),
      address: address.trim(),
      addressDirection: addressDirection.trim(),
    });
    store().resetCustomerSettAddressForm();
  };
  return (
    <FormDialog
      title="Adres Ekle/Düzenle"
      subtitle="Cariye tanımlı adresleri buradan ekleyebilir veya düzenleyebilirsiniz."
      confirmIcon="Save"
      onSave={save}
      onHide={() => {
        store().resetCustomerSettAddressForm();
        onHide();
      }}
    >
      <TextField
        label="Adres Başlığı"
        placeholder="Adres başlığı giriniz"
        maxLength={50}
        value={form.addressTitle}
        onChangeText={(addressTitle) => setFields({ addressTitle })}
      />
      <TextField
        label="Adres"
        placeholder="Adres giriniz"
        multiline
        value={form.address}
        onChangeText={(address) => setFields({ address })}
      />
      <TextField
        label="Adres Tarifi"
        placeholder="Adres tarifi giriniz"
        maxLength={50}
        value={form.addressDirection}
        onChangeText={(addressDirection) => setFields({ addressDirection })}
      />
    </FormDialog>
  );
});
