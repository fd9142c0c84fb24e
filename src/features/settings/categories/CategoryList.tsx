/*
 * Shows the category tree as a single column of cards, filtered by the search text, and turns
 * presses on a card into actions. Moves and expanding go straight to the UI5 store by id, while a
 * card's menu opens one of the dialogs or calls the delete function passed in. The list keeps no
 * state of its own.
 */
import { memo, useMemo } from 'react';
import type { Direction } from '@/core/store/draftLists';
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { CardGrid } from '../shared/CardGrid';
import { deleteAction, showCardActions } from '../shared/cardActions';
import { searchItems } from '../shared/searchItems';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';
import { CategoryCardInner } from './CategoryCard';
import { showAddSubDialog, showEditDialog } from './CategoryDialogs';

interface CategoryListProps {
  tree: CategoryTreeNode[];
  searchText: string;
  onDelete: (node: CategoryTreeNode) => unknown;
}

export function CategoryList({ tree, searchText, onDelete }: CategoryListProps) {
  const shown = useMemo(() => searchItems(tree, searchText, namesOf), [tree, searchText]);
  return (
    <CardGrid
      items={shown}
      columns={1}
      empty={<EmptyState icon="AlertCircle" title="Henuz kategori bulunmuyor" />}
      renderCard={(node) => (
        <ListedCard node={node} index={shown.indexOf(node)} totalCount={shown.length} onDelete={onDelete} />
      )}
    />
  );
}

/**
 * A parent is searched by its own name and those of its sub-categories, so a search for "a2" keeps
 * the whole card of A, including its other sub-categories.
 */
const namesOf = (node: CategoryTreeNode) =>
  [node, ...node.subCategories].map(({ category }) => category.name);

interface ListedCardProps extends Pick<CategoryListProps, 'onDelete'> {
  node: CategoryTreeNode;
  index: number;
  totalCount: number;
}

/**
 * The memo spares a card whose node, index, count and delete function are unchanged. It relies on
 * the caller passing the same onDelete on each render.
 */
const ListedCard = memo(function ListedCard({ node, onDelete, ...position }: ListedCardProps) {
  // Read without subscribing: the card needs only the store's functions here, and changed data
  // reaches it through its props.
  const list = useSettingsUI5Store.getState();
  const move = (direction: Direction) => () =>
    list.moveSu5CategorySortItem({ categoryId: node.id, direction });
  // The card supplies the sub-category's id later, since one handler serves all rows below this
  // parent.
  const moveSub = (direction: Direction) => (subId: string) =>
    list.moveSu5CategorySortSubItem({ parentId: node.id, subId, direction });
  return (
    <CategoryCardInner
      {...position}
      parentCategory={node}
      onToggleExpand={list.toggleSu5CategorySortExpanded}
      onMoveUp={move('up')}
      onMoveDown={move('down')}
      onMoveSubUp={moveSub('up')}
      onMoveSubDown={moveSub('down')}
      onMenu={() => showActions(node, onDelete)}
      onSubMenu={(sub) => showActions(sub, onDelete)}
    />
  );
});

function showActions(node: CategoryTreeNode, onDelete: CategoryListProps['onDelete']) {
  const addSub = { text: 'Alt Kategori Ekle', run: () => showAddSubDialog(node.id) };
  // A sub-category gets no entry for adding below it, because the tree has just two levels and
  // buildCategoryHierarchy drops anything deeper.
  const actions = [
    ...(node.parentCategoryId ? [] : [addSub]),
    { text: 'Duzenle', run: () => showEditDialog(node) },
    deleteAction(() => onDelete(node)),
  ];
  return showCardActions(node.category.name, actions, undefined, 'Iptal');
}
