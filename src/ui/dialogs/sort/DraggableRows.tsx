import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedRef, useAnimatedStyle } from 'react-native-reanimated';
import Sortable, { useItemContext } from 'react-native-sortables';
import { Icon } from '../../icons/Icon';
import { radius } from '../../theme/radius';
import { ns } from '../../theme/themeIndex';
import { useThemeTokens } from '../../theme/useThemeTokens';
import type { DragSortListProps } from './dragSortProps';

const FIRST_ROWS = 15;
const ROWS_PER_BATCH = 30;
const BATCH_MS = 100;

export function DraggableRows<Row extends { id: string }>({
  rows,
  renderRow,
  onReorder,
}: DragSortListProps<Row>) {
  const scrollableRef = useAnimatedRef<Animated.ScrollView>();
  const [isDragging, setDragging] = useState(false);
  const [shownCount, setShownCount] = useState(FIRST_ROWS);
  const shownRows = useMemo(() => rows.slice(0, shownCount), [rows, shownCount]);

  // The library cannot virtualise, so a long list is added in batches. New data would reset a running drag.
  useEffect(() => {
    if (isDragging || shownCount >= rows.length) return;
    const timer = setTimeout(() => setShownCount(shownCount + ROWS_PER_BATCH), BATCH_MS);
    return () => clearTimeout(timer);
  }, [isDragging, shownCount, rows.length]);

  const renderItem = useCallback(
    ({ item }: { item: Row }) => <RowFrame>{renderRow(item)}</RowFrame>,
    [renderRow],
  );
  return (
    // A modal is outside the application's gesture root.
    <GestureHandlerRootView style={ns.flex1}>
      <Animated.ScrollView ref={scrollableRef} contentContainerStyle={styles.content} tabIndex={0}>
        <Sortable.Grid
          data={shownRows}
          renderItem={renderItem}
          rowGap={8}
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
    minHeight: 52,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
    userSelect: 'none',
  },
});
