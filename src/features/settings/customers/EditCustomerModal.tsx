/*
 * Shows the dialog for an existing customer, with phones as free text in place of prefix and
 * digits. RecordDialog fills the form through toEditForm, and toEditedCustomer lays the form back
 * over the customer for both the check and the save. While no customer is found, the check reports
 * nothing and the save sends nothing.
 */
import type { Customer } from '@/data/customers/customerTypes';
import { queryKeys } from '@/data/queryKeys';
import { TextField } from '@/ui/controls/fields/TextField';
import { dialogForm } from '../shared/dialogForm';
import { type FormFields, useFormRows } from '../shared/formFields';
import { RecordDialog } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import type { CustomerEditForm } from '../store/ui2/customers';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { type CustomerDialogProps, CustomerForm, PHONE_LABELS } from './CustomerForm';
import { findCustomerProblems, toEditedCustomer, toEditForm } from './customerRules';

const editForm = dialogForm(useSettingsUI2Store, (state) => state.su2Customer.editForm);

export const EditCustomerModalInner = whileVisible(function EditCustomerModal({
  customer,
  onSave,
  onOpenAddAddress,
  ...dialog
}: CustomerDialogProps<Customer> & { customer: Customer | undefined }) {
  // The check also receives the customer as stored, so an old short phone does not block a change
  // to something else. The id is added for the address dialog because the owner built by
  // CustomerForm carries none.
  return (
    <RecordDialog
      {...dialog}
      title="Cari Düzenle"
      subtitle="Firmanıza ait cariyi buradan düzenleyebilirsiniz."
      confirmIcon="Save"
      dialogForm={editForm}
      record={customer}
      toForm={toEditForm}
      queryKeys={[queryKeys.customers()]}
      findProblems={(form) =>
        customer ? findCustomerProblems(toEditedCustomer(customer, form), customer) : {}
      }
      onSave={(form) => customer && onSave(toEditedCustomer(customer, form))}
    >
      {(fields) => (
        <EditedCustomer
          {...fields}
          onOpenAddress={(owner) => onOpenAddAddress({ id: customer?.id, ...owner }, true)}
        />
      )}
    </RecordDialog>
  );
});

/**
 * Separate from the dialog so that the hook useFormRows runs in a component.
 */
function EditedCustomer({
  onOpenAddress,
  ...fields
}: FormFields<CustomerEditForm> & { onOpenAddress: (owner: Partial<Customer>) => void }) {
  const { rows, add } = useFormRows(fields, 'phoneInputs');
  // Labels follow the row, not the stored member: a customer with only a second phone sees it
  // under "Telefon *". The text is not reduced to digits, as stored numbers may begin with "+".
  const phoneRows = rows.map(({ key, text }, at) => (
    <TextField
      key={key}
      label={PHONE_LABELS[at]}
      placeholder="Telefon numarası"
      keyboardType="phone-pad"
      maxLength={20}
      {...text('phoneNumber')}
    />
  ));
  return (
    <CustomerForm
      {...fields}
      phoneRows={phoneRows}
      onAddPhone={() => add({ phoneNumber: '' })}
      onOpenAddress={onOpenAddress}
    />
  );
}
