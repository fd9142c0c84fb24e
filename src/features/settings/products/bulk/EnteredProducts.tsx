/*
 * Lists the products entered so far, with a search over name and code and with edit and delete
 * buttons on each row. Rows and search text come from the store; deleting goes straight to
 * bulkEntry, while editing is handed to the parent, which also scrolls to the box.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import { searchItems } from '@/features/settings/shared/searchItems';
import type { ListProductRow } from '@/features/settings/store/productForms';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { AppText } from '@/ui/controls/AppText';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { IconButton } from '@/ui/controls/IconButton';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { MAX_PRODUCTS, removeRow, setListFields } from './bulkEntry';

type OnEdit = { onEdit: (row: ListProductRow) => void };

export function EnteredProducts({ onEdit }: OnEdit) {
  const rows = useSettingsUI1Store((store) => store.su1Product.listForm.products);
  // Kept in the store and not in local state, so that submitBox and removeRow can clear it. A new
  // row is therefore not hidden by an old search.
  const searchText = useSettingsUI1Store((store) => store.su1Product.listForm.searchText);
  const matches = searchItems(rows, searchText, ({ name, code }) => [name, code]);
  // The counters use all rows, not the matches: with 3 rows they show 3/50 and 47 remaining,
  // whatever is searched for. The empty state tells an empty list from a search without a match.
  return (
    <View style={ns.gap2}>
      <View style={ns.rowCenter}>
        <AppText
          variant="subtitle"
          style={ns.flex1}
        >{`Ürün Listesi (${rows.length}/${MAX_PRODUCTS})`}</AppText>
        <AppText variant="label">{`Kalan: ${MAX_PRODUCTS - rows.length}`}</AppText>
      </View>
      {rows.length > 0 ? (
        <SearchField
          placeholder="Ürün Ara..."
          value={searchText}
          onChangeText={(text) => setListFields({ searchText: text })}
        />
      ) : null}
      {matches.map((row) => (
        <EnteredRow key={row.tempId} row={row} onEdit={onEdit} />
      ))}
      {matches.length === 0 ? (
        <EmptyState
          icon="Package"
          title={rows.length === 0 ? 'Henüz ürün eklenmedi' : 'Aramayla eşleşen ürün bulunamadı'}
        />
      ) : null}
    </View>
  );
}

/**
 * The memo helps as long as the row object and onEdit stay the same. The buttons pass the row and
 * not its position, because a position among the matches differs from the one in the full list;
 * bulkEntry finds the row by tempId. A VAT name is stored as an empty string when its template was
 * not found, and "KDV" is shown instead.
 */
const EnteredRow = memo(({ row, onEdit }: OnEdit & { row: ListProductRow }) => (
  <Card isPadded={false} style={styles.row} testID="entered-product">
    <View style={[ns.flex1, ns.gap0h]}>
      <AppText weight="semibold" lines={1}>
        {row.name}
      </AppText>
      <View style={styles.details}>
        <AppText variant="detail" lines={1}>
          {row.code}
        </AppText>
        <AppText variant="detail" tone="default" weight="semibold">{`${formatAmount(row.price)} TL`}</AppText>
        <AppText variant="detail">{row.vatTemplateName || 'KDV'}</AppText>
      </View>
    </View>
    <IconButton icon="Pencil" size={18} label={`${row.name} düzenle`} onPress={() => onEdit(row)} />
    <IconButton
      icon="Trash2"
      size={18}
      tone="danger"
      label={`${row.name} sil`}
      onPress={() => removeRow(row)}
    />
  </Card>
));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 8, paddingLeft: 12 },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
});
