/*
 * Shows the orders from the store below three status counters. The screen reads the orders and
 * formatters once, picks a table for tablets or a list of cards for other devices, and hands both
 * layouts the same props. The layouts pass the formatters on to memoized entries, so an entry
 * renders again when its order, its last-place flag or a formatter changes.
 */
import { FlashList } from '@shopify/flash-list';
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useFormatters } from '@/core/session/facadeHooks';
import { AppText } from '@/ui/controls/AppText';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Card } from '@/ui/layout/Card';
import { Screen } from '@/ui/layout/Screen';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { type Formatters, OrderCardInner, OrderRowInner, TableHeaderInner } from './orderEntries';
import { useOrders } from './useOrders';

type OrderLists = Pick<
  ReturnType<typeof useOrders>,
  'orders' | 'pendingOrders' | 'preparingOrders' | 'completedOrders'
>;

interface ViewProps extends Formatters {
  lists: OrderLists;
}

interface StatsCardProps {
  label: string;
  count: number;
  tone: 'warning' | 'info' | 'success';
}

/** The orders held on the device, with counters by status. It loads nothing. */
export function OrdersScreen() {
  const lists = useOrders();
  const { formatPrice, formatDateTime } = useFormatters();
  // Only the component is chosen here. Crossing the tablet limit swaps its type, so React unmounts
  // one layout and mounts the other.
  const Layout = useDeviceType().isTablet ? OrdersScreenViewInner : OrdersMobileViewInner;
  return (
    <Screen>
      <Layout lists={lists} formatPrice={formatPrice} formatDateTime={formatDateTime} />
    </Screen>
  );
}

/**
 * The rest object `formatters` is new on each render, but it is spread into the rows, whose memo
 * compares the two functions themselves.
 */
const OrdersScreenViewInner = memo(function OrdersScreenViewInner({ lists, ...formatters }: ViewProps) {
  const { orders } = lists;
  // FlashList needs a bounded height to mount only the visible rows, which is why the page and the
  // card both fill the free space. The header stays outside the list and does not scroll with the
  // rows.
  return (
    <View style={[ns.flex1, styles.page]}>
      <Summary {...lists} />
      <Card isPadded={false} style={ns.flex1}>
        <TableHeaderInner />
        {orders.length ? (
          <FlashList
            data={orders}
            keyExtractor={({ id }) => id}
            renderItem={({ item, index }) => (
              <OrderRowInner order={item} isLast={index === orders.length - 1} {...formatters} />
            )}
            showsVerticalScrollIndicator={false}
          />
        ) : (
          <EmptyStateInner />
        )}
      </Card>
    </View>
  );
});

/**
 * Here the whole page scrolls, counters included, and every card is mounted at once, so the cost
 * grows with the number of orders.
 */
const OrdersMobileViewInner = memo(function OrdersMobileViewInner({ lists, ...formatters }: ViewProps) {
  const { orders } = lists;
  return (
    <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
      <Summary {...lists} />
      <Card isPadded={false}>
        {orders.map((order, index) => (
          <OrderCardInner key={order.id} order={order} isLast={index === orders.length - 1} {...formatters} />
        ))}
        {orders.length ? null : <EmptyStateInner />}
      </Card>
    </ScrollView>
  );
});

/**
 * The counters need not add up to the number of rows: 'ready', 'cancelled' and unknown statuses
 * are listed but not counted.
 */
const Summary = ({ pendingOrders, preparingOrders, completedOrders }: OrderLists) => (
  <>
    <AppText variant="headline" isHeading>
      Siparişler
    </AppText>
    <View style={[ns.rowCenter, ns.gap2]}>
      <StatsCardInner label="Bekleyen" count={pendingOrders.length} tone="warning" />
      <StatsCardInner label="Hazırlanan" count={preparingOrders.length} tone="info" />
      <StatsCardInner label="Tamamlanan" count={completedOrders.length} tone="success" />
    </View>
  </>
);

/**
 * Its props are plain strings and a number, so a status change renders again just the counters
 * whose number moved.
 */
const StatsCardInner = memo(function StatsCardInner({ label, count, tone }: StatsCardProps) {
  return (
    <Card style={styles.counter}>
      <AppText variant="caption" lines={1}>
        {label}
      </AppText>
      <AppText variant="headline" tone={tone}>
        {count}
      </AppText>
    </Card>
  );
});

const EmptyStateInner = () => <EmptyState title="Henüz sipariş yok" />;

const styles = StyleSheet.create({
  page: { gap: 16, padding: 16 },
  counter: { flex: 1, padding: 12 },
});
