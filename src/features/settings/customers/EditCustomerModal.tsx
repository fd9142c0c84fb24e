import type { Customer } from '@/data/customers/customerTypes';
import { queryKeys } from '@/data/queryKeys';
import { TextField } from '@/ui/controls/fields/TextField';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { type CustomerDialogProps, CustomerForm, confirmValid, PHONE_LABELS } from './CustomerForm';
import { toEditedCustomer, toEditForm } from './customerRules';

const store = useSettingsUI2Store.getState;
const getForm = () => store().su2Customer.editForm;

export const EditCustomerModalInner = whileVisible(function EditCustomerModal({
  customer,
  onHide,
  onSave,
  onOpenAddAddress,
  isSaving,
}: CustomerDialogProps<Customer> & { customer: Customer | undefined }) {
  const form = useSettingsUI2Store((state) => state.su2Customer.editForm);
  const setFields = store().setCustomerSettEditFormField;
  useRecordForm(queryKeys.customers(), customer, toEditForm, getForm, setFields);

  const save = () => {
    const edited = customer && toEditedCustomer(customer, getForm());
    return edited && confirmValid(edited, setFields) && onSave(edited);
  };
  return (
    <FormDialog
      title="Cari Düzenle"
      subtitle="Firmanıza ait cariyi buradan düzenleyebilirsiniz."
      confirmIcon="Save"
      isBusy={isSaving}
      cancelsWhileBusy
      onSave={save}
      onHide={() => {
        store().resetCustomerSettEditForm();
        onHide();
      }}
    >
      <CustomerForm
        form={form}
        setFields={setFields}
        phoneRows={form.phoneInputs.map(({ phoneNumber }, at) => (
          <TextField
            key={PHONE_LABELS[at]}
            label={PHONE_LABELS[at]}
            placeholder="Telefon numarası"
            keyboardType="phone-pad"
            maxLength={20}
            value={phoneNumber}
            error={at === 0 && form.phoneError}
            onChangeText={(text) => setPhone(at, text)}
          />
        ))}
        onAddPhone={() =>
          store().setCustomerSettEditFormPhoneInputs([...form.phoneInputs, { phoneNumber: '' }])
        }
        onOpenAddress={(owner) => onOpenAddAddress({ id: customer?.id, ...owner }, true)}
      />
    </FormDialog>
  );
});

function setPhone(at: number, phoneNumber: string) {
  const rows = store().su2Customer.editForm.phoneInputs;
  store().setCustomerSettEditFormPhoneInputs(
    rows.map((row, index) => (index === at ? { phoneNumber } : row)),
  );
  if (at === 0 && phoneNumber) store().setCustomerSettEditFormField({ phoneError: false });
}
