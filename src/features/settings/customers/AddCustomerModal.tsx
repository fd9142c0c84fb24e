import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { countryCodes } from '@/core/constants/countryCodes';
import { Button } from '@/ui/controls/Button';
import { FormSection } from '@/ui/controls/fields/FormSection';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import type { CustomerAddForm } from '../store/ui2/customers';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { type CustomerDialogProps, CustomerForm, confirmValid, PHONE_LABELS } from './CustomerForm';
import { digitsOf, type NewCustomer, prefixOf, toNewCustomer } from './customerRules';

type Phone = CustomerAddForm['phoneInputs'][number];

const store = useSettingsUI2Store.getState;

export const AddCustomerModalInner = whileVisible(function AddCustomerModal({
  onHide,
  onSave,
  onOpenAddAddress,
  isSaving,
}: CustomerDialogProps<NewCustomer>) {
  const form = useSettingsUI2Store((state) => state.su2Customer.addForm);
  const setFields = store().setCustomerSettAddFormField;
  useLayoutEffect(() => store().resetCustomerSettAddForm(), []);

  const save = () => {
    const customer = toNewCustomer(store().su2Customer.addForm);
    return confirmValid(customer, setFields) && onSave(customer);
  };
  return (
    <FormDialog
      title="Cari Ekle"
      subtitle="Firmanıza ait yeni cariyi buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      isBusy={isSaving}
      cancelsWhileBusy
      onSave={save}
      onHide={() => {
        store().resetCustomerSettAddForm();
        onHide();
      }}
    >
      <CustomerForm
        form={form}
        setFields={setFields}
        phoneRows={form.phoneInputs.map((phone, at) => (
          <PhoneRow key={PHONE_LABELS[at]} phone={phone} at={at} hasError={at === 0 && form.phoneError} />
        ))}
        onAddPhone={() =>
          store().setCustomerSettAddFormPhoneInputs([
            ...form.phoneInputs,
            { phoneNumber: '', countryCodeIndex: 0 },
          ])
        }
        onOpenAddress={(owner) => onOpenAddAddress(owner, false)}
      />
    </FormDialog>
  );
});

function PhoneRow({ phone, at, hasError }: { phone: Phone; at: number; hasError: boolean }) {
  const change = (members: Partial<Phone>) => {
    const rows = store().su2Customer.addForm.phoneInputs;
    store().setCustomerSettAddFormPhoneInputs(
      rows.map((row, index) => (index === at ? { ...row, ...members } : row)),
    );
    if (hasError && members.phoneNumber) store().setCustomerSettAddFormField({ phoneError: false });
  };
  return (
    <FormSection label={PHONE_LABELS[at]}>
      <View style={[ns.row, ns.gap2]}>
        <Button
          kind="secondary"
          text={prefixOf(phone.countryCodeIndex)}
          onPress={() => change({ countryCodeIndex: (phone.countryCodeIndex + 1) % countryCodes.length })}
          style={styles.prefix}
        />
        <TextField
          accessibilityLabel={PHONE_LABELS[at]}
          placeholder="5554443322"
          keyboardType="phone-pad"
          maxLength={15}
          value={phone.phoneNumber}
          error={hasError}
          onChangeText={(text) => change({ phoneNumber: digitsOf(text) })}
          style={ns.flex1}
        />
      </View>
    </FormSection>
  );
}

const styles = StyleSheet.create({ prefix: { minWidth: 76 } });
