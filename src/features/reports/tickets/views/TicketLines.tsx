/*
 * Lists the product lines of one ticket in a report card. Each row takes its colour from the state
 * of its line, and the colours change with the dark scheme.
 */
import { formatNumber } from '@/core/utils/amounts';
import type { ReportTicketLine } from '@/data/reports/reportRecords';
import {
  amountColumn,
  countColumn,
  secondary,
  textColumn,
  toAmount,
  UNIT_COLUMN,
} from '@/features/reports/page/columns';
import { ReportCardInner } from '@/features/reports/page/ReportCardInner';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { getProductStateColor } from '../ticketFormats';

/**
 * The later formatter key replaces any that countColumn sets.
 */
const COLUMNS = [
  { ...countColumn('Adet', 'quantity'), formatter: (quantity: unknown) => formatNumber(toAmount(quantity)) },
  textColumn('Ürün', 'productName'),
  secondary(textColumn('Porsiyon', 'portionName', 2)),
  UNIT_COLUMN,
  amountColumn('Tutar', 'amount', 2),
];

export function TicketLines({ lines }: { lines: ReportTicketLine[] }) {
  const isDark = useIsDark();
  // Colours match rows by index, so this must keep the order of lines.
  const rowColors = lines.map(({ state }) => getProductStateColor(state, isDark));
  return <ReportCardInner columns={COLUMNS} data={lines} rowColors={rowColors} />;
}
