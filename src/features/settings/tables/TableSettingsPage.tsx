/*
 * Shows the tables of one area, with the toolbar, the area tabs, a search field and the dialogs
 * around them. The areas load first, the selected area's id is settled from them, and that id
 * drives the table query, the grid and the dialogs. Search text and dialog flags live in the
 * settings store; the selected area and table live in the table store, where the edit dialog picks
 * them up.
 */
import { memo, useMemo } from 'react';
import { View } from 'react-native';
import { useDeleteTableMutation } from '@/data/tables/layoutMutations';
import { useRegionsQuery, useTablesByRegionQuery } from '@/data/tables/layoutQueries';
import type { SalesTable } from '@/data/tables/tableTypes';
import { useTableStore } from '@/features/tables/tableStore';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { SettingsTableSkeleton } from '@/ui/skeletons/cardSkeletons';
import { SkeletonCircle } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { CardGrid } from '../shared/CardGrid';
import { confirmAndDelete, deleteAction, editAction, showCardActions } from '../shared/cardActions';
import { ListHeader } from '../shared/ListHeader';
import { SettingsCard } from '../shared/SettingsCard';
import { searchItems } from '../shared/searchItems';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { LayoutDialogs } from './LayoutDialogs';
import { LayoutToolbar } from './LayoutToolbar';
import { RegionTabs, useSelectedRegionId } from './RegionTabs';

/**
 * The getter itself, called at the moment of use, unlike a snapshot taken when the module loads.
 */
const store = useSettingsUI2Store.getState;
/**
 * One shared array keeps its identity between renders. A new `[]` as the default would make the
 * `useMemo` in TableGrid search again on each render without data.
 */
const NONE: never[] = [];

export function TableSettingsPageInner() {
  const { data: regions = NONE, isLoading } = useRegionsQuery();
  // Stands above the loading return because hooks must run on every render. It needs `isLoading`
  // since the list is empty until the areas arrive: without it a stored selection of r2 would be
  // cleared and then replaced by the first area.
  const regionId = useSelectedRegionId(regions, isLoading);
  const { data: tables = NONE, isLoading: areTablesLoading } = useTablesByRegionQuery(regionId);

  // Only the first load of the areas hides the page. While tables load, the grid stays and shows a
  // small circle by its heading.
  if (isLoading) return <SettingsTableSkeleton />;
  return (
    <View style={[ns.flex1, ns.gap2]}>
      <LayoutToolbar regionCount={regions.length} tableCount={tables.length} />
      <RegionTabs regions={regions} selectedId={regionId} />
      <TableGrid regionId={regionId} tables={tables} isLoading={areTablesLoading} />
      <LayoutDialogs regionId={regionId} regions={regions} tables={tables} />
    </View>
  );
}

/**
 * The page takes no props, so with memo a re-render of its parent does not reach it.
 */
export default memo(TableSettingsPageInner);

interface TableGridProps {
  regionId: string;
  tables: readonly SalesTable[];
  isLoading: boolean;
}

function TableGrid({ regionId, tables, isLoading }: TableGridProps) {
  const { isTablet } = useDeviceType();
  const searchText = useSettingsUI2Store((state) => state.su2Table.searchText);
  const matches = useMemo(() => searchItems(tables, searchText, ({ name }) => [name]), [tables, searchText]);
  const deletion = useDeleteTableMutation(regionId);

  // Without a table id or an area the chain stops before the question is asked.
  const remove = ({ id, name }: SalesTable) =>
    id &&
    regionId &&
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Masa Sil',
      question: `"${name ?? ''}" masasını silmek istediğinizden emin misiniz?`,
      success: 'Masa başarıyla silindi',
      failure: 'Masa silinemedi',
    });
  const showActions = (table: SalesTable) => {
    // The selection must be stored before the actions open, because the edit dialog receives no
    // table and finds it by the selected id. Deleting uses the table passed in.
    useTableStore.getState().tblSSetSelectedTable(table);
    return showCardActions(table.name || 'Masa', [
      editAction(() => store().setTableSettShowEditTable(true)),
      deleteAction(() => remove(table)),
    ]);
  };
  // The grid is keyed by area, so changing the area mounts a new one and drops any state held by
  // the old. A card counts as passive only when `isActive` is exactly false; a missing flag counts
  // as active, as in the edit form.
  return (
    <>
      <SearchField placeholder="Masa Ara" value={searchText} onChangeText={store().setTableSettSearchText} />
      <View style={[ns.rowCenter, ns.gap2]}>
        <ListHeader icon="Grid" title="Masalar" count={matches.length} />
        {isLoading ? <SkeletonCircle size={14} /> : null}
      </View>
      <CardGrid
        key={regionId}
        items={matches}
        columns={isTablet ? 4 : 2}
        addText="Masa Ekle"
        onAdd={() => store().setTableSettShowAddTable(true)}
        renderCard={(table) => (
          <SettingsCard
            title={table.name ?? ''}
            details={[table.isActive === false && 'Pasif']}
            isPassive={table.isActive === false}
            onMore={() => showActions(table)}
          />
        )}
      />
    </>
  );
}
