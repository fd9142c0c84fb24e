/*
 * Shows one support ticket as a card that opens to its description and status history. The parent
 * owns the expanded state; the card only reports its id when pressed. The pressable part covers
 * the summary alone, so touches within the opened details do not close the card. Sizes depend on
 * whether the device is a tablet.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getStatusIcon, getStatusText, STATUS_COLORS } from '@/data/support/supportStages';
import { formatTicketDate, type SupportTicketView } from '@/data/support/supportTicketView';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { animateNextLayout } from '@/ui/layout/animateNextLayout';
import { Card } from '@/ui/layout/Card';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { TimelineItem } from './TimelineItem';

interface TicketCardProps {
  ticket: SupportTicketView;
  expanded: boolean;
  /**
   * Takes the id, so one function can serve all cards and memoisation is not defeated by a closure
   * per card.
   */
  onToggle: (id: string) => void;
  /** The card is on the tab of past tickets. */
  isCompleted: boolean;
  isTablet: boolean;
}

type PartProps = Pick<TicketCardProps, 'ticket' | 'isTablet'>;

function TicketCardInner({ ticket, expanded, onToggle, isCompleted, isTablet }: TicketCardProps) {
  const iconColor = useThemeTokens().textMuted.color;
  // The animation is requested first, since it has to be in place before the toggle changes the
  // layout.
  const toggle = () => {
    animateNextLayout();
    onToggle(ticket.id);
  };
  // A past ticket is slightly faded and shows a second date after the arrow, as in "05.03.2025
  // 09:07 → 06.03.2025 10:00". A current one shows only its creation date.
  return (
    <Card isPadded={false} style={isCompleted && styles.completed}>
      <AppPressable onPress={toggle} isExpanded={expanded} style={[ns.p3, ns.gap1h]}>
        <View style={ns.rowBetween}>
          <AppText size={isTablet ? 12 : 11} weight="semibold" tone="secondary">
            #{ticket.ticketNumber}
          </AppText>
          <StatusChip ticket={ticket} isTablet={isTablet} />
        </View>
        <View style={[ns.rowCenter, ns.gap2]}>
          <AppText
            size={isTablet ? 14 : 13}
            weight="semibold"
            align="left"
            lines={2}
            style={[ns.flex1, isTablet ? ns.lh20 : ns.lh18]}
          >
            {ticket.title}
          </AppText>
          <Icon name={expanded ? 'ChevronUp' : 'ChevronDown'} size={isTablet ? 16 : 14} color={iconColor} />
        </View>
        <View style={[ns.rowCenter, ns.gap1]}>
          <Icon name="Clock" size={isTablet ? 12 : 10} color={iconColor} />
          <AppText size={isTablet ? 11 : 10} tone="secondary">
            {formatTicketDate(ticket.createdAt)}
            {isCompleted && ` → ${formatTicketDate(ticket.updatedAt)}`}
          </AppText>
        </View>
      </AppPressable>
      {expanded && <Details ticket={ticket} isTablet={isTablet} />}
    </Card>
  );
}

/**
 * Toggling one card changes the props of that card alone, so the others in the list are not
 * rendered again.
 */
export const TicketCard = memo(TicketCardInner);

function StatusChip({ ticket: { status }, isTablet }: PartProps) {
  // The status must be a key of the colour table, as a missing entry would make this destructuring
  // throw. It is the status of the converted ticket, not the raw one from the server.
  const { bg, text, border } = STATUS_COLORS[status];
  return (
    <View style={[styles.chip, { backgroundColor: bg, borderColor: border }]}>
      <Icon name={getStatusIcon(status)} size={isTablet ? 12 : 10} color={text} />
      <AppText size={isTablet ? 11 : 10} weight="semibold" color={text}>
        {getStatusText(status)}
      </AppText>
    </View>
  );
}

/**
 * Mounted only while the card is expanded. Without a description its heading is dropped as well,
 * but the history heading remains even for an empty list of events.
 */
function Details({ ticket: { description, events }, isTablet }: PartProps) {
  const theme = useThemeTokens();
  const isDark = useIsDark();
  // Shared by both headings, so they cannot drift apart in size or tone.
  const label = { size: isTablet ? 12 : 11, weight: 'semibold', tone: 'secondary' } as const;
  // Events are keyed by status, so a status may occur only once in a ticket's history. The last
  // event is flagged for the timeline item.
  return (
    <View style={[ns.p3, ns.gap3, ns.borderT, theme.borderDefault]}>
      {description ? (
        <View style={ns.gap1}>
          <AppText {...label}>Aciklama</AppText>
          <AppText size={isTablet ? 13 : 12} style={{ lineHeight: isTablet ? 19 : 17 }}>
            {description}
          </AppText>
        </View>
      ) : null}
      <View>
        <AppText {...label} style={ns.mb2}>
          Durum Gecmisi
        </AppText>
        {events.map((event, index) => (
          <TimelineItem
            key={event.status}
            event={event}
            isLast={index === events.length - 1}
            isTablet={isTablet}
            isDark={isDark}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * The chip copies the shared row and rounding styles, so that only its own colours have to be
 * added when it is rendered.
 */
const styles = StyleSheet.create({
  completed: { opacity: 0.9 },
  chip: {
    ...ns.rowCenter,
    ...ns.roundedFull,
    gap: 4,
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderWidth: 1,
  },
});
