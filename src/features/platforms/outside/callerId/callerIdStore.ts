/*
 * Holds the calls shown in the caller panel, together with the panel's visibility, scroll position
 * and number of cards. Calls are kept newest first, and `scrollOffset` counts from the newest, so
 * adding or removing a call must also adjust the offset. Hiding a call only marks it, while
 * removing takes it out of the list. The list is emptied when the session ends or the branch
 * changes.
 */
import { Dimensions } from 'react-native';
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';

/** One incoming call, with whatever its source knows of the caller. */
export interface CallerInfo extends Record<string, unknown> {
  id: string;
  /** False once its card is hidden. */
  isVisible: boolean;
  timestamp: string;
}

const PANEL_SHARE_OF_WINDOW = 0.8;
const CARD_HEIGHT = 90;
/**
 * Stands in when the window reports a height of 0: 800 × 0.8 / 90 gives 7 cards.
 */
const ASSUMED_WINDOW_HEIGHT = 800;

/**
 * Rounds down so that no card is cut off: a height of 700 gives 560 / 90, so 6 cards.
 */
export const cardsThatFit = (windowHeight: number): number =>
  Math.floor((windowHeight * PANEL_SHARE_OF_WINDOW) / CARD_HEIGHT);

const INITIAL = {
  /** Newest first. */
  callerInfos: [] as CallerInfo[],
  isCallPanelVisible: true,
  /** The index of the first card shown. */
  scrollOffset: 0,
  maxVisibleCalls: cardsThatFit(Dimensions.get('window').height || ASSUMED_WINDOW_HEIGHT),
};

type CallerIdFields = typeof INITIAL;

export function createCallerIdSlice(set: StoreSet<CallerIdFields>) {
  const change = (action: string, update: (panel: CallerIdFields) => void) =>
    set(update, false, `callerId/${action}`);

  return {
    ...INITIAL,
    addCaller: (info: Record<string, unknown>) =>
      change('addCaller', (panel) => {
        const now = new Date();
        // The fields set here come after the spread, so an `id`, `isVisible` or `timestamp` from
        // the source is replaced.
        const call = { ...info, id: `call_${now.getTime()}`, isVisible: true, timestamp: now.toISOString() };
        panel.callerInfos.unshift(call);
        // Without this a panel scrolled to older calls would keep the new one out of view.
        panel.scrollOffset = 0;
        panel.isCallPanelVisible = true;
      }),
    /** Hides the card and keeps the call in the list. */
    removeCaller: (id: string) =>
      change('removeCaller', ({ callerInfos }) => {
        const call = callerInfos.find((each) => each.id === id);
        if (call) call.isVisible = false;
      }),
    removeCallerComplete: (id: string) =>
      change('removeCallerComplete', (panel) => {
        const at = panel.callerInfos.findIndex((each) => each.id === id);
        // For an unknown id `at` is -1, and `splice(-1, 1)` would remove the oldest call.
        if (at < 0) return;
        panel.callerInfos.splice(at, 1);
        // Keeps the offset on an existing call: with offset 3 and four calls, removing one gives
        // 2. The inner `Math.max` prevents -1 when the list becomes empty.
        panel.scrollOffset = Math.min(panel.scrollOffset, Math.max(0, panel.callerInfos.length - 1));
      }),
    toggleCallPanel: () =>
      change('toggleCallPanel', (panel) => {
        panel.isCallPanelVisible = !panel.isCallPanelVisible;
      }),
    clearAllCallers: fieldReset(set, 'callerId/clearAllCallers', { callerInfos: [], scrollOffset: 0 }),
    ...fieldSetters(set, 'callerId', {
      setCallPanelVisible: 'isCallPanelVisible',
      setScrollOffset: 'scrollOffset',
      setMaxVisibleCalls: 'maxVisibleCalls',
    }),
  };
}

export const useCallerIdStore = createZopStore('callerId', createCallerIdSlice, {
  excludedFields: Object.keys(INITIAL),
});

// Clears the calls and the offset but leaves the panel open or closed as it was.
onSessionEnded(() => useCallerIdStore.getState().clearAllCallers());
onBranchChanged(() => useCallerIdStore.getState().clearAllCallers());
