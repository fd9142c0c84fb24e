export enum KirazOrderStatusType {
  Deleted = 0,
  Pending = 1,
  Accepted = 2,
  Rejected = 3,
  Preparing = 4,
  OnDelivery = 5,
  Delivered = 6,
  WaitingWaiter = 90,
  Closed = 99,
  TableOrder = 102,
}

/** The kinds of guest call. */
export enum KirazCallType {
  WaiterCalls = 1,
  TableOrder = 2,
}

export enum KirazCallStatusType {
  Deleted = 0,
  Pending = 1,
  Accepted = 2,
  Rejected = 3,
  Closed = 4,
}

export enum KirazTableOrderStatus {
  Create = 0,
  Preparing = 1,
  Accept = 2,
  Finish = 3,
  Cancel = 4,
}

export enum KirazRestaurantState {
  Open = 0,
  Closed = 1,
  HugeDemand = 2,
}
