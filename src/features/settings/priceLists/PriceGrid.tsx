/*
 * Shows the rows of one price list form as a searchable grid. Rows, search text and loading flag
 * are read from the store form that `form` names, and edits go back to that form by portion id, so
 * the component holds no state of its own. On a tablet the fields and column headings stay above a
 * list that scrolls by itself; on a phone the fields are the list's header.
 */
import { FlashList } from '@shopify/flash-list';
import { type ReactElement, useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PriceGridRow } from '@/data/priceTags/priceTagTypes';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { bar, box, repeat } from '@/ui/skeletons/skeletonParts';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { searchItems } from '../shared/searchItems';
import type { PriceTagFormKey } from '../store/ui1/priceTags';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { PriceColumnHeader, PriceTagProductRowInner } from './PriceTagProductRow';
import { changeRow, useFormField } from './priceListForm';

interface PriceGridProps {
  form: PriceTagFormKey;
  /** Shown above the rows. On a phone they scroll with the rows, or the keyboard would leave no room. */
  fields: ReactElement;
  /** Explains why there are no rows. */
  emptyHint?: string;
}

export function PriceGrid({ form, fields, emptyHint }: PriceGridProps) {
  const { isTablet } = useDeviceType();
  const rows = useFormField(form, 'products');
  const searchText = useFormField(form, 'searchText');
  const isLoading = useFormField(form, 'loading');
  // The search narrows what is shown, not the form: a save reads the form's own rows, so hidden
  // ones are still sent.
  const shown = useMemo(() => searchItems(rows, searchText, searchedTexts), [rows, searchText]);

  // The handlers take the portion id as an argument, so one set serves all rows and changes only
  // with `form`. New functions on each render would defeat the memo of the rows.
  const edits = useMemo(
    () => ({
      onPriceChange: (portionId: string, value: number) =>
        changeRow(form, portionId, { field: 'price', value }),
      onSalableToggle: (portionId: string, value: boolean) =>
        changeRow(form, portionId, { field: 'isSalable', value }),
      onReturnDefault: (portionId: string) =>
        useSettingsUI1Store.getState().revertPriceTagSettFormProduct({ form, portionId }),
    }),
    [form],
  );
  // Depends on neither the rows nor the search text, so typing a price leaves the render function
  // the same.
  const renderRow = useCallback(
    ({ item }: { item: PriceGridRow }) => (
      <PriceTagProductRowInner product={item} isTablet={isTablet} {...edits} />
    ),
    [isTablet, edits],
  );
  return (
    <>
      {isTablet ? (
        <View style={styles.fields}>
          {fields}
          <PriceColumnHeader />
        </View>
      ) : null}
      <View style={isTablet ? styles.tabletList : ns.flex1}>
        <FlashList
          data={isLoading ? NO_ROWS : shown}
          keyExtractor={keyOf}
          renderItem={renderRow}
          ListHeaderComponent={isTablet ? null : fields}
          ListHeaderComponentStyle={styles.fields}
          ListEmptyComponent={
            isLoading ? (
              <RowsSkeleton />
            ) : (
              <EmptyState icon="Package" title="Ürün bulunamadı" text={emptyHint} />
            )
          }
          maintainVisibleContentPosition={KEEP_SCROLL_OFFSET}
          keyboardShouldPersistTaps="handled"
        />
      </View>
    </>
  );
}

/**
 * Passed while loading, so that the list counts as empty and shows the skeleton instead of earlier
 * rows. One shared array keeps its identity between renders.
 */
const NO_ROWS: PriceGridRow[] = [];
/**
 * Stops the list from moving its scroll offset to hold visible rows in place when the data
 * changes, as when a search shortens it.
 */
const KEEP_SCROLL_OFFSET = { disabled: true };
/**
 * The widths add up to 96%, which leaves 4% of the row for the gaps between the seven bars.
 */
const BAR_WIDTHS = ['18%', '12%', '22%', '14%', '14%', '8%', '8%'] as const;

/**
 * A product with two portions fills two rows, so the portion id is the key and must not occur
 * twice in the rows.
 */
const keyOf = (row: PriceGridRow) => row.portionId;
const searchedTexts = (row: PriceGridRow) => [row.name, row.code, row.categoryName, row.portionName];

const RowsSkeleton = () =>
  box(ns.px5, ...repeat(5, () => box(styles.skeletonRow, ...BAR_WIDTHS.map((width) => bar(width, 16)))));

const styles = StyleSheet.create({
  // The open menu list covers the rows.
  fields: { zIndex: 1 },
  tabletList: { height: 400, flexShrink: 1 },
  skeletonRow: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 18 },
});
