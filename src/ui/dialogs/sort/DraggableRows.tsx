/*
 * Renders sortable rows inside a scroll view and reports the whole new order after a drag. Two
 * counts drive the rendering: scrolling sets how many rows are wanted, and a timer raises the
 * shown count towards it, one batch at a time. Both the timer and the drag handlers depend on
 * `isDragging`, which holds the data still while a row is in the air. The order itself stays with
 * the caller, who must pass the new `rows` back.
 */
import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedRef, useAnimatedStyle } from 'react-native-reanimated';
import Sortable, { useItemContext } from 'react-native-sortables';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { DragSortListProps } from './dragSortProps';

const FIRST_ROWS = 15;
const ROWS_PER_BATCH = 10;
const BATCH_MS = 100;
/** Rows are rendered this far past the scroll position, which is also the reach of one drag. */
const ROWS_AHEAD = 60;
/**
 * The least height of a row, used to turn a scroll position into a row count. Taller rows make
 * that count too high, so more rows are rendered ahead, not fewer.
 */
const ROW_HEIGHT = 52;
const ROW_GAP = 8;

export function DraggableRows<Row extends { id: string }>({
  rows,
  renderRow,
  onReorder,
}: DragSortListProps<Row>) {
  const scrollableRef = useAnimatedRef<Animated.ScrollView>();
  const [isDragging, setDragging] = useState(false);
  const [shownCount, setShownCount] = useState(FIRST_ROWS);
  const [wantedCount, setWantedCount] = useState(ROWS_AHEAD);
  const shownRows = useMemo(() => rows.slice(0, shownCount), [rows, shownCount]);

  // The library cannot virtualise, so a long list grows in batches as it is scrolled. New data would reset a
  // running drag.
  useEffect(() => {
    // Each batch changes `shownCount`, which runs the effect again for the next one: 15, 25, 35
    // and so on to 65, the first count to reach 60. The count may pass `rows.length`, as `slice`
    // stops at the end.
    if (isDragging || shownCount >= Math.min(wantedCount, rows.length)) return;
    const timer = setTimeout(() => setShownCount(shownCount + ROWS_PER_BATCH), BATCH_MS);
    return () => clearTimeout(timer);
  }, [isDragging, shownCount, wantedCount, rows.length]);

  const renderAhead = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const rowsAbove = nativeEvent.contentOffset.y / (ROW_HEIGHT + ROW_GAP);
    // Rounded down to whole batches, so most scroll events set the same number and cause no
    // render. At an offset of 1500, 25 rows are above, which gives 20 + 60 = 80. Scrolling back
    // lowers the wanted count, but rows already shown stay.
    setWantedCount(Math.floor(rowsAbove / ROWS_PER_BATCH) * ROWS_PER_BATCH + ROWS_AHEAD);
  };

  // Batches and drags render this component again without changing `renderRow`, so the grid keeps
  // getting the same function.
  const renderItem = useCallback(
    ({ item }: { item: Row }) => <RowFrame>{renderRow(item)}</RowFrame>,
    [renderRow],
  );
  return (
    // A modal is outside the application's gesture root.
    <GestureHandlerRootView style={ns.flex1}>
      <Animated.ScrollView
        ref={scrollableRef}
        contentContainerStyle={styles.content}
        tabIndex={0}
        onScroll={renderAhead}
        scrollEventThrottle={16}
      >
        <Sortable.Grid
          data={shownRows}
          renderItem={renderItem}
          rowGap={ROW_GAP}
          scrollableRef={scrollableRef}
          overDrag="vertical"
          enableActiveItemSnap={false}
          activeItemScale={1.03}
          inactiveItemOpacity={1}
          itemEntering={null}
          itemExiting={null}
          onDragStart={() => setDragging(true)}
          onDragEnd={({ data, fromIndex, toIndex }) => {
            setDragging(false);
            // `data` has only the shown rows, so the rest are appended in their old order: with 65
            // of 100 shown, 35 follow. Without them the caller would lose rows. A row dropped
            // where it began reports nothing.
            if (fromIndex !== toIndex) onReorder([...data, ...rows.slice(data.length)]);
          }}
        />
      </Animated.ScrollView>
    </GestureHandlerRootView>
  );
}

function RowFrame({ children }: { children: ReactNode }) {
  const theme = useThemeTokens();
  const { isActive } = useItemContext();
  const resting = { ...theme.bgSurface, ...theme.borderDefault };
  const lifted = { ...theme.bgSurfaceSecondary, ...theme.borderPrimary };
  // Both looks are prepared during render, where the theme can be read. The worklet only chooses
  // between them, so lifting a row needs no React render.
  const look = useAnimatedStyle(() => (isActive.value ? lifted : resting));
  return (
    <Animated.View testID="sort-row" style={[styles.row, look]}>
      <Icon name="GripVertical" size={20} color={theme.textSubtle.color} />
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: 12, paddingHorizontal: 20 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: ROW_HEIGHT,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
    userSelect: 'none',
  },
});
