/*
 * The box in which one product is typed, either as a new row or as a change to an existing one.
 * Its fields write to listForm in the store on each change, and its button passes the lookups to
 * submitBox, which checks the entry and moves it into the list. The same state lets a save pick up
 * what was typed but not added.
 */
import { StyleSheet, View } from 'react-native';
import { PriceField } from '@/features/settings/shared/PriceField';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { FormInput, VatPickerButton } from '../controls/formControls';
import { useDefaultVat, useProductLookups } from '../useProductLookups';
import { changeName, clearBox, isBoxComplete, setListFields, submitBox } from './bulkEntry';

export function EntryBox() {
  const form = useSettingsUI1Store((store) => store.su1Product.listForm);
  const lookups = useProductLookups();
  // setListFields is created once per module, so the hook is given the same function on every
  // render.
  useDefaultVat(form.vatTemplateId, setListFields);
  // Compared with null because position 0, the first row, is a valid row to edit.
  const isEditing = form.editIndex !== null;
  // Errors show only after formValid has become false. The button is disabled while the box is
  // incomplete, so it is a save, through takeTypedProduct, that marks an incomplete entry. A name
  // of spaces counts as missing.
  return (
    <Card isPadded={false} style={styles.box}>
      <AppText variant="subtitle">{isEditing ? 'Ürün Düzenle' : 'Yeni Ürün Ekle'}</AppText>
      <View style={styles.fields}>
        <FormInput
          label="Ürün Adı *"
          placeholder="Ürün adını giriniz"
          value={form.name}
          hasError={!form.formValid && !form.name.trim()}
          onChangeText={changeName}
          style={styles.wide}
        />
        <FormInput
          label="Ürün Kodu"
          placeholder="Otomatik üretilir"
          maxLength={36}
          value={form.code}
          onChangeText={(code) => setListFields({ code })}
          style={styles.wide}
        />
      </View>
      <View style={styles.fields}>
        <PriceField
          // Drops the typed text when the box moves to another row.
          key={form.editIndex}
          label="Fiyat *"
          price={form.price}
          error={!form.formValid && form.price === 0}
          onChangePrice={(price) => setListFields({ price })}
          style={ns.flex1}
        />
        <VatPickerButton
          pickerKey="addListProduct_vat"
          caption="KDV"
          label="KDV Seçiniz"
          options={lookups.vatTemplates}
          selectedId={form.vatTemplateId}
          onSelect={(vatTemplateId) => setListFields({ vatTemplateId })}
          style={ns.flex1}
        />
      </View>
      <Button
        icon={isEditing ? 'Pencil' : 'Plus'}
        text={isEditing ? 'Düzenle' : 'Listeye Ekle'}
        disabled={!isBoxComplete(form)}
        onPress={() => submitBox(lookups)}
      />
      {isEditing ? <Button kind="quiet" text="Düzenlemeyi İptal Et" onPress={clearBox} /> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  box: { gap: 12, padding: 12 },
  fields: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  wide: { flexGrow: 1, flexBasis: 220 },
});
