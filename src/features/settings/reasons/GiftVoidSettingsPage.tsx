/*
 * Shows the gift and void reasons as two lists that share one query, with a button above for
 * adding to each. The page reads the reasons once and hands the same array to the lists and to the
 * dialogs. Each list picks out its own type, deletes through its own mutation, and opens the add
 * and edit dialogs by calling functions that write to a store. The dialogs stay mounted beside the
 * lists, so they are there whether the skeleton or the lists are showing.
 */
import { memo, type ReactElement } from 'react';
import { View } from 'react-native';
import { useDeleteLookupMutation } from '@/data/reasons/reasonMutations';
import { useAllLookupsQuery } from '@/data/reasons/reasonQueries';
import type { Reason } from '@/data/reasons/reasonTypes';
import { Button } from '@/ui/controls/Button';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { SettingsGiftVoidSkeleton } from '@/ui/skeletons/listSkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { confirmAndDelete, deleteAction, editAction, showActionSheet } from '../shared/cardActions';
import { SettingsCard } from '../shared/SettingsCard';
import { SettingsListPage } from '../shared/SettingsListPage';
import { ReasonDialogs, showAddDialog, showEditDialog } from './ReasonDialogs';
import { REASON_KINDS, type ReasonKind } from './reasonKinds';

export function GiftVoidSettingsPageInner() {
  const { data, isLoading } = useAllLookupsQuery();
  // The data is undefined until a read has succeeded; the fallback lets the dialogs render with an
  // empty list.
  const reasons = data ?? [];
  // A failed read is loading again when it is retried; an open dialog keeps its text meanwhile.
  return (
    <>
      {isLoading ? <SettingsGiftVoidSkeleton /> : <ReasonColumns reasons={reasons} />}
      <ReasonDialogs reasons={reasons} />
    </>
  );
}

/**
 * The page takes no props, so memo keeps a render of its parent from rendering it again.
 */
export default memo(GiftVoidSettingsPageInner);

function ReasonColumns({ reasons }: { reasons: readonly Reason[] }) {
  const { isTablet } = useDeviceType();
  // A plain function that returns an element, not a component, so it can read isTablet from the
  // closure. On a phone the two buttons share the row equally; on a tablet they keep their own
  // width.
  const addButton = (kind: ReasonKind) => (
    <Button
      icon="Plus"
      text={REASON_KINDS[kind].addTitle}
      onPress={() => showAddDialog(kind)}
      style={!isTablet && [ns.flex1, ns.px2]}
    />
  );
  // Both lists get the unfiltered reasons. On a tablet they stand side by side, on a phone one
  // below the other.
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <View style={[ns.row, ns.gap2]}>
        {addButton('gift')}
        {addButton('void')}
      </View>
      <View style={[ns.flex1, ns.gap4, isTablet && ns.row]}>
        <ReasonList kind="gift" reasons={reasons} empty={<EmptyGiftListInner />} />
        <ReasonList kind="void" reasons={reasons} empty={<EmptyVoidListInner />} />
      </View>
    </View>
  );
}

const EmptyGiftListInner = () => <EmptyState icon="AlertCircle" title={REASON_KINDS.gift.empty} />;
const EmptyVoidListInner = () => <EmptyState icon="AlertCircle" title={REASON_KINDS.void.empty} />;

function ReasonList({
  kind,
  reasons,
  empty,
}: {
  kind: ReasonKind;
  reasons: readonly Reason[];
  empty: ReactElement;
}) {
  const { type, icon, listTitle, deleted } = REASON_KINDS[kind];
  // Each list has its own mutation, so the state of a gift deletion does not show up in the void
  // list.
  const deletion = useDeleteLookupMutation();

  // The request is wrapped in a function, so building the confirmation sends nothing by itself.
  const remove = ({ id, value = '' }: Reason) =>
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Uyarı',
      question: `${value} silinecektir. Bu işlemi onaylıyor musunuz?`,
      confirmText: 'Sil',
      success: deleted,
      failure: 'Silme işlemi sırasında bir hata oluştu.',
    });
  // Editing passes on only the id; ReasonDialogs looks the reason up again in the current data.
  // Deleting passes the whole reason, because the question quotes its value.
  const showActions = (reason: Reason) =>
    showActionSheet({ title: reason.value ?? '', message: 'İşlem seçiniz' }, [
      editAction(() => showEditDialog(kind, reason.id)),
      deleteAction(() => remove(reason)),
    ]);
  // The query returns lookups of several types. With kind 'gift' only entries whose type is
  // 'GiftReason' remain, and an entry of neither type appears in neither list.
  return (
    <SettingsListPage
      icon={icon}
      title={listTitle}
      items={reasons.filter((reason) => reason.type === type)}
      columns={1}
      empty={empty}
      renderCard={(reason) => (
        <SettingsCard isRow title={reason.value ?? ''} onMore={() => showActions(reason)} />
      )}
    />
  );
}
