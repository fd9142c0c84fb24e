/*
 * Shows the end-of-day report: tables as the main part and a list of amounts and ticket counts as
 * the summary, both computed from one query answer. The tables alone decide whether the page
 * counts as empty, because the list of figures has the same length even without data. TableSection
 * turns each table into a card, with the average, if there is one, as a footer row.
 */
import { memo, useMemo } from 'react';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ReportCardInner } from '../page/ReportCardInner';
import { type PageSkeleton, type PeriodPageProps, ReportPage } from '../page/ReportPage';
import { WholeLists } from '../page/ReportScrollArea';
import { ReportSection } from '../page/ReportSection';
import { ValueRow } from '../page/ValueRow';
import { withPositions } from '../page/withPositions';
import { useEndOfDayReportQuery } from '../queries/reportQueries';
import { type EndOfDayTable, toEndOfDayFigures, toEndOfDayTables } from './endOfDayFigures';

const SKELETON: PageSkeleton = {
  main: [
    [4, 36, 160],
    [4, 36, 160],
  ],
  summary: [[6, 56]],
};

export const EndOfDayReportPageInner = memo(({ filter, isInitialized, ...layout }: PeriodPageProps) => {
  const query = useEndOfDayReportQuery(filter, isInitialized);
  // Memoized on the query data, so a render that leaves the data alone hands TableSection the same
  // array and its memo can skip the tables.
  const tables = useMemo(() => toEndOfDayTables(query.data), [query.data]);
  const figures = useMemo(() => toEndOfDayFigures(query.data?.endOfDayDetail), [query.data]);
  return (
    <ReportPage
      {...layout}
      query={query}
      skeleton={SKELETON}
      isEmpty={tables.length === 0}
      emptyMessage="Bu tarihe ait gün sonu raporu bulunamadı."
      phoneFirst="main"
      refreshesSummary
      showsScrollBars
      main={<TableSection tables={tables} />}
      summary={<ReportSection title="Detaylar" figures={figures} />}
    />
  );
});
EndOfDayReportPageInner.displayName = 'EndOfDayReportPageInner';

export default EndOfDayReportPageInner;

/**
 * The average is split off because it is the one field that EndOfDayTable adds to ReportTable; the
 * rest goes to the card unchanged. The sales tables have no average and so get no footer row.
 */
const TableSection = memo(({ tables }: { tables: EndOfDayTable[] }) => (
  <WholeLists>
    {withPositions(tables).map(([{ average, ...table }, position]) => (
      <ReportCardInner key={position} {...table} footer={average && <AverageRow value={average} />} />
    ))}
  </WholeLists>
));
TableSection.displayName = 'TableSection';

function AverageRow({ value }: { value: string }) {
  const theme = useThemeTokens();
  return <ValueRow label="Ortalama" value={value} style={[ns.p2h, theme.bgScreen]} />;
}
