/*
 * Edits one branch in a record dialog. The text fields and switches work on a form kept in a
 * settings store, filled from the branch by `toBranchForm` and merged back into it by
 * `toEditedBranch`. The currency takes another path: it comes in through the props, changes
 * through `onCurrencyChange` and is handed to `onSave` beside the branch, so the form rules never
 * see it.
 */
import { View } from 'react-native';
import type { Branch } from '@/core/session/btmStore';
import type { Currency } from '@/data/payments/paymentTypes';
import { queryKeys } from '@/data/queryKeys';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { PickerField } from '@/ui/controls/fields/PickerField';
import { TextField } from '@/ui/controls/fields/TextField';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI4Store } from '../store/ui4/settingsUI4Store';
import { findBranchProblems, toBranchForm, toEditedBranch } from './branchRules';

interface CurrencyProps {
  currencies: readonly Currency[];
  /** The one chosen here; the branch keeps its own without it. */
  selectedCurrency: Currency | undefined;
  isCurrenciesLoading: boolean;
  onCurrencyChange: (currency: Currency | undefined) => void;
}

/**
 * `branch` is undefined as long as no listed branch is selected, so both the display and the save
 * have to cope without one.
 */
interface EditBranchProps extends CurrencyProps {
  branch: Branch | undefined;
  onHide: () => void;
  /** The dialog closes if this resolves to true. */
  onSave: (branch: Branch, currency: Currency | undefined) => Promise<unknown>;
}

const editForm = dialogForm(useSettingsUI4Store, (state) => state.su4EditBranchForm);

export const EditBranchModalInner = whileVisible(function EditBranchModal(props: EditBranchProps) {
  const { branch, currencies, selectedCurrency, onHide, onSave } = props;
  // Used for display only. If the branch has currency `c1` and nothing was chosen here, the picker
  // shows `c1` while `onSave` gets undefined, which `toBranchRequest` turns back into the branch's
  // own `c1`. In the JSX the `selectedCurrency` fallback must follow the spread of `props`, or the
  // raw choice would overwrite it.
  const ownCurrency = currencies.find(({ id }) => id === branch?.currencyId);
  return (
    <RecordDialog
      title="Şube Düzenle"
      subtitle="Firmanıza ait şubeyi buradan düzenleyebilirsiniz."
      confirmText="Güncelle"
      confirmIcon="Save"
      cancelsWhileBusy={false}
      dialogForm={editForm}
      record={branch}
      toForm={toBranchForm}
      queryKeys={[queryKeys.branches()]}
      findProblems={findBranchProblems}
      onSave={(form) => branch && onSave(toEditedBranch(branch, form), selectedCurrency)}
      onHide={onHide}
    >
      {({ text, toggle }) => (
        <>
          <TextField label="Şube Adı *" placeholder="Şube adı giriniz" maxLength={100} {...text('name')} />
          <TextField label="Adres" placeholder="Adres giriniz" {...text('address')} />
          <CurrencyField {...props} selectedCurrency={selectedCurrency ?? ownCurrency} />
          <TextField
            label="Telefon"
            placeholder="5XX XXX XX XX"
            keyboardType="phone-pad"
            maxLength={20}
            {...text('phoneNumber')}
          />
          <TextField
            label="Email"
            placeholder="sube@example.com"
            keyboardType="email-address"
            autoCapitalize="none"
            {...text('email')}
          />
          <View>
            <SwitchRow title="Ana şube" {...toggle('isMasterBranch')} />
            <SwitchRow title="Ana departman ve menü kullanılsın" {...toggle('useMasterDepartment')} />
          </View>
        </>
      )}
    </RecordDialog>
  );
});

/**
 * Options carry the symbol in their name, as in "Euro (€)", or the bare name if there is none. The
 * picker reports an id, which is looked up again because the callback wants the whole currency; an
 * id that is not in the list gives undefined, meaning no choice. During loading nothing is shown
 * as selected and the field is disabled, as it is for an empty list.
 */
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
