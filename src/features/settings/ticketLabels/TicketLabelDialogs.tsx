/*
 * Holds the add and edit dialogs for ticket label groups, together with the mutations that save
 * them. Whether a dialog is open, and for which group, is kept in the settings store, so the list
 * can open the edit dialog through `showEditDialog` without passing props. The edit dialog starts
 * from the list's copy of the group and changes to the separately loaded one when it arrives.
 */
import { queryKeys } from '@/data/queryKeys';
import { useCreateTicketTagGroupMutation, useUpdateTicketTagGroupMutation } from '@/data/tags/tagMutations';
import { useTicketTagGroupQuery } from '@/data/tags/tagQueries';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { runWithToast } from '../shared/runWithToast';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { AddTicketLabelModalInner, EditTicketLabelModalInner } from './ticketLabelModals';

interface DialogsProps {
  branchId: string;
  groups: readonly TicketTagGroup[];
}

const store = useSettingsUI2Store.getState;

/** Null closes the dialog. */
export function showEditDialog(groupId: string | null) {
  // Both ids get the same value but serve different reads in EditDialog: this one finds the group
  // in the list, the next one loads it in full. They are set before the flag, so the dialog mounts
  // with its group already known.
  store().setTicketLabelSettSelectedId(groupId);
  store().setTicketLabelSettGroupIdForEdit(groupId);
  store().setTicketLabelSettShowEditModal(groupId !== null);
}

/** Selects the dialog flags and runs the saves, so that neither re-renders the list. */
export function TicketLabelDialogs(page: DialogsProps) {
  // Each selector returns a single boolean, so changes to the selected ids do not re-render this
  // component.
  const showAddModal = useSettingsUI2Store((state) => state.su2TicketLabel.showAddModal);
  const showEditModal = useSettingsUI2Store((state) => state.su2TicketLabel.showEditModal);
  const creation = useCreateTicketTagGroupMutation(page.branchId);
  return (
    <>
      <AddTicketLabelModalInner
        visible={showAddModal}
        isSaving={creation.isPending}
        onHide={() => store().setTicketLabelSettShowAddModal(false)}
        onSave={(group) =>
          runWithToast(() => creation.mutateAsync(group), {
            success: 'Adisyon Etiketi başarıyla oluşturuldu',
            failure: 'Oluşturma işlemi sırasında bir hata oluştu',
          })
        }
      />
      {showEditModal ? <EditDialog {...page} /> : null}
    </>
  );
}

/**
 * Mounted only while the edit flag is true, which is why `visible` is constant and the single
 * group is not requested before the dialog opens.
 */
function EditDialog({ branchId, groups }: DialogsProps) {
  const listedId = useSettingsUI2Store((state) => state.su2TicketLabel.selectedTicketTagGroupId);
  const groupId = useSettingsUI2Store((state) => state.su2TicketLabel.selectedGroupIdForEdit) ?? '';
  const update = useUpdateTicketTagGroupMutation(branchId);
  // The list's copy may come without its tags.
  const { data } = useTicketTagGroupQuery(groupId, branchId);
  // The group must still be in the list. If it is not, `item` is undefined even when the query has
  // data; if it is, `data ?? listed` shows the list's copy until the full one has loaded.
  const listed = groups.find(({ id }) => id === listedId);
  return (
    <EditTicketLabelModalInner
      visible
      queryKeys={[queryKeys.ticketTagGroup(groupId, branchId), queryKeys.allTicketTagGroups()]}
      item={listed && (data ?? listed)}
      isSaving={update.isPending}
      onHide={() => showEditDialog(null)}
      onSave={(group) =>
        runWithToast(() => update.mutateAsync(group), {
          success: 'Adisyon Etiketi başarıyla güncellendi',
          failure: 'Güncelleme işlemi sırasında bir hata oluştu',
        })
      }
    />
  );
}
