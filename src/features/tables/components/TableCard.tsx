/*
 * Draws one table as a pressable card with its name and waiter, and for an occupied table also the
 * time, the amount and a state colour behind them. The brightness of that colour decides between
 * dark and light text. The card is memoized with its own comparison, so a table field that the
 * card starts to draw must also join the compared fields, or the card keeps showing the old value.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import type { SalesTable } from '@/data/tables/tableTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { radius } from '@/ui/theme/radius';
import { getTheme } from '@/ui/theme/themeIndex';
import { isOccupied } from '../planData/useTableCounts';

interface TableCardProps {
  table: SalesTable;
  /** Used only while the table is occupied. */
  backgroundColor: string;
  timeText: string;
  onPress: (table: SalesTable) => void;
  /** The width. */
  cardSize: number;
  isTablet: boolean;
  isDark: boolean;
  gap?: number;
}

// Translucent white has too little contrast on the grey of a locked table.
const LIGHT_TEXT = { name: '#ffffff', detail: '#ffffff' };
const DARK_TEXT = { name: '#000000', detail: 'rgba(0,0,0,0.75)' };
/** On a lower card, a second line of the name would run into the time and the amount. */
const TWO_LINE_HEIGHT = 96;

/** Every hub message brings new table records, so the card compares what it draws instead. */
export const TableCard = memo(TableCardInner, drawsTheSame);

function TableCardInner(props: TableCardProps) {
  const { table, backgroundColor, timeText, onPress, cardSize, isTablet, isDark, gap = 8 } = props;
  const { name, waiterName, totalAmount } = table;
  const theme = getTheme(isDark);
  // An empty table shows neither time nor amount, even if its record has them, and ignores
  // backgroundColor in favour of the theme's surface.
  const hasTicket = isOccupied(table);
  // A phone card is square and a tablet card 0.7 times as high as wide. On a tablet, a width of
  // 145 gives a height of 101 and room for two name lines, while 125 gives 87 and leaves an
  // occupied table one line.
  const height = isTablet ? Math.floor(0.7 * cardSize) : cardSize;
  const sized = isTablet ? tablet : phone;
  const text = hasTicket ? textColorsOn(backgroundColor) : undefined;
  const detail = { variant: 'caption', tone: 'subtle', color: text?.detail } as const;
  return (
    <AppPressable
      onPress={() => onPress(table)}
      style={[
        styles.card,
        hasTicket ? [styles.occupied, { backgroundColor }] : [theme.bgSurface, theme.borderDefault],
        {
          width: cardSize,
          height,
          marginHorizontal: gap / 2,
          marginBottom: gap,
        },
      ]}
    >
      <AppText
        weight="semibold"
        align="center"
        lines={hasTicket && height < TWO_LINE_HEIGHT ? 1 : 2}
        color={text?.name}
        style={sized.name}
      >
        {name}
      </AppText>
      {waiterName ? (
        <AppText {...detail} lines={1} style={[styles.waiter, sized.detail]}>
          {waiterName}
        </AppText>
      ) : null}
      {hasTicket && timeText ? (
        <AppText {...detail} weight="medium" style={[sized.time, sized.detail]}>
          {timeText}
        </AppText>
      ) : null}
      {hasTicket && typeof totalAmount === 'number' ? (
        <AppText {...detail} weight="semibold" style={[sized.amount, sized.detail]}>
          {formatAmount(totalAmount).replaceAll('.', '')}
        </AppText>
      ) : null}
    </AppPressable>
  );
}

/** The branch chooses the state colours, and white is unreadable on a bright one such as yellow. */
function textColorsOn(background: string) {
  // Only the form #rrggbb is understood. Any other string yields no channels, they count as 0, and
  // the text becomes light.
  const channels = /^#(\w\w)(\w\w)(\w\w)$/.exec(background)?.slice(1) ?? [];
  const [red = 0, green = 0, blue = 0] = channels.map((hex) => Number.parseInt(hex, 16));
  // The weighted brightness runs from 0 to 255. Yellow, #ffff00, gives 76.245 + 149.685 = 225.93
  // and gets dark text; pure red gives about 76 and gets light text.
  return 0.299 * red + 0.587 * green + 0.114 * blue > 160 ? DARK_TEXT : LIGHT_TEXT;
}

/**
 * The date of the last update is not listed, because the grid turns it into timeText, which is
 * compared below.
 */
const TABLE_FIELDS = [
  'id',
  'currentTicketId',
  'totalAmount',
  'name',
  'waiterName',
  'isTicketLocked',
] as const;
/**
 * onPress is compared by identity, so a parent that passes a new function at each render makes
 * every card draw again.
 */
const OTHER_PROPS = [
  'backgroundColor',
  'timeText',
  'cardSize',
  'isTablet',
  'isDark',
  'onPress',
  'gap',
] as const;

/**
 * Returning true keeps the previous props as well as the drawing, so a later press hands over the
 * table record of the last render.
 */
function drawsTheSame(before: TableCardProps, now: TableCardProps): boolean {
  return (
    TABLE_FIELDS.every((field) => before.table[field] === now.table[field]) &&
    OTHER_PROPS.every((prop) => before[prop] === now[prop])
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: radius.card,
  },
  occupied: { borderColor: 'rgba(0,0,0,0.1)' },
  waiter: { marginTop: 3 },
});

const tablet = StyleSheet.create({
  name: { fontSize: 16 },
  detail: { fontSize: 11 },
  time: { position: 'absolute', top: 8, left: 10 },
  amount: { position: 'absolute', bottom: 8, left: 10 },
});

const phone = StyleSheet.create({
  name: { fontSize: 14 },
  detail: { fontSize: 10 },
  time: { position: 'absolute', top: 6, left: 8 },
  amount: { position: 'absolute', bottom: 6, left: 8 },
});
