/*
 * Lists the ticket tag groups of the branch as searchable cards and offers to add, edit or delete
 * one. A single query feeds both the list and the dialogs. Which dialog is open and what is
 * searched for is kept in the settings store, so the card menu and the add button only change the
 * store or call `showEditDialog`, and `TicketLabelDialogs` does the rest. Deleting is the one
 * write started here, through a confirmation.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBranch } from '@/core/session/facadeHooks';
import { useDeleteTicketTagGroupMutation } from '@/data/tags/tagMutations';
import { useAllTicketTagGroupsQuery } from '@/data/tags/tagQueries';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { getTicketTagGroupTypeLabel } from '../common/tagGroupOptions';
import { confirmAndDelete, deleteAction, editAction, showCardActions } from '../shared/cardActions';
import { SettingsCard } from '../shared/SettingsCard';
import { SettingsListPage } from '../shared/SettingsListPage';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { showEditDialog, TicketLabelDialogs } from './TicketLabelDialogs';

/**
 * Reads the current state at each call without subscribing, which is enough for calling actions.
 */
const store = useSettingsUI2Store.getState;

export function TicketLabelSettingsPageInner() {
  // The hooks below run on every render, so a missing branch becomes an empty id instead of an
  // early return.
  const branchId = useBranch().selectedBranch?.id ?? '';
  const { data, isLoading, error } = useAllTicketTagGroupsQuery();
  // Selects just the search text, so typing in a dialog's form does not render the page again
  // through this subscription.
  const searchText = useSettingsUI2Store((state) => state.su2TicketLabel.searchUser);
  const deletion = useDeleteTicketTagGroupMutation(branchId);

  // The mutation is passed as a function and not started here, so `confirmAndDelete` can ask first
  // and can wait for the promise to tell success from failure.
  const remove = ({ id, name }: TicketTagGroup) =>
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Uyarı',
      question: `"${name}" silinecektir. Bu işlemi onaylıyor musunuz?`,
      success: 'Adisyon Etiketi başarıyla silindi',
      failure: 'Silme işlemi sırasında bir hata oluştu',
    });
  // The flags are compared with `true`, so a group whose record lacks `posActive` or
  // `terminalActive` shows that mark as passive.
  const renderCard = (group: TicketTagGroup) => (
    <SettingsCard
      title={group.name}
      details={[getTicketTagGroupTypeLabel(group.ticketTagGroupType)]}
      onMore={() =>
        showCardActions(group.name, [
          editAction(() => showEditDialog(group.id)),
          deleteAction(() => remove(group)),
        ])
      }
    >
      <View style={styles.marks}>
        <StatusMark text="POS" isOn={group.posActive === true} />
        <StatusMark text="Terminal" isOn={group.terminalActive === true} />
      </View>
    </SettingsCard>
  );
  // The dialogs get the unfiltered `data`, because the search text goes to the list alone. A group
  // hidden by the search is still among `groups`. Before the first answer they get an empty list.
  return (
    <>
      <SettingsListPage
        icon="Tags"
        title="Adisyon Etiketleri"
        items={data}
        isLoading={isLoading}
        error={error}
        errorText="Etiketler yüklenirken bir hata oluştu"
        search={{
          placeholder: 'Etiket Ara',
          text: searchText,
          onChange: store().setTicketLabelSettSearchUser,
        }}
        onAdd={() => store().setTicketLabelSettShowAddModal(true)}
        renderCard={renderCard}
      />
      <TicketLabelDialogs branchId={branchId} groups={data ?? []} />
    </>
  );
}

/**
 * The page takes no props, so a render of its parent does not render it again.
 */
export default memo(TicketLabelSettingsPageInner);

/**
 * The state is also spoken as "aktif" or "pasif", because colour alone would not reach a screen
 * reader. An example label is "POS aktif".
 */
function StatusMark({ text, isOn }: { text: string; isOn: boolean }) {
  const tone = isOn ? 'success' : 'subtle';
  const color = useTones()[tone];
  return (
    <View role="img" aria-label={`${text} ${isOn ? 'aktif' : 'pasif'}`} style={[ns.rowCenter, ns.gap1]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <AppText variant="caption" tone={tone}>
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  // Reaches under the "more" button, so both marks fit on a narrow card.
  marks: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, marginTop: 4, marginRight: -30 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
