/*
 * Lays out the form of a property group, shared by the add and edit dialogs. The components keep
 * no form state: every input is bound through the helpers in `fields`, and `GroupFields` hands the
 * same helpers on to `PropertyRows`. Quantities pass through the readers of the request module, so
 * what is typed reaches the form as a number within its limits.
 */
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
import { type FormFields, useFormRows } from '../shared/formFields';
import { PriceField } from '../shared/PriceField';
import type { FeatureGroupForm } from '../store/ui1/featureGroups';
import { readMaxQuantity, readMinQuantity } from './propertyGroupRequests';

/**
 * `tagLabel` is split off so that the remaining helpers can be passed on unchanged. The caller
 * chooses the label because the tag is mandatory only for a new group.
 */
export function GroupFields({ tagLabel, ...fields }: FormFields<FeatureGroupForm> & { tagLabel: string }) {
  // The maximum is read against the current minimum: with a minimum of 3, typing 2 gives 3, and
  // with a minimum of 0, typing 0 gives 1.
  const { form, set, text, toggle } = fields;
  return (
    <>
      <View style={styles.fields}>
        <TextField
          label="Özellik Grubu Adı*"
          placeholder="Grup adı"
          maxLength={100}
          {...text('name')}
          style={styles.wide}
        />
        <TextField
          label="Özellik Grubu Kodu*"
          placeholder="Grup kodu"
          maxLength={50}
          {...text('code')}
          style={styles.wide}
        />
      </View>
      <View style={styles.fields}>
        <TextField
          label={tagLabel}
          placeholder="Etiket"
          maxLength={100}
          {...text('tag')}
          style={styles.wide}
        />
        <View style={[ns.row, ns.gap3, styles.wide]}>
          <NumberField
            label="Min Seçim*"
            number={form.minQuantity}
            toNumber={readMinQuantity}
            onChangeNumber={(minQuantity) => set({ minQuantity })}
            style={ns.flex1}
          />
          <NumberField
            label="Max Seçim*"
            number={form.maxQuantity}
            toNumber={(typed) => readMaxQuantity(typed, form.minQuantity)}
            onChangeNumber={(maxQuantity) => set({ maxQuantity })}
            style={ns.flex1}
          />
        </View>
      </View>
      <View>
        <SwitchRow title="Fiyat ürüne dahil edilsin" {...toggle('includeProductPrice')} />
        <SwitchRow title="Adet seçimi aktif" {...toggle('propertyQuantity')} />
        <Hint text="Zorunlu seçimlerde min. seçim değeri 1 olmalı." />
        <Hint text="Tek seçimlerde max. seçim değeri 1 olmalı." />
      </View>
      <PropertyRows {...fields} />
    </>
  );
}

/**
 * Rows are keyed by the key from `useFormRows`, not by index, so text held inside an input stays
 * with its row when an earlier one is deleted. The index serves only the labels: visible headings
 * appear on the first row, while the accessibility labels count from 1 and shift after a deletion.
 */
export function PropertyRows(fields: FormFields<FeatureGroupForm>) {
  const theme = useThemeTokens();
  // An added row starts without an id, unlike a stored one, and its empty name is reported as a
  // problem until it is filled in or the row is removed.
  const { rows, add } = useFormRows(fields, 'properties');
  return (
    <View style={[styles.properties, theme.borderDefault]}>
      <Button kind="secondary" icon="Plus" text="Özellik Ekle" onPress={() => add({ name: '', price: 0 })} />
      {rows.map(({ key, text, price, remove }, index) => (
        <View key={key} style={[ns.row, ns.itemsStart, ns.gap2]}>
          <TextField
            label={index === 0 ? 'Özellik Adı*' : undefined}
            accessibilityLabel={`${index + 1}. özellik adı`}
            placeholder="Özellik adı"
            maxLength={100}
            {...text('name')}
            style={ns.flex1}
          />
          <PriceField
            label={index === 0 ? 'Fiyat' : undefined}
            accessibilityLabel={`${index + 1}. özellik fiyatı`}
            placeholder="0"
            {...price('price')}
            style={styles.price}
          />
          <IconButton
            icon="Trash2"
            tone="danger"
            size={18}
            label={`${index + 1}. özelliği sil`}
            onPress={remove}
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

/**
 * Two `wide` fields share a line from a width of 412, which is 200 + 12 + 200, and wrap below
 * that. `remove` sits at the bottom of its row, so on the first row it lines up with the inputs
 * and not with their headings.
 */
const styles = StyleSheet.create({
  fields: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  wide: { flexGrow: 1, flexBasis: 200 },
  properties: { gap: 8, paddingTop: 16, borderTopWidth: 1 },
  price: { width: '36%' },
  remove: { alignSelf: 'flex-end', marginBottom: 2, marginLeft: -6, marginRight: -10 },
});
