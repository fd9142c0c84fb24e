import { useLayoutEffect, useState } from 'react';
import type { MainRoutes } from '@/data/mainRoutes';
import { holdSplit, isSplitHeld } from '@/data/tickets/splits/pendingSplits';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { releaseSplit } from '@/features/ticket/splitting/returnSplits';
import { useScreenVisit } from '@/ui/layout/ScreenBoundary';
import { useTableStore } from '../tableStore';

const NO_LINES: TicketItem[] = [];

export type TableListMode = ReturnType<typeof useTableListMode>;

/** Reads the mode from the route params. Split lines that are still unplaced when the screen goes are returned. */
export function useTableListMode(params: MainRoutes['TableListScreen'] = {}) {
  const { currentTableId, departmentId, originalTicketId, splitItems = NO_LINES } = params;
  // The route keeps its params while another screen covers it, but by then the lines have been returned.
  const [isSplitOver] = useState(() => splitItems.length > 0 && !isSplitHeld(splitItems));
  const isSplitMode = params.splitMode === true && !isSplitOver;
  const isChangeTableMode = params.changeTableMode === true;
  const splitItemsCount = splitItems.length;

  useScreenVisit('split', () => {
    if (!isSplitMode || !splitItemsCount) return;
    holdSplit(splitItems);
    return () => void releaseSplit(splitItems);
  });
  // Before the first paint, or the previous visit's banner would flash.
  useLayoutEffect(() => {
    const batch = { isSplitMode, isChangeTableMode, splitItemsCount, currentTableId: currentTableId ?? '' };
    useTableStore.getState().tblSetModeStateBatch(batch);
  }, [isSplitMode, isChangeTableMode, splitItemsCount, currentTableId]);

  return {
    isChangeTableMode,
    changeTableTicketId: originalTicketId,
    currentTableId,
    changeTableDepartmentId: departmentId,
    isSplitMode,
    splitItems,
    splitDepartmentId: departmentId,
  };
}
