/** Our own numbers for the states of a platform order. */
export enum ZuvORIOrderStates {
  Accepted = 0,
  Rejected = 1,
  Cancelled = 2,
  OnDelivery = 3,
  Delivered = 4,
  TechnicalRejected = 5,
  Handover = 6,
  Prepared = 7,
  Closed = 97,
  NewOrderScheduled = 98,
  Updated = NewOrderScheduled,
  /** Waits for the restaurant. */
  NewOrder = 99,
  Suspended = 100,
  SystemRejected = 101,
  TableOrder = 102,
}

/** The `integrationCompany` of a match or a package order. */
export const IntegrationCompanyType = {
  DeliveryHero: 'DeliveryHero',
  Getir: 'GetirYemek',
  TrendyolYemek: 'TrendyolYemek',
} as const;
export type IntegrationCompanyType = (typeof IntegrationCompanyType)[keyof typeof IntegrationCompanyType];
