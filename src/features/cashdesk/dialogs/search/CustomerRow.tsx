/*
 * Draws one customer of the search results, as a table row or as a card, along with the heading
 * for the table. Heading and row read the same COLUMNS, which keeps their cells aligned. The
 * components hold no selection themselves: they get isSelected from the list and report a press
 * with the customer.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import type { CaseCustomer } from '@/data/cashDesk/caseTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/**
 * The shares add up to 10, so the name column gets 3 tenths of the width left after the mark, the
 * gaps and the padding. Heading and rows both use them as flex values, so a column added here
 * appears in both. The titles also serve as React keys and must differ from one another.
 */
const COLUMNS = [
  { title: 'Cari Adı', share: 3, textOf: (customer: CaseCustomer) => customer.name },
  { title: 'Telefon', share: 2.5, textOf: (customer: CaseCustomer) => customer.phone },
  { title: 'Adres', share: 2.5, textOf: (customer: CaseCustomer) => customer.address },
  { title: 'Bakiye', share: 2, textOf: balanceOf },
];

/**
 * onPress takes the customer as an argument, so the list can pass one function to all entries. A
 * new function for each entry would defeat the memo of the components below.
 */
interface CustomerEntryProps {
  customer: CaseCustomer;
  isSelected: boolean;
  onPress: (customer: CaseCustomer) => void;
}

/**
 * The empty space at the start takes the place of the row's choice mark. Without it the titles
 * would stand to the left of their columns. The first column is aligned left and the others right,
 * as in the rows.
 */
export function CustomerColumns() {
  const theme = useThemeTokens();
  return (
    <View style={[styles.row, styles.columns, theme.bgScreen, theme.borderDefault]}>
      <View style={styles.markSpace} />
      {COLUMNS.map(({ title, share }, at) => (
        <AppText
          key={title}
          variant="detail"
          weight="semibold"
          align={at ? 'right' : 'left'}
          style={{ flex: share }}
        >
          {title}
        </AppText>
      ))}
    </View>
  );
}

/**
 * Each cell is cut to one line, so a long address does not make its row taller than the others.
 */
export const CustomerRow = memo(function CustomerRow({ customer, isSelected, onPress }: CustomerEntryProps) {
  const theme = useThemeTokens();
  return (
    <AppPressable
      role="radio"
      isSelected={isSelected}
      onPress={() => onPress(customer)}
      style={[styles.row, theme.borderDefault, isSelected && theme.bgPrimary50]}
    >
      <ChoiceMark isChecked={isSelected} />
      {COLUMNS.map(({ title, share, textOf }, at) => (
        <AppText
          key={title}
          variant="detail"
          tone={isSelected ? 'accent' : 'default'}
          align={at ? 'right' : 'left'}
          lines={1}
          style={{ flex: share }}
        >
          {textOf(customer)}
        </AppText>
      ))}
    </AppPressable>
  );
});

/**
 * The phone line stays when there is no number and shows "-", so the balance keeps its place on
 * the right. An empty address is left out altogether.
 */
export const CustomerCard = memo(function CustomerCard({
  customer,
  isSelected,
  onPress,
}: CustomerEntryProps) {
  const theme = useThemeTokens();
  return (
    <AppPressable
      role="radio"
      isSelected={isSelected}
      onPress={() => onPress(customer)}
      style={[styles.card, isSelected ? [theme.bgPrimary50, theme.borderPrimary] : theme.borderDefault]}
    >
      <ChoiceMark isChecked={isSelected} />
      <View style={[ns.flex1, ns.gap0h]}>
        <AppText weight="semibold" lines={1}>
          {customer.name}
        </AppText>
        <View style={[ns.rowBetween, ns.gap2]}>
          <AppText variant="detail" lines={1} style={ns.flex1}>
            {customer.phone || '-'}
          </AppText>
          <AppText variant="detail" tone="default" weight="bold">
            {balanceOf(customer)}
          </AppText>
        </View>
        {customer.address ? (
          <AppText variant="caption" lines={1}>
            {customer.address}
          </AppText>
        ) : null}
      </View>
    </AppPressable>
  );
});

/**
 * A function declaration is hoisted, which is why COLUMNS can refer to it further up.
 */
function balanceOf({ balance }: CaseCustomer) {
  return `${formatAmount(balance)} TL`;
}

/**
 * The heading combines row and columns, and the later style wins: its minimum height is 36 instead
 * of 52, while gap and padding stay those of the rows. markSpace has to match the width of
 * ChoiceMark.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 52,
    paddingHorizontal: 20,
    borderBottomWidth: 1,
  },
  columns: { minHeight: 36 },
  markSpace: { width: 24 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 20,
    marginBottom: 8,
    padding: 10,
    borderWidth: 1.5,
    borderRadius: radius.control,
  },
});
