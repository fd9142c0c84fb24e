/*
 * Draws an unpaid ticket as a column of labelled rows, ending in the note and the pay button. The
 * card gets no press handler, so its controls sit in the normal flow instead of being laid over
 * it. Props go on unchanged to NoteLink and PayButton, which call back with the ticket.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import { AppText } from '@/ui/controls/AppText';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { colors } from '@/ui/theme/tokens';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { formatBusinessDate, NoteLink, PayButton, type TicketCardProps } from './cardParts';

/** A ticket that blocks the end of day, with its remaining amount. Only its button opens it. */
export const UnpaidTicketCard = memo((card: TicketCardProps) => {
  const { ticket } = card;
  const theme = useThemeTokens();
  // Notes of up to 30 characters are shown whole and longer ones are cut to 25, so a note of 31
  // becomes 25 characters and three dots. A missing table or department shows a dash.
  return (
    <Card style={ns.gap1}>
      <View style={[ns.rowCenter, ns.gap3, ns.mb1]}>
        <AppText variant="subtitle" lines={1} style={ns.flex1}>
          #{ticket.ticketNumber}
        </AppText>
        <AppText variant="subtitle" weight="bold">
          {formatUngrouped(ticket.totalAmount)}
        </AppText>
      </View>
      <Row label="Masa:" value={ticket.tableName || '-'} />
      <Row label="Departman:" value={ticket.departmentName || '-'} />
      <Row label="Tarih:" value={formatBusinessDate(ticket)} />
      <Row label="Kalan:" value={formatUngrouped(ticket.remainingAmount)} isBold />
      <NoteLink {...card} maxLength={30} cutLength={25} isItalic />
      <View style={[styles.divider, theme.divider]} />
      <PayButton {...card} style={styles.pay} />
    </Card>
  );
});

const Row = ({ label, value, isBold }: { label: string; value: string; isBold?: boolean }) => (
  <View style={[ns.row, ns.gap3]}>
    <AppText variant="detail">{label}</AppText>
    <AppText
      variant="detail"
      tone="default"
      weight={isBold ? 'bold' : 'medium'}
      align="right"
      style={ns.flex1}
    >
      {value}
    </AppText>
  </View>
);

/**
 * Takes every dot out of the formatted amount, so 1.234,50 would become 1234,50. This relies on
 * the dot being a grouping sign only; with a decimal dot, 12.50 would turn into 1250.
 */
const formatUngrouped = (amount?: number) => formatAmount(amount).replaceAll('.', '');

const styles = StyleSheet.create({
  divider: { height: 1, marginVertical: 6 },
  pay: { backgroundColor: colors.success[700] },
});
