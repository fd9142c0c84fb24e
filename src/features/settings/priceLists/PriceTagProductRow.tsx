/*
 * Draws one portion of a product as an editable row, and the headings that stand above such rows
 * on a tablet. The row keeps no state: values come in with `product`, and the controls report the
 * portion id, with the new value where there is one, to the parent. It is memoised, so typing in
 * one row leaves the others alone as long as their props stay identical. Headings and tablet cells
 * share the `columns` styles, which keeps them aligned.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PriceGridRow } from '@/data/priceTags/priceTagTypes';
import { AppText } from '@/ui/controls/AppText';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { IconButton } from '@/ui/controls/IconButton';
import { Badge } from '@/ui/feedback/Badge';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { PriceField } from '../shared/PriceField';

interface PriceRowProps {
  /**
   * Compared by identity: a changed row must arrive as a new object, or the memo keeps the old
   * picture.
   */
  product: PriceGridRow;
  isTablet: boolean;
  /**
   * The row passes its own portion id, so the parent can give the same function to all rows.
   */
  onPriceChange: (portionId: string, price: number) => void;
  onSalableToggle: (portionId: string, isSalable: boolean) => void;
  onReturnDefault: (portionId: string) => void;
}

export const PriceTagProductRowInner = memo(function PriceRow({
  product,
  isTablet,
  onPriceChange,
  onSalableToggle,
  onReturnDefault,
}: PriceRowProps) {
  const theme = useThemeTokens();
  // A row without the `isDefault` flag counts as default: no danger background, and the return
  // button is disabled.
  const { portionId, name, portionName, categoryName, code, isSalable, isDefault = true } = product;
  const label = `${name} ${portionName}`;
  const surface = [styles.row, theme.borderDefault, !isDefault && theme.bgDanger50];

  // Built once and placed in either layout below. A price of 0 is accepted; the error mark appears
  // from the first value below it.
  const priceField = (
    <PriceField
      // Rows are recycled: the focus and the typed text must not pass to another portion.
      key={portionId}
      accessibilityLabel={`${label} fiyatı`}
      placeholder="0"
      isCompact
      textAlign="right"
      price={product.price}
      error={product.price < 0}
      onChangePrice={(price) => onPriceChange(portionId, price)}
      style={isTablet ? columns.price : styles.phonePrice}
    />
  );
  const salableSwitch = (
    <Toggle
      accessibilityLabel={`${label} satış`}
      value={isSalable}
      onValueChange={(value) => onSalableToggle(portionId, value)}
    />
  );
  const returnButton = (
    <IconButton
      icon="RotateCcw"
      size={18}
      tone={isDefault ? 'subtle' : 'danger'}
      label={`${label} varsayılana dön`}
      disabled={isDefault}
      onPress={() => onReturnDefault(portionId)}
    />
  );

  // The cells carry the flex values of `columns` in the order of `HEADINGS`; moving one here means
  // moving its heading too.
  if (isTablet) {
    return (
      <View style={[surface, ns.rowCenter, ns.gap2]}>
        <AppText variant="detail" lines={2} style={columns.category}>
          {categoryName}
        </AppText>
        <View style={[columns.code, ns.row]}>{code ? <Badge text={code} style={styles.code} /> : null}</View>
        <AppText weight="medium" lines={2} style={columns.name}>
          {name}
        </AppText>
        <AppText variant="detail" lines={2} style={columns.portion}>
          {portionName}
        </AppText>
        {priceField}
        <View style={columns.control}>{salableSwitch}</View>
        <View style={columns.control}>{returnButton}</View>
      </View>
    );
  }
  // The phone layout leaves out the code. Empty parts are filtered before joining, so a row
  // without a category shows `Tam` and not ` - Tam`.
  return (
    <View style={[surface, ns.gap1]}>
      <View style={ns.rowCenter}>
        <View style={ns.flex1}>
          <AppText weight="medium" lines={2}>
            {name}
          </AppText>
          <AppText variant="detail">{[categoryName, portionName].filter(Boolean).join(' - ')}</AppText>
        </View>
        {returnButton}
      </View>
      <View style={[ns.rowCenter, ns.gap2]}>
        {priceField}
        <AppText variant="detail" align="right" style={ns.flex1}>
          {isSalable ? 'Aktif' : 'Pasif'}
        </AppText>
        {salableSwitch}
      </View>
    </View>
  );
});

/**
 * Uses the same row padding and gap as the tablet rows; a different value here would shift the
 * headings away from their cells.
 */
export function PriceColumnHeader() {
  const theme = useThemeTokens();
  return (
    <View style={[styles.row, ns.rowCenter, ns.gap2, theme.bgScreen, theme.borderDefault]}>
      {HEADINGS.map(([heading, column]) => (
        <View key={heading} style={columns[column]}>
          <AppText variant="caption" weight="semibold">
            {heading}
          </AppText>
        </View>
      ))}
    </View>
  );
}

/**
 * The heading text is also the React key, so it must be unique, while a column may repeat, as
 * `control` does. `as const` keeps the column names as literals that can index `columns`.
 */
const HEADINGS = [
  ['Kategori', 'category'],
  ['Kod', 'code'],
  ['Ad', 'name'],
  ['Porsiyon', 'portion'],
  ['Fiyat', 'price'],
  ['Satış', 'control'],
  ['Varsayılan', 'control'],
] as const;

/**
 * The seven tablet cells share 11 parts, since `control` is used twice. The name gets 2.5 of them,
 * about 23% of the width left after padding and gaps.
 */
const columns = StyleSheet.create({
  category: { flex: 2 },
  code: { flex: 1.5 },
  name: { flex: 2.5 },
  portion: { flex: 1.5 },
  price: { flex: 1.5 },
  control: { flex: 1, alignItems: 'center' },
});

const styles = StyleSheet.create({
  row: { paddingVertical: 6, paddingHorizontal: 20, borderBottomWidth: 1 },
  code: { flexShrink: 1 },
  phonePrice: { width: 120 },
});
