/*
 * Draws a list of named items with a mark on the one whose id is selected, or an empty state if
 * there are none. It keeps no selection itself: a tap hands the item to the caller, who passes the
 * new selectedId back.
 */
import { ScrollView, View } from 'react-native';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { EmptyState } from '@/ui/feedback/EmptyState';
import type { IconName } from '@/ui/icons/iconNames';
import { ListRow } from '@/ui/layout/ListRow';
import { ns } from '@/ui/theme/themeIndex';

interface ChoiceListProps<Item> {
  label: string;
  items: readonly Item[];
  selectedId?: string;
  onPress: (item: Item) => void;
  /**
   * Changes only the accessibility roles and the shape of the mark. Even with checkboxes, one
   * selectedId marks at most one row; whether a second tap clears it is up to the caller.
   */
  role?: 'radio' | 'checkbox';
  emptyIcon: IconName;
  emptyText: string;
}

/** The scrolling body of a dialog in which at most one item is chosen. */
export function ChoiceList<Item extends { id: string; name: string }>({
  label,
  items,
  selectedId,
  onPress,
  role = 'radio',
  emptyIcon,
  emptyText,
}: ChoiceListProps<Item>) {
  if (!items.length) return <EmptyState icon={emptyIcon} title={emptyText} />;
  const isRadio = role === 'radio';
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      <View role={isRadio ? 'radiogroup' : 'group'} aria-label={label}>
        {items.map((item, index) => (
          <ListRow
            key={item.id}
            role={role}
            title={item.name}
            isSelected={item.id === selectedId}
            leading={<ChoiceMark isChecked={item.id === selectedId} shape={isRadio ? 'circle' : 'square'} />}
            hasDivider={index < items.length - 1}
            style={ns.px5}
            onPress={() => onPress(item)}
          />
        ))}
      </View>
    </ScrollView>
  );
}
