import type { SalesCategory, SalesMenu } from '@/data/menu/menuTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';

/**
 * A department's menu as a batch for the department store. An empty menu sets only the flag, and one that could not be
 * read changes nothing. The sale screen uses each category's `departmentId` to detect another department's menu.
 */
export function toMenuBatch(
  menu: SalesMenu | undefined,
  departmentId = '',
): { salesCategories?: SalesCategory[]; isEmptyMenu?: boolean } {
  if (menu?.isUnread) return {};
  if (!menu?.categories?.length) return { isEmptyMenu: true };
  return {
    salesCategories: menu.categories.map((each) => toStoredCategory(each, departmentId)),
    isEmptyMenu: false,
  };
}

/** The groups that a ticket can be tagged with on this terminal. */
export const toUsableTagGroups = (groups: TicketTagGroup[]): TicketTagGroup[] =>
  groups.filter(({ posActive, ticketTags }) => posActive !== false && ticketTags?.length);

function toStoredCategory(category: SalesCategory, departmentId: string): SalesCategory {
  const { id, name, parentId, parentCategoryId, parentCategory, order, color, image, products } = category;
  return {
    id,
    name,
    departmentId,
    ...(parentId ? { parentId } : {}),
    ...(parentCategoryId ? { parentCategoryId } : {}),
    ...(parentCategory
      ? { parentCategory: { id: parentCategory.id, name: parentCategory.name, order: parentCategory.order } }
      : {}),
    isActive: true,
    sortOrder: order ?? 0,
    order,
    color,
    image,
    products,
  };
}
