import { StyleSheet, View } from 'react-native';
import { usePropertyGroupsQuery } from '@/data/propertyGroups/propertyGroupQueries';
import { tableColors } from '@/features/settings/common/settingsOptions';
import type { ProductForm } from '@/features/settings/store/productForms';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { ColorPickerGridInner } from '@/ui/controls/choices/ColorPickerGrid';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FormSection, PropertyGroupCheckList } from '../controls/formControls';
import { PortionRow } from '../controls/PortionRow';
import { addFormActions, editFormActions, type FormActions } from './formActions';

export const DetailsTabInner = detailsTab(addFormActions);
export const EditDetailsTabInner = detailsTab(editFormActions);

function detailsTab(actions: FormActions) {
  return function DetailsTab({ form, isComboMenu }: { form: ProductForm; isComboMenu?: boolean }) {
    const theme = useThemeTokens();
    const { data: propertyGroups = [], isLoading } = usePropertyGroupsQuery();
    return (
      <>
        {isComboMenu ? (
          <AppText variant="detail" align="center">
            Kombo menü ürünlerinde porsiyon düzenleme desteklenmemektedir.
          </AppText>
        ) : (
          <Portions form={form} actions={actions} />
        )}
        <View style={[ns.borderB, theme.borderDefault]} />
        <ColorPickerGridInner
          label="Ürün Rengi"
          colorList={tableColors}
          selectedColor={form.color}
          onSelectColor={(color) => actions.setFields({ color })}
        />
        <FormSection label="Özellik Grupları">
          {isLoading ? (
            <PropertyGroupPlaceholders />
          ) : (
            <PropertyGroupCheckList
              propertyGroups={propertyGroups}
              selectedIds={form.selectedPropertyGroupIds}
              onToggle={actions.togglePropertyGroup}
            />
          )}
        </FormSection>
        <SwitchRow
          title="Otomatik Seçim"
          value={form.isAutomaticSelection}
          onValueChange={(isAutomaticSelection) => actions.setFields({ isAutomaticSelection })}
        />
      </>
    );
  };
}

const Portions = ({ form, actions }: { form: ProductForm; actions: FormActions }) => (
  <>
    <Button kind="secondary" icon="Plus" text="Porsiyon Ekle" onPress={() => actions.addPortion()} />
    {form.portions.map((portion, index) => (
      <PortionRow
        key={portion.id ?? portion.tempId}
        portion={portion}
        index={index}
        formValid={form.formValid}
        onChangeField={actions.changePortion}
        onRemove={actions.removePortion}
      />
    ))}
  </>
);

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
