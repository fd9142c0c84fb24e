/*
 * Shows the menu's categories as a horizontal strip or a vertical column and reports the one that
 * is tapped. The parent owns the selection: it passes selectedId in and receives the category
 * through onSelect. CategoryList marks the matching button as active and, in a strip, scrolls once
 * laid out to the category that was selected at mount. Each button is memoised, so a new selection
 * need not draw the whole list again.
 */
import { memo, useCallback, useRef, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet } from 'react-native';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface CategoryListProps {
  categories: SalesCategory[];
  selectedId?: string;
  onSelect: (category: SalesCategory) => void;
  /** A vertical column instead of a horizontal strip. */
  isColumn?: boolean;
}

/** Keeps part of the previous button visible, as a hint that the strip scrolls. */
const SCROLL_MARGIN = 48;

export function CategoryList({ categories, selectedId, onSelect, isColumn = false }: CategoryListProps) {
  const theme = useThemeTokens();
  const list = useRef<ScrollView>(null);
  // The phone layout mounts the strip again after each visit to the basket.
  const [initialId] = useState(selectedId);
  // Runs when the initially selected button is laid out, because its position is unknown before
  // that. A button at x 300 scrolls the strip to 252, and one at x 20 stops at 0. The initial id
  // sits in state without a setter, so a later tap does not move the strip. The empty dependency
  // list keeps the function's identity, which the memoised buttons rely on.
  const reveal = useCallback(({ nativeEvent }: LayoutChangeEvent) => {
    list.current?.scrollTo({ x: Math.max(0, nativeEvent.layout.x - SCROLL_MARGIN), animated: false });
  }, []);

  // Without categories there is no empty bar with a border either.
  if (!categories.length) return null;
  return (
    <ScrollView
      ref={list}
      horizontal={!isColumn}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[isColumn ? styles.column : styles.strip, theme.borderDefault]}
      contentContainerStyle={styles.content}
    >
      {categories.map((category) => (
        <CategoryButton
          key={category.id}
          category={category}
          isActive={category.id === selectedId}
          isColumn={isColumn}
          onSelect={onSelect}
          onLayout={!isColumn && category.id === initialId ? reveal : undefined}
        />
      ))}
    </ScrollView>
  );
}

/**
 * The parent fills onLayout for one button at most, and leaves it out in a column.
 */
interface CategoryButtonProps extends Pick<CategoryListProps, 'onSelect' | 'isColumn'> {
  category: SalesCategory;
  isActive: boolean;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/**
 * A tap changes isActive for the old and the new button. The others skip rendering as long as the
 * parent passes the same onSelect and category objects.
 */
const CategoryButton = memo(CatBtnInner);

function CatBtnInner({ category, isActive, isColumn, onSelect, onLayout }: CategoryButtonProps) {
  const theme = useThemeTokens();
  return (
    <AppPressable
      isSelected={isActive}
      onPress={() => onSelect(category)}
      onLayout={onLayout}
      style={[
        styles.button,
        isColumn ? styles.columnButton : styles.stripButton,
        isActive ? styles.active : [theme.bgSurface, theme.borderDefault],
      ]}
    >
      <AppText
        variant="detail"
        tone={isActive ? 'inverse' : 'default'}
        weight={isActive ? 'semibold' : 'regular'}
        align="center"
        lines={isColumn ? 3 : 1}
      >
        {category.name}
      </AppText>
    </AppPressable>
  );
}

/**
 * The active button keeps its border and gives it the colour of the fill, so selecting a button
 * does not change its size.
 */
const styles = StyleSheet.create({
  // Wide enough for "Kahvaltılıklar" in one piece.
  column: { width: 126, flexGrow: 0, flexShrink: 0, borderRightWidth: 1 },
  strip: { flexGrow: 0, flexShrink: 0, borderBottomWidth: 1 },
  content: { gap: 6, padding: 6 },
  button: { justifyContent: 'center', borderWidth: 1, borderRadius: radius.control },
  columnButton: { height: 65, paddingHorizontal: 4 },
  stripButton: { height: 38, minWidth: 90, maxWidth: 220, paddingHorizontal: 12 },
  active: { ...primaryFill, borderColor: primaryFill.backgroundColor },
});
