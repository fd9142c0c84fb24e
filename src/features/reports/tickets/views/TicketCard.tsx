/*
 * Draws one ticket of the report list as a pressable card with its amount, status and main facts.
 * The card keeps no state: the parent says whether it is selected, and a press hands the ticket
 * back. Dates come formatted from `ticketFormats`, and the business day gets a row when it differs
 * from the opening day or either date is unreadable.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import type { ReportTicket } from '@/data/reports/reportRecords';
import { useTotalFill } from '@/features/reports/page/tints';
import { AppText } from '@/ui/controls/AppText';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { formatBusinessDate, formatDateTime, isDifferentBusinessDate } from '../ticketFormats';
import { StatusBadge } from './StatusBadge';

interface TicketCardProps {
  ticket: ReportTicket;
  isSelected: boolean;
  /**
   * Receives the ticket, so the list can give one and the same function to its cards.
   */
  onPress: (ticket: ReportTicket) => void;
}

/**
 * With stable tickets and a stable `onPress`, a new selection redraws the card that loses it and
 * the card that gains it, not the whole page.
 */
export const TicketCardInner = memo(function TicketCard({ ticket, isSelected, onPress }: TicketCardProps) {
  const theme = useThemeTokens();
  const selectedFill = useTotalFill();
  return (
    <Card
      testID="report-ticket"
      isSelected={isSelected}
      onPress={() => onPress(ticket)}
      style={[styles.card, isSelected && [styles.selected, selectedFill]]}
    >
      <View style={[ns.rowBetween, ns.gap2, ns.mb1]}>
        <AppText variant="title" weight="bold">
          {formatLira(ticket.totalAmount)}
        </AppText>
        <StatusBadge status={ticket.status} />
      </View>
      <InfoRowInner label="Adisyon No" value={String(ticket.number ?? '')} />
      <InfoRowInner label="Günlük No" value={`#${ticket.dailyTicketNumber ?? ''}`} />
      <InfoRowInner label="Masa" value={ticket.tableName} />
      <InfoRowInner label="Garson" value={ticket.ticketWaiter} />
      <InfoRowInner label="Açılış" value={formatDateTime(ticket.createdDate)} />
      <InfoRowInner label="Kapanış" value={formatDateTime(ticket.closedDate)} />
      {isDifferentBusinessDate(ticket) ? (
        <InfoRowInner label="Çalışma Günü" value={formatBusinessDate(ticket.businessDate)} />
      ) : null}
      <InfoRowInner label="Departman" value={ticket.department?.name} />
      <InfoRowInner label="Tahsilat" value={ticket.paymentTypes?.join(', ')} />
      <AppText variant="caption" style={[styles.foot, theme.borderDefault]}>
        {`${ticket.paymentCount ?? 0} Tahsilat`}
      </AppText>
    </Card>
  );
});

/**
 * An empty text shows the dash just as a missing one does, which is why the ticket number above
 * may fall back to "".
 */
const InfoRowInner = ({ label, value }: { label: string; value: string | undefined }) => (
  <View style={ns.row}>
    <AppText variant="detail" style={styles.label}>
      {label}
    </AppText>
    <AppText variant="detail" tone="default" lines={1} style={ns.flex1}>
      {value || '-'}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 3, padding: 12 },
  // The wider border takes its room from the padding, so the list does not move.
  selected: { borderWidth: 2, padding: 11 },
  label: { minWidth: 104, paddingRight: 8 },
  foot: { marginTop: 5, paddingTop: 8, borderTopWidth: 1 },
});
