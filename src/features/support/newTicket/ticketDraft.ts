import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore } from '@/core/store/createZopStore';
import { useHomeStore } from '@/data/home/homeStore';
import { useUiStore } from '@/ui/store/uiStore';

/** Counters for detecting a response whose form was closed in the meantime. */
const COUNTERS = { draft: 0, branchVisit: 0 };
type Counter = keyof typeof COUNTERS;

const useDraftStore = createZopStore('supportDraft', () => COUNTERS, {
  excludedFields: Object.keys(COUNTERS),
});

/** Empties the form and its attachments. */
export function discardDraft(): void {
  useHomeStore.getState().resetHomeNewTicket();
  useUiStore.getState().uiResetUploadedFiles();
  advance('draft');
}

/** Returns a check that is true until the draft is discarded. Hiding the form, as a lock does, keeps it. */
export const watchDraft = () => watch('draft');

/** Returns a check that is true until the session ends or the branch changes. */
export const watchBranchVisit = () => watch('branchVisit');

function watch(counter: Counter) {
  const start = useDraftStore.getState()[counter];
  return () => useDraftStore.getState()[counter] === start;
}

const advance = (counter: Counter) =>
  useDraftStore.setState((counters) => {
    counters[counter] += 1;
  });

function leaveBranch() {
  discardDraft();
  advance('branchVisit');
}
onSessionEnded(leaveBranch);
onBranchChanged(leaveBranch);
