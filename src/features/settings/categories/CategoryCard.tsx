/*
 * Draws one top-level category as a card, with its sub-categories as rows below when expanded. The
 * card holds no state: expanding, moving and opening a menu are all reported to the parent, which
 * passes changed data back. `RowButtons` serves both levels, so a category and a sub-category get
 * the same controls and the same limits at the ends of their lists.
 */
import { StyleSheet, View } from 'react-native';
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

/**
 * What a row needs to offer its buttons, on either level. `index` and `totalCount` must describe
 * the same list, because together they decide which arrow is disabled.
 */
interface RowActions {
  /** The row's position among the rows shown on its level. */
  index: number;
  totalCount: number;
  onMoveUp: () => void;
  onMoveDown: () => void;
  onMenu: () => void;
}

/**
 * The inherited members belong to the category itself. Those for sub-categories take an id or a
 * node, since one card serves all of its rows.
 */
interface CategoryCardProps extends RowActions {
  parentCategory: CategoryTreeNode;
  onToggleExpand: (categoryId: string) => void;
  onSubMenu: (subCategory: CategoryTreeNode) => void;
  onMoveSubUp: (subId: string) => void;
  onMoveSubDown: (subId: string) => void;
}

/**
 * The remaining props are the category's own `RowActions` and go to its buttons unchanged. For a
 * sub-category they are built per row, with the position counted within this parent only, so a row
 * cannot be moved past its siblings. A node without an `expanded` flag starts closed; its badge
 * still shows the number of sub-categories, and no badge appears for none.
 */
export function CategoryCardInner({
  parentCategory: { category, subCategories, expanded = false },
  onToggleExpand,
  onSubMenu,
  onMoveSubUp,
  onMoveSubDown,
  ...actions
}: CategoryCardProps) {
  const theme = useThemeTokens();
  return (
    <Card isPadded={false} testID="settings-card">
      <View style={styles.row}>
        <IconButton
          icon={expanded ? 'ChevronDown' : 'ChevronRight'}
          size={18}
          label={`${category.name} alt kategorileri`}
          isExpanded={expanded}
          onPress={() => onToggleExpand(category.id)}
          style={styles.toggle}
        />
        <Icon name="Folder" size={18} color={theme.textAccentSecondary.color} />
        <AppText weight="semibold" lines={1} style={ns.flex1}>
          {category.name}
        </AppText>
        {subCategories.length > 0 ? <Badge text={subCategories.length} /> : null}
        <RowButtons name={category.name} size={18} {...actions} />
      </View>
      {(expanded ? subCategories : []).map((sub, index) => (
        <View key={sub.id} style={[styles.row, styles.subRow, theme.borderDefault]}>
          <Icon name="FolderOpen" size={16} color={theme.textSubtle.color} />
          <AppText size={14} lines={1} style={ns.flex1}>
            {sub.category.name}
          </AppText>
          <RowButtons
            name={sub.category.name}
            size={15}
            index={index}
            totalCount={subCategories.length}
            onMoveUp={() => onMoveSubUp(sub.id)}
            onMoveDown={() => onMoveSubDown(sub.id)}
            onMenu={() => onSubMenu(sub)}
          />
        </View>
      ))}
    </Card>
  );
}

/**
 * The first row cannot move up and the last cannot move down: of 3 rows, index 2 has its down
 * arrow disabled. A single row has both disabled and keeps only its menu.
 */
function RowButtons({ name, size, index, totalCount, ...on }: RowActions & { name: string; size: number }) {
  // Full-width buttons would leave a phone no room for the name.
  const look = { size, style: useDeviceType().isMobile && styles.narrow };
  return (
    <View style={ns.row}>
      <IconButton
        {...look}
        icon="ArrowUp"
        label={`${name} yukarı taşı`}
        disabled={index === 0}
        onPress={on.onMoveUp}
      />
      <IconButton
        {...look}
        icon="ArrowDown"
        label={`${name} aşağı taşı`}
        disabled={index === totalCount - 1}
        onPress={on.onMoveDown}
      />
      <IconButton {...look} icon="MoreVertical" label={`${name} işlemleri`} onPress={on.onMenu} />
    </View>
  );
}

/**
 * The toggle's margin of -6 cancels the row's gap of 6, so the folder icon follows it directly.
 * `subRow` must come after `row` in the style array for its vertical padding of 0 to win over 4.
 * Three narrow buttons need at least 3 × 34 = 102.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingVertical: 4, paddingRight: 2 },
  subRow: { marginLeft: 48, paddingVertical: 0, borderTopWidth: 1 },
  toggle: { minWidth: 40, marginRight: -6 },
  narrow: { minWidth: 34 },
});
