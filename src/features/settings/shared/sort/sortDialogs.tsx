/*
 * Builds the dialogs that sort departments, tables, regions and products from one factory,
 * `sortDialog`. Each turns its items into the common row shape and hands them to `SortSheet`,
 * where the user drags them. On save the rows become id and position pairs under the id field that
 * the dialog was made with. Because the sheets share one list in the store, only one of them may
 * be mounted at a time.
 */
import type { QueryKey } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import { queryKeys } from '@/data/queryKeys';
import type { NativeSortItem } from '@/features/settings/store/ui5/sortList';
import { AppText } from '@/ui/controls/AppText';
import { Picture } from '@/ui/controls/Picture';
import { Badge } from '@/ui/feedback/Badge';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { whileVisible } from '../whileVisible';
import { SortSheet } from './SortSheet';

interface Named {
  id?: string | null;
  name?: string | null;
}

/**
 * The name sits in the nested `product`, while price, image and order belong to the outer record.
 */
interface Product {
  id: string;
  product?: { name?: string | null } | null;
  price?: number | null;
  image?: string | null;
  order?: number | null;
}

/**
 * `Position<'tableId'>` has a string `tableId` and a number `order`.
 */
type Position<IdField extends string> = Record<IdField, string> & { order: number };

interface SortDialogProps<IdField extends string> {
  /** Gets every row's position, from 1. The dialog closes if this resolves to true. */
  onSave: (positions: Position<IdField>[]) => unknown;
  onHide: () => void;
  isSaving?: boolean;
}

/**
 * These calls run while the module loads, before the helpers below are reached. That works because
 * `sortDialog`, `toNamedRows` and `toProductRows` are hoisted function declarations; as `const`
 * arrows they would throw here.
 */
export const SortDepartmentModalInner = sortDialog(
  'Departmanları Sırala',
  'departments',
  'departmentId',
  queryKeys.settingsDepartments(),
  toNamedRows,
);
export const SortTableModalInner = sortDialog(
  'Masaları Sırala',
  'tables',
  'tableId',
  queryKeys.tables(),
  toNamedRows,
);
export const SortRegionModalInner = sortDialog(
  'Alanları Sırala',
  'regions',
  'regionId',
  queryKeys.regions(),
  toNamedRows,
);
export const SortProductModalInner = sortDialog(
  'Ürünleri Sırala',
  'products',
  'productId',
  queryKeys.products(),
  toProductRows,
  (row) => <ProductRow {...row} />,
);

/**
 * `listProp` names the prop that carries the items and `idField` the key of each saved id. Both
 * are inferred as literal types, so a caller of the table dialog must pass `tables` and gets
 * `tableId` back. Call it at module level: a call during a render would make a new component type
 * and remount the sheet.
 */
function sortDialog<ListProp extends string, IdField extends string, Item>(
  title: string,
  listProp: ListProp,
  idField: IdField,
  queryKey: QueryKey,
  toRows: (items: readonly Item[]) => NativeSortItem[],
  renderRow?: (row: NativeSortItem) => ReactNode,
) {
  // Numbered anew, because rows that another till has added come with their own number.
  const toPosition = ({ id }: NativeSortItem, at: number) =>
    ({ [idField]: id, order: at + 1 }) as Position<IdField>;
  return whileVisible((dialog: SortDialogProps<IdField> & Record<ListProp, readonly Item[]>) => (
    <SortSheet
      title={title}
      queryKey={queryKey}
      storedRows={toRows(dialog[listProp])}
      renderRow={renderRow}
      isSaving={dialog.isSaving}
      onSave={(rows) => dialog.onSave(rows.map(toPosition))}
      onHide={dialog.onHide}
    />
  ));
}

/**
 * Keeps the order in which the items come and numbers them from 1.
 */
function toNamedRows(items: readonly Named[]): NativeSortItem[] {
  return items.map(({ id, name }, at) => ({ id: id ?? '', name: name ?? '', order: at + 1 }));
}

function toProductRows(products: readonly Product[]): NativeSortItem[] {
  // `sort` works in place, so it gets a copy and the caller's list stays as it is. A product
  // without an order counts as 0: orders 20, 5 and none become none, 5, 20 and are numbered 1, 2,
  // 3. Equal orders keep their sequence.
  return [...products]
    .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
    .map(({ id, product, price, image }, at) => ({
      id,
      name: product?.name ?? '',
      price: price ?? 0,
      image: image || undefined,
      order: at + 1,
    }));
}

/**
 * The badge shows the row's current position, since a drop renumbers the rows.
 */
function ProductRow({ name, order, price = 0, image }: NativeSortItem) {
  const theme = useThemeTokens();
  return (
    <>
      <Badge tone="accent" text={order} />
      <View style={[styles.thumbnail, theme.bgSurfaceSecondary]}>
        <Picture uri={image} iconSize={18} />
      </View>
      <View style={ns.flex1}>
        <AppText weight="medium" lines={1}>
          {name}
        </AppText>
        <AppText variant="detail">{`${formatAmount(price)} TL`}</AppText>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  thumbnail: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.small,
    overflow: 'hidden',
  },
});
