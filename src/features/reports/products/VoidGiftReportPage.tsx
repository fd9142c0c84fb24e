/*
 * Shows gifted, returned, wasted and cancelled products from a single request. The same data is
 * turned into tables for the main area and into total cards for the summary.
 */
import { memo, useMemo } from 'react';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/atomicStyles';
import { ReportCardInner } from '../page/ReportCardInner';
import { type PageSkeleton, type PeriodPageProps, ReportPage } from '../page/ReportPage';
import { ReportSection } from '../page/ReportSection';
import { useVoidGiftReportQuery } from '../queries/reportQueries';
import { toProductStateFigures, toProductStateTables } from './productStateFigures';

const SKELETON: PageSkeleton = {
  main: [
    [6, 36, 160],
    [6, 36, 160],
  ],
  summary: [[4, 70]],
};

export const VoidGiftReportPageInner = memo(({ filter, isInitialized, isTablet }: PeriodPageProps) => {
  const query = useVoidGiftReportQuery(filter, isInitialized);
  const tables = useMemo(() => toProductStateTables(query.data), [query.data]);
  // Tables need rows and figures need a quantity, so either can be empty without the other. Only
  // the tables decide whether the page is empty: a report with a gifted quantity of 5 and no rows
  // shows the empty message and not its card.
  const figures = useMemo(() => toProductStateFigures(query.data), [query.data]);
  return (
    <ReportPage
      isTablet={isTablet}
      scrolls={false}
      query={query}
      skeleton={SKELETON}
      isEmpty={tables.length === 0}
      emptyMessage="Bu tarihe ait ürün durum verisi bulunamadı."
      main={tables.map((table) => <ReportCardInner key={table.title} {...table} />)}
      summary={
        <ReportSection title="Detaylar" figures={figures}>
          {figures.length === 0 && (
            <AppText variant="detail" align="center" style={ns.py4}>
              Detay bilgisi bulunamadı.
            </AppText>
          )}
        </ReportSection>
      }
    />
  );
});
VoidGiftReportPageInner.displayName = 'VoidGiftReportPageInner';
