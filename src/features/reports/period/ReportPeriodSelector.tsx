/*
 * Turns the selected period and the caller's callbacks into ready choices and hands the same row
 * to the phone or the tablet layout. The right to select dates is checked at the press, so buttons
 * without it stay visible. `memo` skips renders only while the caller passes the same callback
 * references.
 */
import { memo } from 'react';
import { ButtonRole } from '@/core/session/rights/permissions';
import { requireRight } from '@/core/session/rights/requireRight';
import type { PeriodIndex } from '@/data/reports/reportTypes';
import { PeriodButtons } from './PeriodButtons';
import { PeriodSegments } from './PeriodSegments';
import type { PeriodChoice } from './periodChoice';
import { PERIOD } from './periods';

interface ReportPeriodSelectorProps {
  selectedPeriod: number;
  onSelectPeriod: (period: PeriodIndex) => void;
  /** True if the business date is today or unknown. */
  businessDateControl: boolean;
  dateString: string;
  onCalendarPress: () => void;
  /**
   * Reaches only the default layout; `tabletMinimal` ignores it.
   */
  compact?: boolean;
  layout?: 'default' | 'tabletMinimal';
}

/** Every button but the first checks the right to select dates before it calls back. */
export const ReportPeriodSelectorInner = memo(function ReportPeriodSelector({
  selectedPeriod,
  onSelectPeriod,
  businessDateControl,
  dateString,
  onCalendarPress,
  compact = false,
  layout = 'default',
}: ReportPeriodSelectorProps) {
  const toChoice = (period: PeriodIndex, text: string): PeriodChoice => ({
    text,
    isSelected: period === selectedPeriod,
    select: () => {
      // The check must precede both callbacks, so that a refused press neither opens the calendar
      // nor changes the period.
      if (period !== PERIOD.WORK_DAY && !requireRight(ButtonRole.SelectDateByReport)) return;
      // A range has no days until the user picks them, so this button never calls
      // `onSelectPeriod`.
      if (period === PERIOD.RANGE) onCalendarPress();
      else onSelectPeriod(period);
    },
  });
  const row = {
    dateString,
    periods: [
      toChoice(PERIOD.WORK_DAY, businessDateControl ? 'Bugün' : 'İş Günü'),
      toChoice(PERIOD.YESTERDAY, 'Dün'),
      toChoice(PERIOD.THIS_WEEK, 'Bu Hafta'),
      toChoice(PERIOD.THIS_MONTH, 'Bu Ay'),
    ],
    calendar: toChoice(PERIOD.RANGE, 'Tarih aralığı seç'),
  };
  return layout === 'tabletMinimal' ? (
    <PeriodSegments {...row} />
  ) : (
    <PeriodButtons {...row} compact={compact} />
  );
});
