/*
 * Provides the parts of the statement table: a heading row, one pressable row per movement and a
 * totals row. The parts keep no state; the selection and the press handler come from the parent.
 * All three rows build on the same row style and the same narrow and wide cells, which is what
 * keeps the columns in line. Dates and descriptions come from the helpers that also write the
 * shared text, so both show them alike.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatSignedLira } from '@/core/utils/amounts';
import type { CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { colors } from '@/ui/theme/tokens';
import type { Tone } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { toneOfBalance } from '../CustomerCards';
import { dateOf, descriptionOf, type StatementTotals } from './statementText';

/**
 * The handler receives the movement itself, so a parent can give one stable function to all rows
 * and let the memo of AccountRow work.
 */
export interface MovementProps {
  movement: CustomerAccountTransaction;
  isSelected: boolean;
  onPress: (movement: CustomerAccountTransaction) => void;
}

/**
 * The three amount headings go through AmountCell, which aligns them right like the figures below.
 */
export function TableColumns() {
  const theme = useThemeTokens();
  return (
    <View style={[styles.row, styles.columns, theme.bgScreen, theme.borderDefault]}>
      <AppText variant="label" weight="bold" style={styles.narrow}>
        Tarih
      </AppText>
      <AppText variant="label" weight="bold" style={styles.wide}>
        Aciklama
      </AppText>
      {['Borc', 'Alacak', 'Bakiye'].map((title) => (
        <AmountCell key={title} text={title} isBold />
      ))}
    </View>
  );
}

/**
 * The index serves only the striping. The movement's type decides which of the two amount columns
 * is filled; a type other than Expense or Income leaves a dash in both.
 */
export const AccountRow = memo(function AccountRow({
  movement,
  isSelected,
  onPress,
  index,
}: MovementProps & { index: number }) {
  // Selection wins over the stripe in the row's background. Stripes fall on odd indexes, so the
  // first row has none and the second has one.
  const theme = useThemeTokens();
  const { type, amount, balance } = movement;
  // Zero, negative or absent amounts show as a dash.
  const amountText = amount > 0 ? formatSignedLira(amount) : '-';
  return (
    <AppPressable
      role="checkbox"
      isSelected={isSelected}
      onPress={() => onPress(movement)}
      style={[styles.row, isSelected ? theme.bgPrimary50 : index % 2 === 1 && theme.bgScreen]}
    >
      {isSelected ? <View style={styles.selectionBar} /> : null}
      <AppText variant="label" style={styles.narrow}>
        {dateOf(movement)}
      </AppText>
      <AppText variant="label" tone="default" lines={1} style={styles.wide}>
        {descriptionOf(movement)}
      </AppText>
      {type === 'Expense' ? <AmountCell text={amountText} tone="danger" /> : <AmountCell text="-" />}
      {type === 'Income' ? <AmountCell text={amountText} tone="success" /> : <AmountCell text="-" />}
      <AmountCell text={formatSignedLira(balance)} tone={toneOfBalance(balance)} isBold />
    </AppPressable>
  );
});

/**
 * The empty first cell holds the place of the date column; without it the sums would slide left,
 * out of their columns.
 */
export function TableTotals({ debit, credit, balance }: StatementTotals) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.row, styles.totals, theme.bgScreen, theme.borderDefault]}>
      <View style={styles.narrow} />
      <AppText variant="label" tone="default" weight="bold" align="right" style={styles.wide}>
        TOPLAM:
      </AppText>
      <AmountCell text={formatSignedLira(debit)} tone="danger" isBold />
      <AmountCell text={formatSignedLira(credit)} tone="success" isBold />
      <AmountCell text={formatSignedLira(balance)} tone={toneOfBalance(balance)} isBold />
    </View>
  );
}

/**
 * Takes text that is already formatted, so the caller chooses between an amount, a dash and a
 * heading.
 */
const AmountCell = ({ text, tone, isBold }: { text: string; tone?: Tone; isBold?: boolean }) => (
  <AppText
    variant="detail"
    tone={tone}
    weight={isBold ? 'bold' : 'medium'}
    align="right"
    style={styles.narrow}
  >
    {text}
  </AppText>
);

/**
 * The flex shares add up to 12: date 2, description 4 and three amounts of 2 each, so the
 * description gets a third of the space left after gaps and padding. The selection bar is
 * positioned absolutely, so selecting a row doesn't shift its cells.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingHorizontal: 20 },
  columns: { minHeight: 36, borderBottomWidth: 1 },
  totals: { borderTopWidth: 1 },
  narrow: { flex: 2 },
  wide: { flex: 4 },
  selectionBar: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    width: 3,
    backgroundColor: colors.primary[500],
  },
});
