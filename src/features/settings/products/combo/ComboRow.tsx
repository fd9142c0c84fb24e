/*
 * Renders one item of a combo group as a chain of choices: category, product, portions and an
 * extra price for each chosen portion. The later steps appear or become usable only when the
 * earlier ones leave something to choose from. The row holds no state: a choice goes to
 * `operations` with the group id and the row index, and returns as a new `row`.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { toggle } from '@/core/store/draftLists';
import { OptionPicker } from '@/features/settings/shared/OptionPicker';
import { PriceField } from '@/features/settings/shared/PriceField';
import type { ComboGroupDraft, ComboGroupItem } from '@/features/settings/store/productForms';
import { AppText } from '@/ui/controls/AppText';
import { CheckList } from '@/ui/controls/choices/choiceLists';
import { IconButton } from '@/ui/controls/IconButton';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FormSection } from '../controls/formControls';
import type { ComboGroupOperations } from './useComboGroupOperations';

interface ComboRowProps {
  group: ComboGroupDraft;
  row: ComboGroupItem;
  /**
   * Position in `group.items`, not a lasting identity: it shifts when a row above is removed.
   */
  index: number;
  operations: ComboGroupOperations;
  /** Marks what is not chosen yet. */
  marksMissing: boolean;
  /**
   * Left to the caller, which has to drop the row's key as well as the item.
   */
  onRemove: () => void;
}

/**
 * With `marksMissing` set, only the open steps are marked: a row with a category but no product
 * marks the product picker alone, since the portion list is not rendered yet. The product picker
 * is also disabled while the category's product list is empty, which includes the time before its
 * products arrive.
 */
export function ComboRow({ group, row, index, operations, marksMissing, onRemove }: ComboRowProps) {
  const theme = useThemeTokens();
  // Leaves out what the group's other rows have chosen but keeps this row's own product, so the
  // picker can still show its selection.
  const products = operations.getFilteredProducts(group, index);
  const selectedIds = row.selectedPortions.map(({ id }) => id);
  // `toggle` edits the array it is given, hence the copy. The complete new selection is sent, not
  // the single change: with only "p1" selected, pressing "p2" sends both ids, and pressing "p1"
  // sends an empty list.
  const togglePortion = (portionId: string) => {
    if (!portionId) return;
    const portionIds = [...selectedIds];
    toggle(portionIds, portionId);
    operations.handlePortionChange(group.id, index, portionIds);
  };
  return (
    <View style={[styles.row, theme.borderDefault]} testID="combo-row">
      <PickerSelectInner
        pickerKey={`combo_cat_${group.id}_${index}`}
        label="Kategori"
        placeholder={operations.categoriesLoading ? 'Yükleniyor...' : 'Kategori Seçiniz'}
        options={operations.categories.map(({ id, category }) => ({ id, name: category?.name }))}
        selectedId={row.categoryId}
        hasError={marksMissing && !row.categoryId}
        onSelect={(categoryId) => operations.handleCategoryChange(group.id, index, categoryId)}
      />
      <PickerSelectInner
        pickerKey={`combo_prod_${group.id}_${index}`}
        label="Ürün"
        placeholder={row.categoryId && products.length === 0 ? 'Kategoride ürün yok' : 'Ürün Seçiniz'}
        options={products.map(({ id, product }) => ({ id, name: product?.name }))}
        selectedId={row.productId}
        hasError={marksMissing && !row.productId}
        disabled={!row.categoryId || products.length === 0}
        onSelect={(productId) => operations.handleProductChange(group.id, index, productId)}
      />
      {row.productId && row.portions.length > 0 ? (
        <CheckList
          label="Porsiyonlar"
          options={row.portions}
          selectedIds={selectedIds}
          hasError={marksMissing && selectedIds.length === 0}
          onToggle={togglePortion}
        />
      ) : null}
      {selectedIds.length > 0 ? (
        <FormSection label="İlave Tutarlar">
          {row.selectedPortions.map(({ id, name, extraPrice }) => (
            <View key={id} style={[ns.rowCenter, ns.gap2]}>
              <AppText style={ns.flex1}>{name}</AppText>
              <PriceField
                accessibilityLabel={`${name} ilave tutarı`}
                placeholder="0"
                textAlign="right"
                price={extraPrice}
                onChangePrice={(price) =>
                  operations.handlePortionExtraPriceChange(group.id, index, id, price)
                }
                style={styles.extraPrice}
              />
            </View>
          ))}
        </FormSection>
      ) : null}
      <IconButton
        icon="Trash2"
        size={18}
        tone="danger"
        label="Satırı sil"
        onPress={onRemove}
        style={styles.remove}
      />
    </View>
  );
}

/**
 * The spread comes first, so `form` and `title` are fixed here whatever the caller passes. The
 * sheet's title repeats the placeholder and therefore follows it, for example while categories are
 * loading.
 */
const PickerSelectInner = (picker: ComponentProps<typeof OptionPicker<string>>) => (
  <OptionPicker {...picker} form="sheet" title={picker.placeholder} />
);

/**
 * The negative top margin of `remove` cancels the row's gap of 12, so the delete button sits
 * directly under the last field.
 */
const styles = StyleSheet.create({
  row: { gap: 12, paddingTop: 12, paddingHorizontal: 12, borderBottomWidth: 1 },
  // Wide enough for "1.250,00".
  extraPrice: { width: 104 },
  remove: { alignSelf: 'flex-end', marginTop: -12 },
});
