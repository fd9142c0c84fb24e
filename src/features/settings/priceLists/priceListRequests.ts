import type {
  PriceGridRow,
  PriceTag,
  PriceTagProduct,
  WrittenPriceTag,
} from '@/data/priceTags/priceTagTypes';
import type { PriceTagForm } from '../store/ui1/priceTags';

/** A list has one price per portion id, even if several products share that id. */
export const withoutRepeatedPortions = (rows: PriceGridRow[]): PriceGridRow[] => [
  ...byPortion(rows).values(),
];

/** Gives each of the menu's rows the values of its first entry, if that has a price of its own. */
export function withEntries(menuRows: PriceGridRow[], entries: readonly PriceTagProduct[]): PriceGridRow[] {
  const entryOf = byPortion(entries);
  return menuRows.map((row) => {
    const entry = entryOf.get(row.portionId);
    if (!entry?.useThisPrice) return row;
    const { price, isSalable = false, isActivePortion = false } = entry;
    return { ...row, price, isSalable, isActivePortion, isDefault: false };
  });
}

export const hasMenuValues = (row: PriceGridRow, menuRow: PriceGridRow): boolean =>
  row.price === menuRow.price && row.isSalable === menuRow.isSalable;

export function countChangedRows(rows: PriceGridRow[], menuRows: PriceGridRow[]): number {
  const menuRowOf = byPortion(menuRows);
  return rows.filter((row) => {
    const menuRow = menuRowOf.get(row.portionId);
    return menuRow && (!hasMenuValues(row, menuRow) || row.isActivePortion !== menuRow.isActivePortion);
  }).length;
}

/** Without a menu there are no rows, and thus no save. */
export const toNewPriceListRequest = (form: PriceTagForm): WrittenPriceTag => ({
  menuId: form.selectedMenuId ?? '',
  name: form.priceTagName.trim(),
  products: toEntries(form, ''),
});

export const toChangedPriceListRequest = (
  form: PriceTagForm,
  { id, menuId, isActive }: PriceTag,
): WrittenPriceTag => ({
  id,
  menuId,
  name: form.priceTagName.trim(),
  isActive,
  products: toEntries(form, id),
});

/** The cloud has no status request for a price list, so the whole list is sent again. */
export const toToggleRequest = (
  { id, menuId, name, isActive }: PriceTag,
  entries: readonly PriceTagProduct[],
): WrittenPriceTag => ({
  id,
  menuId,
  name,
  isActive: !isActive,
  products: entries.map((entry) => ({ ...entry, id: entry.id || '', priceTagId: id })),
});

function toEntries({ products, tempProducts }: PriceTagForm, priceTagId: string): PriceTagProduct[] {
  const menuRowOf = byPortion(tempProducts);
  return products.map((row) => {
    const { portionId, price, isActivePortion, isSalable, isDefault = true } = row;
    // Another till may have returned the row to the menu's values since its price was typed.
    const useThisPrice = !isDefault || !hasMenuValues(row, menuRowOf.get(portionId) ?? row);
    return { id: '', priceTagId, portionId, price, isActivePortion, isSalable, useThisPrice };
  });
}

/** The first item of each portion. */
function byPortion<Item extends { portionId: string }>(items: readonly Item[]) {
  const first = new Map<string, Item>();
  for (const item of items) if (!first.has(item.portionId)) first.set(item.portionId, item);
  return first;
}
