/*
 * Turns tree nodes and typed names into the bodies of the order, create and update requests,
 * without sending anything.
 */
import type {
  CategoryOrder,
  CategoryTreeNode,
  CategoryUpdate,
  NewCategory,
} from '@/data/catalogue/catalogueTypes';

/** Each level is numbered from 1, and a parent is followed by its sub-categories. */
export const toCategoryOrders = (nodes: readonly CategoryTreeNode[]): CategoryOrder[] =>
  nodes.flatMap((node, index) => [
    { categoryId: node.id, order: index + 1 },
    ...toCategoryOrders(node.subCategories),
  ]);

export function toNewCategories(
  names: string[],
  topCategories: readonly CategoryTreeNode[],
  parent?: CategoryTreeNode,
): NewCategory[] {
  // New entries go behind their siblings: with two existing ones, two names get the orders 3 and
  // 4.
  const siblings = parent?.subCategories ?? topCategories;
  return names.map((name, index) => ({
    name,
    order: siblings.length + index + 1,
    parentCategoryId: parent?.id ?? null,
  }));
}

/**
 * Sends the stored order, not the position in the list, so a rename does not save a pending move.
 */
export const toRenamedCategory = (node: CategoryTreeNode, name: string): CategoryUpdate => ({
  categoryId: node.id,
  name,
  order: node.order ?? 0,
  isActive: node.isActive,
  parentCategoryId: node.parentCategoryId,
});
