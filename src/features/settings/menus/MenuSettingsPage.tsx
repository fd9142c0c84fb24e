/*
 * Shows a searchable list of menus and runs their creation, editing and deletion. The search text,
 * the visibility of both dialogs and the id of the menu being edited live in the `su1Menu` part of
 * the settings store, so a card action opens a dialog just by writing there. The records
 * themselves come from the menus query, and the edit dialog looks its menu up by id in the same
 * result that feeds the list. Writes go through mutations, wrapped in helpers that receive the
 * texts for success and failure.
 */
import { memo } from 'react';
import { useBranch } from '@/core/session/facadeHooks';
import { useMenusQuery } from '@/data/catalogue/catalogueQueries';
import type { Menu } from '@/data/catalogue/catalogueTypes';
import {
  useCreateMenuMutation,
  useDeleteMenuMutation,
  useUpdateMenuMutation,
} from '@/data/catalogue/menuMutations';
import { MONTHS } from '@/ui/clockTexts';
import { AppText } from '@/ui/controls/AppText';
import { confirmAndDelete, deleteAction, editAction, showCardActions } from '../shared/cardActions';
import { runWithToast } from '../shared/runWithToast';
import { SettingsCard } from '../shared/SettingsCard';
import { SettingsListPage } from '../shared/SettingsListPage';
import { toLowerCase } from '../shared/searchItems';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { AddMenuModalInner, EditMenuModalInner } from './menuForms';
import { toNewMenuRequest } from './menuRequests';

/**
 * Event handlers call `store()` to reach the setters at that moment without subscribing. Values
 * that must cause a render are read through the hook with a selector instead.
 */
const store = useSettingsUI1Store.getState;

export function MenuSettingsPageInner() {
  const { data: menus, isLoading, error } = useMenusQuery('All');
  const searchText = useSettingsUI1Store((state) => state.su1Menu.searchText);
  const deletion = useDeleteMenuMutation();

  // The request is passed as a function, so building this handler sends nothing; the mutation
  // starts when the helper calls it.
  const remove = ({ id, name }: Menu) =>
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Menü Sil',
      question: `"${name}" menüsünü silmek istediğinizden emin misiniz?`,
      success: 'Menü başarıyla silindi',
      failure: 'Menü silinirken bir hata oluştu',
    });
  // Editing passes on just the id, because the dialog finds the record itself. Deleting needs the
  // whole menu, since the question quotes its name.
  const showActions = (menu: Menu) =>
    showCardActions(menu.name, [editAction(() => showEditDialog(menu.id)), deleteAction(() => remove(menu))]);
  return (
    <>
      <SettingsListPage
        icon="Layers"
        title="Menüler"
        items={menus}
        isLoading={isLoading}
        error={error}
        errorText="Menüler yüklenirken bir hata oluştu"
        search={{
          placeholder: 'Menü Ara',
          text: searchText,
          onChange: store().setMenuSettSearchText,
          fold: toLowerCase,
        }}
        onAdd={() => store().setMenuSettAddModalVisible(true)}
        renderCard={(menu) => (
          <SettingsCard
            title={menu.name}
            details={[toLongDate(menu.createdDate)]}
            isPassive={!menu.isActive}
            onMore={() => showActions(menu)}
          >
            {menu.isActive ? null : (
              <AppText variant="detail" tone="danger">
                Pasif
              </AppText>
            )}
          </SettingsCard>
        )}
      />
      <MenuDialogs menus={menus} />
    </>
  );
}

/**
 * The page takes no props, so `memo` keeps a parent's render from repeating this one. Changes in
 * the store or the queries still render it.
 */
export default memo(MenuSettingsPageInner);

/**
 * The session's branch joins the new menu here, because the add form has no field for it. With no
 * branch selected, `undefined` reaches `toNewMenuRequest`, whose default turns it into an empty
 * id. If the list is not loaded or no longer holds the selected id, the edit dialog gets an
 * undefined menu and its save does nothing.
 */
function MenuDialogs({ menus }: { menus: Menu[] | undefined }) {
  const page = useSettingsUI1Store((state) => state.su1Menu);
  const { selectedBranch } = useBranch();
  const creation = useCreateMenuMutation();
  const update = useUpdateMenuMutation();
  return (
    <>
      <AddMenuModalInner
        visible={page.addModalVisible}
        isSaving={creation.isPending}
        onHide={() => store().setMenuSettAddModalVisible(false)}
        onSave={(menu) =>
          runWithToast(() => creation.mutateAsync(toNewMenuRequest(menu, selectedBranch?.id)), {
            success: 'Menü başarıyla oluşturuldu',
            failure: 'Menü oluşturulurken bir hata oluştu',
          })
        }
      />
      <EditMenuModalInner
        visible={page.editModalVisible}
        menu={menus?.find(({ id }) => id === page.selectedMenuId)}
        isSaving={update.isPending}
        onHide={() => showEditDialog(null)}
        onSave={(menu) =>
          runWithToast(() => update.mutateAsync(menu), {
            success: 'Menü başarıyla güncellendi',
            failure: 'Menü güncellenirken bir hata oluştu',
          })
        }
      />
    </>
  );
}

/** Null closes the dialog. */
function showEditDialog(menuId: string | null) {
  // The id is written before the flag, so that on opening the dialog does not become visible with
  // the menu chosen before.
  store().setMenuSettSelectedMenuId(menuId);
  store().setMenuSettEditModalVisible(menuId !== null);
}

/**
 * A missing or empty stamp becomes an invalid date and yields an empty text; without the check the
 * card would read "NaN undefined NaN". `getMonth` counts from 0, so a March stamp picks
 * `MONTHS[2]`. The parts are in the device's time zone, so a UTC stamp close to midnight can show
 * the neighbouring day.
 */
function toLongDate(stamp: string | undefined): string {
  const date = new Date(stamp || Number.NaN);
  if (Number.isNaN(date.getTime())) return '';
  return `${date.getDate()} ${MONTHS[date.getMonth()]} ${date.getFullYear()}`;
}
