/** A branch's general settings. Selling reads some of them; the restaurant settings page edits the whole record. */
export interface GeneralSettings {
  restaurantName?: string;
  /** "08:00" */
  openingTime?: string;
  /** Empty until the branch has been set up. */
  closingTime?: string;
  /** A JSON list of the sounds chosen. */
  notificationSound?: string;
  /** Address of the print service; "false" prints through the browser. */
  socketAddress?: string;
  generalTableColor?: string;
  lockedTableColor?: string;
  timeoutTableColor?: string;
  /** Minutes without a change until a table takes the time-out colour. */
  tableColorChangingTime?: number;
  postponeStartOfDayToTomorrow?: boolean;
  initialTicketNumber?: number;
  initialDailyTicketNumber?: number;
  discountRateEnabled?: boolean;
  discountAmountEnabled?: boolean;
  discountAutoRoundEnabled?: boolean;
  quickPayment?: boolean;
  homeBanner?: { buttonVisible?: boolean; imageUrl?: string };
  /** JSON text of how the table plan looks. */
  tableSettings?: string;
}

/** A payment type as the branch uses it: the numbers are the payment terminal's. */
export interface UsedPaymentType {
  id: string;
  name: string;
  code?: number;
  mediator?: number;
  type?: number;
  /** Starts at 1. */
  order?: number;
  isActive?: boolean;
  /** "cash", in any letter case, marks a cash type. */
  tag?: string;
}

export interface UsedCurrency {
  id: string;
  name: string;
  code?: string;
  order?: number;
}

export interface UsedVat {
  id: string;
  name: string;
  /** In per cent. */
  rate: number;
}
