/*
 * Gives components and plain functions access to the add and edit forms, which live in the
 * settings store. A form holds its rows twice: products are the rows to save, tempProducts the
 * menu's rows to compare them with. The loader fills both with the same rows, and changeRow
 * compares the two after an edit.
 */
import { useCallback, useEffect, useRef } from 'react';
import { priceTagService } from '@/data/priceTags/priceTagService';
import { type PriceTagForm, type PriceTagFormKey, toFormName } from '../store/ui1/priceTags';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { hasMenuValues, withoutRepeatedPortions } from './priceListRequests';

/**
 * Holds the getter, not a state, so each store() call sees the newest values even outside a
 * render.
 */
const store = useSettingsUI1Store.getState;

export const readForm = (form: PriceTagFormKey) => store().su1PriceTag[toFormName(form)];

export const setFormFields = (form: PriceTagFormKey, data: Partial<PriceTagForm>) =>
  store().setPriceTagSettFormField({ form, data });

/**
 * Selects a single field, so a change to another field need not render the caller again.
 */
export const useFormField = <Field extends keyof PriceTagForm>(form: PriceTagFormKey, field: Field) =>
  useSettingsUI1Store((state) => state.su1PriceTag[toFormName(form)][field]);

type RowChange = { field: 'price'; value: number } | { field: 'isSalable'; value: boolean };

/**
 * The form is read only after the first update, so the comparison sees the new value. With a menu
 * price of 50, typing 60 sets isDefault to false and typing 50 again sets it back to true, if
 * isSalable matches too. A row missing from either list keeps its isDefault.
 */
export function changeRow(form: PriceTagFormKey, portionId: string, change: RowChange): void {
  const update = store().updatePriceTagSettFormProduct;
  update({ form, portionId, ...change });
  const { products, tempProducts } = readForm(form);
  const [row, menuRow] = [products, tempProducts].map((rows) =>
    rows.find((one) => one.portionId === portionId),
  );
  if (row && menuRow) update({ form, portionId, field: 'isDefault', value: hasMenuValues(row, menuRow) });
}

/**
 * Returns a function that selects a menu for a new price list and loads its rows; a failed read leaves none.
 * Only the newest load of the open dialog writes to the form.
 */
export function useMenuRowsLoader() {
  const newestLoad = useRef(0);
  // Unmounting raises the counter, so a pending load 1 finds 2 and drops its answer.
  useEffect(() => () => void newestLoad.current++, []);

  return useCallback(async (menuId: string) => {
    const load = ++newestLoad.current;
    // Empties the rows together with the new id, so the previous menu's rows never stand under it
    // while loading.
    setFormFields('add', { selectedMenuId: menuId, loading: true, products: [], tempProducts: [] });
    const result = await priceTagService.getProductsByMenuId(menuId, 'All').catch(() => null);
    if (load !== newestLoad.current) return;
    const menuRows = result?.success ? withoutRepeatedPortions(result.data) : [];
    setFormFields('add', { products: menuRows, tempProducts: menuRows, loading: false });
  }, []);
}
