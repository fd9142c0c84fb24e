import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { PriceField } from '../shared/PriceField';
import { useRowKeys } from '../shared/useRowKeys';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { readMaxQuantity, readMinQuantity } from './propertyGroupRequests';

const store = useSettingsUI1Store.getState();
export const GROUP_FORMS = {
  Add: {
    name: 'addForm',
    setFields: store.setFeatureGroupSettAddFormField,
    reset: store.resetFeatureGroupSettAddForm,
    addProperty: store.addFeatureGroupSettAddFormProperty,
    removeProperty: store.removeFeatureGroupSettAddFormProperty,
    updateProperty: store.updateFeatureGroupSettAddFormProperty,
  },
  Edit: {
    name: 'editForm',
    setFields: store.setFeatureGroupSettEditFormField,
    reset: store.resetFeatureGroupSettEditForm,
    addProperty: store.addFeatureGroupSettEditFormProperty,
    removeProperty: store.removeFeatureGroupSettEditFormProperty,
    updateProperty: store.updateFeatureGroupSettEditFormProperty,
  },
} as const;
export type GroupFormKind = keyof typeof GROUP_FORMS;

const useGroupForm = (kind: GroupFormKind) =>
  useSettingsUI1Store((state) => state.su1FeatureGroup[GROUP_FORMS[kind].name]);

export function GroupFields({ kind }: { kind: GroupFormKind }) {
  const form = useGroupForm(kind);
  const { setFields } = GROUP_FORMS[kind];
  const textProps = (field: 'name' | 'code' | 'tag', { isRequired = true } = {}) => ({
    value: form[field],
    error: isRequired && !form.formValid && !form[field],
    onChangeText: (text: string) => setFields({ [field]: text }),
    style: styles.wide,
  });
  return (
    <>
      <View style={styles.fields}>
        <TextField label="Özellik Grubu Adı*" placeholder="Grup adı" maxLength={100} {...textProps('name')} />
        <TextField
          label="Özellik Grubu Kodu*"
          placeholder="Grup kodu"
          maxLength={50}
          {...textProps('code')}
        />
      </View>
      <View style={styles.fields}>
        <TextField
          label={kind === 'Add' ? 'Grup Etiketi*' : 'Grup Etiketi'}
          placeholder="Etiket"
          maxLength={100}
          {...textProps('tag', { isRequired: kind === 'Add' })}
        />
        <View style={[ns.row, ns.gap3, styles.wide]}>
          <NumberField
            label="Min Seçim*"
            number={form.minQuantity}
            toNumber={readMinQuantity}
            onChangeNumber={(minQuantity) => setFields({ minQuantity })}
            style={ns.flex1}
          />
          <NumberField
            label="Max Seçim*"
            number={form.maxQuantity}
            toNumber={(text) => readMaxQuantity(text, form.minQuantity)}
            onChangeNumber={(maxQuantity) => setFields({ maxQuantity })}
            style={ns.flex1}
          />
        </View>
      </View>
      <View>
        <SwitchRow
          title="Fiyat ürüne dahil edilsin"
          value={form.includeProductPrice}
          onValueChange={(includeProductPrice) => setFields({ includeProductPrice })}
        />
        <SwitchRow
          title="Adet seçimi aktif"
          value={form.propertyQuantity}
          onValueChange={(propertyQuantity) => setFields({ propertyQuantity })}
        />
        <Hint text="Zorunlu seçimlerde min. seçim değeri 1 olmalı." />
        <Hint text="Tek seçimlerde max. seçim değeri 1 olmalı." />
      </View>
    </>
  );
}

export function PropertyRows({ kind }: { kind: GroupFormKind }) {
  const theme = useThemeTokens();
  const { properties, formValid } = useGroupForm(kind);
  const { keys, removeKey } = useRowKeys(properties.length);
  const { addProperty, removeProperty, updateProperty } = GROUP_FORMS[kind];
  const remove = (index: number) => {
    removeKey(index);
    removeProperty(index);
  };
  return (
    <View style={[styles.properties, theme.borderDefault]}>
      <Button kind="secondary" icon="Plus" text="Özellik Ekle" onPress={() => addProperty()} />
      {properties.map(({ name, price }, index) => (
        <View key={keys[index]} style={[ns.row, ns.itemsStart, ns.gap2]}>
          <TextField
            label={index === 0 ? 'Özellik Adı*' : undefined}
            accessibilityLabel={`${index + 1}. özellik adı`}
            placeholder="Özellik adı"
            maxLength={100}
            value={name}
            error={!formValid && !name}
            onChangeText={(value) => updateProperty({ index, field: 'name', value })}
            style={ns.flex1}
          />
          <PriceField
            label={index === 0 ? 'Fiyat' : undefined}
            accessibilityLabel={`${index + 1}. özellik fiyatı`}
            placeholder="0"
            price={price}
            onChangePrice={(value) => updateProperty({ index, field: 'price', value })}
            style={styles.price}
          />
          <IconButton
            icon="Trash2"
            tone="danger"
            size={18}
            label={`${index + 1}. özelliği sil`}
            onPress={() => remove(index)}
            style={styles.remove}
          />
        </View>
      ))}
    </View>
  );
}

function Hint({ text }: { text: string }) {
  const theme = useThemeTokens();
  return (
    <View style={[ns.rowCenter, ns.gap2, ns.mt2]}>
      <Icon name="Info" size={14} color={theme.textSubtle.color} />
      <AppText variant="caption" style={ns.flex1}>
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  wide: { flexGrow: 1, flexBasis: 200 },
  properties: { gap: 8, paddingTop: 16, borderTopWidth: 1 },
  price: { width: '36%' },
  remove: { alignSelf: 'flex-end', marginBottom: 2, marginLeft: -6, marginRight: -10 },
});
