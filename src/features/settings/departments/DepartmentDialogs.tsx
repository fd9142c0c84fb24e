/*
 * Joins the add and edit dialogs of the settings page to the mutations that store a department and
 * its label links. A save arrives from a modal as a request plus the chosen label groups, is
 * turned into a mutation call here and runs inside runWithToast, whose result goes back to the
 * modal. Both dialogs take care over half-known data: the add dialog remembers a department whose
 * links were refused, and the edit dialog sends no links it cannot be sure of.
 */
import { useMemo, useState } from 'react';
import {
  type DepartmentTagsError,
  useCreateDepartmentMutation,
  useUpdateDepartmentMutation,
} from '@/data/departments/departmentMutations';
import { useDepartmentQuery } from '@/data/departments/departmentQueries';
import type { Department } from '@/data/departments/departmentTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { runWithToast } from '../shared/runWithToast';
import { warnIfUnprinted } from '../shared/warnIfUnprinted';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import type { DepartmentLists } from './DepartmentFields';
import { type DepartmentSaveRequest, toTagLinks } from './departmentForm';
import { AddDepartmentModalInner, EditDepartmentModalInner } from './departmentModals';

const store = useSettingsUI2Store.getState;

/** Mount it only while it is open: it remembers a department that was created without its links. */
export function AddDepartmentDialog(lists: DepartmentLists) {
  // Empty until a creation fails with an error that carries a departmentId. From then on each save
  // of this dialog updates that department, so a retry does not create a second one.
  const [createdId, setCreatedId] = useState('');
  const creation = useCreateDepartmentMutation();
  const update = useUpdateDepartmentMutation(createdId);

  const write = async (department: DepartmentSaveRequest, groups: TicketTagGroup[]) => {
    // On a first save createdId is still '', so these links name no department yet. The real id
    // exists only once the creation has been answered.
    const ticketTags = toTagLinks(department.branchId, createdId, groups);
    if (createdId) return update.mutateAsync({ department: { id: createdId, ...department }, ticketTags });
    try {
      // Without chosen labels ticketTags is left out, and a new department needs no link request.
      return await creation.mutateAsync(groups.length > 0 ? { department, ticketTags } : { department });
    } catch (error) {
      // An error without a departmentId means that nothing is known to exist, so the id stays ''
      // and the next save creates again.
      setCreatedId((error as Partial<DepartmentTagsError>).departmentId ?? '');
      // Thrown again so that runWithToast sees the failure; otherwise write would resolve and
      // count as a save.
      throw error;
    }
  };
  return (
    <AddDepartmentModalInner
      {...lists}
      visible
      isSaving={creation.isPending || update.isPending}
      onHide={() => store().setDeptSettShowAddModal(false)}
      onSave={async (department, groups) => {
        const isSaved = await runWithToast(() => write(department, groups), {
          success: 'Departman başarıyla oluşturuldu',
          failure: 'Departman oluşturulurken bir hata oluştu',
        });
        // Not awaited, so the dialog can close without waiting for the check.
        if (isSaved) void warnIfUnprinted('department');
        return isSaved;
      }}
    />
  );
}

interface EditDialogProps extends DepartmentLists {
  id: string;
  /** The list's copy, in which missing links are unknown ones. Missing once another till has deleted it. */
  listed: Department | undefined;
  /** False while the label groups are unknown. The department's links are then left as they are. */
  savesLinks: boolean;
  onHide: () => void;
}

export function EditDepartmentDialog({ id, listed, savesLinks, ...modal }: EditDialogProps) {
  const { data: record } = useDepartmentQuery(id);
  // Once the full record is read, absent links mean "none" and become []. Until then the listed
  // copy is used, whose absent links stay undefined. If the list no longer has the department the
  // result is null, even when a record is cached.
  const department = useMemo(
    () =>
      listed && record
        ? { ...record, departmentTicketTags: record.departmentTicketTags ?? [] }
        : (listed ?? null),
    [record, listed],
  );
  const update = useUpdateDepartmentMutation(id);

  const save = (changed: DepartmentSaveRequest, groups: TicketTagGroup[]) => {
    // An empty selection must not delete links that could not be read.
    const areLinksKnown = groups.length > 0 || Boolean(department?.departmentTicketTags);
    // Undefined leaves the stored links alone, while an empty list replaces them. With known links
    // ['fee'] and the label switched off, an empty list is sent; with unknown links and nothing
    // chosen, nothing is sent.
    const ticketTags = savesLinks && areLinksKnown ? toTagLinks(changed.branchId, id, groups) : undefined;
    return runWithToast(() => update.mutateAsync({ department: changed, ticketTags }), {
      success: 'Departman başarıyla güncellendi',
      failure: 'Departman güncellenirken bir hata oluştu',
    });
  };
  return (
    <EditDepartmentModalInner
      {...modal}
      visible
      department={department}
      savesLinks={savesLinks}
      isSaving={update.isPending}
      onSave={save}
    />
  );
}
