export interface UnitConversion {
  id?: string;
  fromUnitId: string;
  fromUnitName?: string;
  fromUnitShortName?: string;
  toUnitId?: string;
  toUnitName?: string;
  toUnitShortName?: string;
  /** How many of the target unit equal one of the source unit. */
  factor?: number;
  isActive?: boolean;
}

export interface Portion {
  id: string;
  name: string;
  price: number;
  /** The portion's surcharge in a combo menu. */
  extraPrice?: number;
  unitConversionId?: string;
  unitConversion?: UnitConversion;
}

export interface Property {
  id: string;
  propertyGroupId?: string;
  name: string;
  price?: number;
  /** The price is included in the product's price. Defaults to the group's flag. */
  includeProductPrice?: boolean;
}

export interface PropertyGroup {
  id: string;
  branchId?: string;
  name: string;
  code?: string;
  tag?: string;
  /** 1 or more makes the group mandatory. */
  minQuantity?: number;
  /** 1 allows a single choice, 0 any number. */
  maxQuantity?: number;
  includeProductPrice?: boolean;
  /** Each chosen property carries a quantity. */
  propertyQuantity?: boolean;
  isActive?: boolean;
  properties: Property[];
}

/** One product that a combo group offers. */
export interface ComboMenuDetail {
  id?: string;
  productId: string;
  productName?: string;
  extraPrice?: number;
  order?: number;
  portions?: Portion[];
  propertyGroups?: PropertyGroup[];
}

export interface ComboMenuGroup {
  /** Identifies the group; falls back to `id`. */
  groupId?: string;
  id?: string;
  groupName: string;
  order?: number;
  details: ComboMenuDetail[];
}

export interface ProductUnit {
  id: string;
  unitId: string;
  unitName?: string;
  unitShortName?: string;
  isDefault?: boolean;
}

export interface Product {
  id: string;
  name: string;
  /** Absent or 0 when only the portions carry prices. */
  price?: number;
  order?: number;
  color?: string;
  image?: string;
  categoryId?: string;
  vatRate?: number;
  vatTemplateId?: string;
  isComboMenu?: boolean;
  /** A tap always opens the product dialog. */
  isAutomaticSelection?: boolean;
  /** The first one is the default. */
  portions?: Portion[];
  propertyGroups?: PropertyGroup[];
  comboMenuProducts?: ComboMenuGroup[];
  productUnits?: ProductUnit[];
}

export interface SalesCategory {
  id: string;
  name: string;
  order?: number;
  color?: string;
  image?: string;
  parentCategory?: SalesCategory;
  parentCategoryId?: string;
  parentId?: string;
  children?: SalesCategory[];
  products?: Product[];
  /** Set only on the department store's copies. */
  departmentId?: string;
  isActive?: boolean;
  sortOrder?: number;
}

/** A department's sale menu as the server sends it. */
export interface PosMenu {
  id?: string;
  menuId?: string;
  categories: SalesCategory[];
}

/** The categories plus a flat list of all their products. */
export interface SalesMenu {
  categories: SalesCategory[];
  products: Product[];
  menuId?: string;
  /** The read failed, so the lists say nothing about the department. */
  isUnread?: boolean;
}
