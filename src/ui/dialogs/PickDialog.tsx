/*
 * Shows named items as radio rows in a dialog window and hands the pressed one to the caller. The
 * query is the only state kept here: each change filters the items again, and the result feeds
 * either the list or the empty state. The selection belongs to the caller, so a press marks
 * nothing by itself. The window's own scrolling is turned off because the FlatList scrolls, and
 * the remaining dialog props pass straight through.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { foldForSearch } from '@/core/utils/text';
import { SearchField } from '../controls/fields/SearchField';
import { EmptyState } from '../feedback/EmptyState';
import { Icon } from '../icons/Icon';
import { LIST_ROW_HEIGHT, ListRow } from '../layout/ListRow';
import { ns } from '../theme/themeIndex';
import { useTones } from '../theme/tones';
import { DialogWindow, type DialogWindowProps } from './DialogWindow';

interface PickDialogProps<Item> extends Omit<DialogWindowProps, 'scrolls' | 'toolbar' | 'children'> {
  items: readonly Item[];
  /**
   * Has the type of the items' own `id`, as rows are compared with `===`: a "3" would not mark the
   * row with id 3. Null or undefined marks no row.
   */
  selectedId?: Item extends { id: infer Id } ? Id | null : never;
  onPick: (item: Item) => void;
  detailOf?: (item: Item) => string | undefined;
  /** Adds a search field. */
  searchPlaceholder?: string;
  emptyText?: string;
}

/**
 * Least height of a searchable list, in rows, so that the empty state has room even when there are
 * only one or two items.
 */
const EMPTY_STATE_ROWS = 4;

/** Picks one item of a list and closes. */
export function PickDialog<Item extends { id: string | number; name: string }>({
  items,
  selectedId,
  onPick,
  detailOf,
  searchPlaceholder,
  emptyText = 'Kayıt bulunamadı',
  ...dialog
}: PickDialogProps<Item>) {
  const [query, setQuery] = useState('');
  const tones = useTones();
  const windowHeight = useWindowDimensions().height;
  const foldedQuery = foldForSearch(query);
  // Names and query are folded alike, or they could not match. Without a query the caller's array
  // is used as it is.
  const matches = query ? items.filter((item) => foldForSearch(item.name).includes(foldedQuery)) : items;

  // A searchable list keeps the height of all its items, so the dialog does not jump while the user types.
  const fullHeight = Math.max(items.length, EMPTY_STATE_ROWS) * LIST_ROW_HEIGHT;
  // In a window 800 high the list stops at about 440 and scrolls from there.
  const searchableHeight = { height: Math.min(fullHeight, windowHeight * 0.55) };

  const renderItem = ({ item }: { item: Item }) => (
    <ListRow
      role="radio"
      title={item.name}
      detail={detailOf?.(item)}
      isSelected={item.id === selectedId}
      trailing={item.id === selectedId && <Icon name="Check" size={20} color={tones.accent} />}
      style={ns.px5}
      onPress={() => {
        // Closing comes first, so if both callbacks set the same state in the host, the value set
        // by `onPick` is the one that stays.
        dialog.onClose();
        onPick(item);
      }}
    />
  );
  const search = searchPlaceholder && (
    <SearchField placeholder={searchPlaceholder} value={query} onChangeText={setQuery} />
  );
  return (
    <DialogWindow {...dialog} scrolls={false} toolbar={search}>
      <View
        style={[styles.list, search ? searchableHeight : null]}
        role="radiogroup"
        aria-label={dialog.title}
      >
        {matches.length > 0 ? (
          // FlatList shows its first rows in half the time that a recycling list takes.
          <FlatList
            initialNumToRender={14}
            windowSize={5}
            data={matches}
            keyExtractor={(item) => String(item.id)}
            keyboardShouldPersistTaps="handled"
            renderItem={renderItem}
          />
        ) : (
          <EmptyState icon="Search" title={emptyText} />
        )}
      </View>
    </DialogWindow>
  );
}

const styles = StyleSheet.create({ list: { flexGrow: 1, flexShrink: 1 } });
