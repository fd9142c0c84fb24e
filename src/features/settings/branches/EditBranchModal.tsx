import { useState } from 'react';
import { View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import type { Branch } from '@/core/session/btmStore';
import type { Currency } from '@/data/payments/paymentTypes';
import { queryKeys } from '@/data/queryKeys';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { PickerField } from '@/ui/controls/fields/PickerField';
import { TextField } from '@/ui/controls/fields/TextField';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI4Store } from '../store/ui4/settingsUI4Store';
import { findBranchProblem, isEmailValid, toBranchForm, toEditedBranch } from './branchRules';

interface CurrencyProps {
  currencies: readonly Currency[];
  /** The one chosen here; the branch keeps its own without it. */
  selectedCurrency: Currency | undefined;
  isCurrenciesLoading: boolean;
  onCurrencyChange: (currency: Currency | undefined) => void;
}

interface EditBranchProps extends CurrencyProps {
  branch: Branch | undefined;
  onHide: () => void;
  /** The dialog closes if this resolves to true. */
  onSave: (branch: Branch, currency: Currency | undefined) => Promise<unknown>;
}

const store = useSettingsUI4Store.getState;
const getForm = () => store().su4EditBranchForm;

export const EditBranchModalInner = whileVisible(function EditBranchModal(props: EditBranchProps) {
  const { branch, currencies, selectedCurrency, onHide, onSave } = props;
  const form = useSettingsUI4Store((state) => state.su4EditBranchForm);
  const setFields = store().setSu4EditBranchFormField;
  const [marksProblems, setMarksProblems] = useState(false);

  useRecordForm(queryKeys.branches(), branch, toBranchForm, getForm, setFields);

  const ownCurrency = currencies.find(({ id }) => id === branch?.currencyId);

  const save = async () => {
    const typed = getForm();
    if (!branch || typed.loading) return;
    const problem = findBranchProblem(typed);
    setMarksProblems(true);
    if (problem) return getAlertService().warning(problem);
    setFields({ loading: true });
    try {
      return await onSave(toEditedBranch(branch, typed), selectedCurrency);
    } finally {
      setFields({ loading: false });
    }
  };
  return (
    <FormDialog
      title="Şube Düzenle"
      subtitle="Firmanıza ait şubeyi buradan düzenleyebilirsiniz."
      confirmText="Güncelle"
      confirmIcon="Save"
      isBusy={form.loading}
      onSave={save}
      onHide={() => {
        store().resetSu4EditBranchForm();
        onHide();
      }}
    >
      <TextField
        label="Şube Adı *"
        placeholder="Şube adı giriniz"
        maxLength={100}
        value={form.name}
        error={marksProblems && !form.name.trim()}
        onChangeText={(name) => setFields({ name })}
      />
      <TextField
        label="Adres"
        placeholder="Adres giriniz"
        value={form.address}
        onChangeText={(address) => setFields({ address })}
      />
      <CurrencyField {...props} selectedCurrency={selectedCurrency ?? ownCurrency} />
      <TextField
        label="Telefon"
        placeholder="5XX XXX XX XX"
        keyboardType="phone-pad"
        maxLength={15}
        value={form.phoneNumber}
        onChangeText={(phoneNumber) => setFields({ phoneNumber })}
      />
      <TextField
        label="Email"
        placeholder="sube@example.com"
        keyboardType="email-address"
        autoCapitalize="none"
        value={form.email}
        error={marksProblems && !isEmailValid(form.email)}
        onChangeText={(email) => setFields({ email })}
      />
      <View>
        <SwitchRow
          title="Ana şube"
          value={form.isMasterBranch}
          onValueChange={(isMasterBranch) => setFields({ isMasterBranch })}
        />
        <SwitchRow
          title="Ana departman ve menü kullanılsın"
          value={form.useMasterDepartment}
          onValueChange={(useMasterDepartment) => setFields({ useMasterDepartment })}
        />
      </View>
    </FormDialog>
  );
});

const CurrencyField = ({
  currencies,
  selectedCurrency,
  isCurrenciesLoading,
  onCurrencyChange,
}: CurrencyProps) => (
  <PickerField
    label="Para Birimi"
    title="Para Birimi Seçin"
    placeholder={isCurrenciesLoading ? 'Para birimleri yükleniyor...' : 'Lütfen seçim yapınız'}
    disabled={isCurrenciesLoading || currencies.length === 0}
    options={currencies.map(({ id, name, symbol }) => ({ id, name: symbol ? `${name} (${symbol})` : name }))}
    selectedId={isCurrenciesLoading ? null : selectedCurrency?.id}
    onSelect={(chosenId) => onCurrencyChange(currencies.find(({ id }) => id === chosenId))}
  />
);
