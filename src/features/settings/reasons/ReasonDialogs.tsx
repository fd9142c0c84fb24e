/*
 * Keeps the add and edit dialogs of both reason kinds mounted and connects them to the store and
 * to the mutations. The two show functions can be called from any event handler: they write flags
 * and the selected id to the store, and the component follows by subscribing to that slice. Saving
 * turns the dialog's result into a request, sends it and reports the outcome in a toast.
 */
import {
  useCreateGiftReasonMutation,
  useCreateVoidReasonMutation,
  useUpdateGiftReasonMutation,
  useUpdateVoidReasonMutation,
} from '@/data/reasons/reasonMutations';
import type { Reason } from '@/data/reasons/reasonTypes';
import { runWithToast } from '../shared/runWithToast';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import {
  AddGiftReasonModalInner,
  AddVoidReasonModalInner,
  EditGiftReasonModalInner,
  EditVoidReasonModalInner,
} from './reasonForms';
import { REASON_KINDS, type ReasonKind } from './reasonKinds';
import { toChangedReasonRequest, toNewReasonRequest } from './reasonRequests';

/**
 * Fetches the current state on each call, so the functions below work outside a component and
 * never hold an old state.
 */
const store = useSettingsUI1Store.getState;

/**
 * Opens by default; passing false closes the same dialog, which is how onHide uses it.
 */
export function showAddDialog(kind: ReasonKind, isShown = true) {
  if (kind === 'gift') store().setGiftVoidSettShowAddGiftModal(isShown);
  else store().setGiftVoidSettShowAddVoidModal(isShown);
}

/** Null closes the dialog. */
export function showEditDialog(kind: ReasonKind, reasonId: string | null) {
  // The id goes in before the flag, so the store never has the dialog opening on the reason edited
  // before. With 'r1' the id becomes 'r1' and the flag true; with null both are cleared.
  store().setGiftVoidSettSelectedItemId(reasonId);
  if (kind === 'gift') store().setGiftVoidSettShowEditGiftModal(reasonId !== null);
  else store().setGiftVoidSettShowEditVoidModal(reasonId !== null);
}

/** Selects the dialog flags and runs the saves, so that neither re-renders the lists. */
export function ReasonDialogs({ reasons }: { reasons: readonly Reason[] }) {
  const page = useSettingsUI1Store((state) => state.su1GiftVoid);
  // Looked up on each render, so the dialog follows refreshed data. It is undefined when nothing
  // is selected or the id is no longer in the list.
  const item = reasons.find(({ id }) => id === page.selectedItemId);
  // Hooks must run in the same order on each render, so all of them are called here and the right
  // one is picked by kind afterwards.
  const creates = { gift: useCreateGiftReasonMutation(), void: useCreateVoidReasonMutation() };
  const updates = { gift: useUpdateGiftReasonMutation(), void: useUpdateVoidReasonMutation() };

  const addProps = (kind: ReasonKind) => ({
    isPending: creates[kind].isPending,
    onHide: () => showAddDialog(kind, false),
    // The promise is returned because the dialog waits for it to decide whether to close.
    onSave: (text: string) =>
      runWithToast(() => creates[kind].mutateAsync(toNewReasonRequest(text)), {
        success: REASON_KINDS[kind].added,
        failure: 'Ekleme işlemi sırasında bir hata oluştu.',
      }),
  });
  const editProps = (kind: ReasonKind) => ({
    item,
    isPending: updates[kind].isPending,
    onHide: () => showEditDialog(kind, null),
    // Only the id, name and value are sent: a reason 'r1' with the value 'Fire' becomes id 'r1',
    // name 'Fire', value 'Fire'.
    onSave: (reason: Reason) =>
      runWithToast(() => updates[kind].mutateAsync(toChangedReasonRequest(reason)), {
        success: REASON_KINDS[kind].updated,
        failure: 'Güncelleme işlemi sırasında bir hata oluştu.',
      }),
  });
  return (
    <>
      <AddGiftReasonModalInner visible={page.showAddGiftModal} {...addProps('gift')} />
      <AddVoidReasonModalInner visible={page.showAddVoidModal} {...addProps('void')} />
      <EditGiftReasonModalInner visible={page.showEditGiftModal} {...editProps('gift')} />
      <EditVoidReasonModalInner visible={page.showEditVoidModal} {...editProps('void')} />
    </>
  );
}
