/*
 * Draws the movement table with a fixed header whose columns can be pressed to sort. A press only
 * reports the column key through onSort; the owner of the sort state answers with a new sortColumn
 * and isDesc. These go both to the header, for its marks, and to MovementList, which builds the
 * rows in that order.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { MovementList, type MovementListData } from './MovementList';

/**
 * The column key is what onSort reports and what sortColumn is compared with, so both sides must
 * use the same strings. The flex shares 1, 2, 1, 1 match the cells of MovementRow; change them
 * together or the headings drift from their columns.
 */
const COLUMNS = [
  { label: 'Tarih', column: 'businessDate', flex: 1, alignRight: false },
  { label: 'Hareket Tipi', column: 'type', flex: 2, alignRight: false },
  { label: 'Ödeme Türü', column: 'paymentType', flex: 1, alignRight: false },
  { label: 'Tutar', column: 'amount', flex: 1, alignRight: true },
];

/**
 * The direction isn't chosen here: onSort gets the column alone, even when that column is already
 * the sorted one.
 */
interface SortProps {
  sortColumn: string;
  isDesc: boolean;
  onSort: (column: string) => void;
  isTablet: boolean;
}

/** The sortable table of the tablet layout. */
export const CaseTransactionListInner = memo(
  ({ onSort, isTablet, ...list }: MovementListData & SortProps) => (
    <View style={[ns.flex1, useThemeTokens().bgSurface]}>
      <TableHeaderInner
        sortColumn={list.sortColumn}
        isDesc={list.isDesc}
        onSort={onSort}
        isTablet={isTablet}
      />
      <MovementList {...list} variant="table" />
    </View>
  ),
);

/**
 * Sits outside the list, so it stays in place while the rows scroll. Memo spares it a redraw when
 * only the rows change, provided onSort stays the same function.
 */
const TableHeaderInner = memo((sort: SortProps) => {
  const theme = useThemeTokens();
  return (
    <View style={[ns.row, ns.gap2, ns.px4, ns.borderB, theme.bgSurfaceSubtle, theme.borderDefault]}>
      {COLUMNS.map((column) => (
        <SortHeaderColumnInner key={column.column} {...column} {...sort} />
      ))}
    </View>
  );
});

function SortHeaderColumnInner({
  label,
  column,
  flex,
  alignRight,
  sortColumn,
  isDesc,
  onSort,
  isTablet,
}: SortProps & (typeof COLUMNS)[number]) {
  const theme = useThemeTokens();
  const tones = useTones();
  // Drives the accent colour, the arrow and the spoken label, which adds the direction for the
  // sorted column only. An unsorted column shows a pale down arrow; the arrow points up just for
  // the sorted column in ascending order.
  const isSorted = column === sortColumn;
  return (
    <AppPressable
      onPress={() => onSort(column)}
      label={isSorted ? `${label}, ${isDesc ? 'azalan' : 'artan'} sırada` : label}
      style={[styles.column, { flex }, alignRight && ns.justifyEnd]}
    >
      <AppText size={isTablet ? 13 : 12} weight="semibold" tone={isSorted ? 'accent' : 'subtle'}>
        {label}
      </AppText>
      <Icon
        name={isSorted && !isDesc ? 'ChevronUp' : 'ChevronDown'}
        size={14}
        color={isSorted ? tones.accent : theme.borderMedium.borderColor}
      />
    </AppPressable>
  );
}

/**
 * The height of 44 gives the small heading text a larger area to press.
 */
const styles = StyleSheet.create({
  column: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
});
