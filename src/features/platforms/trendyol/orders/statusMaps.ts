/*
 * Translates statuses in three steps: from Trendyol's package status to a ticket status, from
 * there to the shared order state, and from a ticket status to the next Trendyol action. Both map
 * lookups treat a value without an entry as a new order, whereas the action function answers null.
 * Keys must match exactly, including case and spelling.
 */
import { ZuvORIOrderStates } from '@/features/platforms/orderStates';
import { TrendyolStatus } from '../trendyolStates';

export const TrendyolTicketStatus = {
  None: 'None',
  New: 'New',
  Prepared: 'Prepared',
  OnDelivery: 'OnDelivery',
  Delivered: 'Delivered',
  Completed: 'Completed',
  Canceled: 'Canceled',
} as const;
/**
 * Shares its name with the object above, so one import serves as both value and type.
 */
export type TrendyolTicketStatus = (typeof TrendyolTicketStatus)[keyof typeof TrendyolTicketStatus];

const { New, Prepared, OnDelivery, Delivered, Completed, Canceled } = TrendyolTicketStatus;

/**
 * Several package statuses share one ticket status, so the step back is not unique. None of them
 * leads to `Completed`.
 */
const TICKET_STATUSES = new Map<string | undefined, TrendyolTicketStatus>([
  ['Picking', Prepared],
  ['Picked', Prepared],
  ['Invoiced', Prepared],
  ['Manual-Shipped', OnDelivery],
  ['HandedOverToCarrier', OnDelivery],
  ['Manual-Delivered', Delivered],
  ['Delivered', Delivered],
  ['Unsupplied', Canceled],
  ['Canceled', Canceled],
]);

/**
 * `New` and `None` have no entry and rely on the fallback to `NewOrder`.
 */
const ORDER_STATES = new Map<string, ZuvORIOrderStates>([
  [Prepared, ZuvORIOrderStates.Prepared],
  [OnDelivery, ZuvORIOrderStates.OnDelivery],
  [Delivered, ZuvORIOrderStates.Delivered],
  [Completed, ZuvORIOrderStates.Closed],
  [Canceled, ZuvORIOrderStates.Cancelled],
]);

/** "Created" and unknown statuses are new orders. */
export const mapTrendyolStatusToZuvORI = (packageStatus?: string): TrendyolTicketStatus =>
  TICKET_STATUSES.get(packageStatus) ?? New;

export const mapTicketStatusToZuvORIOrderState = (status: string): ZuvORIOrderStates =>
  ORDER_STATES.get(status) ?? ZuvORIOrderStates.NewOrder;

/** The action that takes an order out of its current status. Only a new order can be rejected. */
export function mapZuvORIStatusToTrendyolAction(status: string, isRejected = false): TrendyolStatus | null {
  if (status === New) return isRejected ? TrendyolStatus.Rejected : TrendyolStatus.Accept;
  if (status === Prepared) return TrendyolStatus.OnDelivery;
  if (status === OnDelivery) return TrendyolStatus.Delivered;
  return null;
}
