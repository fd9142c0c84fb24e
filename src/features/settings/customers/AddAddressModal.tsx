/*
 * Lets the user type an address for a customer and hands the trimmed result to the caller, without
 * sending anything itself. RecordDialog fills the form from the given customer through addressOf,
 * and save passes the three fields on.
 */
import type { Customer } from '@/data/customers/customerTypes';
import { TextField } from '@/ui/controls/fields/TextField';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import type { AddressForm } from '../store/ui2/customers';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { addressOf } from './customerRules';

interface AddAddressProps {
  /**
   * The owner as typed so far in the add or edit dialog, not necessarily a stored customer;
   * undefined until an address has first been opened.
   */
  customer: Partial<Customer> | undefined;
  onHide: () => void;
  /** The caller hides the dialog. */
  onSave: (address: AddressForm) => void;
}

/**
 * Kept apart from the add and edit forms, so typing here changes neither of them before the save.
 */
const addressForm = dialogForm(useSettingsUI2Store, (state) => state.su2Customer.addressForm);

export const AddAddressModalInner = whileVisible(function AddAddressModal({
  customer,
  onHide,
  onSave,
}: AddAddressProps) {
  // Only the ends are trimmed, so line breaks inside the address survive: "\n Moda\nNo 8 " becomes
  // "Moda\nNo 8".
  const save = ({ addressTitle, address, addressDirection }: AddressForm) =>
    onSave({
      addressTitle: addressTitle.trim(),
      address: address.trim(),
      addressDirection: addressDirection.trim(),
    });
  return (
    <RecordDialog
      title="Adres Ekle/Düzenle"
      subtitle="Cariye tanımlı adresleri buradan ekleyebilir veya düzenleyebilirsiniz."
      confirmIcon="Save"
      dialogForm={addressForm}
      record={customer}
      toForm={addressOf}
      queryKeys={[]}
      onSave={save}
      onHide={onHide}
    >
      {({ text }) => (
        <>
          <TextField
            label="Adres Başlığı"
            placeholder="Adres başlığı giriniz"
            maxLength={50}
            {...text('addressTitle')}
          />
          <TextField label="Adres" placeholder="Adres giriniz" multiline {...text('address')} />
          <TextField
            label="Adres Tarifi"
            placeholder="Adres tarifi giriniz"
            maxLength={50}
            {...text('addressDirection')}
          />
        </>
      )}
    </RecordDialog>
  );
});
