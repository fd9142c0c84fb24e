/*
 * Provides the dialogs that create and edit a price list, both built from `RecordDialog` and
 * `PriceGrid`. Their forms live in the settings store, where `products` holds the edited rows and
 * `tempProducts` the menu's rows they are compared with. The add dialog loads rows for a chosen
 * menu; the edit dialog waits for the menu's rows and the list's record and merges them. Both
 * check the form with `findProblems` and write through `useSave`, which handles the loading flag,
 * the message and the refresh of the cached lists.
 */
import { useLayoutEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { HttpResult } from '@/core/http/httpTypes';
import type { Menu } from '@/data/catalogue/catalogueTypes';
import { invalidatePriceTags } from '@/data/invalidations';
import { usePriceTagByIdQuery, usePriceTagProductsQuery } from '@/data/priceTags/priceTagQueries';
import { priceTagService } from '@/data/priceTags/priceTagService';
import type { PriceGridRow, PriceTag } from '@/data/priceTags/priceTagTypes';
import { queryKeys } from '@/data/queryKeys';
import { AppText } from '@/ui/controls/AppText';
import { useDeviceType } from '@/ui/useDeviceType';
import { useIsMounted } from '@/ui/useIsMounted';
import { dialogForm } from '../shared/dialogForm';
import type { Problems } from '../shared/formFields';
import { findPriceProblem } from '../shared/PriceField';
import { RecordDialog } from '../shared/RecordDialog';
import { runWithToast } from '../shared/runWithToast';
import { whileVisible } from '../shared/whileVisible';
import type { PriceTagForm, PriceTagFormKey } from '../store/ui1/priceTags';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { PriceGrid } from './PriceGrid';
import { AddFields, EditFields } from './priceListFields';
import { readForm, setFormFields, useFormField, useMenuRowsLoader } from './priceListForm';
import {
  countChangedRows,
  toChangedPriceListRequest,
  toNewPriceListRequest,
  withEntries,
  withoutRepeatedPortions,
} from './priceListRequests';

const addForm = dialogForm(useSettingsUI1Store, (state) => state.su1PriceTag.addForm);
const editForm = dialogForm(useSettingsUI1Store, (state) => state.su1PriceTag.editForm);

export const AddPriceTagModalInner = whileVisible(function AddPriceListDialog({
  menus,
  onHide,
}: {
  menus: readonly Menu[];
  onHide: () => void;
}) {
  const save = useSave('add');
  const loadRows = useMenuRowsLoader();
  // Fixes the menu of the first render. If the effect depended on `menus`, a refreshed menu list
  // would load the rows again and discard typed prices.
  const firstMenuId = useRef(menus[0]?.id);
  // A layout effect starts the load before the first paint, so the dialog does not first show the
  // rows left in the store.
  useLayoutEffect(() => {
    if (firstMenuId.current) void loadRows(firstMenuId.current);
  }, [loadRows]);

  const rows = useFormField('add', 'products');
  const menuRows = useFormField('add', 'tempProducts');
  // With menu prices 25 and 360, editing both rows gives 2; typing 360 back into the second gives
  // 1. At 0 the dialog cannot be confirmed, since the list would not differ from the menu.
  const changedCount = useMemo(() => countChangedRows(rows, menuRows), [rows, menuRows]);
  // The search is cleared because it was typed for the former menu and could hide the new rows.
  const selectMenu = (menu: Menu) => {
    setFormFields('add', { searchText: '', dropdownOpen: false });
    void loadRows(menu.id);
  };
  // The view around the grid claims a touch only while the menu list is open, so a tap beside the
  // list closes it. At other times touches pass as usual.
  return (
    <RecordDialog
      {...useFrame('add')}
      title="Fiyat Tanımı Ekle"
      subtitle="Yeni fiyat tanımı oluşturun ve ürün fiyatlarını belirleyin"
      footerExtra={
        <AppText variant="detail">
          {changedCount > 0
            ? `${changedCount} ürün değiştirildi`
            : 'Değişiklik yapmak için ürün fiyatlarını düzenleyin'}
        </AppText>
      }
      canConfirm={changedCount > 0}
      dialogForm={addForm}
      onSave={(form) =>
        save(() => priceTagService.createPriceTag(toNewPriceListRequest(form)), {
          success: 'Fiyat tanımı başarıyla oluşturuldu',
          failure: 'Fiyat tanımı oluşturulurken bir hata oluştu',
        })
      }
      onHide={onHide}
    >
      {({ form }) => (
        <View
          style={styles.body}
          onStartShouldSetResponder={() => form.dropdownOpen}
          onResponderRelease={() => setFormFields('add', { dropdownOpen: false })}
        >
          <PriceGrid form="add" fields={<AddFields menus={menus} onSelect={selectMenu} />} />
        </View>
      )}
    </RecordDialog>
  );
});

interface Edited {
  /**
   * The listed copy until the full record has been read.
   */
  priceTag: PriceTag;
  /** Missing until the menu's rows and the list's entries are known. */
  menuRows: PriceGridRow[] | undefined;
}

/**
 * While the menu rows are missing, `products` and `tempProducts` are left out altogether, so
 * filling the form gives the name without touching the rows.
 */
const toEditForm = ({ priceTag, menuRows }: Edited): Partial<PriceTagForm> => ({
  priceTagName: priceTag.name,
  ...(menuRows && {
    tempProducts: menuRows,
    products: withEntries(menuRows, priceTag.priceTagProducts ?? []),
  }),
});

export const EditPriceTagModalInner = whileVisible(function EditPriceListDialog({
  priceTag: listed,
  onHide,
}: {
  /** The list's copy, which comes without its entries. */
  priceTag: PriceTag | undefined;
  onHide: () => void;
}) {
  const save = useSave('edit');
  const record = usePriceTagByIdQuery(listed?.id);
  const rows = usePriceTagProductsQuery(listed?.menuId);
  const edited = useMemo(() => {
    // Both reads are needed: menu rows alone would show the menu's prices as if the list had none
    // of its own. A portion that the menu repeats is reduced to one row.
    const menuRows = record.data && rows.data ? withoutRepeatedPortions(rows.data) : undefined;
    // Undefined without a listed price list, in which case `onSave` writes nothing. The memo keeps
    // the same object until one of its inputs changes.
    return listed && { priceTag: record.data ?? listed, menuRows };
  }, [listed, record.data, rows.data]);
  const isLoading = record.isLoading || rows.isLoading;
  // The form has one `loading` flag for reading and saving: it shows the skeleton in the grid and
  // is passed to the frame as `isSaving`.
  useLayoutEffect(() => editForm.set({ loading: isLoading }), [isLoading]);
  // Saving without rows would delete the stored prices.
  const hasRows = useFormField('edit', 'tempProducts').length > 0;
  // The query keys name the lists, this record and the menu's products. `onSave` builds the
  // request from the form together with `edited.priceTag`, which supplies the fields that the form
  // does not edit.
  return (
    <RecordDialog
      {...useFrame('edit')}
      title="Fiyat Tanımı Düzenle"
      subtitle="Mevcut fiyat tanımını düzenleyin ve ürün fiyatlarını güncelleyin"
      footerExtra={<AppText variant="detail">Değişiklikleri kaydetmek için Kaydet butonuna basın</AppText>}
      canConfirm={hasRows}
      dialogForm={editForm}
      record={edited}
      toForm={toEditForm}
      // Another till may have added a product to the menu and given it a price in this list.
      queryKeys={[
        queryKeys.priceTags('All'),
        queryKeys.priceTag(listed?.id),
        queryKeys.priceTagProducts(listed?.menuId),
      ]}
      onSave={(form) =>
        edited &&
        save(() => priceTagService.updatePriceTag(toChangedPriceListRequest(form, edited.priceTag)), {
          success: 'Fiyat tanımı başarıyla güncellendi',
          failure: 'Fiyat tanımı güncellenirken bir hata oluştu',
        })
      }
      onHide={onHide}
    >
      {() => (
        <PriceGrid
          form="edit"
          fields={<EditFields />}
          emptyHint={hasRows ? undefined : 'Ürünleri yüklenemeyen bir fiyat tanımı kaydedilemez.'}
        />
      )}
    </RecordDialog>
  );
});

/**
 * Calls hooks, so it must run on each render of a dialog and not behind a condition. `scrolls` is
 * off because the grid brings its own scrolling list.
 */
const useFrame = (form: PriceTagFormKey) => ({
  maxWidth: 900,
  maxHeightRatio: 0.9,
  heightRatio: useDeviceType().isTablet ? undefined : 0.9,
  scrolls: false,
  isSaving: useFormField(form, 'loading'),
  findProblems,
});

const findProblems = ({ priceTagName, products }: PriceTagForm): Problems<PriceTagForm> => {
  // The row may be scrolled away or hidden by the search, so the warning names it.
  const wrong = products.find(({ price }) => findPriceProblem(price));
  // A name made of spaces counts as missing. Of several wrong prices just the first in form order
  // is reported, for example `Çay: ` followed by its problem. Falsy values mean that the field is
  // fine.
  return {
    nameError: !priceTagName.trim() && 'Fiyat tanımı adı zorunludur',
    products: wrong && `${wrong.name}: ${findPriceProblem(wrong.price)}`,
  };
};

/**
 * Returns the function that both dialogs save with; `form` decides whose rows and loading flag it
 * uses.
 */
function useSave(form: PriceTagFormKey) {
  const isMounted = useIsMounted();
  return async (write: () => Promise<HttpResult>, texts: { success: string; failure: string }) => {
    setFormFields(form, { loading: true });
    // Read from the store before the write starts, so the notice describes the rows as they were
    // when the user pressed save.
    const { products, tempProducts } = readForm(form);
    const switchedOff = products.filter(({ isSalable }) => !isSalable);
    // Counts the rows that are switched off and differ from the menu. Çay changed from 25 to 12.5
    // with its switch off gives 1; an unchanged row that is off adds nothing.
    const unusedCount = countChangedRows(switchedOff, tempProducts);
    const notice = `. "Satış" kapalı olduğu için ${unusedCount} fiyat uygulanmayacak.`;
    const success = texts.success + (unusedCount > 0 ? notice : '');
    const isSaved = await runWithToast(write, { ...texts, success });
    // The list also shows whether a save without a response was carried out.
    if (isSaved !== false) invalidatePriceTags();
    // The form outlives the dialog in the store. After the dialog is gone, a new one may be
    // loading with the same form, and this late write would clear its flag.
    if (isMounted()) setFormFields(form, { loading: false });
    return isSaved;
  };
}

const styles = StyleSheet.create({ body: { flexGrow: 1, flexShrink: 1 } });
