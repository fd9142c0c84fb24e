/*
 * Draws one event of a ticket's timeline as a row, with a marker and a connecting line on the left
 * and the text on the right. Whether the event is completed decides the look of the whole row: a
 * completed one takes the colours of its status and shows its date, while the rest take grays that
 * depend on the scheme. All input comes through props, so the parent has to say which event is
 * last.
 */
import { StyleSheet, View } from 'react-native';
import { getTimelineMarkerIcon, STATUS_COLORS } from '@/data/support/supportStages';
import { formatTicketDate, type SupportTicketEvent } from '@/data/support/supportTicketView';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { colors, getTheme, ns } from '@/ui/theme/themeIndex';

interface TimelineItemProps {
  event: SupportTicketEvent;
  isLast: boolean;
  isTablet: boolean;
  isDark: boolean;
}

const { gray } = colors;
/**
 * Keyed by scheme, unlike the status colours, which are looked up by status alone.
 */
const NOT_REACHED = {
  light: { bg: gray[100], border: gray[200], text: gray[400] },
  dark: { bg: gray[700], border: gray[600], text: gray[500] },
};

export function TimelineItem({ event, isLast, isTablet, isDark }: TimelineItemProps) {
  const { status, completed } = event;
  const { bg, border, text } = completed ? STATUS_COLORS[status] : NOT_REACHED[isDark ? 'dark' : 'light'];
  // The icon is drawn at half of this, so 24 gives 12 and 20 gives 10. Both marker sizes fit the
  // track's width of 28.
  const size = isTablet ? 24 : 20;
  return (
    <View style={styles.step}>
      <View style={styles.track}>
        <View
          style={[styles.marker, { width: size, height: size, backgroundColor: bg, borderColor: border }]}
        >
          <Icon name={getTimelineMarkerIcon(status)} size={size / 2} color={text} />
        </View>
        {!isLast && (
          <View style={[styles.line, completed ? { backgroundColor: border } : getTheme(isDark).divider]} />
        )}
      </View>
      <View style={[ns.flex1, ns.mt0h, ns.pb2]}>
        <AppText
          size={isTablet ? 13 : 12}
          weight={completed ? 'semibold' : 'regular'}
          tone={completed ? 'default' : 'secondary'}
        >
          {event.description}
        </AppText>
        {completed && (
          <AppText size={isTablet ? 11 : 10} tone="secondary">
            {formatTicketDate(event.date)}
          </AppText>
        )}
      </View>
    </View>
  );
}

/**
 * The line takes the height that the marker leaves free in the track. With a minimum row height of
 * 40 and a marker of 24, at least 16 remain, so the line shows even beside a short description.
 */
const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: 8, minHeight: 40 },
  track: { width: 28, alignItems: 'center' },
  marker: { ...ns.center, ...ns.roundedFull, borderWidth: 1.5 },
  line: { flex: 1, width: 2 },
});
