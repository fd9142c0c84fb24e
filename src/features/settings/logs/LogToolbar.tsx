/*
 * Shows the controls above the log: chips for category and level, a search field, the number of
 * matching entries, and buttons to refresh, copy and delete. The current choices are read from the
 * log viewer's store, and each change leaves through a callback, so the toolbar itself keeps no
 * state. The chip rows are separate memoized components with their own subscriptions.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { IconButton } from '@/ui/controls/IconButton';
import { Badge } from '@/ui/feedback/Badge';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { Chip, ChipRow } from '../shared/ChipRow';
import { LEVEL_STYLES } from './logLevels';
import { useLogViewerStore } from './logViewerStore';

/**
 * `null` stands for no filter on that row.
 */
type OnSelect = (choice: string | null) => void;

interface LogToolbarProps {
  /**
   * Counts what is left after the category, the level and the search, so it can differ from what
   * copying or deleting everything covers.
   */
  filteredCount: number;
  onCategorySelect: OnSelect;
  onLevelSelect: OnSelect;
  onSearchChange: (text: string) => void;
  onRefresh: () => void;
  onCopyAll: () => void;
  onClearAll: () => void;
}

export const LogToolbarInner = memo(function LogToolbar(toolbar: LogToolbarProps) {
  const theme = useThemeTokens();
  // The selected category also names the delete button: "Printer Sil" with `Printer` chosen,
  // "Tümünü Sil" with none. The label leaves out level and search because deletion does not look
  // at them.
  const category = useLogViewerStore((store) => store.logSelectedCategory);
  const searchText = useLogViewerStore((store) => store.logSearchText);
  return (
    <View style={ns.gap2}>
      <CategoryChips onSelect={toolbar.onCategorySelect} />
      <LevelChips onSelect={toolbar.onLevelSelect} />
      <View style={styles.tools}>
        <SearchField
          placeholder="Loglarda ara..."
          value={searchText}
          onChangeText={toolbar.onSearchChange}
          style={styles.search}
        />
        <View style={styles.actions}>
          <Badge text={`${toolbar.filteredCount} kayıt`} />
          <IconButton icon="RefreshCw" size={18} label="Yenile" onPress={toolbar.onRefresh} />
          <IconButton
            icon="Copy"
            size={18}
            tone="accent"
            label="Tümünü Kopyala"
            onPress={toolbar.onCopyAll}
            style={theme.bgPrimary50}
          />
          <Button
            kind="danger"
            icon="Trash2"
            text={`${category ?? 'Tümünü'} Sil`}
            onPress={toolbar.onClearAll}
            style={styles.clear}
          />
        </View>
      </View>
    </View>
  );
});

/**
 * Typing in the search field renders the toolbar again, but not this row as long as `onSelect`
 * keeps its identity.
 */
const CategoryChips = memo(({ onSelect }: { onSelect: OnSelect }) => {
  // These come from the log service with each load, unlike the levels, which are a fixed table.
  const categories = useLogViewerStore((store) => store.logCategories);
  const selected = useLogViewerStore((store) => store.logSelectedCategory);
  return (
    <ChipRow label="Kategori">
      <Chip text="Tümü" isSelected={selected === null} onPress={() => onSelect(null)} />
      {categories.map((category) => (
        <Chip
          key={category}
          text={category}
          isSelected={category === selected}
          onPress={() => onSelect(category)}
        />
      ))}
    </ChipRow>
  );
});

/**
 * Chips follow the key order of `LEVEL_STYLES`, and the lower-case key, not the upper-case text,
 * is what gets selected and compared with an entry's level.
 */
const LevelChips = memo(({ onSelect }: { onSelect: OnSelect }) => {
  const scheme = useIsDark() ? 'dark' : 'light';
  const selected = useLogViewerStore((store) => store.logSelectedLevel);
  // `chipColor` falls back to `color` in the destructuring. In the light scheme `debug` therefore
  // uses its darker grey 600, while `warn` has no chip colour and keeps the one from the card.
  return (
    <ChipRow label="Seviye">
      <Chip text="Hepsi" isSelected={selected === null} onPress={() => onSelect(null)} />
      {Object.entries(LEVEL_STYLES).map(([level, { icon, color, chipColor = color }]) => (
        <Chip
          key={level}
          text={level.toUpperCase()}
          icon={icon}
          color={chipColor[scheme]}
          isSelected={level === selected}
          onPress={() => onSelect(level)}
        />
      ))}
    </ChipRow>
  );
});

/**
 * The search field asks for 240 and grows; when the buttons no longer fit beside it, they wrap to
 * a line of their own, aligned to the right.
 */
const styles = StyleSheet.create({
  tools: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8 },
  search: { flexGrow: 1, flexBasis: 240 },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    alignItems: 'center',
    flexShrink: 1,
    gap: 4,
  },
  clear: { flexShrink: 1, paddingHorizontal: 8 },
});
