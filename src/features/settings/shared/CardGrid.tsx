import { FlashList } from '@shopify/flash-list';
import { type ReactElement, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

export interface CardGridProps<Item> {
  items: readonly Item[];
  /** Cells are recycled, so a card must not keep state of its own. */
  renderCard: (item: Item) => ReactElement;
  /** Defaults to three on a tablet and two on a phone. */
  columns?: number;
  /** Puts the add tile into the first cell. */
  onAdd?: () => void;
  addText?: string;
  /** Replaces a grid without any cell; usually an `EmptyState`. */
  empty?: ReactElement;
}

const ADD_TILE = { id: 'add-new' };
const KEEP_SCROLL_OFFSET = { disabled: true };

/** A virtualised grid of cards that fills the remaining height. */
export function CardGrid<Item extends { id?: string | null }>({
  items,
  renderCard,
  columns,
  onAdd,
  addText = 'Yeni Ekle',
  empty,
}: CardGridProps<Item>) {
  const { isTablet } = useDeviceType();
  const columnCount = columns ?? (isTablet ? 3 : 2);
  const hasAddTile = onAdd !== undefined;
  const cells = useMemo(() => (hasAddTile ? [ADD_TILE as Item, ...items] : items), [hasAddTile, items]);
  if (cells.length === 0 && empty) return empty;
  return (
    <View style={styles.grid}>
      <FlashList
        key={columnCount}
        data={cells}
        numColumns={columnCount}
        keyExtractor={(cell, index) => cell.id ?? String(index)}
        getItemType={(cell) => (cell === ADD_TILE ? 'add' : 'card')}
        renderItem={({ item }) => (
          <View style={styles.cell}>
            {onAdd && item === ADD_TILE ? <AddTile text={addText} onPress={onAdd} /> : renderCard(item)}
          </View>
        )}
        maintainVisibleContentPosition={KEEP_SCROLL_OFFSET}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      />
    </View>
  );
}

function AddTile({ text, onPress }: { text: string; onPress: () => void }) {
  const theme = useThemeTokens();
  return (
    <Card label={text} onPress={onPress} style={[styles.add, theme.borderPrimary]}>
      <Icon name="Plus" size={24} color={theme.textAccent.color} />
      <AppText tone="accent" weight="semibold">
        {text}
      </AppText>
    </Card>
  );
}

const styles = StyleSheet.create({
  // Cancels the padding of the outer cells, so the cards line up with the header.
  grid: { flex: 1, margin: -4 },
  content: { paddingBottom: 80 },
  cell: { flexGrow: 1, padding: 4 },
  add: {
    flexGrow: 1,
    minHeight: 100,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderStyle: 'dashed',
  },
});
