import { formatLira } from '@/core/utils/amounts';

export interface ReportCardColumn {
  header: string;
  /** The row field that the column shows. */
  accessor: string;
  flex?: number;
  align?: 'left' | 'center' | 'right';
  formatter?: (value: unknown) => string;
  /** Moves below the name when the card is too narrow for all columns. */
  isSecondary?: boolean;
}

/** Reports send some amounts as decimal text. Anything unreadable is 0. */
export const toAmount = (value: unknown): number =>
  (typeof value === 'number' ? value : Number.parseFloat(String(value))) || 0;

export const formatCurrency = (value: unknown): string => formatLira(toAmount(value));

export const sumOf = <Row>(rows: readonly Row[], field: keyof Row): number =>
  rows.reduce((sum, row) => sum + toAmount(row[field]), 0);

export function toCellText(row: object, { accessor, formatter }: ReportCardColumn): string {
  const value: unknown = Reflect.get(row, accessor);
  return formatter ? formatter(value) : String(value ?? '-');
}

export const textColumn = (header: string, accessor: string, flex = 3): ReportCardColumn => ({
  header,
  accessor,
  flex,
});

export const countColumn = (header: string, accessor: string): ReportCardColumn => ({
  header,
  accessor,
  align: 'center',
});

export const amountColumn = (header: string, accessor: string, flex = 3): ReportCardColumn => ({
  header,
  accessor,
  flex,
  align: 'right',
  formatter: formatCurrency,
});

export const secondary = (column: ReportCardColumn): ReportCardColumn => ({ ...column, isSecondary: true });

export const UNIT_COLUMN = secondary({
  ...countColumn('Birim', 'unitName'),
  formatter: (unit) => (typeof unit === 'string' && unit ? unit : 'adet'),
});

/** For the reports that count every product in pieces, whatever unit its row carries. */
export const PIECE_COLUMN = { ...UNIT_COLUMN, formatter: () => 'adet' };
