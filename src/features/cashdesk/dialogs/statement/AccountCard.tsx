/*
 * Shows account movements in the narrow layout: a pressable card for one movement and a bar with
 * the totals. The movement's type decides whether its amount is shown as debit or credit, and the
 * color of the stripe follows from that. Balances get their tone from toneOfBalance, in the cards
 * as well as in the totals. Selection is held by the parent, which passes it in and receives the
 * presses.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatSignedLira } from '@/core/utils/amounts';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { type Tone, useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { toneOfBalance } from '../CustomerCards';
import type { MovementProps } from './StatementTable';
import { dateOf, descriptionOf, type StatementTotals } from './statementText';

/**
 * Memoized, so a card is drawn again when its movement, its selection or onPress changes. The
 * parent should therefore pass an onPress that stays the same between renders.
 */
export const AccountCard = memo(function AccountCard({ movement, isSelected, onPress }: MovementProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  // Any type other than Expense is shown as a credit.
  const isDebit = movement.type === 'Expense';
  // The same formatted text is used on either side. An expense shows it after "Borc:" on the left
  // with "-" on the right, and other movements the reverse.
  const amount = formatSignedLira(movement.amount);
  return (
    <AppPressable
      role="checkbox"
      isSelected={isSelected}
      onPress={() => onPress(movement)}
      style={[
        styles.card,
        isSelected
          ? [styles.selected, theme.bgPrimary50, theme.borderPrimary]
          : [theme.bgScreen, theme.borderDefault],
      ]}
    >
      <View style={[styles.bar, { backgroundColor: isDebit ? tones.danger : tones.success }]} />
      <View style={ns.rowBetween}>
        <AppText variant="detail">{dateOf(movement)}</AppText>
        <AppText variant="label" weight="bold" tone={toneOfBalance(movement.balance)}>
          {formatSignedLira(movement.balance)}
        </AppText>
      </View>
      <AppText variant="label" tone="default" lines={1}>
        {descriptionOf(movement)}
      </AppText>
      <View style={ns.rowBetween}>
        <AppText variant="detail" tone={isDebit ? 'danger' : 'secondary'}>
          {isDebit ? `Borc: ${amount}` : '-'}
        </AppText>
        <AppText variant="detail" tone={isDebit ? 'secondary' : 'success'}>
          {isDebit ? '-' : `Alacak: ${amount}`}
        </AppText>
      </View>
    </AppPressable>
  );
});

/**
 * Takes the totals as separate props, so the parent can spread the result of toTotals into it.
 */
export function CardTotals({ debit, credit, balance }: StatementTotals) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.totals, theme.bgScreen, theme.borderDefault]}>
      <Total label="Borc" amount={debit} tone="danger" />
      <Total label="Alacak" amount={credit} tone="success" />
      <Total label="Bakiye" amount={balance} tone={toneOfBalance(balance)} />
    </View>
  );
}

const Total = ({ label, amount, tone }: { label: string; amount: number; tone: Tone }) => (
  <View style={styles.total}>
    <AppText variant="caption">{label}</AppText>
    <AppText variant="detail" weight="bold" tone={tone}>
      {formatSignedLira(amount)}
    </AppText>
  </View>
);

/**
 * The stripe is positioned absolutely along the left edge and takes no room in the layout, and
 * overflow hidden clips it to the card's rounded corners. The selected style comes after card in
 * the array, so its border of 1.5 replaces the 1. The totals wrap to a further line when long
 * amounts do not fit side by side.
 */
const styles = StyleSheet.create({
  card: {
    gap: 2,
    marginHorizontal: 12,
    marginBottom: 6,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
    overflow: 'hidden',
  },
  selected: { borderWidth: 1.5 },
  bar: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 3 },
  totals: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6, padding: 6, borderTopWidth: 1 },
  total: { flexGrow: 1, alignItems: 'center' },
});
