/*
 * Draws one order either as a table row or as a card, along with the header of the table. The
 * header and the row pass their children through the same column list, which keeps titles and
 * values aligned. The row and the card share a pressable frame and a shortened id, and both
 * receive their formatters as props instead of calling the session hook.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { useFormatters } from '@/core/session/facadeHooks';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { OrderEntry } from '../store/orderListSlice';
import { OrderStatusBadge } from './OrderStatusBadge';

export type Formatters = Pick<ReturnType<typeof useFormatters>, 'formatPrice' | 'formatDateTime'>;

interface EntryProps extends Formatters {
  order: OrderEntry;
  isLast: boolean;
}

/**
 * The order is a contract: child number n of the header and of each row lands in column n, so a
 * column added here needs a child in `OrderRowInner` at the same place. The widths add up to 100%
 * (15 + 25 + 15 + 20 + 25). Titles also serve as React keys and must stay unique.
 */
const COLUMNS = [
  { title: '#ID', width: '15%', alignItems: 'flex-start' },
  { title: 'Tarih', width: '25%', alignItems: 'flex-start' },
  { title: 'Ürün', width: '15%', alignItems: 'center' },
  { title: 'Tutar', width: '20%', alignItems: 'flex-end' },
  { title: 'Durum', width: '25%', alignItems: 'flex-end' },
] as const;

/**
 * Without props, the memo leaves the theme as the one thing that renders the header again.
 */
export const TableHeaderInner = memo(function TableHeaderInner() {
  const theme = useThemeTokens();
  return (
    <View style={[styles.header, ns.rowCenter, theme.bgSurfaceSubtle]}>
      <Cells>
        {COLUMNS.map(({ title }) => (
          <AppText key={title} variant="detail" weight="semibold">
            {title}
          </AppText>
        ))}
      </Cells>
    </View>
  );
});

/**
 * The five children follow the order of `COLUMNS`: id, date, item count, total, status.
 */
export const OrderRowInner = memo(function OrderRowInner({
  order,
  isLast,
  formatPrice,
  formatDateTime,
}: EntryProps) {
  return (
    <Entry isLast={isLast}>
      <View style={ns.rowCenter}>
        <Cells>
          <AppText lines={1}>{shortId(order)}</AppText>
          <AppText tone="secondary" lines={1}>
            {formatDateTime(order.createdAt)}
          </AppText>
          <AppText>{order.items.length}</AppText>
          <AppText weight="semibold">{formatPrice(order.grandTotal)}</AppText>
          <OrderStatusBadge status={order.status} />
        </Cells>
      </View>
    </Entry>
  );
});

export const OrderCardInner = memo(function OrderCardInner({
  order,
  isLast,
  formatPrice,
  formatDateTime,
}: EntryProps) {
  return (
    <Entry isLast={isLast}>
      <View style={styles.line}>
        <View>
          <AppText weight="semibold">{shortId(order)}</AppText>
          <AppText variant="detail">{formatDateTime(order.createdAt)}</AppText>
        </View>
        <OrderStatusBadge status={order.status} />
      </View>
      <View style={styles.line}>
        <AppText variant="detail">{order.items.length} ürün</AppText>
        <AppText weight="semibold">{formatPrice(order.grandTotal)}</AppText>
      </View>
    </Entry>
  );
});

/** Gives press feedback but has no action. */
function Entry({ isLast, children }: { isLast: boolean; children: ReactNode }) {
  // The divider is left off the last entry. A new last order therefore also renders the former
  // last one, whose `isLast` turns false.
  const theme = useThemeTokens();
  return (
    <AppPressable
      onPress={() => undefined}
      style={[styles.entry, theme.borderDefault, !isLast && styles.divided]}
    >
      {children}
    </AppPressable>
  );
}

/** Lays out one child per column. */
const Cells = ({ children }: { children: ReactNode[] }) =>
  COLUMNS.map(({ title, ...column }, index) => (
    <View key={title} style={column}>
      {children[index]}
    </View>
  ));

/**
 * '1700000123456' becomes '#123456', while an id of six characters or fewer stays whole: '7' gives
 * '#7'. Different ids can share an ending, so this text is for display and not for use as a key.
 */
const shortId = ({ id }: OrderEntry) => `#${id.slice(-6)}`;

/**
 * Header and entry both have 16 at the sides, so the percentage widths resolve to the same columns
 * in both.
 */
const styles = StyleSheet.create({
  header: { paddingVertical: 12, paddingHorizontal: 16 },
  entry: { gap: 8, padding: 16 },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth },
  line: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
});
