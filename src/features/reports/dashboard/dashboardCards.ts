/*
 * Builds the props of the five dashboard cards from one report. The two summary cards draw the
 * overall days, sorted by date, while the three department cards look up their own days and keep
 * the order received. Figures come from the report's totals and are not summed from the series. A
 * missing report gives zeros and empty charts.
 */
import { formatLira } from '@/core/utils/amounts';
import type { DashboardData } from '@/data/reports/overviewRecords';
import type { DashboardChartCardProps } from './DashboardChartCard';
import { sortByDay, toSeries } from './dashboardSeries';

const RED = '#ee403c';
const BLUE = '#3b82f6';

export function toDashboardCards(data: DashboardData | undefined, { isTablet }: { isTablet: boolean }) {
  const days = sortByDay(data?.generalReport ?? []);
  // The department cards set no size and so get the card's default, small.
  const summary = { statLayout: 'summary', size: 'large', chartHeight: isTablet ? 190 : 150 } as const;
  const count = data?.generalTotalCount ?? 0;

  // The name must match exactly. Without a matching row the series is empty, but the amount is
  // still shown, as it comes from a separate field.
  const department = (name: string, amount: number | undefined) => {
    const row = data?.generalDepartmentReport.find(({ departmentName }) => departmentName === name);
    return {
      ...toTotal(amount),
      ...toSeries(row?.days ?? [], 'totalAmount'),
      metaLine: 'Ciro',
      statLayout: 'department' as const,
      chartHeight: isTablet ? 160 : 130,
    };
  };

  return {
    totalSales: {
      ...summary,
      ...toTotal(data?.generalTotalAmount),
      ...toSeries(days, 'totalAmount'),
      title: 'Toplam Satış',
      chartColor: RED,
    },
    ticketCount: {
      ...summary,
      ...toSeries(days, 'count'),
      title: 'Adisyon',
      value: String(count),
      hasData: count !== 0,
      tooltipLabel: 'Adisyon',
      chartColor: BLUE,
      isCurrency: false,
      xAxisTickMode: 'adisyonSparse',
    },
    alaCarte: { ...department('AlaCarte', data?.alaCarteAmount), title: 'Masa Sipariş', chartColor: BLUE },
    package: {
      ...department('Package', data?.packageAmount),
      title: 'Paket Sipariş',
      chartColor: RED,
      xAxisTickMode: 'adisyonSparse',
    },
    takeaway: { ...department('Takeaway', data?.takeawayAmount), title: 'Gel Al', chartColor: BLUE },
  } satisfies Record<string, DashboardChartCardProps>;
}

/**
 * Zero and a missing amount count as no data, a negative amount as data.
 */
const toTotal = (amount: number | undefined) => ({ value: formatLira(amount, 0), hasData: Boolean(amount) });
