/*
 * Draws the fields that the add and edit dialogs share: names, phones and one address. Names are
 * edited in place, phone rows come ready made from the caller, and the address is only shown here
 * and edited in its own dialog. Everything stays in the form until the surrounding dialog is
 * saved.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { Customer } from '@/data/customers/customerTypes';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { FormFields } from '../shared/formFields';
import type { AddressForm } from '../store/ui2/customers';
import { addressOf, type CustomerFields } from './customerRules';

/**
 * Saved is what the dialog hands over: a customer without an id when adding, a whole Customer when
 * editing.
 */
export interface CustomerDialogProps<Saved> {
  onHide: () => void;
  /** The dialog closes if this resolves to true. */
  onSave: (customer: Saved) => Promise<unknown>;
  /**
   * The second argument selects the form that receives the address later.
   */
  onOpenAddAddress: (customer: Partial<Customer>, isFromEditDialog: boolean) => void;
  isSaving?: boolean;
}

interface CustomerFormProps extends FormFields<CustomerFields> {
  /** The dialogs differ in their phone rows. */
  phoneRows: ReactNode[];
  onAddPhone: () => void;
  onOpenAddress: (owner: Partial<Customer>) => void;
}

/**
 * Its length is also the limit for rows: with three rows the add button disappears. toMembers
 * takes three phones as well, so a fourth label alone would let the user type a number that is
 * dropped.
 */
export const PHONE_LABELS = ['Telefon *', 'Telefon 2', 'Telefon 3'];

/** The body of the add and the edit dialog. */
export function CustomerForm({ form, set, text, phoneRows, onAddPhone, onOpenAddress }: CustomerFormProps) {
  // Missing parts become empty strings, which the trim below needs.
  const address = addressOf(form);
  // Passes what is typed at present, so the address dialog continues from unsaved changes. The
  // pencil and the "Adres Ekle" button both lead here, as a customer has a single address.
  const openAddress = () => onOpenAddress({ firstName: form.firstName, lastName: form.lastName, ...address });
  // One line with more than blanks is enough for the card, for example a title without an address.
  // Clearing writes three empty strings to the form and thereby brings the notice back.
  return (
    <>
      <TextField label="Ad *" placeholder="Ad giriniz" maxLength={50} {...text('firstName')} />
      <TextField label="Soyad *" placeholder="Soyad giriniz" maxLength={50} {...text('lastName')} />
      {phoneRows}
      {phoneRows.length < PHONE_LABELS.length ? (
        <Button kind="secondary" icon="Plus" text="Yeni Telefon Ekle" onPress={onAddPhone} />
      ) : null}
      {Object.values(address).some((line) => line.trim()) ? (
        <AddressCard {...address} onEdit={openAddress} onClear={() => set(addressOf({}))} />
      ) : (
        <NoAddressNotice />
      )}
      <Button kind="secondary" icon="Plus" text="Adres Ekle" onPress={openAddress} />
    </>
  );
}

/**
 * Empty parts are left out, so they take no room between the others.
 */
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
