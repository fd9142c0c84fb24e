/*
 * Shows the day's orders as one virtualised list, grouped by status, as cards or table rows. The
 * groups are flattened into a single array of headers and orders, and the header positions are
 * given to the list so that it can pin them. Loading, failure and an empty day are handled before
 * the list, in that order. The scroll position outlives the component in a module variable, which
 * is written when the list goes away and read when it is mounted again.
 */
import { useNavigation } from '@react-navigation/native';
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { memo, useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { noteTouch, TapPause } from '@/ui/controls/strayTap';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ErrorState } from '@/ui/feedback/ErrorState';
import { box, repeat } from '@/ui/skeletons/skeletonParts';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { GroupedPackageOrders } from '../model/groupOrders';
import type { PackageOrder } from '../model/packageOrder';
import type { OrderActions } from './orderItem';
import { OrderCardSkeleton, OrderRowSkeleton } from './orderSkeletons';
import { PackageOrderCard } from './PackageOrderCard';
import { PackageOrderRow } from './PackageOrderRow';

/**
 * The handlers inherited from OrderActions are passed down unchanged to each order. They should
 * keep their identity between renders, because renderItem is rebuilt when one of them changes.
 */
interface PackageOrderListProps extends OrderActions {
  filteredOrders: GroupedPackageOrders;
  /**
   * Decides about the empty state on its own, apart from the filtered groups.
   */
  totalOrderCount: number;
  loading: boolean;
  /** The orders could not be read, which must not look like a day without orders. */
  hasFailed?: boolean;
  isCardMode?: boolean;
  onRefresh: () => void;
  refreshing?: boolean;
}

/**
 * The kind both narrows the type in Item and separates headers from orders when the list reuses
 * its views.
 */
type ListItem =
  | { kind: 'header'; key: string; title: string; count: number }
  | { kind: 'order'; key: string; order: PackageOrder; statusLabel: string };

/**
 * The sequence here is the sequence on the screen. The title heads the group and the statusLabel
 * goes on each order, and the two differ only for delivered and paid orders. A group missing here
 * would not be listed at all.
 */
const GROUPS = [
  { group: 'new', title: 'Yeni Sipariş', statusLabel: 'Yeni Sipariş' },
  { group: 'prepared', title: 'Hazırlanıyor', statusLabel: 'Hazırlanıyor' },
  { group: 'onDelivery', title: 'Yolda', statusLabel: 'Yolda' },
  { group: 'delivered', title: 'Teslim Edilenler', statusLabel: 'Teslim Edildi' },
  { group: 'paid', title: 'Ödemesi Alınanlar', statusLabel: 'Ödeme Alındı' },
] as const;

// Otherwise a new order would be inserted above the visible area.
const KEEP_SCROLL_OFFSET = { disabled: true };

/** The first row when an order was opened. A courier's orders are paid one after the other, so the list returns to it. */
let place = 0;

