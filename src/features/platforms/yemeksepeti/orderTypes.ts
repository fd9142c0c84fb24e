import type { TicketItem } from '@/data/tickets/ticketTypes';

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

  // Not sent by the plugin, but used when a caller supplies them.
  customerPhone?: string;
  customerAddress?: string;
  products?: OrderItem[];
  /** The order's own JSON text, added once the intake has handled it. */
  integrationOrderId?: string;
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

/** What a line is built from: an order product, or a line that was built from one earlier. */
export interface OrderItem
  extends YemeksepetiProduct,
    Pick<
      TicketItem,
      | 'ticketId'
      | 'note'
      | 'orderIndex'
      | 'state'
      | 'isPaid'
      | 'waiterName'
      | 'orderNumber'
      | 'isGifted'
      | 'isReturned'
      | 'isWasted'
      | 'isCanceled'
    > {
  price?: number | string;
  remainingQuantity?: number | string;
}
