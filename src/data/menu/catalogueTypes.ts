import type { Portion, PropertyGroup } from './menuTypes';

/** A menu as the back office lists it. */
export interface Menu {
  id: string;
  name: string;
  branchId?: string;
  createdDate?: string;
  isActive?: boolean;
  /** Offered to the online ordering platforms. */
  useOnline?: boolean;
}

/** An entry of a menu's flat category list. Product requests take its `id` as the category id. */
export interface MenuCategory {
  id: string;
  menuId?: string;
  category?: { id: string; name: string };
  parentCategoryId?: string | null;
  order?: number;
  isActive?: boolean;
}

/** A node of the two-level category tree. */
export interface CategoryTreeNode {
  id: string;
  /** Its `id` is the node's own. */
  category: { id: string; name: string };
  menuId?: string;
  parentCategoryId: string | null;
  order?: number;
  isActive: boolean;
  subCategories: CategoryTreeNode[];
  expanded?: boolean;
}

/** An entry of a category's product list. */
export interface CategoryProduct {
  id: string;
  product?: { id?: string; name: string; code?: string };
  name?: string;
  code?: string;
  price?: number;
  order?: number;
  color?: string;
  image?: string;
  isActive?: boolean;
  isComboMenu?: boolean;
  categoryId?: string;
  category?: { name: string };
  vatTemplateId?: string;
  currencyId?: string;
  portions?: (Portion & { portionCode?: string; order?: number; isActive?: boolean })[];
  propertyGroups?: PropertyGroup[];
}
