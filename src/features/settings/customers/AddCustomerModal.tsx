/*
 * Shows the dialog for a new customer, whose phones are typed as a country prefix plus digits. The
 * form is turned into a customer by toNewCustomer both for the check and for the save, so what is
 * checked is what is sent. The phone rows are built here and handed to CustomerForm, which draws
 * the rest.
 */
import { StyleSheet, View } from 'react-native';
import { countryCodes } from '@/core/constants/countryCodes';
import type { Customer } from '@/data/customers/customerTypes';
import { Button } from '@/ui/controls/Button';
import { FormSection } from '@/ui/controls/fields/FormSection';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import { dialogForm } from '../shared/dialogForm';
import { type FormFields, useFormRows } from '../shared/formFields';
import { digitsOf } from '../shared/phoneNumbers';
import { RecordDialog } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import type { CustomerAddForm } from '../store/ui2/customers';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { type CustomerDialogProps, CustomerForm, PHONE_LABELS } from './CustomerForm';
import { findCustomerProblems, type NewCustomer, prefixOf, toNewCustomer } from './customerRules';

const addForm = dialogForm(useSettingsUI2Store, (state) => state.su2Customer.addForm);

export const AddCustomerModalInner = whileVisible(function AddCustomerModal({
  onSave,
  onOpenAddAddress,
  ...dialog
}: CustomerDialogProps<NewCustomer>) {
  return (
    <RecordDialog
      {...dialog}
      title="Cari Ekle"
      subtitle="Firmanıza ait yeni cariyi buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      dialogForm={addForm}
      findProblems={(form) => findCustomerProblems(toNewCustomer(form))}
      onSave={(form) => onSave(toNewCustomer(form))}
    >
      {(fields) => <NewCustomerForm {...fields} onOpenAddress={(owner) => onOpenAddAddress(owner, false)} />}
    </RecordDialog>
  );
});

/**
 * A component of its own because useFormRows is a hook and must not be called in the render
 * function given to RecordDialog.
 */
function NewCustomerForm({
  onOpenAddress,
  ...fields
}: FormFields<CustomerAddForm> & { onOpenAddress: (owner: Partial<Customer>) => void }) {
  const { rows, add } = useFormRows(fields, 'phoneInputs');
  // A press on the prefix moves to the next country and wraps from the last one to index 0. The
  // onChangeText after the spread replaces the one from text, so only digits, 15 at most, reach
  // the form: "0(555) 44-33" is kept as "05554433".
  const phoneRows = rows.map(({ key, form: { countryCodeIndex }, set, text }, at) => (
    <FormSection key={key} label={PHONE_LABELS[at]}>
      <View style={[ns.row, ns.gap2]}>
        <Button
          kind="secondary"
          text={prefixOf(countryCodeIndex)}
          onPress={() => set({ countryCodeIndex: (countryCodeIndex + 1) % countryCodes.length })}
          style={styles.prefix}
        />
        <TextField
          accessibilityLabel={PHONE_LABELS[at]}
          placeholder="5554443322"
          keyboardType="phone-pad"
          {...text('phoneNumber')}
          onChangeText={(typed) => set({ phoneNumber: digitsOf(typed).slice(0, 15) })}
          style={ns.flex1}
        />
      </View>
    </FormSection>
  ));
  // An added row starts empty with the first entry of countryCodes.
  return (
    <CustomerForm
      {...fields}
      phoneRows={phoneRows}
      onAddPhone={() => add({ phoneNumber: '', countryCodeIndex: 0 })}
      onOpenAddress={onOpenAddress}
    />
  );
}

/**
 * Short prefixes still fill this width, which keeps the number fields aligned from row to row.
 */
const styles = StyleSheet.create({ prefix: { minWidth: 76 } });
