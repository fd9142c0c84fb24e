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

const store = useSettingsUI2Store.getState;

/** Selects the dialog flags, so that opening a dialog does not re-render the grid. */
export function LayoutDialogs({ regionId, regions, tables }: LayoutDialogsProps) {
  const page = useSettingsUI2Store((state) => state.su2Table);
  const tableSorting = useSortTablesMutation(regionId);
  const regionSorting = useSortRegionsMutation();

  const flag = (name: 'AddMultipleTables' | `${'Add' | 'Edit' | 'Sort'}${'Table' | 'Region'}`) => ({
    visible: page[`show${name}`],
    onHide: () => store()[`setTableSettShow${name}`](false),
  });
  return (
    <>
      <AddTableModalInner {...flag('AddTable')} />
      <AddTableModalInner {...flag('AddMultipleTables')} isMultiple />
      <EditTableModalInner {...flag('EditTable')} tables={tables} />
      <AddRegionModalInner {...flag('AddRegion')} />
      <EditRegionModalInner {...flag('EditRegion')} />
      <SortTableModalInner
        {...flag('SortTable')}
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
        {...flag('SortRegion')}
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
