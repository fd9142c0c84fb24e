/** One branch's menus and the definitions they refer to. */
export interface Catalogue {
  menus: Menu[];
  propertyGroups: PropertyGroup[];
  priceTags: PriceTag[];
  units: Unit[];
  unitConversions: UnitConversion[];
  productUnits: ProductUnit[];
}

/**
 * The collection helpers sort a missing `order` as 0 and count a record as active unless
 * `isActive` is exactly false, so both may be absent.
 */
interface Entry {
  id: string;
  name: string;
  order?: number;
  isActive?: boolean;
}

export interface Menu extends Entry {
  useOnline?: boolean;
  createdDate?: string;
  /** Both levels. */
  categories: Category[];
}

export interface Category extends Entry {
  color?: string;
  /**
   * Null when the category has no parent. The menu's `categories` list is flat, so this id is the
   * link between its two levels.
   */
  parentCategoryId: string | null;
  products: Product[];
}

export interface Product extends Entry {
  code?: string;
  price: number;
  vatTemplateId?: string;
  currencyId?: string;
  isComboMenu?: boolean;
  isAutomaticSelection?: boolean;
  portions: Portion[];
  /**
   * Holds ids only. The limits and prices are in `Catalogue.propertyGroups`, so products that name
   * the same group share one definition.
   */
  propertyGroups: { propertyGroupId: string }[];
  comboMenuProducts?: ComboGroup[];
}

export interface Portion extends Entry {
  portionCode?: string;
  price: number;
  unitConversionId?: string;
}

export interface ComboGroup {
  groupName: string;
  order: number;
  /** One entry per portion that may be chosen. */
  details: { productId: string; portionId: string; extraPrice: number }[];
}

export interface PropertyGroup extends Entry {
  minQuantity: number;
  maxQuantity: number;
  includeProductPrice: boolean;
  propertyQuantity?: boolean;
  properties: { id: string; name: string; price: number }[];
}

export interface PriceTag extends Entry {
  menuId: string;
  /**
   * Each entry prices one portion through `portionId`, so a product with two portions takes two
   * entries.
   */
  priceTagProducts: { id: string; portionId: string; price: number; isSalable?: boolean }[];
}

export interface Unit extends Entry {
  shortName: string;
}

export interface UnitConversion {
  id: string;
  fromUnitId: string;
  toUnitId: string;
  factor: number;
}

export interface ProductUnit {
  id: string;
  menuProductId: string;
  unitId: string;
  isDefault: boolean;
}
