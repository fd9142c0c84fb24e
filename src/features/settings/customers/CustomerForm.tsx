import type { ReactNode } from 'react';
import { View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import type { Customer } from '@/data/customers/customerTypes';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { AddressForm } from '../store/ui2/customers';
import { addressOf, type CustomerFields, checkCustomer, type NewCustomer } from './customerRules';

export interface CustomerDialogProps<Saved> {
  onHide: () => void;
  /** The dialog closes if this resolves to true. */
  onSave: (customer: Saved) => Promise<unknown>;
  onOpenAddAddress: (customer: Partial<Customer>, isFromEditDialog: boolean) => void;
  isSaving?: boolean;
}

type SetFields = (fields: Partial<CustomerFields>) => void;

interface CustomerFormProps {
  form: CustomerFields;
  setFields: SetFields;
  phoneRows: ReactNode[];
  onAddPhone: () => void;
  onOpenAddress: (owner: Partial<Customer>) => void;
}

export const PHONE_LABELS = ['Telefon *', 'Telefon 2', 'Telefon 3'];

/** The body of the add and the edit dialog, which differ in their phone rows. */
export function CustomerForm({ form, setFields, phoneRows, onAddPhone, onOpenAddress }: CustomerFormProps) {
  const address = addressOf(form);
  const openAddress = () => onOpenAddress({ firstName: form.firstName, lastName: form.lastName, ...address });
  return (
    <>
      <TextField
        label="Ad *"
        placeholder="Ad giriniz"
        maxLength={50}
        value={form.firstName}
        error={form.firstNameError}
        onChangeText={(firstName) =>
          setFields({ firstName, firstNameError: form.firstNameError && !firstName.trim() })
        }
      />
      <TextField
        label="Soyad *"
        placeholder="Soyad giriniz"
        maxLength={50}
        value={form.lastName}
        error={form.lastNameError}
        onChangeText={(lastName) =>
          setFields({ lastName, lastNameError: form.lastNameError && !lastName.trim() })
        }
      />
      {phoneRows}
      {phoneRows.length < PHONE_LABELS.length ? (
        <Button kind="secondary" icon="Plus" text="Yeni Telefon Ekle" onPress={onAddPhone} />
      ) : null}
      {Object.values(address).some((text) => text.trim()) ? (
        <AddressCard {...address} onEdit={openAddress} onClear={() => setFields(addressOf({}))} />
      ) : (
        <NoAddressNotice />
      )}
      <Button kind="secondary" icon="Plus" text="Adres Ekle" onPress={openAddress} />
    </>
  );
}

/** Marks the invalid fields and warns about the first. */
export function confirmValid(customer: NewCustomer, setFields: SetFields): boolean {
  const { flags, problem } = checkCustomer(customer);
  setFields(flags);
  if (problem) getAlertService().warning(problem);
  return !problem;
}

function AddressCard({
  addressTitle,
  address,
  addressDirection,
  onEdit,
  onClear,
}: AddressForm & { onEdit: () => void; onClear: () => void }) {
  return (
    <Card isPadded={false} style={[ns.px3, ns.pt3, ns.gap1]}>
      {addressTitle ? <AppText weight="semibold">{addressTitle}</AppText> : null}
      {address ? <AppText lines={2}>{address}</AppText> : null}
      {addressDirection ? <AppText variant="detail">{addressDirection}</AppText> : null}
      <View style={[ns.row, ns.selfEnd]}>
        <IconButton icon="Pencil" size={18} label="Adresi düzenle" onPress={onEdit} />
        <IconButton icon="Trash2" size={18} tone="danger" label="Adresi sil" onPress={onClear} />
      </View>
    </Card>
  );
}

function NoAddressNotice() {
  const theme = useThemeTokens();
  return (
    <View style={[ns.rowCenter, ns.gap2]}>
      <Icon name="MapPin" size={18} color={theme.textSubtle.color} />
      <AppText variant="detail" style={ns.flex1}>
        Tanımlı adres bulunamadı. Yeni adres ekleyebilirsiniz.
      </AppText>
    </View>
  );
}
