/*
 * Lists the property groups as searchable cards and hosts the dialogs that add and edit them. Card
 * handlers either run a mutation or set the dialog state in the settings UI store, and
 * `GroupDialogs` reads that state. Only the id of the edited group is stored; the group itself is
 * looked up in the loaded list.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { useBranch } from '@/core/session/facadeHooks';
import type { PropertyGroup } from '@/data/menu/menuTypes';
import {
  useCreatePropertyGroupMutation,
  useDeletePropertyGroupMutation,
  useTogglePropertyGroupStatusMutation,
  useUpdatePropertyGroupMutation,
} from '@/data/propertyGroups/propertyGroupMutations';
import { useAllPropertyGroupsQuery } from '@/data/propertyGroups/propertyGroupQueries';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { SettingsGridSkeleton } from '@/ui/skeletons/cardSkeletons';
import { confirmAndDelete, deleteAction, editAction, showCardActions } from '../shared/cardActions';
import { runWithToast } from '../shared/runWithToast';
import { SettingsCard } from '../shared/SettingsCard';
import { SettingsListPage } from '../shared/SettingsListPage';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { AddFeatureGroupModalInner, EditFeatureGroupModalInner } from './propertyGroupForms';

/**
 * This is the getter and not a snapshot: each `store()` call reads the current state, so handlers
 * can write without subscribing.
 */
const store = useSettingsUI1Store.getState;
/**
 * Shared by the skeleton and the real cards, so both start from the same minimum height.
 */
const CARD_HEIGHT = 110;

export function FeatureGroupSettingsPageInner() {
  const { data: groups, isLoading, error } = useAllPropertyGroupsQuery();
  // The page subscribes to the search text alone. Opening a dialog or typing in its form therefore
  // does not render the list.
  const searchText = useSettingsUI1Store((state) => state.su1FeatureGroup.searchText);
  const deletion = useDeletePropertyGroupMutation();
  const statusChange = useTogglePropertyGroupStatusMutation();

  // The request is wrapped in a function, so calling `remove` does not send it; `confirmAndDelete`
  // decides when it runs.
  const remove = ({ id, name }: PropertyGroup) =>
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Özellik Grubu Sil',
      question: `"${name}" özellik grubunu silmek istediğinizden emin misiniz?`,
      success: 'Özellik grubu başarıyla silindi',
      failure: 'Özellik grubu silinirken bir hata oluştu',
    });
  // Sends the opposite of the status on the card; a missing status counts as passive and so
  // becomes true.
  const toggle = ({ id, isActive }: PropertyGroup) =>
    runWithToast(() => statusChange.mutateAsync({ propertyGroupId: id, status: !isActive }), {
      failure: 'Durum güncellenirken bir hata oluştu',
    });
  const showActions = (group: PropertyGroup) =>
    showCardActions(group.name, [
      editAction(() => showEditDialog(group.id)),
      deleteAction(() => remove(group)),
    ]);
  return (
    <>
      <SettingsListPage
        icon="Settings2"
        title="Özellik Grupları"
        items={groups}
        isLoading={isLoading}
        skeleton={<SettingsGridSkeleton cardMinHeight={CARD_HEIGHT} />}
        error={error}
        errorText="Özellik grupları yüklenirken bir hata oluştu"
        search={{
          placeholder: 'Özellik Ara',
          text: searchText,
          onChange: store().setFeatureGroupSettSearchText,
        }}
        onAdd={() => store().setFeatureGroupSettAddModalVisible(true)}
        renderCard={(group) => (
          <SettingsCard
            title={group.name}
            details={[group.properties?.length > 0 && `${group.properties.length} özellik`]}
            isPassive={!group.isActive}
            onMore={() => showActions(group)}
            style={styles.card}
            footer={
              <Toggle
                accessibilityLabel={`${group.name} aktif`}
                value={Boolean(group.isActive)}
                onValueChange={() => toggle(group)}
              />
            }
          />
        )}
      />
      <GroupDialogs groups={groups} />
    </>
  );
}

export default memo(FeatureGroupSettingsPageInner);

/**
 * Subscribes to the whole page state, including the forms the dialogs type into, so those changes
 * render only this part. The edited group is null while the list is not loaded or holds no such
 * id.
 */
function GroupDialogs({ groups }: { groups: PropertyGroup[] | undefined }) {
  const page = useSettingsUI1Store((state) => state.su1FeatureGroup);
  // Used for creation only: it is spread over the empty branch of the new request. An update keeps
  // the branch of the stored group.
  const branchId = useBranch().selectedBranch?.id ?? '';
  // Separate mutations give each dialog its own saving state.
  const creation = useCreatePropertyGroupMutation();
  const update = useUpdatePropertyGroupMutation();
  return (
    <>
      <AddFeatureGroupModalInner
        visible={page.addModalVisible}
        isSaving={creation.isPending}
        onHide={() => store().setFeatureGroupSettAddModalVisible(false)}
        onSave={(group) =>
          runWithToast(() => creation.mutateAsync({ ...group, branchId }), {
            success: 'Özellik grubu başarıyla oluşturuldu',
            failure: 'Özellik grubu oluşturulurken bir hata oluştu',
          })
        }
      />
      <EditFeatureGroupModalInner
        visible={page.editModalVisible}
        propertyGroup={groups?.find(({ id }) => id === page.selectedPropertyGroupId) ?? null}
        isSaving={update.isPending}
        onHide={() => showEditDialog(null)}
        onSave={(group) =>
          runWithToast(() => update.mutateAsync(group), {
            success: 'Özellik grubu başarıyla güncellendi',
            failure: 'Özellik grubu güncellenirken bir hata oluştu',
          })
        }
      />
    </>
  );
}

/** Null closes the dialog. */
function showEditDialog(groupId: string | null) {
  // The id is set before the flag: 'g' stores 'g' and opens the dialog, null clears the id and
  // hides it.
  store().setFeatureGroupSettSelectedId(groupId);
  store().setFeatureGroupSettEditModalVisible(groupId !== null);
}

const styles = StyleSheet.create({ card: { minHeight: CARD_HEIGHT } });
