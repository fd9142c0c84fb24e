/*
 * Draws the second tab of the add and edit dialogs: portions, colour, property groups and the
 * automatic selection switch. The tab keeps no state of its own; values come from the form in its
 * props and changes go back through set and toggle. Portions are edited as rows bound to the
 * form's portions array, while the property groups come from a query and the form stores just
 * their ids.
 */
import { StyleSheet, View } from 'react-native';
import { toggled } from '@/core/utils/objects';
import { usePropertyGroupsQuery } from '@/data/propertyGroups/propertyGroupQueries';
import { tableColors } from '@/features/settings/common/settingsOptions';
import { type FormFields, useFormRows } from '@/features/settings/shared/formFields';
import { newPortion, type ProductForm } from '@/features/settings/store/productForms';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { ColorPickerGridInner } from '@/ui/controls/choices/ColorPickerGrid';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FormSection, PropertyGroupCheckList } from '../controls/formControls';
import { PortionRow } from '../controls/PortionRow';

/**
 * isComboMenu is split off so that the remaining fields can be handed to Portions whole. For a
 * combo menu a note replaces the portion editor, which matches the update request sending an empty
 * portion list.
 */
export function DetailsTabInner({
  isComboMenu,
  ...fields
}: FormFields<ProductForm> & { isComboMenu?: boolean }) {
  const theme = useThemeTokens();
  // Until data arrives the list defaults to empty; isLoading is checked below so that this is not
  // shown as "no active groups".
  const { data: propertyGroups = [], isLoading } = usePropertyGroupsQuery();
  const { form, set, toggle } = fields;
  return (
    <>
      {isComboMenu ? (
        <AppText variant="detail" align="center">
          Kombo menü ürünlerinde porsiyon düzenleme desteklenmemektedir.
        </AppText>
      ) : (
        <Portions {...fields} />
      )}
      <View style={[ns.borderB, theme.borderDefault]} />
      <ColorPickerGridInner
        label="Ürün Rengi"
        colorList={tableColors}
        selectedColor={form.color}
        onSelectColor={(color) => set({ color })}
      />
      <FormSection label="Özellik Grupları">
        {isLoading ? (
          <PropertyGroupPlaceholders />
        ) : (
          <PropertyGroupCheckList
            propertyGroups={propertyGroups}
            selectedIds={form.selectedPropertyGroupIds}
            onToggle={(id) => set({ selectedPropertyGroupIds: toggled(form.selectedPropertyGroupIds, id) })}
          />
        )}
      </FormSection>
      <SwitchRow title="Otomatik Seçim" text="Satışta her zaman sor" {...toggle('isAutomaticSelection')} />
    </>
  );
}

function Portions(fields: FormFields<ProductForm>) {
  // The counter is the next free tempId, not the number of portions. A form opened with two
  // portions has tempIds 1 and 2 and counter 3.
  const { portionIdCounter: tempId, portions, formValid } = fields.form;
  const { rows } = useFormRows(fields, 'portions');
  // Both members go in one set, so the portion and the raised counter cannot drift apart. With
  // counter 3 the new portion gets tempId 3 and the counter becomes 4; removing that row later
  // does not free the 3 for another one.
  const addPortion = () =>
    fields.set({
      portions: [...portions, { tempId, ...newPortion(portions.length) }],
      portionIdCounter: tempId + 1,
    });
  // onChangeField also passes an index, ignored here because each row brings its own set.
  return (
    <>
      <Button kind="secondary" icon="Plus" text="Porsiyon Ekle" onPress={addPortion} />
      {rows.map(({ key, form, set, remove }, index) => (
        <PortionRow
          key={key}
          portion={form}
          index={index}
          formValid={formValid}
          onChangeField={(_, field, value) => set({ [field]: value })}
          onRemove={remove}
        />
      ))}
    </>
  );
}

/**
 * The numbers serve just as keys for three identical grey rows shown while the groups load.
 */
const PropertyGroupPlaceholders = () =>
  [1, 2, 3].map((row) => (
    <View key={row} style={styles.placeholder}>
      <SkeletonBar width={22} height={22} />
      <SkeletonBar width="60%" />
    </View>
  ));

const styles = StyleSheet.create({
  placeholder: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 42 },
});
