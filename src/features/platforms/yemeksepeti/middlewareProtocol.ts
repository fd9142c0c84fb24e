/** The order states sent to the middleware. `Ready` selects a call of its own and never goes out. */
export const YemeksepetiStatus = {
  Accepted: 'order_accepted',
  Rejected: 'order_rejected',
  Delivered: 'order_picked_up',
  Ready: 'order_ready',
} as const;
/**
 * The union of the four texts above: 'order_accepted' type-checks, an arbitrary string does not.
 */
export type YemeksepetiStatus = (typeof YemeksepetiStatus)[keyof typeof YemeksepetiStatus];

/**
 * Holds all three values as own properties, so `JSON.stringify` writes them; `client_credentials`
 * is an OAuth 2.0 grant type.
 */
export class LoginRequest {
  readonly grant_type = 'client_credentials';
  readonly username: string;
  readonly password: string;

  constructor(username: string, password: string) {
    this.username = username;
    this.password = password;
  }
}

/**
 * The numbers are written out, so reordering or inserting members does not shift them.
 */
export enum DeliveryHeroRestaurantStatus {
  OPEN = 100,
  CLOSED = 101,
  CLOSED_UNTIL = 102,
  INACTIVE = 103,
  UNKNOWN = 104,
  CLOSED_TODAY = 105,
}

/**
 * `POS_ERROR` is 0 and therefore falsy: test for a missing code with `undefined` or `null`, not by
 * truthiness.
 */
export enum ErrorCodes {
  POS_ERROR = 0,
  VALIDATION_ERROR = 1,
  INVALID_REQUEST = 2,
  INTERNAL_ERROR = 3,
  NOT_FOUND = 4,
  INVALID_ORDER_STATUS = 5,
  BAD_REQUEST = 6,
  AUTHORIZATION_ERROR = 7,
  FORBIDDEN = 8,
}

export enum PaymentStatus {
  pending = 0,
  paid = 1,
}

export enum MenuItemType {
  TOPPING = 0,
  ITEM = 1,
}

export enum WillBeAvailable {
  NEXT_BUSINESS_DAY = 0,
  AT_TIMESTAMP = 1,
}

/**
 * `Success` is 0 as well, so a plain `if (status)` is true for the other outcomes.
 */
export enum ResponseStatus {
  Success = 0,
  Failed = 1,
  PartialSuccess = 2,
}

export enum DetailsStatus {
  Success = 0,
  Failed = 1,
  NotSupported = 2,
}

export enum EntegrationCompany {
  DeliveryHero = 1,
}

export const YemeksepetiErrorCode = {
  ORDER_NOT_FOUND: 'YS001',
  INVALID_STATUS_TRANSITION: 'YS002',
  ORDER_ALREADY_COMPLETED: 'YS003',
  CONNECTION_ERROR: 'YS004',
  AUTH_ERROR: 'YS005',
} as const;
export type YemeksepetiErrorCode = (typeof YemeksepetiErrorCode)[keyof typeof YemeksepetiErrorCode];

/**
 * Looked up by value ('YS001'), not by member name. `Record` demands a text for each code, so a
 * new code does not compile until it has one here.
 */
export const YemeksepetiErrorMessages: Record<YemeksepetiErrorCode, string> = {
  YS001: 'Yemeksepeti siparişi bulunamadı',
  YS002: 'Geçersiz durum geçişi',
  YS003: 'Sipariş zaten tamamlanmış',
  YS004: 'Yemeksepeti bağlantı hatası',
  YS005: 'Yemeksepeti yetkilendirme hatası',
};
