/*
 * Shows department sales as a list of expandable cards next to a total and one figure per
 * department type. The query result is converted twice, into a flat list of cards and into
 * figures. The store keeps the flat indexes of the open cards, and the same index serves as key
 * and as argument of the toggle. A report whose groups contain no departments counts as empty.
 */
import { memo, useMemo } from 'react';
import { type PageSkeleton, type PeriodPageProps, ReportPage } from '../page/ReportPage';
import { ReportSection } from '../page/ReportSection';
import { useDepartmentReportQuery } from '../queries/reportQueries';
import { useReportStore } from '../store/reportStore';
import { DepartmentCardInner } from './DepartmentCard';
import { toDepartmentEntries, toDepartmentFigures } from './departmentFigures';

const SKELETON: PageSkeleton = {
  main: [[5, 60]],
  summary: [[4, 70]],
  phone: { summary: [[3, 70]], main: [[4, 60]] },
};

/**
 * isTablet is taken out of the remaining props because the section title depends on it, then
 * passed on with its default applied.
 */
export const DepartmentReportPageInner = memo(
  ({ filter, isInitialized, isTablet = true, ...refresh }: PeriodPageProps) => {
    const query = useDepartmentReportQuery(filter, isInitialized);
    const entries = useMemo(() => toDepartmentEntries(query.data), [query.data]);
    const figures = useMemo(() => toDepartmentFigures(query.data), [query.data]);
    // Matches the entries only as long as toDepartmentEntries numbers them the same way.
    const expanded = useReportStore((reports) => reports.rptDepartmentReport.expandedDepartmentIndices);
    const toggle = useReportStore((reports) => reports.rptToggleExpandedDepartment);
    return (
      <ReportPage
        {...refresh}
        isTablet={isTablet}
        query={query}
        skeleton={SKELETON}
        isEmpty={entries.length === 0}
        emptyMessage="Bu tarihe ait departman raporu bulunamadı."
        main={
          <ReportSection title={isTablet ? undefined : 'Departman Detayları'}>
            {entries.map((entry) => (
              <DepartmentCardInner
                key={entry.flatIndex}
                entry={entry}
                isExpanded={expanded.includes(entry.flatIndex)}
                onToggle={toggle}
              />
            ))}
          </ReportSection>
        }
        summary={<ReportSection title="Toplam Satış" figures={figures} />}
      />
    );
  },
);
DepartmentReportPageInner.displayName = 'DepartmentReportPageInner';
