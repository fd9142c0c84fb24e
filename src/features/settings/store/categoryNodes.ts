import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';

/** Searches one level of the tree. */
export const indexOfCategory = (nodes: CategoryTreeNode[], categoryId: string): number =>
  nodes.findIndex((node) => node.category.id === categoryId);

/** Edits a draft. */
export function toggleExpanded(nodes: CategoryTreeNode[], categoryId: string): void {
  const node = nodes[indexOfCategory(nodes, categoryId)];
  if (node) node.expanded = !node.expanded;
}
