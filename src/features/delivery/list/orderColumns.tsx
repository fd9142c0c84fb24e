/*
 * Defines the widths of the order table in one place and draws its header from them. The rows and
 * the placeholders use the same styles, so a changed width moves all of them together.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/**
 * Stacks and centres the content of the three middle columns. The outer two lay out their content
 * in a row and define that themselves.
 */
const cell = { alignItems: 'center', justifyContent: 'center', gap: 2, paddingHorizontal: 4 } as const;

/** Shared by the column header, the rows and their placeholders. */
export const columns = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    marginBottom: 2,
    paddingVertical: 6,
    paddingHorizontal: 12,
  },
  platform: { width: '15%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  customer: { ...cell, width: '18%' },
  address: { ...cell, width: '22%' },
  amount: { ...cell, width: '15%' },
  status: { width: '30%', flexDirection: 'row', justifyContent: 'flex-end', gap: 6 },
});

/**
 * Must follow the order of the cells in the row. The widths add up to 15 + 18 + 22 + 15 + 30 =
 * 100%, so widening one column means narrowing another. The titles also serve as React keys and
 * must differ.
 */
const TITLES = [
  ['Platform', columns.platform],
  ['Müşteri', columns.customer],
  ['Adres', columns.address],
  ['Tutar', columns.amount],
  ['Durum', columns.status],
] as const;

/**
 * The percentages refer to the width inside the padding, so the header's horizontal padding has to
 * equal the row's 12 for the titles to stand above their cells.
 */
export function ColumnHeader() {
  const theme = useThemeTokens();
  return (
    <View style={[ns.row, ns.px3, ns.py2, ns.borderB, theme.bgScreen, theme.borderDefault]}>
      {TITLES.map(([title, column]) => (
        <View key={title} style={column}>
          <AppText variant="caption" weight="semibold" tone="subtle">
            {title}
          </AppText>
        </View>
      ))}
    </View>
  );
}
