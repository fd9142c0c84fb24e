/*
 * Lists the price lists as cards that can be searched, switched on or off, edited and deleted, and
 * hosts the add and edit dialogs. Lists and menus come from queries, while the search text, the
 * open dialog and the edited id live in the settings store. Card actions either write to the
 * store, which opens a dialog, or run a mutation with a message about its outcome. A listed price
 * list comes without its entries, so the switch reads the full record before it writes.
 */
import { memo } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { useMenusQuery } from '@/data/catalogue/catalogueQueries';
import type { Menu } from '@/data/catalogue/catalogueTypes';
import { useDeletePriceTagMutation, useUpdatePriceTagMutation } from '@/data/priceTags/priceTagMutations';
import { usePriceTagsQuery } from '@/data/priceTags/priceTagQueries';
import { priceTagService } from '@/data/priceTags/priceTagService';
import type { PriceTag } from '@/data/priceTags/priceTagTypes';
import { AppText } from '@/ui/controls/AppText';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { confirmAndDelete, deleteAction, editAction, showCardActions } from '../shared/cardActions';
import { runWithToast } from '../shared/runWithToast';
import { SettingsCard } from '../shared/SettingsCard';
import { SettingsListPage } from '../shared/SettingsListPage';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { AddPriceTagModalInner, EditPriceTagModalInner } from './priceListDialogs';
import { toToggleRequest } from './priceListRequests';

const store = useSettingsUI1Store.getState;
/**
 * A shared empty array, so that `menus` keeps its identity from render to render while the query
 * has no data.
 */
const NO_MENUS: Menu[] = [];
const TOGGLE_FAILED = 'Durum güncellenirken bir hata oluştu';

export function PriceTagSettingsPageInner() {
  const lists = usePriceTagsQuery('All');
  const { data: menus = NO_MENUS, isLoading: areMenusLoading } = useMenusQuery('All');
  const searchText = useSettingsUI1Store((state) => state.su1PriceTag.searchText);
  const isAdding = useSettingsUI1Store((state) => state.su1PriceTag.addModalVisible);
  // Gives null while the dialog is hidden, whatever id is selected. The result is a string or
  // null, so other changes in this state do not render the page through this selector.
  const editedId = useSettingsUI1Store(({ su1PriceTag: page }) =>
    page.editModalVisible ? page.selectedPriceTagId : null,
  );
  // Taken from the current query data, so it is undefined when the list is no longer there; the
  // dialog accepts that.
  const edited = lists.data?.find(({ id }) => id === editedId);
  const update = useUpdatePriceTagMutation();
  const deletion = useDeletePriceTagMutation();

  // A new list takes its rows from a menu, so without one the dialog would have nothing to price.
  const add = () => {
    if (menus.length > 0) store().setPriceTagSettAddModalVisible(true);
    else getAlertService().warning('Önce menü oluşturmanız gerekmektedir');
  };
  const toggle = (listed: PriceTag) =>
    runWithToast(
      async () => {
        // The update sends the entries along with the list, so they are read first. Throwing on a
        // failed read stops the update and shows the failure message.
        const stored = await readWithEntries(listed.id);
        if (!stored) throw new Error(TOGGLE_FAILED);
        // The state that the user saw on the card overrides the stored one before the request is
        // built: a list shown as active is sent with `isActive: false`, even if another till has
        // switched it meanwhile.
        await update.mutateAsync(
          toToggleRequest({ ...stored, isActive: listed.isActive }, stored.priceTagProducts),
        );
      },
      { failure: TOGGLE_FAILED },
    );
  const remove = ({ id, name }: PriceTag) =>
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Fiyat Tanımı Sil',
      question: `"${name}" fiyat tanımını silmek istediğinizden emin misiniz?`,
      success: 'Fiyat tanımı başarıyla silindi',
      failure: 'Fiyat tanımı silinirken bir hata oluştu',
    });
  const showActions = (list: PriceTag) =>
    showCardActions(list.name, [editAction(() => showEditDialog(list.id)), deleteAction(() => remove(list))]);
  // The `key` on the edit dialog mounts it anew for another id, so nothing that the component held
  // for the former list is kept.
  return (
    <>
      <SettingsListPage
        icon="Tag"
        title="Fiyat Tanımları"
        items={lists.data}
        isLoading={lists.isLoading || areMenusLoading}
        error={lists.error}
        errorText="Fiyat tanımları yüklenirken bir hata oluştu"
        search={{
          placeholder: 'Fiyat Tanımı Ara',
          text: searchText,
          onChange: store().setPriceTagSettSearchText,
        }}
        onAdd={add}
        renderCard={(list) => (
          <PriceListCard list={list} onMore={() => showActions(list)} onToggle={() => toggle(list)} />
        )}
      />
      <AddPriceTagModalInner
        visible={isAdding}
        menus={menus}
        onHide={() => store().setPriceTagSettAddModalVisible(false)}
      />
      <EditPriceTagModalInner
        key={editedId}
        visible={editedId !== null}
        priceTag={edited}
        onHide={() => showEditDialog(null)}
      />
    </>
  );
}

export default memo(PriceTagSettingsPageInner);

function PriceListCard({ list, onMore, onToggle }: { list: PriceTag; onMore(): void; onToggle(): void }) {
  // A list without the flag is shown as passive.
  const isActive = Boolean(list.isActive);
  const status = (
    <>
      <AppText variant="detail">{isActive ? 'Aktif' : 'Pasif'}</AppText>
      <Toggle accessibilityLabel={`${list.name} aktif`} value={isActive} onValueChange={onToggle} />
    </>
  );
  return (
    <SettingsCard title={list.name} isPassive={!isActive} onMore={onMore} footer={status}>
      {isActive ? null : (
        <AppText variant="detail" tone="danger">
          Pasif
        </AppText>
      )}
    </SettingsCard>
  );
}

/** Null closes the dialog. */
function showEditDialog(priceTagId: string | null) {
  // The id is set before the visibility, so the dialog does not become visible with the id chosen
  // before.
  store().setPriceTagSettSelectedId(priceTagId);
  store().setPriceTagSettEditModalVisible(priceTagId !== null);
}

/** Returns null if the read fails. */
async function readWithEntries(priceTagId: string) {
  const result = await priceTagService.getPriceTagById(priceTagId);
  // A successful answer without data counts as a failed read. A record without entries is
  // different: it gives an empty array, and the switch goes ahead.
  if (!result.success || !result.data) return null;
  return { ...result.data, priceTagProducts: result.data.priceTagProducts ?? [] };
}
