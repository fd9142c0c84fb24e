/*
 * Draws the name, menu and search inputs for adding and editing a price list. The inputs keep no
 * state of their own: each reads a field of the 'add' or 'edit' form through useFormField and
 * writes it back through setFormFields, so the two forms stay apart. Choosing a menu is the
 * exception, as it goes to the caller through onSelect.
 */
import { StyleSheet, View } from 'react-native';
import type { Menu } from '@/data/catalogue/catalogueTypes';
import { FormSection } from '@/ui/controls/fields/FormSection';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { TextField, type TextFieldProps } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { MenuPickerInner } from '../shared/MenuPicker';
import type { PriceTagFormKey } from '../store/ui1/priceTags';
import { setFormFields, useFormField } from './priceListForm';

/**
 * Picking a menu writes nothing to the form here. The picker shows the new choice once onSelect
 * has led to selectedMenuId being stored, as the loader in priceListForm.ts does.
 */
export function AddFields({ menus, onSelect }: { menus: readonly Menu[]; onSelect: (menu: Menu) => void }) {
  const { isTablet } = useDeviceType();
  const selectedMenuId = useFormField('add', 'selectedMenuId');
  const dropdownOpen = useFormField('add', 'dropdownOpen');
  return (
    <View style={styles.fields}>
      <View style={[styles.aboveSearch, isTablet && ns.row]}>
        <NameField form="add" style={isTablet && ns.flex1} />
        <FormSection label="Menü Seçimi" style={isTablet && ns.flex1}>
          {/* Keeps the picker's own taps from the dialog, which would close the list. */}
          <View onStartShouldSetResponder={() => true}>
            <MenuPickerInner
              menus={menus}
              selectedMenuId={selectedMenuId}
              dropdownOpen={dropdownOpen}
              onToggle={() => setFormFields('add', { dropdownOpen: !dropdownOpen })}
              onSelect={onSelect}
            />
          </View>
        </FormSection>
      </View>
      <RowSearch form="add" placeholder="Ürün adı, kodu, kategori veya porsiyon ara..." />
    </View>
  );
}

export function EditFields() {
  const { isTablet } = useDeviceType();
  // False on a phone, which React Native ignores as a style; on a tablet both fields get an equal
  // share of the row.
  const half = isTablet && ns.flex1;
  return (
    <View style={[styles.fields, isTablet && ns.row]}>
      <NameField form="edit" style={half} />
      <RowSearch form="edit" label="Ürün Ara" placeholder="Ürün adı, kodu, kategori ara..." style={half} />
    </View>
  );
}

type FieldProps = TextFieldProps & { form: PriceTagFormKey };

/**
 * Typing clears nameError in the same write as the new name, so the error mark goes away with the
 * first change.
 */
function NameField({ form, style }: FieldProps) {
  const name = useFormField(form, 'priceTagName');
  const hasError = useFormField(form, 'nameError');
  return (
    <TextField
      label="Fiyat Tanımı Adı"
      placeholder="Fiyat tanımı adını giriniz"
      maxLength={100}
      value={name}
      error={hasError}
      onChangeText={(priceTagName) => setFormFields(form, { priceTagName, nameError: false })}
      style={style}
    />
  );
}

/**
 * Takes form out of the props so that it does not reach SearchField. The value and handler come
 * after the spread, so the store's text wins over a value passed in.
 */
function RowSearch({ form, ...field }: FieldProps & { placeholder: string }) {
  const text = useFormField(form, 'searchText');
  return (
    <SearchField {...field} value={text} onChangeText={(searchText) => setFormFields(form, { searchText })} />
  );
}

/**
 * The zIndex values lift a block above the siblings drawn after it. Without them the search field
 * could cover the open menu list.
 */
const styles = StyleSheet.create({
  fields: { zIndex: 1, gap: 12, paddingVertical: 12, paddingHorizontal: 20 },
  aboveSearch: { zIndex: 1, gap: 12 },
});
