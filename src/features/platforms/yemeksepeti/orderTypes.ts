/** An order as the POS plugin delivers it. A ticket keeps all of it, unlisted members too, as JSON text. */
export interface YemeksepetiOrder {
  id: number | string;
  /** Identifies the order in the plugin update. */
  key?: string;
  /** Identifies the order in the middleware's paths. */
  token?: string;
  branchId?: number | string;
  /** One of `ZuvORIOrderStates`. */
  status?: number;
  /** A `YemeksepetiOrderInfo` as JSON text. */
  orderInfo?: string;

  // Added from `orderInfo` before the ticket is made.
  customerName?: string;
  phoneNumber?: string;
  address?: string;
  customerNote?: string;
}

export interface YemeksepetiOrderInfo {
  code?: string;
  shortCode?: string;
  createdAt?: string;
  customer?: { firstName?: string; lastName?: string; mobilePhone?: string };
  delivery?: { address?: YemeksepetiAddress };
  comments?: { customerComment?: string };
  /** `status` is "paid" or "pending". */
  payment?: { status?: string; type?: string };
  platformRestaurant?: { id?: string };
  price?: { grandTotal?: number | string };
  products?: YemeksepetiProduct[];
}

export interface YemeksepetiAddress {
  street?: string;
  number?: string;
  floor?: string;
  flatNumber?: string;
  deliveryMainArea?: string;
  city?: string;
  deliveryInstructions?: string;
}

/** The platform sends numbers as text in some orders. */
export interface YemeksepetiProduct {
  id?: string;
  name?: string;
  quantity?: number | string;
  unitPrice?: number | string;
  /** Names the linked menu portion. */
  remoteCode?: string;
  selectedToppings?: YemeksepetiTopping[];
}

export interface YemeksepetiTopping {
  name?: string;
  price?: number | string;
  quantity?: number | string;
}
