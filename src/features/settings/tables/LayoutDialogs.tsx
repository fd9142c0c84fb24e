/*
 * Mounts the dialogs of the table layout page and ties each one to a flag in the settings store.
 * Other components open a dialog by setting its flag to true; the dialog's `onHide` sets it back
 * to false. The add and edit dialogs do their own saving, while the two sort dialogs hand their
 * new order to mutations held here.
 */
import { useSortRegionsMutation, useSortTablesMutation } from '@/data/tables/layoutMutations';
import type { SalesRegion, SalesTable } from '@/data/tables/tableTypes';
import { runWithToast } from '../shared/runWithToast';
import { SortRegionModalInner, SortTableModalInner } from '../shared/sort/sortDialogs';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { AddRegionModalInner } from './AddRegionModal';
import { AddTableModalInner } from './AddTableModal';
import { EditRegionModalInner } from './EditRegionModal';
import { EditTableModalInner } from './EditTableModal';

interface LayoutDialogsProps {
  regionId: string;
  regions: readonly SalesRegion[];
  tables: readonly SalesTable[];
}

/**
 * This is the state as it stood when the module loaded, so only setters are taken from it. The
 * flags change later and must be read through the hook, as `page` is.
 */
const store = useSettingsUI2Store.getState();

/** Selects the dialog flags, so that opening a dialog does not re-render the grid. */
export function LayoutDialogs({ regionId, regions, tables }: LayoutDialogsProps) {
  const page = useSettingsUI2Store((state) => state.su2Table);
  // Table order is saved within one area, so this hook needs `regionId`; the order of the areas
  // themselves does not. The sort dialogs see only `isPending` and a save callback.
  const tableSorting = useSortTablesMutation(regionId);
  const regionSorting = useSortRegionsMutation();

  return (
    <>
      <AddTableModalInner {...dialog(page.showAddTable, store.setTableSettShowAddTable)} />
      <AddTableModalInner
        {...dialog(page.showAddMultipleTables, store.setTableSettShowAddMultipleTables)}
        isMultiple
      />
      <EditTableModalInner {...dialog(page.showEditTable, store.setTableSettShowEditTable)} tables={tables} />
      <AddRegionModalInner {...dialog(page.showAddRegion, store.setTableSettShowAddRegion)} />
      <EditRegionModalInner {...dialog(page.showEditRegion, store.setTableSettShowEditRegion)} />
      <SortTableModalInner
        {...dialog(page.showSortTable, store.setTableSettShowSortTable)}
        tables={tables}
        isSaving={tableSorting.isPending}
        onSave={(orders) =>
          runWithToast(() => tableSorting.mutateAsync(orders), {
            success: 'Masalar başarıyla sıralandı',
            failure: 'Masalar sıralanamadı',
          })
        }
      />
      <SortRegionModalInner
        {...dialog(page.showSortRegion, store.setTableSettShowSortRegion)}
        regions={regions}
        isSaving={regionSorting.isPending}
        onSave={(orders) =>
          runWithToast(() => regionSorting.mutateAsync(orders), {
            success: 'Alanlar başarıyla sıralandı',
            failure: 'Alanlar sıralanamadı',
          })
        }
      />
    </>
  );
}

/**
 * Builds the two props shared by the dialogs above. With `page.showEditTable` true, the edit
 * dialog gets `visible: true` and an `onHide` that calls `setTableSettShowEditTable(false)`. It
 * can stand below its use because it is first called during a render, after the module has been
 * evaluated.
 */
const dialog = (visible: boolean, setVisible: (isVisible: boolean) => void) => ({
  visible,
  onHide: () => setVisible(false),
});
