/*
 * Shows the departments of the selected branch as cards and opens the dialogs that add, edit,
 * delete and sort them. Queries supply the departments and the choices for the forms, while the
 * settings store holds which dialog is open and which department is edited. Card actions and
 * buttons only change the store; the page then renders the matching dialog from it. The add and
 * edit dialogs are mounted just while they are open, so their local state starts afresh each time.
 */
import { memo } from 'react';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import { DepartmentType, normalizeDepartmentType } from '@/core/types/departmentType';
import { useMenusQuery } from '@/data/catalogue/catalogueQueries';
import {
  useDeleteDepartmentMutation,
  useSortDepartmentsMutation,
} from '@/data/departments/departmentMutations';
import { useDepartmentSettingsDepartmentsQuery } from '@/data/departments/departmentQueries';
import { departmentService } from '@/data/departments/departmentService';
import type { Department } from '@/data/departments/departmentTypes';
import { useRegionsQuery } from '@/data/tables/layoutQueries';
import { useAllTicketTagGroupsQuery } from '@/data/tags/tagQueries';
import { Button } from '@/ui/controls/Button';
import { useDeviceType } from '@/ui/useDeviceType';
import { confirmAndDelete, deleteAction, editAction, showCardActions } from '../shared/cardActions';
import { runWithToast } from '../shared/runWithToast';
import { SettingsCard } from '../shared/SettingsCard';
import { SettingsListPage } from '../shared/SettingsListPage';
import { SortDepartmentModalInner } from '../shared/sort/sortDialogs';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { AddDepartmentDialog, EditDepartmentDialog } from './DepartmentDialogs';

/**
 * Reads the store at the moment of an event without subscribing the component to it.
 */
const store = useSettingsUI2Store.getState;

export function DepartmentSettingsPageInner() {
  const { isTablet } = useDeviceType();
  const list = useDepartmentSettingsDepartmentsQuery(useSelectedBranchId());
  const menus = useMenusQuery('All');
  const regions = useRegionsQuery();
  const groups = useAllTicketTagGroupsQuery();
  const departments = list.data ?? [];
  // A list that is loading or has failed looks empty from here on. Code that must tell the two
  // apart has to look at the query itself, as savesLinks does with groups.data.
  const lists = {
    menus: menus.data ?? [],
    regions: regions.data ?? [],
    allTicketTagGroups: groups.data ?? [],
  };

  const showAddModal = useSettingsUI2Store((state) => state.su2Department.showAddModal);
  const showSortModal = useSettingsUI2Store((state) => state.su2Department.showSortModal);
  // Null unless the edit dialog is open, so one value decides both whether to mount it and for
  // which department.
  const editedId = useSettingsUI2Store(({ su2Department: page }) =>
    page.showEditModal ? page.selectedDepartmentId : null,
  );
  const deletion = useDeleteDepartmentMutation();
  const sorting = useSortDepartmentsMutation();

  // The mutation is handed over as a function, so that confirmAndDelete decides when it runs.
  const remove = ({ id, name }: Department) =>
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Departman Sil',
      question: `"${name}" departmanını silmek istediğinizden emin misiniz?`,
      success: 'Departman başarıyla silindi',
      failure: 'Departman silinirken bir hata oluştu',
    });
  const renderCard = (department: Department) => (
    <SettingsCard
      title={department.name}
      details={[typeNameOf(department)]}
      onMore={() =>
        showCardActions(department.name, [
          editAction(() => showEditDialog(department.id)),
          deleteAction(() => remove(department)),
        ])
      }
    />
  );
  // Sorting is offered on tablets only, and only from two departments up, as a single one has no
  // order to change.
  const sortButton = isTablet && departments.length > 1 && (
    <Button
      kind="secondary"
      icon="ArrowUpDown"
      text="Sırala"
      disabled={sorting.isPending}
      onPress={() => store().setDeptSettShowSortModal(true)}
    />
  );
  // The list page gets list.data and not the departments fallback, so that undefined stays
  // distinct from an empty list. Loading covers all four queries, but only a failure of the
  // department list is shown as an error: the dialogs can work without areas or label groups.
  return (
    <>
      <SettingsListPage
        icon="Building2"
        title="Departmanlar"
        items={list.data}
        isLoading={[list, menus, regions, groups].some(({ isLoading }) => isLoading)}
        error={list.error}
        errorText="Departmanlar yüklenirken bir hata oluştu"
        actions={sortButton}
        onAdd={() => store().setDeptSettShowAddModal(true)}
        renderCard={renderCard}
      />
      {showAddModal ? <AddDepartmentDialog {...lists} /> : null}
      {editedId ? (
        <EditDepartmentDialog
          {...lists}
          id={editedId}
          listed={departments.find(({ id }) => id === editedId)}
          savesLinks={groups.data !== undefined}
          onHide={() => showEditDialog(null)}
        />
      ) : null}
      <SortDepartmentModalInner
        visible={showSortModal}
        departments={departments}
        isSaving={sorting.isPending}
        onHide={() => store().setDeptSettShowSortModal(false)}
        onSave={(orders) =>
          runWithToast(() => sorting.mutateAsync(orders), {
            success: 'Departman sıralaması başarıyla güncellendi',
            failure: 'Departman sıralaması güncellenirken bir hata oluştu',
          })
        }
      />
    </>
  );
}

export default memo(DepartmentSettingsPageInner);

/** Null closes the dialog. */
function showEditDialog(departmentId: string | null) {
  // The id is set before the flag. The other way round, the selector for editedId could see an
  // open dialog with the previous id.
  store().setDeptSettSelectedId(departmentId);
  store().setDeptSettShowEditModal(departmentId !== null);
}

/**
 * A type that cannot be normalized is shown under the name of DepartmentType.None; it does not
 * break the card.
 */
const typeNameOf = ({ type }: Department) =>
  departmentService.getDepartmentTypeName(normalizeDepartmentType(type) ?? DepartmentType.None);
