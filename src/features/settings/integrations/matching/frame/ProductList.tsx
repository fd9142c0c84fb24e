import { FlashList } from '@shopify/flash-list';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { MenuMatchLoadingSkeleton } from './MenuMatchLoadingSkeleton';

interface ProductListProps<Row> {
  rows: readonly Row[];
  idOf: (row: Row) => string | number;
  renderCard: (row: Row) => ReactElement;
  /** Scrolls with the cards. */
  header?: ReactElement | null;
  empty: ReactElement;
  /** Shows the skeleton in place of the cards. */
  isBusy?: boolean;
}

const KEEP_SCROLL_OFFSET = { disabled: true };

export function ProductList<Row>({
  rows,
  idOf,
  renderCard,
  header,
  empty,
  isBusy = false,
}: ProductListProps<Row>) {
  const theme = useThemeTokens();
  // During a save the skeleton only covers the cards, so that the list keeps its scroll position.
  const isCovered = isBusy && rows.length > 0;
  return (
    <View style={styles.body}>
      <FlashList
        data={rows}
        keyExtractor={(row, index) => `${idOf(row)}-${index}`}
        renderItem={({ item }) => <View style={styles.cell}>{renderCard(item)}</View>}
        ListHeaderComponent={header}
        ListEmptyComponent={isBusy ? <MenuMatchLoadingSkeleton /> : empty}
        contentContainerStyle={styles.content}
        maintainVisibleContentPosition={KEEP_SCROLL_OFFSET}
        // A keyboard can scroll the skeleton too.
        tabIndex={0}
      />
      {isCovered ? (
        <View style={[StyleSheet.absoluteFill, styles.content, theme.bgSurface]}>
          <MenuMatchLoadingSkeleton />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, overflow: 'hidden' },
  content: { padding: 16 },
  cell: { paddingBottom: 8 },
});
