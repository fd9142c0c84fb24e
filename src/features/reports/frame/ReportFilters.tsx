/*
 * Puts the period selector and the branch filter together for both frames. The two shrink in
 * opposite cases: the period selector is compact on a phone, the branch bar on a tablet.
 */
import { BranchFilterBar } from '../branchFilter/BranchFilterBar';
import { ReportPeriodSelectorInner } from '../period/ReportPeriodSelector';
import type { ReportFrameProps } from './frameProps';

export const ReportFilters = ({ isTablet, ...frame }: ReportFrameProps & { isTablet: boolean }) => (
  <>
    <ReportPeriodSelectorInner
      layout={isTablet ? 'tabletMinimal' : 'default'}
      compact={!isTablet}
      selectedPeriod={frame.selectedPeriod}
      onSelectPeriod={frame.onSelectPeriod}
      businessDateControl={frame.businessDateControl}
      dateString={frame.dateString}
      onCalendarPress={frame.onCalendarPress}
    />
    <BranchFilterBar compact={isTablet} />
  </>
);
