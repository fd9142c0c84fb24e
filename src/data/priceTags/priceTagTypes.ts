/** What a price list says of one portion. */
export interface PriceTagProduct {
  id?: string;
  priceTagId?: string;
  portionId: string;
  price: number;
  isActivePortion?: boolean;
  /** Only such a price is used for selling. */
  isSalable?: boolean;
  /** False leaves the portion at the menu's price. */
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

/** A price list as it is written; its entries then go by another name. */
export interface WrittenPriceTag extends Partial<Omit<PriceTag, 'priceTagProducts'>> {
  products: PriceTagProduct[];
}

/** A portion as the price list dialogs show it. */
export interface PriceTagRow {
  portionId: string;
  productId: string;
  categoryName: string;
  code: string;
  name: string;
  portionName: string;
  price: number;
  isActivePortion: boolean;
  isSalable: boolean;
  /** The row still shows the menu's own values. */
  isDefault: boolean;
}
