import { type ReactNode, useLayoutEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { HttpResult } from '@/core/http/httpTypes';
import { getAlertService } from '@/core/ports/alertService';
import type { Menu } from '@/data/catalogue/catalogueTypes';
import { invalidatePriceTags } from '@/data/invalidations';
import { usePriceTagByIdQuery, usePriceTagProductsQuery } from '@/data/priceTags/priceTagQueries';
import { priceTagService } from '@/data/priceTags/priceTagService';
import type { PriceGridRow, PriceTag } from '@/data/priceTags/priceTagTypes';
import { queryKeys } from '@/data/queryKeys';
import { AppText } from '@/ui/controls/AppText';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { useDeviceType } from '@/ui/useDeviceType';
import { useIsMounted } from '@/ui/useIsMounted';
import { dialogForm } from '../shared/dialogForm';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { runWithToast, type ToastTexts } from '../shared/runWithToast';
import { useFreshForm, useRecordForm } from '../shared/useRecordForm';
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

export const AddPriceTagModalInner = whileVisible(function AddPriceListDialog({
  menus,
  onHide,
}: {
  menus: readonly Menu[];
  onHide: () => void;
}) {
  const loadRows = useMenuRowsLoader();
  const firstMenuId = useRef(menus[0]?.id);
  useFreshForm(addForm.reset);
  useLayoutEffect(() => {
    if (firstMenuId.current) void loadRows(firstMenuId.current);
  }, [loadRows]);

  const rows = useFormField('add', 'products');
  const menuRows = useFormField('add', 'tempProducts');
  const changedCount = useMemo(() => countChangedRows(rows, menuRows), [rows, menuRows]);
  const selectMenu = (menu: Menu) => {
    setFormFields('add', { searchText: '', dropdownOpen: false });
    void loadRows(menu.id);
  };
  const prepare = (form: PriceTagForm) => {
    const menuId = form.selectedMenuId;
    if (!countChangedRows(form.products, form.tempProducts)) return 'En az bir ürün fiyatı değiştirilmelidir';
    if (!menuId) return 'Lütfen bir menü seçiniz';
    return () => priceTagService.createPriceTag(toNewPriceListRequest(form, menuId));
  };
  return (
    <PriceListDialog
      form="add"
      title="Fiyat Tanımı Ekle"
      subtitle="Yeni fiyat tanımı oluşturun ve ürün fiyatlarını belirleyin"
      note={
        changedCount > 0
          ? `${changedCount} ürün değiştirildi`
          : 'Değişiklik yapmak için ürün fiyatlarını düzenleyin'
      }
      canSave={changedCount > 0}
      prepare={prepare}
      success="Fiyat tanımı başarıyla oluşturuldu"
      failure="Fiyat tanımı oluşturulurken bir hata oluştu"
      onHide={onHide}
    >
      <View
        style={styles.body}
        onStartShouldSetResponder={() => readForm('add').dropdownOpen}
        onResponderRelease={() => setFormFields('add', { dropdownOpen: false })}
      >
        <PriceGrid form="add" fields={<AddFields menus={menus} onSelect={selectMenu} />} />
      </View>
    </PriceListDialog>
  );
});

const editForm = dialogForm(useSettingsUI1Store, (state) => state.su1PriceTag.editForm);

interface Edited {
  priceTag: PriceTag;
  /** Missing until the menu's rows and the list's entries are known. */
  menuRows: PriceGridRow[] | undefined;
}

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
  const record = usePriceTagByIdQuery(listed?.id);
  const rows = usePriceTagProductsQuery(listed?.menuId);
  const edited = useMemo(() => {
    const menuRows = record.data && rows.data ? withoutRepeatedPortions(rows.data) : undefined;
    return listed && { priceTag: record.data ?? listed, menuRows };
  }, [listed, record.data, rows.data]);
  // Another till may have added a product to the menu and given it a price in this list.
  useRecordForm(editForm, edited, toEditForm, [
    queryKeys.priceTag(listed?.id),
    queryKeys.priceTagProducts(listed?.menuId),
  ]);
  const isLoading = record.isLoading || rows.isLoading;
  useLayoutEffect(() => editForm.set({ loading: isLoading }), [isLoading]);
  const menuRows = useFormField('edit', 'tempProducts');
  if (!edited) return null;

  // Saving without rows would delete the stored prices.
  const hasRows = menuRows.length > 0;
  return (
    <PriceListDialog
      form="edit"
      title="Fiyat Tanımı Düzenle"
      subtitle="Mevcut fiyat tanımını düzenleyin ve ürün fiyatlarını güncelleyin"
      note="Değişiklikleri kaydetmek için Kaydet butonuna basın"
      canSave={hasRows}
      prepare={(form) => () =>
        priceTagService.updatePriceTag(toChangedPriceListRequest(form, edited.priceTag))
      }
      success="Fiyat tanımı başarıyla güncellendi"
      failure="Fiyat tanımı güncellenirken bir hata oluştu"
      onHide={onHide}
    >
      <PriceGrid
        form="edit"
        fields={<EditFields />}
        emptyHint={hasRows ? undefined : 'Ürünleri yüklenemeyen bir fiyat tanımı kaydedilemez.'}
      />
    </PriceListDialog>
  );
});

interface PriceListDialogProps extends ToastTexts {
  form: PriceTagFormKey;
  title: string;
  subtitle: string;
  note: string;
  canSave: boolean;
  /** Returns the request to run, or a warning. */
  prepare: (form: PriceTagForm) => string | (() => Promise<HttpResult>);
  onHide: () => void;
  children: ReactNode;
}

function PriceListDialog({
  form,
  note,
  canSave,
  prepare,
  success,
  failure,
  onHide,
  ...dialog
}: PriceListDialogProps) {
  const { isTablet } = useDeviceType();
  const isMounted = useIsMounted();
  const isLoading = useFormField(form, 'loading');

  const save = async () => {
    const alerts = getAlertService();
    const entered = readForm(form);
    if (!entered.priceTagName.trim()) {
      setFormFields(form, { nameError: true });
      return alerts.warning('Fiyat tanımı adı zorunludur');
    }
    // The row may be scrolled away or hidden by the search, so the warning names it.
    const unreadable = entered.products.find(({ price }) => Number.isNaN(price));
    if (unreadable) return alerts.warning(`${unreadable.name}: ${UNREADABLE_AMOUNT}`);
    const write = prepare(entered);
    if (typeof write === 'string') return alerts.warning(write);

    setFormFields(form, { loading: true });
    const isSaved = await runWithToast(write, { success, failure });
    // The list also shows whether a save without a response was carried out.
    if (isSaved !== false) invalidatePriceTags();
    if (isMounted.current) setFormFields(form, { loading: false });
    return isSaved;
  };
  return (
    <FormDialog
      {...dialog}
      maxWidth={900}
      maxHeightRatio={0.9}
      heightRatio={isTablet ? undefined : 0.9}
      scrolls={false}
      isBusy={isLoading}
      canConfirm={canSave}
      cancelsWhileBusy
      footerExtra={<AppText variant="detail">{note}</AppText>}
      onSave={save}
      onHide={onHide}
    />
  );
}

const styles = StyleSheet.create({ body: { flexGrow: 1, flexShrink: 1 } });
