/*
 * Describes what the layouts of the end-of-day screen receive: part of the result of
 * `useEndOfDay`, and callbacks for what the user presses. Since the state is picked from the
 * hook's own type, renaming a field there breaks the build here instead of the screen.
 */
import type { Cycle } from '@/data/workPeriods/workPeriodTypes';
import type { EndOfDay } from '../useEndOfDay';

export const TITLE = 'Gün Başı / Gün Sonu';

export interface EndOfDayLayoutProps
  extends Pick<
    EndOfDay,
    | 'cycles'
    | 'loading'
    | 'listError'
    | 'isRefreshing'
    | 'isOutdated'
    | 'canStartDay'
    | 'canEndDay'
    | 'pageNumber'
    | 'pageSize'
    | 'totalCount'
    | 'totalPages'
    | 'isPlaceholderData'
    | 'cancellingCycleId'
    | 'isLatestCycle'
    | 'activeCycle'
    | 'businessDate'
  > {
  onBackPress: () => void;
  onStartDayPress: () => void;
  onEndDayPress: () => void;
  onCancelCycle: (cycle: Cycle) => void;
  onPageChange: (pageNumber: number) => void;
}

/** False during a cancellation and while the rows still show the state before a change. */
export const acceptsChanges = (day: EndOfDayLayoutProps) => !day.cancellingCycleId && !day.isOutdated;
