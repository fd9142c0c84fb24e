/** One portion's entry in a price list. */
export interface PriceTagProduct {
  id?: string;
  priceTagId?: string;
  portionId: string;
  price: number;
  isActivePortion?: boolean;
  /** Only salable entries affect selling prices. */
  isSalable?: boolean;
  /** False keeps the menu price. */
  useThisPrice?: boolean;
}

/** A price list of one menu. */
export interface PriceTag {
  id: string;
  menuId?: string;
  name: string;
  isActive?: boolean;
  priceTagProducts?: PriceTagProduct[];
}

/** The request body of a price list, where the entries are named `products`. */
export interface WrittenPriceTag extends Partial<Omit<PriceTag, 'priceTagProducts'>> {
  products: PriceTagProduct[];
}

/** A row of the price list dialogs. */
export interface PriceGridRow {
  portionId: string;
  productId: string;
  categoryName: string;
  code: string;
  name: string;
  portionName: string;
  price: number;
  isActivePortion: boolean;
  isSalable: boolean;
  /** True while the row has the menu's own values. */
  isDefault: boolean;
}

export interface BulkPriceListItem {
  portionId: string;
  productName: string;
  portion: string;
  price: number;
  categoryName: string;
  productCode: string;
}

/** A price list's prices per branch. */
export interface BranchPriceMatrix {
  branches?: unknown[];
  rows?: unknown[];
}

export interface BranchPriceUpdate {
  priceTagId: string;
  /** The changed cells of the matrix. */
  items: unknown[];
}

/** The price lists that are switched on for one branch. */
export interface BranchPriceTags {
  branchId: string;
  branchPriceTags: unknown[];
}
