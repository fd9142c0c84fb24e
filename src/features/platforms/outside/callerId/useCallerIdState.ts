/*
 * Gives the caller panel its view of the store: the slice of calls in sight and the operations on
 * them. While a component using the hook is mounted, window changes update the number of cards,
 * and the visible slice follows from it. Scrolling moves the offset within the list.
 */
import { useEffect } from 'react';
import { Dimensions } from 'react-native';
import { derived, facade } from '@/core/store/facade';
import { type CallerInfo, cardsThatFit, useCallerIdStore } from './callerIdStore';

/**
 * Reads the state at the moment of the event, so the listener and the scroll functions do not work
 * on values from an earlier render.
 */
const store = useCallerIdStore.getState;

/** The caller panel's cards and operations. The number of cards follows the window's height. */
export function useCallerIdState() {
  useEffect(() => {
    const resizes = Dimensions.addEventListener('change', ({ window }) =>
      store().setMaxVisibleCalls(cardsThatFit(window.height)),
    );
    return () => resizes.remove();
  }, []);
  return usePanel();
}

/**
 * When all calls fit, the offset is ignored, so one left over from a longer list hides nothing.
 */
const visibleCalls = derived((calls: CallerInfo[], offset: number, count: number) =>
  calls.length <= count ? calls : calls.slice(offset, offset + count),
);

const usePanel = facade(useCallerIdStore, (panel) => ({
  callerInfos: panel.callerInfos,
  visibleCallerInfos: visibleCalls(panel.callerInfos, panel.scrollOffset, panel.maxVisibleCalls),
  isCallPanelVisible: panel.isCallPanelVisible,
  scrollOffset: panel.scrollOffset,
  maxVisibleCalls: panel.maxVisibleCalls,
  addNewCaller: panel.addCaller,
  hideCallerById: panel.removeCaller,
  hideCallerComplete: panel.removeCallerComplete,
  handleTogglePanel: panel.toggleCallPanel,
  scrollUp,
  scrollDown,
  clearAll: panel.clearAllCallers,
}));

/** Shows one older call. */
function scrollUp(): void {
  // The last position still fills the panel: four calls with three cards allow offsets 0 and 1.
  const { callerInfos, scrollOffset, maxVisibleCalls, setScrollOffset } = store();
  if (scrollOffset < callerInfos.length - maxVisibleCalls) setScrollOffset(scrollOffset + 1);
}

/**
 * Moves one call towards the newest and stops at offset 0.
 */
function scrollDown(): void {
  const { scrollOffset, setScrollOffset } = store();
  if (scrollOffset > 0) setScrollOffset(scrollOffset - 1);
}
