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

/** The unit of a service fee or discount tag: `Round` means per cent, the others lira. */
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
  /** A `NumeratorType`; older groups hold other strings. */
  numeratorType?: string;
  action?: TicketTagGroupActionType;
  /** Used when the server sends no `action`. */
  ticketTagGroupActionType?: TicketTagGroupActionType;
  serviceFreeType?: ServiceFreeType;
  serviceAmount?: number;
  posActive?: boolean;
  terminalActive?: boolean;
  /** A ticket cannot be sent without a value for this group. */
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

/** A group as it is written. New groups and new tags have no id yet. */
export type TicketTagGroupDraft = Partial<Omit<TicketTagGroup, 'ticketTags'>> & {
  ticketTags?: Partial<TicketTag>[];
};
