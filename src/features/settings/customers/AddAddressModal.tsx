import type { Customer } from '@/data/customers/customerTypes';
import { TextField } from '@/ui/controls/fields/TextField';
import { dialogForm } from '../shared/dialogForm';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { useFollowingForm, useFreshForm } from '../shared/useRecordForm';
import type { AddressForm } from '../store/ui2/customers';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { addressOf } from './customerRules';

interface AddAddressProps {
  customer: Partial<Customer> | undefined;
  onHide: () => void;
  /** The caller hides the dialog. */
  onSave: (address: AddressForm) => void;
}

const addressForm = dialogForm(useSettingsUI2Store, (state) => state.su2Customer.addressForm);

export const AddAddressModalInner = whileVisible(function AddAddressModal({
  customer,
  onHide,
  onSave,
}: AddAddressProps) {
  const form = addressForm.useForm();
  useFreshForm(addressForm.reset);
  useFollowingForm(addressForm, customer, addressOf);

  const save = () => {
    const { addressTitle, address, addressDirection } = addressForm.get();
    onSave({
      addressTitle: addressTitle.trim(),
      address: address.trim(),
      addressDirection: addressDirection.trim(),
    });
  };
  return (
    <FormDialog
      title="Adres Ekle/Düzenle"
      subtitle="Cariye tanımlı adresleri buradan ekleyebilir veya düzenleyebilirsiniz."
      confirmIcon="Save"
      onSave={save}
      onHide={onHide}
    >
      <TextField
        label="Adres Başlığı"
        placeholder="Adres başlığı giriniz"
        maxLength={50}
        value={form.addressTitle}
        onChangeText={(addressTitle) => addressForm.set({ addressTitle })}
      />
      <TextField
        label="Adres"
        placeholder="Adres giriniz"
        multiline
        value={form.address}
        onChangeText={(address) => addressForm.set({ address })}
      />
      <TextField
        label="Adres Tarifi"
        placeholder="Adres tarifi giriniz"
        maxLength={50}
        value={form.addressDirection}
        onChangeText={(addressDirection) => addressForm.set({ addressDirection })}
      />
    </FormDialog>
  );
});