/** The orders under a pinned header for each status. */
export const PackageOrderList = memo(function PackageOrderList({
  filteredOrders,
  totalOrderCount,
  loading,
  hasFailed = false,
  isCardMode = false,
  onRefresh,
  refreshing = false,
  hasCourierTagGroup,
  onOpenDetails,
  onChangeStatus,
  onSelectCourier,
}: PackageOrderListProps) {
  // Kept stable while the groups are the same object, since the items are also the cause given to
  // TapPause: a new array on each render would count as a change of the orders.
  const { items, headerPositions } = useMemo(() => flattenGroups(filteredOrders), [filteredOrders]);
  const navigation = useNavigation();
  // The ref callback returns a cleanup, which React runs when the list unmounts. It would also run
  // whenever the callback's identity changed, so it is memoised on the navigation object alone.
  const keepPlace = useCallback(
    (list: FlashListRef<ListItem>) => () => {
      // The last route is the screen on top at the time of the unmount. A missing state or missing
      // params gives an empty object, so the check below can still use the in operator.
      const { params = {} } = navigation.getState()?.routes.at(-1) ?? {};
      // A ticketId in the params means that an order was opened, so the place is kept, and any
      // other departure resets it to the top. On return the index is limited to the last item:
      // place 12 with 8 items starts at 7.
      place = 'ticketId' in params ? list.getFirstVisibleIndex() : 0;
    },
    [navigation],
  );
  // The dark scheme is no dependency here, because Item reads it by itself.
  const renderItem = useCallback(
    ({ item }: { item: ListItem }) => (
      <Item
        item={item}
        isCardMode={isCardMode}
        {...{ hasCourierTagGroup, onOpenDetails, onChangeStatus, onSelectCourier }}
      />
    ),
    [isCardMode, hasCourierTagGroup, onOpenDetails, onChangeStatus, onSelectCourier],
  );

  // Comes first, so a reload after a failure shows placeholders and not the old error.
  if (loading) {
    const placeholders = isCardMode
      ? repeat(4, () => <OrderCardSkeleton />)
      : repeat(5, () => <OrderRowSkeleton />);
    return box([ns.flex1, ns.overflowHidden], ...placeholders);
  }
  // Must precede the check of the count, since a failed read can also leave the count at 0.
  if (hasFailed) return <ErrorState text="Siparişler yüklenemedi" onRetry={onRefresh} />;
  // Tests the total and not the filtered orders, so a filter without matches does not claim that
  // the date has no data.
  if (totalOrderCount === 0) return <EmptyState icon="PackageX" title="Bu tarihe ait veri bulunamadı." />;
  return (
    // Another order may have moved under the finger.
    <TapPause cause={items}>
      <View style={ns.flex1} onStartShouldSetResponderCapture={noteTouch}>
        <FlashList
          ref={keepPlace}
          // The list can be shorter than it was. With 0, it would return to the top from where a quick user has scrolled.
          initialScrollIndex={Math.min(place, items.length - 1) || undefined}
          data={items}
          renderItem={renderItem}
          keyExtractor={toKey}
          getItemType={toKind}
          stickyHeaderIndices={headerPositions}
          onRefresh={onRefresh}
          refreshing={refreshing}
          maintainVisibleContentPosition={KEEP_SCROLL_OFFSET}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.rows}
          // Paid rows have no controls, so the list itself must take the focus to be scrolled by keyboard.
          tabIndex={0}
        />
      </View>
    </TapPause>
  );
});

/**
 * With two new orders, none prepared and one on delivery, the items are header, order, order,
 * header, order, and the header positions are 0 and 3.
 */
function flattenGroups(groups: GroupedPackageOrders) {
  const items: ListItem[] = [];
  const headerPositions: number[] = [];
  for (const { group, title, statusLabel } of GROUPS) {
    const orders = groups[group];
    // Skipped before anything is pushed, so an empty status leaves neither a header nor a
    // position.
    if (orders.length === 0) continue;
    // Has to be read before the header is pushed, while the length still equals the index that the
    // header will get.
    headerPositions.push(items.length);
    // The prefix keeps header keys apart from the order ids, which share one key space in the
    // list.
    items.push({ kind: 'header', key: `header-${group}`, title, count: orders.length });
    for (const order of orders) items.push({ kind: 'order', key: order.id, order, statusLabel });
  }
  return { items, headerPositions };
}

const toKey = (item: ListItem) => item.key;
/**
 * Lets the list reuse a header's view only for headers and an order's view only for orders.
 */
const toKind = (item: ListItem) => item.kind;

/**
 * Both hooks run before the branch on the kind, so their order holds when a reused view changes
 * its item. The header paints its own background because the orders pass beneath it while it is
 * pinned.
 */
function Item({ item, isCardMode, ...actions }: OrderActions & { item: ListItem; isCardMode: boolean }) {
  const isDark = useIsDark();
  const theme = useThemeTokens();
  if (item.kind === 'header') {
    return (
      <View style={[ns.px3, ns.py2, theme.bgScreen]}>
        <AppText variant={isCardMode ? 'caption' : 'detail'} weight="semibold" isHeading>
          {`${item.title} (${item.count})`}
        </AppText>
      </View>
    );
  }
  // Both components take the same props, so the mode only selects which one receives them.
  const Order = isCardMode ? PackageOrderCard : PackageOrderRow;
  return <Order {...actions} order={item.order} statusLabel={item.statusLabel} isDark={isDark} />;
}

const styles = StyleSheet.create({
  rows: { paddingBottom: 16 },
});
