/*
 * Draws a report's rows as a table that fits its card. The columns are measured over all rows,
 * then `layOutTable` decides for the current width which become cells and which fold into a line
 * below. Heading, data and total rows all go through `TableRow` with that one layout, so their
 * cells line up. The first layout uses the remembered width or the window's, until `onLayout`
 * brings the real one. A table that needs more than the card's width scrolls sideways.
 */
import { memo, type ReactNode, useCallback, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { type ReportCardColumn, toCellText } from './columns';
import { LongList } from './LongList';
import { CELL_GAP, layOutTable, measureColumns, ROW_PADDING, type TableLayout } from './tableLayout';
import { useTotalFill } from './tints';

export interface ReportTable {
  title?: string;
  /**
   * Pass the same array on each render: it is the key to the last width, and a new one has all
   * columns measured and the rows drawn again.
   */
  columns: readonly ReportCardColumn[];
  data: readonly object[];
  totalRow?: object;
  /** The text colour of each row of `data`. */
  rowColors?: readonly string[];
}

/** A table starts with the width that it had before, or it would draw each row twice. */
const lastWidths = new WeakMap<readonly ReportCardColumn[], number>();

export const ReportCardInner = memo(
  ({ title, columns, data, totalRow, rowColors, footer }: ReportTable & { footer?: ReactNode }) => {
    const theme = useThemeTokens();
    const { width: windowWidth, fontScale } = useWindowDimensions();
    const [width, setWidth] = useState(lastWidths.get(columns) ?? windowWidth);
    // Kept apart from the layout, so a new width does not go through all rows again. The total is
    // measured too, as a sum can be longer than its parts.
    const columnWidths = useMemo(
      () => measureColumns(columns, totalRow ? [...data, totalRow] : data),
      [columns, data, totalRow],
    );
    const layout = useMemo(
      () => layOutTable(columns, columnWidths, { width, fontScale }),
      [columns, columnWidths, width, fontScale],
    );
    // `LongList` redraws its rows when this function changes, so `rowColors` too should stay the
    // same array between renders.
    const renderRow = useCallback(
      (at: number) => {
        const row = data[at];
        return row ? (
          <TableRow
            key={at}
            kind="data"
            position={at + 1}
            layout={layout}
            texts={textsOf(row, columns)}
            color={rowColors?.[at]}
          />
        ) : null;
      },
      [columns, data, layout, rowColors],
    );

    return (
      <Card isPadded={false} testID="report-table">
        {title ? (
          <View style={[styles.title, theme.borderDefault]}>
            <AppText weight="bold" isHeading>
              {title}
            </AppText>
          </View>
        ) : null}
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={ns.grow}
          tabIndex={layout.minWidth > width ? 0 : undefined}
          onLayout={({ nativeEvent }) => {
            // The visible width, not that of the content, which itself follows from the layout.
            lastWidths.set(columns, nativeEvent.layout.width);
            setWidth(nativeEvent.layout.width);
          }}
        >
          <View
            role="table"
            aria-label={title}
            {...{ 'aria-rowcount': data.length + (totalRow ? 2 : 1) }}
            style={[ns.grow, { width: layout.minWidth }]}
          >
            <TableRow
              kind="heading"
              position={0}
              layout={layout}
              texts={columns.map(({ header }) => header)}
            />
            <LongList count={data.length} renderRow={renderRow} />
            {totalRow ? (
              <TableRow
                kind="total"
                position={data.length + 1}
                layout={layout}
                texts={textsOf(totalRow, columns)}
              />
            ) : null}
          </View>
        </ScrollView>
        {footer}
      </Card>
    );
  },
);
ReportCardInner.displayName = 'ReportCardInner';

const textsOf = (row: object, columns: readonly ReportCardColumn[]) =>
  columns.map((column) => toCellText(row, column));

const ROW_TEXTS = {
  heading: { variant: 'caption', weight: 'semibold' },
  data: { variant: 'detail', tone: 'default' },
  total: { variant: 'detail', tone: 'default', weight: 'bold' },
} as const;

/**
 * With 50 rows the heading has position 0, the data 1 to 50 and the total 51; `aria-rowindex` adds
 * one, so the last is 52, the same as `aria-rowcount`.
 */
interface TableRowProps {
  /** Counts from the heading, which is 0. */
  position: number;
  layout: TableLayout;
  texts: string[];
  kind: keyof typeof ROW_TEXTS;
  color?: string;
}

/**
 * Each `at` is a column's index in `texts`. With the texts 0, Baklava, Tepsi, kg and ₺5,00 and the
 * columns 2 and 3 folded, the line below the cells reads `Tepsi · kg`.
 */
function TableRow({ position, layout, texts, kind, color }: TableRowProps) {
  const { cells, indent } = layout;
  // A total has its own list: where data rows fold count, portion and unit, it can show just the
  // count, `7`, without dashes for the others.
  const folded = kind === 'total' ? layout.foldedTotals : layout.folded;
  const theme = useThemeTokens();
  const totalFill = useTotalFill();
  const look = kind === 'heading' ? theme.bgScreen : [ns.borderT, kind === 'total' && totalFill];
  const role = kind === 'heading' ? 'columnheader' : 'cell';
  return (
    // The browser's screen readers count the rows that are not drawn too.
    <View role="row" {...{ 'aria-rowindex': position + 1 }} style={[styles.row, theme.borderDefault, look]}>
      <View style={styles.cells}>
        {cells.map(({ at, width, flex, align }) => (
          <AppText
            key={at}
            role={role}
            {...ROW_TEXTS[kind]}
            color={color}
            align={align}
            style={{ width, flexGrow: flex }}
          >
            {texts[at]}
          </AppText>
        ))}
      </View>
      {folded.length > 0 ? (
        <AppText role={role} variant="caption" color={color} style={{ marginLeft: indent }}>
          {folded.map((at) => texts[at]).join(' · ')}
        </AppText>
      ) : null}
    </View>
  );
}

/**
 * Padding and gap come from `tableLayout`, which also works out the widths; other numbers here
 * would no longer match its result.
 */
const styles = StyleSheet.create({
  title: { paddingHorizontal: ROW_PADDING, paddingVertical: 12, borderBottomWidth: 1 },
  row: { gap: 2, paddingHorizontal: ROW_PADDING, paddingVertical: 9 },
  cells: { flexDirection: 'row', gap: CELL_GAP },
});
