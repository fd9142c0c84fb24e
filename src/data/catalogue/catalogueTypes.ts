import type { Portion, PropertyGroup } from '../menu/menuTypes';

export interface Menu {
  id: string;
  name: string;
  branchId?: string;
  createdDate?: string;
  isActive?: boolean;
  useOnline?: boolean;
}

export type NewMenu = Omit<Menu, 'id'>;

/** A category as an entry of one menu. Requests name it by `id`, not by `category.id`. */
export interface MenuCategory {
  id: string;
  menuId?: string;
  category?: { id?: string; name?: string };
  /** The `id` of the parent entry; empty for a top category. */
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

export interface NewCategory {
  name: string;
  order: number;
  parentCategoryId: string | null;
}

export interface CategoryUpdate {
  categoryId: string;
  name: string;
  order?: number;
  isActive?: boolean;
  parentCategoryId?: string | null;
}

export interface CategoryOrder {
  categoryId: string;
  order: number;
}

export interface CataloguePortion extends Portion {
  portionCode?: string;
  order?: number;
  isActive?: boolean;
}

/** A product as an entry of one category. Requests name it by `id`, not by `product.id`. */
export interface CategoryProduct {
  id: string;
  product?: { id?: string; name?: string; code?: string };
  name?: string;
  code?: string;
  price?: number;
  order?: number;
  isActive?: boolean;
  isComboMenu?: boolean;
  isAutomaticSelection?: boolean;
  image?: string | null;
  color?: string;
  categoryId?: string;
  category?: { name?: string };
  vatTemplateId?: string;
  currencyId?: string;
  portions?: CataloguePortion[];
  propertyGroups?: (Partial<PropertyGroup> & { propertyGroupId?: string })[];
  comboMenuProducts?: unknown[];
}

export interface WrittenComboGroup {
  groupName: string;
  order: number;
  /** `order` runs on across all groups. */
  details: { productId: string; portionId: string; extraPrice: number; order: number }[];
}

/** The request body of a product or combo menu. */
export interface WrittenProduct {
  /** In an update, both hold the id of the `CategoryProduct`. */
  id?: string;
  productId?: string;
  name: string;
  code?: string;
  price: number;
  order?: number;
  vatTemplateId?: string;
  currencyId?: string;
  /** Base64. */
  image?: string;
  color?: string;
  isActive?: boolean;
  isComboMenu?: boolean;
  isAutomaticSelection?: boolean;
  propertyGroups?: { propertyGroupId: string }[];
  portions?: (Omit<CataloguePortion, 'id'> & { id?: string })[];
  comboMenuProducts?: WrittenComboGroup[];
}

export type ProductPatch = Partial<WrittenProduct> & { id: string };

export interface ProductList {
  products: Pick<
    WrittenProduct,
    'name' | 'code' | 'price' | 'color' | 'order' | 'vatTemplateId' | 'currencyId'
  >[];
}

export interface ProductListResult {
  successProducts?: { name: string }[];
  errorProducts?: { name: string }[];
}

export interface ProductOrder {
  productId: string;
  order: number;
}

export interface MarketplaceFlags {
  getirYemekIsActive: boolean;
  trendyolYemekIsActive: boolean;
  yemekSepetiIsActive: boolean;
}

export type MarketplaceUpdate = Partial<MarketplaceFlags> & { portionId: string };

export interface MenuImportSummary {
  categoriesCreated: number;
  productsCreated: number;
}

export interface MenuAssignment {
  menuId: string;
  branchIds: string[];
}
