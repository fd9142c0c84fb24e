import type { Ticket, TicketItem } from '../ticketTypes';

/** Enough of a line to find it on the server later. */
export interface SentLine
  extends Pick<TicketItem, 'productId' | 'portionId' | 'orderIndex' | 'quantity' | 'transactionId'> {
  draftKey?: string;
  order: string;
  /** Split off another ticket, where the kitchen already got it. */
  isMoved: boolean;
  /** Added to an order on hold. */
  isHeld?: boolean;
  /** Of the line that it was split off. */
  slips?: Slips;
}

export interface SentLines {
  lines: SentLine[];
  /** Server lines that are known to come from other requests. */
  knownIds: string[];
}

/** Where to look for a ticket whose id never reached us. */
export interface TicketPlace {
  tableId: string | null;
  totalAmount: number;
  remainingAmount: number;
}

export interface PaymentWrite {
  kind: 'payment';
  ticketId: string;
  /** Equal for a retry of the same payment. */
  request: string;
  processTime?: number;
  change?: number;
}

export type LinesWrite = SentLines &
  (
    | { kind: 'create'; ticketId?: undefined; place: TicketPlace; isAdditional?: boolean }
    | { kind: 'lines'; ticketId: string }
  );

export interface ChangeWrite {
  kind: 'change';
  ticketId: string;
  /** The order's new status, if it puts the order on hold or takes it off. */
  orderStatus?: 'Pending' | 'None';
}

/** A change of a partly paid bill. The next read shows whether it has left nothing to pay. */
interface Reduction {
  kind: 'reduction';
  ticketId: string;
  /** Of the bill, before the change. */
  paid: number;
}

/** A check that is due on a bill after a write, and is repeated until it succeeds (see `reviewBills`). */
export type BillReview =
  /** The bill may be closed and owe something. Without the lines that were added, it may have owed nothing before. */
  | { kind: 'debt'; ticketId: string; lineIds?: string[] }
  /** The bill may be the second one on a table that was free. */
  | { kind: 'table'; ticketId: string; tableId: string; isMoved?: boolean }
  /** The cloud may have kept the order on hold, although its slip has printed. */
  | { kind: 'hold'; ticketId: string };

export type TicketWrite = LinesWrite | PaymentWrite | ChangeWrite | Reduction | BillReview;

/** A write that the server may or may not have carried out. */
export type UnconfirmedWrite = TicketWrite & { id: string; time: number; branchId?: string };

/** What the kitchen has of a line. */
export type KitchenState = 'due' | 'printing' | 'printed';

/** What became of a line on one slip. A slip waits if it prints by hand, or if the user has declined twice to repeat it. */
export type SlipState = 'printed' | 'failed' | 'declined' | 'waiting';

/**
 * By slip, as "template printer": the last order of the dish, or the notice that it is returned. It is early if it was
 * printed by hand before the payment that brings it, or for a delivery platform's order.
 */
export type Slips = Record<string, { state: SlipState; isReturn: boolean; isEarly: boolean }>;

/** A line that this device has stored on the server. The server does not know what was printed. */
export interface StoredLine {
  ticketId: string;
  lineId?: string;
  draftKey?: string;
  /** What was ordered when the line was sent, to detect later edits of its draft. */
  order?: string;
  /** Absent while the order is on hold: the till that takes it off hold prints it. */
  kitchen?: KitchenState;
  /** What was ordered, until the slip has printed: the kitchen also gets what another till splits off meanwhile. */
  units?: number;
  slips?: Slips;
  time: number;
}

/** A payment that this till has booked. */
export interface OwnPayment {
  ticketId?: string;
  /** Its id, or the order number of its terminal sale. */
  key: string;
  /** Absent unless this payment, or a later change on this till, has settled the bill. */
  receipt?: KitchenState;
  change?: number;
  time: number;
}

/** Where a ticket made from split lines is created. */
export type TicketHead = Pick<
  Ticket,
  'tableId' | 'tableName' | 'departmentId' | 'departmentType' | 'businessDate'
>;

export interface QuantityChange {
  lineId: string;
  from: number;
  to: number;
}

/** Lines that were split off a ticket and are not known to be on another one. */
export interface PendingSplit {
  id: string;
  branchId?: string;
  /** The ticket they came from. */
  ticketId: string;
  head: TicketHead;
  /** Each has the id of the line it came from, what had been printed of that, and a transaction id of its own. */
  lines: (TicketItem & { slips?: Slips })[];
  /** The request that takes them off that ticket or returns them to it, while its outcome is unknown. */
  changes?: QuantityChange[];
  /** May be missing if the till lost power while it sent the request. */
  isSent?: boolean;
}
