/*
 * Draws one ticket as a pressable card with number, department, amount, table and date, plus a
 * note link and a pay button. The card and the pay button both call onPress with the ticket, while
 * the note link calls onNotePress. The two controls are siblings of the card, placed over space
 * that its bottom padding keeps free.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { DateLine, formatBusinessDate, NoteLink, PayButton, type TicketCardProps } from './cardParts';

/** An open ticket that a press anywhere on its card opens. `dateSign` replaces the clock icon. */
export const TicketCard = memo(function TicketCardInner(card: TicketCardProps & { dateSign?: string }) {
  const { ticket, isOpening, onPress, dateSign } = card;
  const theme = useThemeTokens();
  // Empty when the ticket has no readable business date, in which case neither form of the date is
  // drawn.
  const date = formatBusinessDate(ticket);
  return (
    <View>
      <Card isBusy={isOpening} onPress={() => onPress(ticket)} style={styles.card}>
        <View style={[ns.rowCenter, ns.gap3]}>
          <View style={[ns.wh40, ns.center, ns.rounded10, theme.bgPrimary50]}>
            <Icon name="FileText" size={20} color={theme.textAccent.color} />
          </View>
          <View style={ns.flex1}>
            <AppText variant="subtitle" weight="bold" lines={1}>
              {ticket.ticketNumber}
            </AppText>
            {ticket.departmentName ? (
              <AppText variant="detail" lines={1}>
                {ticket.departmentName}
              </AppText>
            ) : null}
          </View>
          <View style={ns.itemsEnd}>
            <AppText variant="title" weight="bold">
              {formatAmount(ticket.totalAmount)}
            </AppText>
            <AppText variant="caption">₺</AppText>
          </View>
        </View>
        <View style={styles.details}>
          {ticket.tableName ? (
            <AppText variant="detail" style={styles.table}>
              {'Masa: '}
              <AppText variant="inherit" tone="default" weight="semibold">
                {ticket.tableName}
              </AppText>
            </AppText>
          ) : null}
          {date && dateSign ? <AppText variant="detail">{dateSign + date}</AppText> : null}
          {date && !dateSign ? <DateLine date={date} /> : null}
        </View>
      </Card>
      {/* Controls cannot be nested, so these lie over the card's bottom padding. */}
      <View style={styles.actions}>
        <NoteLink {...card} maxLength={20} />
        <PayButton {...card} style={styles.pay} />
      </View>
    </View>
  );
});

/**
 * The bottom padding of 68 has to hold the overlaid actions: they start 12 from the bottom and the
 * note link is at least 44 high, which leaves 12 below the details. Change these numbers together.
 * With box-none the actions row itself takes no touches, so a press between the two controls still
 * reaches the card. The automatic left margin keeps the pay button at the right edge even when
 * NoteLink draws nothing.
 */
const styles = StyleSheet.create({
  card: { gap: 8, padding: 14, paddingBottom: 68 },
  details: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 4 },
  table: { flexShrink: 1 },
  actions: {
    position: 'absolute',
    left: 14,
    right: 14,
    bottom: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    pointerEvents: 'box-none',
  },
  pay: { marginLeft: 'auto', minWidth: 128 },
});
