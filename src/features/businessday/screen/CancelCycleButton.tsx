/*
 * Offers to cancel the latest period, labelled as undoing the day's start while endDate is null
 * and its end afterwards.
 */
import type { Cycle } from '@/data/workPeriods/workPeriodTypes';
import { IconButton } from '@/ui/controls/IconButton';
import { isCancelled } from '../cycleRules';
import { acceptsChanges, type EndOfDayLayoutProps } from './layoutProps';

/** Renders nothing unless this is the period that may be cancelled. */
export function CancelCycleButton({ cycle, day }: { cycle: Cycle; day: EndOfDayLayoutProps }) {
  // Older periods get no button at all, whereas a moment that accepts no changes only disables it.
  if (isCancelled(cycle) || !day.isLatestCycle(cycle)) return null;
  return (
    <IconButton
      icon="X"
      tone="accent"
      label={cycle.endDate === null ? 'Gün başını iptal et' : 'Gün sonunu iptal et'}
      disabled={!acceptsChanges(day)}
      onPress={() => day.onCancelCycle(cycle)}
    />
  );
}
