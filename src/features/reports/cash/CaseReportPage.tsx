/*
 * Shows the case report as one table per section beside a column of balance figures. The query
 * result is turned into sections and figures, and the store says which rows are open in each
 * section. ReportPage receives the query itself together with the finished content. Only the
 * sections decide whether the page counts as empty, since the figures contain a total even without
 * a report.
 */
import { memo, useMemo } from 'react';
import { type PageSkeleton, type PeriodPageProps, ReportPage } from '../page/ReportPage';
import { ReportSection } from '../page/ReportSection';
import { useCaseReportQuery } from '../queries/reportQueries';
import { EXPANDED_CASE_ROWS } from '../store/pageActions';
import { useReportStore } from '../store/reportStore';
import { toBalanceFigures, toPaymentSections } from './caseFigures';
import { PaymentSectionInner } from './PaymentSection';

const SKELETON: PageSkeleton = {
  main: [
    [4, 50],
    [3, 50],
  ],
  summary: [[4, 70]],
  phone: { summary: [[3, 70]], main: [[5, 50]] },
};

export const CaseReportPageInner = memo(({ filter, isInitialized, ...layout }: PeriodPageProps) => {
  const query = useCaseReportQuery(filter, isInitialized);
  // Keeps the same row arrays until new data arrives, so opening a row in one section doesn't make
  // the memoized others render again.
  const sections = useMemo(() => toPaymentSections(query.data), [query.data]);
  const figures = useMemo(() => toBalanceFigures(query.data), [query.data]);
  // Holds a separate list of open positions for each section, and EXPANDED_CASE_ROWS gives the
  // list's name for a section key.
  const openRows = useReportStore((reports) => reports.rptCaseReport);
  // Handed down unwrapped, as each section adds its own key to the call.
  const toggle = useReportStore((reports) => reports.rptToggleCaseExpanded);
  return (
    <ReportPage
      {...layout}
      query={query}
      skeleton={SKELETON}
      isEmpty={sections.length === 0}
      emptyMessage="Bu tarihe ait kasa raporu bulunamadı."
      main={sections.map((section) => (
        <PaymentSectionInner
          key={section.sectionKey}
          {...section}
          expanded={openRows[EXPANDED_CASE_ROWS[section.sectionKey]]}
          onToggle={toggle}
        />
      ))}
      summary={<ReportSection title="Bakiye" figures={figures} />}
    />
  );
});
CaseReportPageInner.displayName = 'CaseReportPageInner';
