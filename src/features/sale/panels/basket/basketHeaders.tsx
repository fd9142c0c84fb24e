/*
 * Provides the headers and ticket details that frame the basket lines. The two group headers draw
 * what they are given, while the ticket numbers and the note select their values from the ticket
 * themselves and render nothing when these are empty. All four are memoised, so a re-render of the
 * parent alone does not redraw them.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTicketValue } from '@/features/sale/saleSelectors';
import { getOrderDate } from '@/features/ticket/useHelperFunctions';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/atomicStyles';
import type { Tone } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

export const NewLinesHeader = memo(function NewLinesHeader() {
  const theme = useThemeTokens();
  return (
    <AppText variant="detail" tone="success" weight="semibold" style={[styles.band, theme.borderDefault]}>
      Yeni Sipariş
    </AppText>
  );
});

/**
 * Limited to one line, so a long title is cut off instead of making the band higher.
 */
export const RoundHeader = memo(function RoundHeader({ title }: { title: string }) {
  const theme = useThemeTokens();
  return (
    <AppText variant="caption" lines={1} style={[styles.band, theme.bgSurfaceSubtle, theme.borderDefault]}>
      {title}
    </AppText>
  );
});

export const TicketNumbers = memo(function TicketNumbers() {
  const theme = useThemeTokens();
  const [number, dailyNumber, lastOrderDate] = useTicketValue((ticket) => [
    ticket.ticketNumber,
    ticket.dailyTicketNumber,
    ticket.lastOrderDate,
  ]);
  // The last order date does not count here: a ticket that has a date but neither number shows no
  // row at all.
  if (!number && !dailyNumber) return null;
  // The parts are spread from edge to edge. Without a ticket number the row is aligned to its end
  // instead, so a daily number standing alone stays on the right and does not move to the left
  // edge.
  return (
    <View style={[styles.numbers, !number && ns.justifyEnd, theme.borderDefault]}>
      {number ? <Labelled label="Adisyon:" value={number} /> : null}
      {lastOrderDate ? (
        <Labelled label="Son Sipariş:" value={getOrderDate(lastOrderDate)} tone="success" />
      ) : null}
      {dailyNumber ? <Labelled label="Günlük:" value={dailyNumber} /> : null}
    </View>
  );
});

export const TicketNote = memo(function TicketNote() {
  const note = useTicketValue((ticket) => ticket.note);
  // Covers an empty note as well as a missing one, so the label never stands without text.
  if (!note) return null;
  return (
    <AppText variant="detail" tone="default" style={styles.note}>
      <AppText variant="inherit" weight="bold">
        {'Not: '}
      </AppText>
      {note}
    </AppText>
  );
});

/**
 * The value is nested inside the caption text, so label and value flow as one text, and the
 * inherit variant lets the value differ in weight and tone alone.
 */
const Labelled = ({ label, value, tone = 'default' }: { label: string; value: string; tone?: Tone }) => (
  <AppText variant="caption">
    {`${label} `}
    <AppText variant="inherit" weight="semibold" tone={tone}>
      {value}
    </AppText>
  </AppText>
);

const styles = StyleSheet.create({
  band: { paddingVertical: 6, paddingHorizontal: 10, textAlign: 'center', borderBottomWidth: 1 },
  numbers: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 10,
    paddingVertical: 8,
    paddingHorizontal: 10,
    borderBottomWidth: 1,
  },
  note: { padding: 10 },
});
