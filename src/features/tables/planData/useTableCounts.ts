/*
 * Derives the legend counts and a background colour for each table from the ticket id, the lock
 * and the time since the last update. Colours and the time limit come from the branch settings,
 * with defaults behind them. Counting and colouring share isTimedOut, so both apply the same
 * limit.
 */
import { useCallback, useMemo } from 'react';
import { useConfigStore } from '@/core/session/configStore';
import { getLocalDate } from '@/core/utils/dates';
import type { SalesTable } from '@/data/tables/tableTypes';
import { DEFAULT_TABLE_COLORS } from '@/data/tables/tableViewTypes';

/** The legend's counts and the colour of each table. Time-outs are computed on render; there is no timer. */
export function useTableCounts(tables: SalesTable[], options?: { emptyTableColor?: string }) {
  const minutes = useSetting('tableColorChangingTime');
  // Recounted when the list or the limit changes; getBackgroundColor, by contrast, reads the clock
  // each time it is called.
  const tableCounts = useMemo(() => countTables(tables, minutes), [tables, minutes]);
  return { tableCounts, ...useTableColors(options) };
}

export function useTableColors({ emptyTableColor = 'transparent' } = {}) {
  const general = useSetting('generalTableColor');
  const timeout = useSetting('timeoutTableColor');
  const locked = useSetting('lockedTableColor');
  const minutes = useSetting('tableColorChangingTime');

  // Keeps one object while the three colours stay the same, so getBackgroundColor, which depends
  // on it, keeps its identity too.
  const tableColors = useMemo(() => ({ general, timeout, locked }), [general, timeout, locked]);
  const getBackgroundColor = useCallback(
    (table: SalesTable): string => {
      if (table.currentTicketId === null) return emptyTableColor;
      // Tested before the lock, so a locked table last updated 90 minutes ago gets the time-out
      // colour under a limit of 20. The free table was handled above, whatever its stamp.
      if (isTimedOut(table, minutes)) return tableColors.timeout;
      return table.isTicketLocked ? tableColors.locked : tableColors.general;
    },
    [emptyTableColor, minutes, tableColors],
  );
  return { getBackgroundColor, tableColors };
}

export const isOccupied = ({ currentTicketId }: SalesTable): boolean =>
  currentTicketId !== null && currentTicketId !== undefined;

/**
 * The || operator also replaces 0 and empty values with the default. A negative limit is truthy
 * and gets through, which is how time-outs are switched off.
 */
const useSetting = <Name extends keyof typeof DEFAULT_TABLE_COLORS>(name: Name) =>
  useConfigStore(
    (config) => config.configBranchSettings?.generalSettings?.[name] || DEFAULT_TABLE_COLORS[name],
  );

/** A table that is locked and timed out counts as both. */
function countTables(tables: SalesTable[], minutes: number) {
  const occupied = tables.filter(isOccupied);
  const lockedTableCount = occupied.filter((table) => table.isTicketLocked).length;
  const timeOutTableCount = occupied.filter(
    (table) => table.currentTicketId && isTimedOut(table, minutes),
  ).length;
  return {
    generalTableCount: Math.max(0, occupied.length - lockedTableCount - timeOutTableCount),
    emptyTableCount: tables.filter((table) => table.currentTicketId === null).length,
    timeOutTableCount,
    lockedTableCount,
  };
}

function isTimedOut({ lastUpdatedDate }: SalesTable, minutes: number): boolean {
  // A limit of 0 or less, or a stamp that getLocalDate cannot read, means not timed out.
  const updated = minutes > 0 ? getLocalDate(lastUpdatedDate) : null;
  // The limit itself counts: at 30 minutes, an age of exactly 1,800,000 ms is timed out.
  return updated !== null && Date.now() - updated.formattedDate.getTime() >= minutes * 60_000;
}
