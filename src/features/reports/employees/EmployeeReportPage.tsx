/*
 * Shows the employee report of a period: expandable employee cards as the main part, totals and
 * sales per user as the summary. One query feeds both parts, and ReportPage receives that query
 * together with the finished content. Which cards are open is kept in the report store, so a card
 * gets only its own flag and the shared toggle action.
 */
import { memo, useMemo } from 'react';
import { type PageSkeleton, type PeriodPageProps, ReportPage } from '../page/ReportPage';
import { ReportSection } from '../page/ReportSection';
import { withPositions } from '../page/withPositions';
import { useEmployeeReportQuery } from '../queries/reportQueries';
import { useReportStore } from '../store/reportStore';
import { EmployeeCardInner } from './EmployeeCard';
import { toEmployeeFigures } from './employeeFigures';
import { UserSalesSection } from './UserSalesSection';

const SKELETON: PageSkeleton = {
  main: [[5, 60]],
  summary: [[7, 70]],
  phone: { summary: [[3, 70]], main: [[4, 60]] },
};

/**
 * isTablet is taken out of the rest because the section title depends on it too, so it must be
 * handed to ReportPage separately.
 */
export const EmployeeReportPageInner = memo(
  ({ filter, isInitialized, isTablet = true, ...refresh }: PeriodPageProps) => {
    const query = useEmployeeReportQuery(filter, isInitialized);
    const figures = useMemo(() => toEmployeeFigures(query.data), [query.data]);
    // A missing answer counts as no employees, so isEmpty is also true before data has arrived.
    const employees = query.data?.employees ?? [];
    // Holds positions in the list, not employee ids: with [0, 2] the cards at positions 0 and 2
    // are open, whichever employees a later answer puts there.
    const expanded = useReportStore((reports) => reports.rptEmployeeReport.expandedEmployeeIndices);
    const toggle = useReportStore((reports) => reports.rptToggleExpandedEmployee);
    return (
      <ReportPage
        {...refresh}
        isTablet={isTablet}
        query={query}
        skeleton={SKELETON}
        isEmpty={employees.length === 0}
        emptyMessage="Bu tarihe ait personel raporu bulunamadı."
        main={
          <ReportSection title={isTablet ? undefined : 'Personel Detayları'}>
            {withPositions(employees).map(([employee, position]) => (
              <EmployeeCardInner
                key={position}
                employee={employee}
                employeeIndex={position}
                isExpanded={expanded.includes(position)}
                onToggle={toggle}
              />
            ))}
          </ReportSection>
        }
        summary={
          <>
            <ReportSection title="Satışlar Toplamı" figures={figures} />
            <UserSalesSection employees={employees} />
          </>
        }
      />
    );
  },
);
EmployeeReportPageInner.displayName = 'EmployeeReportPageInner';
