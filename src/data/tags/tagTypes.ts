/** What a group of ticket tags is for. */
export const TicketTagGroupType = {
  Person: 'Person',
  Courier: 'Courier',
  ServiceFree: 'ServiceFree',
  Discount: 'Discount',
  Other: 'Other',
  None: 'None',
} as const;
export type TicketTagGroupType = (typeof TicketTagGroupType)[keyof typeof TicketTagGroupType];

export const TicketTagGroupActionType = {
  Refresh: 'Refresh',
  CloseTicket: 'CloseTicket',
  GetPayment: 'GetPayment',
  UpdateWaiter: 'UpdateWaiter',
  None: 'None',
} as const;
export type TicketTagGroupActionType =
  (typeof TicketTagGroupActionType)[keyof typeof TicketTagGroupActionType];

/** The kind of value that may be typed for a group. */
export const NumeratorType = { Number: 'Number', String: 'String', None: 'None' } as const;
export type NumeratorType = (typeof NumeratorType)[keyof typeof NumeratorType];

/** How the value of a service fee or discount tag is read: lira, or `Round` for per cent. `None` means lira. */
export const ServiceFreeType = { Amount: 'Amount', Round: 'Round', None: 'None' } as const;
export type ServiceFreeType = (typeof ServiceFreeType)[keyof typeof ServiceFreeType];

export interface TicketTag {
  id: string;
  name: string;
  /** The value as text: an amount or a percentage. */
  note?: string;
  phoneNumber?: string;
  serviceFreeType?: ServiceFreeType;
  price?: number;
  count?: number;
  amount?: number;
  isActive?: boolean;
}

export interface TicketTagGroup {
  id: string;
  branchId?: string;
  name: string;
  ticketTagGroupType: TicketTagGroupType;
  /** A `NumeratorType`; older groups carry other texts. */
  numeratorType?: string;
  action?: TicketTagGroupActionType;
  /** Stands in where the server sends no `action`. */
  ticketTagGroupActionType?: TicketTagGroupActionType;
  serviceFreeType?: ServiceFreeType;
  serviceAmount?: number;
  posActive?: boolean;
  terminalActive?: boolean;
  /** No ticket goes out without a value of this group. */
  forceValue?: boolean;
  excludeInReports?: boolean;
  useWithPermission?: boolean;
  /** A value may be typed instead of chosen. */
  freeTagging?: boolean;
  /** Typed values become tags of the group. */
  saveFreeTags?: boolean;
  isActive?: boolean;
  ticketTags: TicketTag[];
}
