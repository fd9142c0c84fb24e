/*
 * Lists the branch groups as cards and hosts the dialog that creates or edits one. Cards and
 * dialog are linked through the settings store: `openDialog` writes the group id and the visible
 * flag, and the outer component passes both on as props. Switching a group on or off and deleting
 * it skip the dialog and go straight to the mutations. The store also holds the search text.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  useDeleteBranchGroupMutation,
  useUpdateBranchGroupMutation,
} from '@/data/branches/branchGroupMutations';
import type { BranchGroup } from '@/data/branches/branchGroupTypes';
import { useBranchGroupsQuery } from '@/data/branches/branchQueries';
import { confirmAndDelete, deleteAction, showCardActions } from '@/features/settings/shared/cardActions';
import { findStored } from '@/features/settings/shared/findStored';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import { SettingsCard } from '@/features/settings/shared/SettingsCard';
import { SettingsListPage } from '@/features/settings/shared/SettingsListPage';
import { useSettingsUI2Store } from '@/features/settings/store/ui2/settingsUI2Store';
import { Button } from '@/ui/controls/Button';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { SettingsGridSkeleton } from '@/ui/skeletons/cardSkeletons';
import { ActiveSwitch, IconLine } from '../cardParts';
import { BranchGroupModalInner } from './BranchGroupModal';
import { colorOf, toSwitchRequest } from './groupRules';

/**
 * Only the getter is kept here. Each `store()` call reads the current state, which lets the plain
 * functions below work outside React.
 */
const store = useSettingsUI2Store.getState;

export const BranchGroupListInner = memo(function BranchGroupList() {
  const visible = useSettingsUI2Store((state) => state.su2Branch.showGroupModal);
  const editingGroupId = useSettingsUI2Store((state) => state.su2Branch.editingGroupId);
  return (
    <>
      <GroupCards />
      <BranchGroupModalInner visible={visible} editingGroupId={editingGroupId} onHide={closeDialog} />
    </>
  );
});

/**
 * Subscribes to the search text here and not in the parent, so that typing in the search field
 * does not render the dialog again. The groups are handed on unfiltered, together with the search
 * text.
 */
function GroupCards() {
  const { data: groups, isLoading, error } = useBranchGroupsQuery();
  const searchTerm = useSettingsUI2Store((state) => state.su2Branch.groupSearchTerm);
  const update = useUpdateBranchGroupMutation();
  const deletion = useDeleteBranchGroupMutation();

  // Reports failures only; no success message is passed, unlike for a deletion.
  const toggle = (group: BranchGroup) =>
    runWithToast(
      async () => {
        // The request carries the whole group, not just the flag, so the other fields come from
        // the stored group and not from the card, which may be older. The target state does come
        // from the card: a tap on a group shown as active sends `isActive: false`, whatever the
        // stored flag says by then.
        const stored = findStored(await useBranchGroupsQuery.read(), group.id);
        return update.mutateAsync(toSwitchRequest(stored, !group.isActive));
      },
      { failure: 'Durum guncellenirken bir hata olustu' },
    );
  const remove = ({ id, name }: BranchGroup) =>
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Grubu Sil',
      question: `"${name}" grubunu silmek istediginize emin misiniz?`,
      confirmText: 'Sil',
      cancelText: 'Iptal',
      success: 'Grup basariyla silindi',
      failure: 'Grup silinirken bir hata olustu',
    });
  const showActions = (group: BranchGroup) =>
    showCardActions(
      group.name,
      [{ text: 'Duzenle', run: () => openDialog(group.id) }, deleteAction(() => remove(group))],
      undefined,
      'Iptal',
    );
  // A search text of blanks counts as no search, so the message then says that no group exists
  // yet.
  const emptyText = searchTerm.trim()
    ? 'Aramayla eslesen grup bulunamadi'
    : 'Henuz sube grubu olusturulmamis';
  return (
    <SettingsListPage
      icon="Folder"
      title="Sube Gruplari"
      items={groups}
      isLoading={isLoading}
      skeleton={<SettingsGridSkeleton cardMinHeight={110} />}
      error={error}
      errorText="Sube gruplari yuklenirken bir hata olustu"
      actions={<Button icon="Plus" text="Yeni Grup" onPress={() => openDialog(null)} />}
      search={{ placeholder: 'Grup Ara', text: searchTerm, onChange: store().setBranchSettGroupSearchTerm }}
      empty={<EmptyState icon="Folder" title={emptyText} />}
      renderCard={(group) => (
        <SettingsCard
          title={group.name}
          leading={<View style={[styles.color, { backgroundColor: colorOf(group) }]} />}
          onMore={() => showActions(group)}
          footer={<ActiveSwitch record={group} onToggle={() => toggle(group)} />}
        >
          <IconLine icon="Store" text={`${group.branches?.length ?? 0} sube`} />
        </SettingsCard>
      )}
    />
  );
}

/** Null creates a group. */
function openDialog(groupId: string | null) {
  // The id is written before the flag, so the dialog never becomes visible with the id of an
  // earlier group.
  store().setBranchSettEditingGroupId(groupId);
  store().setBranchSettShowGroupModal(true);
}

/**
 * Clears the id as well, which leaves the store in the state that stands for a new group.
 */
function closeDialog() {
  store().setBranchSettShowGroupModal(false);
  store().setBranchSettEditingGroupId(null);
}

const styles = StyleSheet.create({ color: { width: 12, height: 12, marginTop: 14, borderRadius: 3 } });
