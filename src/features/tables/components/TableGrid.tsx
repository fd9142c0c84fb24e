/*
 * Lays out the shown tables as a grid of cards, with five columns on a tablet and three on a
 * phone. The card size follows from the screen width, so the columns fill the row. A tap passes
 * from the card through a lookup of the current record in the store to the parent. Without tables,
 * the load status decides between an error with a retry, a spinner and a message.
 */
import { FlashList } from '@shopify/flash-list';
import { memo, useCallback, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { calculateTableTime } from '@/core/utils/dates';
import type { SalesTable } from '@/data/tables/tableTypes';
import { AppText } from '@/ui/controls/AppText';
import { ErrorState } from '@/ui/feedback/ErrorState';
import { Spinner } from '@/ui/feedback/Spinner';
import { Icon } from '@/ui/icons/Icon';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useTableColors } from '../planData/useTableCounts';
import { loadRegions } from '../planData/useTableRegions';
import { useShownTables, useTableStore } from '../tableStore';
import { TableCard } from './TableCard';

/**
 * The sidebar is width that the grid may not use. The gap separates neighbouring cards, and the
 * margin is the space at the outer edges.
 */
const TABLET = { columns: 5, margin: 16, gap: 10, sidebar: 100 };
const PHONE = { columns: 3, margin: 12, gap: 8, sidebar: 0 };
/**
 * Turns off FlashList's own correction of the scroll offset when the data changes.
 */
const KEEP_SCROLL_OFFSET = { disabled: true };

export const TableGrid = memo(function TableGrid({
  onTablePress,
}: {
  onTablePress: (table: SalesTable) => void;
}) {
  const tables = useShownTables();
  // This id and the column count form the key of the list, so a change of either mounts a new
  // list.
  const regionId = useTableStore((state) => state.tblSelectedRegion?.id);
  const { getBackgroundColor } = useTableColors();
  const { isTablet, screenWidth } = useDeviceType();
  const isDark = useIsDark();
  // Reading the context directly gives null where there is no provider, while the library's hook
  // would throw. The insets then count as 0.
  const insets = useContext(SafeAreaInsetsContext);
  const { columns, margin, gap, sidebar } = isTablet ? TABLET : PHONE;
  const width = screenWidth - sidebar - (insets ? insets.left + insets.right : 0);
  // On a phone 390 wide without insets this is (390 - 24 - 16) / 3, rounded down to 116, so that
  // three cards always fit. Each card carries half a gap on both sides, which is why the
  // container's padding is the margin less half a gap.
  const cardSize = Math.floor((width - 2 * margin - gap * (columns - 1)) / columns);

  // A card keeps its old record when only undrawn fields change, such as the table's other tickets.
  const onPress = useCallback(
    (pressed: SalesTable) => {
      // Searches the selected region only. A table not found there is passed on as the card knew
      // it.
      const shown = useTableStore.getState().tblSelectedRegion?.tables;
      onTablePress(shown?.find(({ id }) => id === pressed.id) ?? pressed);
    },
    [onTablePress],
  );
  // A new identity of this function makes the list draw its items again, so the dependencies name
  // everything a card takes from outside its item.
  const renderItem = useCallback(
    ({ item }: { item: SalesTable }) => (
      <TableCard
        table={item}
        backgroundColor={getBackgroundColor(item)}
        timeText={calculateTableTime(item.lastUpdatedDate)}
        onPress={onPress}
        cardSize={cardSize}
        isTablet={isTablet}
        isDark={isDark}
        gap={gap}
      />
    ),
    [getBackgroundColor, onPress, cardSize, isTablet, isDark, gap],
  );

  // Stands below the hooks, because React needs the same hooks to run at every render.
  if (!tables.length) return <NoTables />;
  return (
    <View style={[ns.flex1, { paddingHorizontal: margin - gap / 2 }]}>
      <FlashList
        // Another area starts at its top.
        key={`${columns} ${regionId}`}
        data={tables}
        numColumns={columns}
        keyExtractor={toKey}
        renderItem={renderItem}
        drawDistance={0}
        maintainVisibleContentPosition={KEEP_SCROLL_OFFSET}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      />
    </View>
  );
});

const toKey = ({ id }: SalesTable) => id;

function NoTables() {
  const theme = useThemeTokens();
  // The status matters only without tables: a failed load leaves a filled grid in place. Anything
  // other than failed or loading ends in the message that the region has no tables.
  const status = useTableStore((state) => state.tblRegionsStatus);
  if (status === 'failed') return <ErrorState text="Masa listesi yüklenemedi" onRetry={loadRegions} />;
  return (
    <View style={styles.empty}>
      {status === 'loading' ? (
        <Spinner />
      ) : (
        <>
          <Icon name="LayoutGrid" size={48} color={theme.borderMedium.borderColor} />
          <AppText weight="medium" tone="subtle">
            Bu bölgede masa bulunamadı.
          </AppText>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 8, paddingBottom: 24 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, paddingVertical: 60 },
});
