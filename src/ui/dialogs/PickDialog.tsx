import { memo, useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { foldForSearch } from '@/core/utils/text';
import { TextField } from '../controls/TextField';
import { EmptyState } from '../feedback/EmptyState';
import { Icon } from '../icons/Icon';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { DialogWindow } from './DialogWindow';

interface PickDialogProps<Item> {
  title: string;
  items: readonly Item[];
  selectedId?: Item extends { id: infer Id } ? Id | null : never;
  onPick: (item: Item) => void;
  onClose: () => void;
  detailOf?: (item: Item) => string | undefined;
  /** Long lists get a search field. */
  searchPlaceholder?: string;
}

const ROW_HEIGHT = 52;

/** Picks one of a list and closes. */
export function PickDialog<Item extends { id: string | number; name: string }>({
  title,
  items,
  selectedId,
  onPick,
  onClose,
  detailOf,
  searchPlaceholder,
}: PickDialogProps<Item>) {
  const [searched, setSearched] = useState('');
  const screenHeight = useWindowDimensions().height;
  const found = searched
    ? items.filter((item) => foldForSearch(item.name).includes(foldForSearch(searched)))
    : items;

  const pick = (id: string | number) => {
    onClose();
    const picked = items.find((item) => item.id === id);
    if (picked) onPick(picked);
  };
  return (
    <DialogWindow title={title} onClose={onClose} scrolls={false}>
      {searchPlaceholder ? (
        <TextField
          icon="Search"
          placeholder={searchPlaceholder}
          value={searched}
          onChangeText={setSearched}
          style={styles.search}
        />
      ) : null}
      {/* The height follows the whole list: a dialog that shrinks while one searches jumps about. */}
      <View style={{ height: Math.min((items.length || 4) * ROW_HEIGHT, screenHeight * 0.55) }}>
        {found.length > 0 ? (
          // Has its first rows on screen in half the time that a recycling list takes.
          <FlatList
            initialNumToRender={10}
            windowSize={5}
            data={found}
            keyExtractor={(item) => String(item.id)}
            extraData={selectedId}
            keyboardShouldPersistTaps="handled"
            renderItem={({ item }) => (
              <PickRow
                id={item.id}
                text={item.name}
                detail={detailOf?.(item)}
                isSelected={item.id === selectedId}
                onPick={pick}
              />
            )}
          />
        ) : (
          <EmptyState icon="Search" title="Kayıt bulunamadı" />
        )}
      </View>
    </DialogWindow>
  );
}

interface PickRowProps {
  id: string | number;
  text: string;
  detail?: string;
  isSelected: boolean;
  onPick: (id: string | number) => void;
}

const PickRow = memo(({ id, text, detail, isSelected, onPick }: PickRowProps) => {
  const theme = useThemeTokens();
  return (
    <Pressable
      onPress={() => onPick(id)}
      role="radio"
      aria-checked={isSelected}
      style={({ pressed }) => [
        styles.row,
        theme.borderDefault,
        isSelected && theme.bgPrimary50,
        pressed && theme.bgSurfaceSecondary,
      ]}
    >
      <View style={ns.flex1}>
        <Text style={[ns.text15, theme.textPrimary, isSelected && ns.fontSemibold]}>{text}</Text>
        {detail ? <Text style={[ns.text13, theme.textSecondary]}>{detail}</Text> : null}
      </View>
      {isSelected ? <Icon name="Check" size={20} color={theme.textAccent.color} /> : null}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  search: { paddingVertical: 12, paddingHorizontal: 20 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: ROW_HEIGHT,
    paddingVertical: 8,
    paddingHorizontal: 20,
    borderBottomWidth: 1,
  },
});
