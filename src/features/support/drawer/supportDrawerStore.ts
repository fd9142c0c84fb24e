/*
 * Holds what the support drawer shows: the expanded tickets, the chosen tab and whether the new
 * ticket form is open. One object of defaults serves as the initial state, as the target of a
 * reset and as the list of keys kept out of persistence, so a field added there is covered by all
 * three. Importing the module also registers the reset for session and branch changes.
 */
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { toggled } from '@/core/utils/objects';

export type SupportTab = 'active' | 'completed';

const FIELDS = {
  expandedIds: [] as string[],
  activeTab: 'active' as SupportTab,
  showNewTicketModal: false,
};

export const createSupportDrawerSlice = (set: StoreSet<typeof FIELDS>) => ({
  ...FIELDS,
  ...fieldSetters(set, 'supportDrawer', {
    setSupportActiveTab: 'activeTab',
    setShowNewTicketModal: 'showNewTicketModal',
  }),
  toggleTicketExpand: (id: string) =>
    set(
      (drawer) => {
        // The updater assigns to the state it is given and returns nothing.
        drawer.expandedIds = toggled(drawer.expandedIds, id);
      },
      false,
      'supportDrawer/toggleTicketExpand',
    ),
  resetSupportDrawerState: fieldReset(set, 'supportDrawer/resetSupportDrawerState', FIELDS),
});

/** The drawer's view state. It outlives the drawer and is not persisted. */
export const useSupportDrawerStore = createZopStore('supportDrawer', createSupportDrawerSlice, {
  excludedFields: Object.keys(FIELDS),
});

/**
 * Looks the action up when the event fires, not on import.
 */
const reset = () => useSupportDrawerStore.getState().resetSupportDrawerState();
onSessionEnded(reset);
onBranchChanged(reset);
