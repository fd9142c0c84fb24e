import { StyleSheet, View } from 'react-native';
import { formatLira, formatNumber } from '@/core/utils/amounts';
import type { ReportTicketLine } from '@/data/reports/reportRecords';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/atomicStyles';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { withPositions } from '../../page/withPositions';
import { getProductStateColor } from '../ticketFormats';

interface Column {
  header: string;
  style: { flex: number; minWidth?: number; textAlign?: 'center' | 'right' };
  text: (line: ReportTicketLine) => string | undefined;
  /** Names are cut off; numbers never are. */
  lines?: 1;
}

const COLUMNS: Column[] = [
  {
    header: 'Adet',
    style: { flex: 1, minWidth: 30, textAlign: 'center' },
    text: (line) => formatNumber(line.quantity),
  },
  { header: 'Ürün', style: { flex: 3 }, text: (line) => line.productName, lines: 1 },
  { header: 'Porsiyon', style: { flex: 2, minWidth: 52 }, text: (line) => line.portionName, lines: 1 },
  {
    header: 'Birim',
    style: { flex: 1, minWidth: 34, textAlign: 'center' },
    text: (line) => line.unitName || 'adet',
    lines: 1,
  },
  {
    header: 'Tutar',
    style: { flex: 2, minWidth: 68, textAlign: 'right' },
    text: (line) => formatLira(line.amount),
  },
];

export function TicketLines({ lines }: { lines: ReportTicketLine[] }) {
  const theme = useThemeTokens();
  const isDark = useIsDark();
  return (
    <View>
      <View style={[styles.row, ns.roundedMd, theme.bgSurfaceSubtle]}>
        {COLUMNS.map(({ header, style }) => (
          <AppText key={header} variant="caption" weight="semibold" lines={1} style={style}>
            {header}
          </AppText>
        ))}
      </View>
      {withPositions(lines).map(([line, position]) => (
        <View key={position} style={[styles.row, position > 0 && ns.borderT, theme.borderDefault]}>
          {COLUMNS.map((column) => (
            <AppText
              key={column.header}
              variant="caption"
              color={getProductStateColor(line.state, isDark)}
              lines={column.lines}
              style={column.style}
            >
              {column.text(line)}
            </AppText>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 7, paddingHorizontal: 2 },
});
