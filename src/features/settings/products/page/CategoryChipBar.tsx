/*
 * Shows the categories as a horizontal row of chips that behaves like a radio group. The selection
 * belongs to the parent: a press reports the category through onSelect, and the new
 * selectedCategoryId comes back as a prop. An effect then scrolls the selected chip into view, but
 * not before the list has loaded.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Spinner } from '@/ui/feedback/Spinner';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface CategoryChipBarProps {
  categories: CategoryTreeNode[];
  selectedCategoryId: string | undefined;
  onSelect: (category: CategoryTreeNode) => void;
  /** Shows a spinner in the selected chip. */
  isLoading: boolean;
}

/**
 * Kept outside the component so that the list gets the same object on each render.
 */
const KEEP_SCROLL_OFFSET = { disabled: true };

export const CategoryChipBarInner = memo(function CategoryChipBar({
  categories,
  selectedCategoryId,
  onSelect,
  isLoading,
}: CategoryChipBarProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  const list = useRef<FlashListRef<CategoryTreeNode>>(null);
  // Set by the list's onLoad. Being state and not a ref, it makes the effect run again, so a
  // category selected before loading is scrolled to as well.
  const [isMeasured, setMeasured] = useState(false);
  useEffect(() => {
    // findIndex gives -1 when nothing is selected or the category is gone from the list, and no
    // scroll happens then.
    const index = categories.findIndex(({ id }) => id === selectedCategoryId);
    if (isMeasured && index >= 0)
      void list.current?.scrollToIndex({ index, viewPosition: 0.3, animated: true });
  }, [categories, selectedCategoryId, isMeasured]);

  // Defined inside the component because it reads the selection and the loading flag; the spinner
  // appears in the selected chip alone.
  const renderChip = ({ item }: { item: CategoryTreeNode }) => {
    const isSelected = item.id === selectedCategoryId;
    return (
      <AppPressable
        role="radio"
        label={item.category.name}
        isSelected={isSelected}
        onPress={() => onSelect(item)}
        style={[styles.chip, isSelected ? primaryFill : theme.bgSurfaceSecondary]}
      >
        {isSelected && isLoading ? <Spinner color={tones.inverse} /> : null}
        <AppText
          size={14}
          lines={1}
          tone={isSelected ? 'inverse' : 'default'}
          weight={isSelected ? 'semibold' : 'regular'}
        >
          {item.category.name}
        </AppText>
      </AppPressable>
    );
  };
  // Comes after the hooks, which must run on every render, even with no categories.
  if (categories.length === 0) return null;
  return (
    <View role="radiogroup" aria-label="Kategoriler" style={styles.bar}>
      <FlashList
        ref={list}
        horizontal
        data={categories}
        keyExtractor={({ id }) => id}
        renderItem={renderChip}
        onLoad={() => setMeasured(true)}
        maintainVisibleContentPosition={KEEP_SCROLL_OFFSET}
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
      />
    </View>
  );
});

/**
 * The bar needs a fixed height for the horizontal list; chip and bar share 44, so change them
 * together.
 */
const styles = StyleSheet.create({
  bar: { height: 44 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 44,
    marginRight: 8,
    paddingHorizontal: 16,
    borderRadius: radius.pill,
  },
});
