export interface GetirAuthResponse {
  token: string;
  /** Empty when Getir sent none. */
  restaurantId: string;
}

export interface GetirRestaurantInfo {
  id: string;
  name: string;
  /** 100 open, 200 closed. */
  status: number;
  averagePreparationTime: number;
  isCourierAvailable: boolean;
  isStatusChangedByUser: boolean;
  closedSource: number;
  /** The restaurant's secret key. */
  restaurantApiKey: string;
}

/** Getir sends a text in each language. */
export interface GetirText {
  tr: string;
}

export interface GetirOrder {
  id: string;
  /** The order code shown to the restaurant. */
  confirmationId: string;
  /** 400 for a new order. */
  status: number;
  checkoutDate: string;
  totalPrice: number;
  clientNote?: string;
  /** 2 for a courier, anything else for takeaway. */
  deliveryType: number;
  paymentMethod?: number;
  paymentMethodText?: GetirText;
  client: { name: string; contactPhoneNumber?: string; deliveryAddress?: { address?: string } };
  products: GetirOrderProduct[];
  restaurant?: { id: string };
}

export interface GetirOrderProduct {
  id: string | number;
  name: GetirText;
  count: number;
  /** Of one piece, without options. */
  price: number;
  /** Of all pieces, with their options. */
  totalPriceWithOption: number;
  note?: string;
  optionCategories?: {
    name?: GetirText;
    options?: { option?: string; name?: GetirText; price?: number }[];
  }[];
}

export interface GetirMenuCategory<Name = GetirText> {
  products?: {
    id: string;
    name: Name;
    description?: GetirText;
    price: number;
    struckPrice?: number;
    /** 100 while the product is on sale. */
    status: number;
  }[];
}

/** The host shows it as an alert. */
export type GetirNotify = (level: 'error' | 'info', title: string, message: string) => void;
