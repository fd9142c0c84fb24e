/*
 * Makes the first tab of three dialogs, for a new product, an edited product and a new combo menu,
 * from one component factory. Each variant is a set of texts and flags closed over by its
 * component. The form's values arrive as props and every edit goes back through set, while the VAT
 * templates and the selected category are read from hooks. Errors are marked only while formValid
 * is false.
 */
import { StyleSheet, View } from 'react-native';
import { generateProductCode } from '@/features/settings/common/generateProductCode';
import type { FormFields } from '@/features/settings/shared/formFields';
import { PriceField } from '@/features/settings/shared/PriceField';
import type { ComboForm } from '@/features/settings/store/productForms';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FormInput, VatPickerButton } from '../controls/formControls';
import { useProductLookups } from '../useProductLookups';
import { useProductSettingsState } from '../useProductSettingsState';

/**
 * The base for the other variants, which spread it and replace what differs. Its type is also the
 * factory's parameter type, so a member added here reaches them all.
 */
const ADD = {
  vatPickerKey: 'addProduct_vat',
  namePlaceholder: 'Ürün adını giriniz',
  codePlaceholder: 'Ürün kodu',
  priceLabel: 'Fiyat *',
  categoryLabel: 'Kategori *',
  /** A new product gets its code from its name and must have a VAT template. */
  isNew: true,
  // Blank text counts as missing, the same trim test that the form's problem check uses.
  isMissing: (text: string) => !text.trim(),
};

/**
 * Called once at load. Calling generalTab during a render would give a new component type each
 * time, and React would remount the fields and lose the focus.
 */
export const GeneralTabInner = generalTab(ADD);

/**
 * With isNew false, a name change leaves the code alone, the shuffle button is gone and an absent
 * VAT template is not marked as an error.
 */
export const EditGeneralTabInner = generalTab({
  ...ADD,
  vatPickerKey: 'editProduct_vat',
  priceLabel: 'Fiyat',
  isNew: false,
});

/**
 * isNew stays true from ADD, so a combo menu also gets its code from its name and needs a VAT
 * template.
 */
export const ComboGeneralTabInner = generalTab({
  ...ADD,
  vatPickerKey: 'addComboMenu_vat',
  namePlaceholder: 'Kombo menü adını giriniz',
  codePlaceholder: 'Ürün kodunu giriniz',
  priceLabel: 'Fiyat',
  categoryLabel: 'Kategori',
});

/**
 * Only form and set are asked for, typed by the combo form, which is how product and combo dialogs
 * can share the tab.
 */
interface GeneralTabProps extends Pick<FormFields<ComboForm>, 'form' | 'set'> {
  /** The sale then ignores the price on this tab, and a note says so. */
  sellsByPortion?: boolean;
}

function generalTab({ isNew, isMissing, ...variant }: typeof ADD) {
  return function GeneralTab({ form, set, sellsByPortion }: GeneralTabProps) {
    const theme = useThemeTokens();
    const { selectedCategory } = useProductSettingsState();
    const { vatTemplates, isVatLoading } = useProductLookups();
    // One set call writes up to three members. For a new record the code is generated again on
    // each name change, replacing one typed by hand. A non-blank name sets formValid to true,
    // which hides the marks on all fields until it becomes false again; a blank name leaves
    // formValid as it is.
    const changeName = (name: string) =>
      set({
        name,
        ...(isNew ? { code: generateProductCode(name) } : {}),
        ...(name.trim() ? { formValid: true } : {}),
      });
    return (
      <>
        <FormInput
          label="Ürün Adı *"
          placeholder={variant.namePlaceholder}
          value={form.name}
          hasError={!form.formValid && isMissing(form.name)}
          onChangeText={changeName}
        />
        <View style={ns.gap1h}>
          <PriceField
            label={variant.priceLabel}
            maxLength={100}
            price={form.price}
            onChangePrice={(price) => set({ price })}
          />
          {sellsByPortion ? (
            <AppText variant="detail">Satışta "Detaylar" sekmesindeki porsiyon fiyatları kullanılır.</AppText>
          ) : null}
        </View>
        <VatPickerButton
          pickerKey={variant.vatPickerKey}
          caption="KDV *"
          label={isNew && isVatLoading ? 'Yükleniyor...' : 'KDV Seçiniz'}
          options={vatTemplates}
          selectedId={form.vatTemplateId}
          hasError={isNew && !form.formValid && !form.vatTemplateId}
          onSelect={(vatTemplateId) => set({ vatTemplateId })}
        />
        <View style={styles.code}>
          <FormInput
            label="Ürün Kodu *"
            placeholder={variant.codePlaceholder}
            maxLength={36}
            value={form.code}
            hasError={!form.formValid && isMissing(form.code)}
            onChangeText={(code) => set({ code })}
            style={ns.flex1}
          />
          {isNew ? (
            <IconButton
              icon="Shuffle"
              size={18}
              label="Kodu addan üret"
              onPress={() => set({ code: generateProductCode(form.name) })}
              style={[styles.shuffle, theme.borderMedium]}
            />
          ) : null}
        </View>
        <FormInput
          label={variant.categoryLabel}
          editable={false}
          value={selectedCategory?.category.name ?? ''}
        />
      </>
    );
  };
}

/**
 * The row is aligned to its bottom edge so that the shuffle button lines up with the input and not
 * with the label above it.
 */
const styles = StyleSheet.create({
  code: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  shuffle: { width: 48, height: 48, borderWidth: 1 },
});
