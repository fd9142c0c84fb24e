/*
 * Holds the props and the small pieces that both ticket cards share: the business date, the note
 * link and the pay button. The pieces keep no state; they receive the ticket and hand it back
 * through the callbacks, so that one handler can serve every row of the list.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { OpenTicketSummary } from '@/core/types/openTicketSummary';
import { formatDate, parseDateSafe } from '@/core/utils/dates';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';

export interface TicketCardProps {
  ticket: OpenTicketSummary;
  /** The ticket is being read in order to open it. */
  isOpening: boolean;
  onPress: (ticket: OpenTicketSummary) => void;
  onNotePress: (ticket: OpenTicketSummary) => void;
}

/**
 * Gives an empty text if the date cannot be parsed, so callers can test the result before drawing
 * it.
 */
export function formatBusinessDate({ businessDate }: OpenTicketSummary): string {
  const date = parseDateSafe(businessDate);
  return date ? formatDate(date) : '';
}

export function DateLine({ date }: { date: string }) {
  const tones = useTones();
  return (
    <View style={[ns.rowCenter, ns.gap1]}>
      <Icon name="Clock" size={14} color={tones.secondary} />
      <AppText variant="detail">{date}</AppText>
    </View>
  );
}

interface NoteLinkProps extends Pick<TicketCardProps, 'ticket' | 'onNotePress'> {
  /** A note longer than `maxLength` is cut to `cutLength` characters. */
  maxLength: number;
  cutLength?: number;
  isItalic?: boolean;
}

/**
 * Without cutLength a note is cut at maxLength itself: with a limit of 20, a note of 21 characters
 * shows 20 and three dots.
 */
export function NoteLink({ ticket, onNotePress, maxLength, cutLength = maxLength, isItalic }: NoteLinkProps) {
  const tones = useTones();
  const { note } = ticket;
  // A missing note or one of spaces only draws nothing. The hook above has to stay before this
  // return, because hooks must run in the same order on every render.
  if (!note?.trim()) return null;
  // By code point, so that an emoji is not cut in half.
  const characters = [...note];
  return (
    <AppPressable onPress={() => onNotePress(ticket)} style={styles.note}>
      <Icon name="StickyNote" size={16} color={tones.info} />
      <AppText variant="detail" tone="info" lines={1} style={[styles.noteText, isItalic && styles.italic]}>
        {characters.length > maxLength ? `${characters.slice(0, cutLength).join('')}...` : note}
      </AppText>
    </AppPressable>
  );
}

interface PayButtonProps extends Omit<TicketCardProps, 'onNotePress'> {
  style: StyleProp<ViewStyle>;
}

/**
 * Only the button of the ticket being opened is busy, as isOpening is worked out per row.
 */
export const PayButton = ({ ticket, isOpening, onPress, style }: PayButtonProps) => (
  <Button
    text="Ödeme Al"
    icon="CreditCard"
    isBusy={isOpening}
    busyText=""
    onPress={() => onPress(ticket)}
    style={style}
  />
);

const styles = StyleSheet.create({
  note: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  noteText: { flexShrink: 1 },
  italic: { fontStyle: 'italic' },
});
