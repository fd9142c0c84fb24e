import { memo, type ReactNode, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { type ReportCardColumn, toCellText } from './columns';
import { CELL_GAP, layOutTable, ROW_PADDING, type TableLayout } from './tableLayout';
import { useTotalFill } from './tints';
import { withPositions } from './withPositions';

export interface ReportTable {
  title?: string;
  columns: readonly ReportCardColumn[];
  data: readonly object[];
  totalRow?: object;
  /** The text colour of each row of `data`. */
  rowColors?: readonly string[];
}

export const ReportCardInner = memo(
  ({ title, columns, data, totalRow, rowColors, footer }: ReportTable & { footer?: ReactNode }) => {
    const theme = useThemeTokens();
    const { width: windowWidth, fontScale } = useWindowDimensions();
    const [width, setWidth] = useState(windowWidth);
    const lines = useMemo(() => {
      const rows = totalRow ? [...data, totalRow] : data;
      const texts = rows.map((row) => columns.map((column) => toCellText(row, column)));
      return [columns.map((column) => column.header), ...texts];
    }, [columns, data, totalRow]);
    const layout = layOutTable(columns, lines, { width, fontScale });
    const kindOf = (position: number) =>
      position === 0 ? 'heading' : position > data.length ? 'total' : 'data';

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
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          <View role="table" aria-label={title} style={[ns.grow, { width: layout.minWidth }]}>
            {withPositions(lines).map(([texts, position]) => (
              <TableRow
                key={position}
                layout={layout}
                texts={texts}
                kind={kindOf(position)}
                color={rowColors?.[position - 1]}
              />
            ))}
          </View>
        </ScrollView>
        {footer}
      </Card>
    );
  },
);
ReportCardInner.displayName = 'ReportCardInner';

const ROW_TEXTS = {
  heading: { variant: 'caption', weight: 'semibold' },
  data: { variant: 'detail', tone: 'default' },
  total: { variant: 'detail', tone: 'default', weight: 'bold' },
} as const;

interface TableRowProps {
  layout: TableLayout;
  texts: string[];
  kind: keyof typeof ROW_TEXTS;
  color?: string;
}

function TableRow({ layout: { cells, folded, indent }, texts, kind, color }: TableRowProps) {
  const theme = useThemeTokens();
  const totalFill = useTotalFill();
  const look = kind === 'heading' ? theme.bgScreen : [ns.borderT, kind === 'total' && totalFill];
  const role = kind === 'heading' ? 'columnheader' : 'cell';
  return (
    <View role="row" style={[styles.row, theme.borderDefault, look]}>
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
      {folded.length > 0 && kind !== 'total' ? (
        <AppText role={role} variant="caption" color={color} style={{ marginLeft: indent }}>
          {folded.map((at) => texts[at]).join(' · ')}
        </AppText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: ROW_PADDING, paddingVertical: 12, borderBottomWidth: 1 },
  row: { gap: 2, paddingHorizontal: ROW_PADDING, paddingVertical: 9 },
  cells: { flexDirection: 'row', gap: CELL_GAP },
});
