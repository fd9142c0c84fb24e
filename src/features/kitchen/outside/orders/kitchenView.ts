/*
 * Decides what a kitchen display shows for a chosen view: which orders, in what sequence, what is
 * left to prepare and which moves are possible. Each function takes the view as an argument and
 * keeps no state. With steps in use, the step of each line decides; otherwise the status of the
 * order and its lines does. `openStepFilter` serves both the order list and the summary, so the
 * two agree on what is at the open step.
 */
import { createFlow, type KitchenTab } from './flowSteps';
import {
  isAllPrepared,
  isItemPrepared,
  itemsOf,
  type KitchenOrder,
  type KitchenOrderItem,
} from './kitchenOrder';

/** What the cook has chosen to see. */
export interface KitchenView {
  viewMode: 'standard' | 'custom';
  activeTab: 'all' | 'ongoing' | 'completed';
  customTabs: KitchenTab[];
  customActiveTab: string;
}

export interface ProductSummary {
  productName: string;
  portionName?: string;
  totalQuantity: number;
}

/** Without steps, the custom view follows the standard rules. */
export const isCustomView = ({ viewMode, customTabs }: Pick<KitchenView, 'viewMode' | 'customTabs'>) =>
  viewMode === 'custom' && customTabs.length > 0;

/**
 * Looks at the mode alone, so the custom mode is paged even when it has no steps.
 */
export const isPaged = ({ viewMode, activeTab }: KitchenView) =>
  viewMode === 'custom' || activeTab !== 'ongoing';

/** The orders of the open tab, oldest first. */
export function filterOrders(orders: KitchenOrder[], view: KitchenView): KitchenOrder[] {
  const isAtOpenStep = openStepFilter(view);
  // One line at the open step is enough, so an order whose lines are at different steps appears in
  // several tabs.
  const shown = orders.filter((order) =>
    isCustomView(view) ? itemsOf(order).some(isAtOpenStep) : isInStandardTab(order, view.activeTab),
  );
  // `filter` has made a new array, so sorting in place leaves the caller's orders untouched.
  return shown.sort((one, other) => sentAt(one) - sentAt(other));
}

/** What is left to prepare, by product and portion, the largest quantity first. */
export function summarizeUnprepared(orders: KitchenOrder[], view: KitchenView): ProductSummary[] {
  const items = orders.flatMap(itemsOf);
  // With steps, the lines at the open step are counted whether or not they are prepared.
  const counted = items.filter(isCustomView(view) ? openStepFilter(view) : (item) => !isItemPrepared(item));
  const rows = new Map<string, ProductSummary>();
  for (const { productName, portionName, quantity } of counted) {
    // The pair is encoded as JSON so that no product and portion can run together into the key of
    // another pair. A missing portion and an empty one share a row.
    const key = JSON.stringify([productName, portionName || '']);
    const totalQuantity = (rows.get(key)?.totalQuantity ?? 0) + quantity;
    rows.set(key, { productName, portionName: portionName || undefined, totalQuantity });
  }
  return [...rows.values()].sort(
    (one, other) =>
      other.totalQuantity - one.totalQuantity ||
      one.productName.localeCompare(other.productName, 'tr') ||
      (one.portionName ?? '').localeCompare(other.portionName ?? '', 'tr'),
  );
}

/** The checks that decide which buttons and labels an order or an item shows in this view. */
export function createViewChecks(view: KitchenView) {
  const flow = createFlow(view.customTabs);
  const isCustom = isCustomView(view);
  const openStep = view.customActiveTab || null;
  // Only the step right after the open one counts: with steps A, B, C and tab A open, a line at B
  // has left, but one at C does not match.
  const hasLeftOpenStep = ({ step }: KitchenOrderItem) => step === flow.next(openStep);
  // Outside the completed tab, an order with all lines done still counts as being prepared until
  // its own status is 'Prepared'.
  const isOrderPreparing = (order: KitchenOrder) =>
    !isAllPrepared(order) || (view.activeTab !== 'completed' && order.orderStatus !== 'Prepared');

  return {
    // The last step has no next one to move to, so a line there is ready as soon as the last tab
    // is open.
    isProductStepReady: (item: KitchenOrderItem): boolean =>
      isCustom
        ? (flow.isLast(openStep) && flow.isLast(item.step)) || hasLeftOpenStep(item)
        : isItemPrepared(item),
    canMoveStepForward: (item: KitchenOrderItem): boolean =>
      !(isCustom && hasLeftOpenStep(item)) && flow.next(item.step) !== null,
    canMoveStepBackward: ({ step }: KitchenOrderItem): boolean => {
      // A line at the last step may go back even while its own tab is open. At earlier steps the
      // open tab rules that out.
      if (isCustom && flow.isLast(step)) return true;
      return !(isCustom && step === openStep) && flow.previous(step) !== null;
    },
    isOrderPreparing,
    getOrderStatusText: (order: KitchenOrder) => (isOrderPreparing(order) ? 'Hazırlanıyor' : 'Hazır'),
    canSendAllProductsToNextStep: (order: KitchenOrder): boolean => flow.nextOfOrder(order) !== null,
    getNextStepName: (order: KitchenOrder) => flow.nameOf(flow.nextOfOrder(order)),
    isOrderInLastStep: (order: KitchenOrder): boolean => {
      const steps = itemsOf(order).flatMap(({ step }) => step ?? []);
      // The length check is needed because `every` is true for an empty list, which an order whose
      // lines have no step would give.
      return isCustom && flow.isLast(openStep) && steps.length > 0 && steps.every(flow.isLast);
    },
  };
}

function openStepFilter({ customTabs, customActiveTab }: KitchenView) {
  const { first } = createFlow(customTabs);
  // A line that has no step yet belongs to the first one.
  return (item: KitchenOrderItem) => (item.step ?? first) === customActiveTab;
}

function isInStandardTab(order: KitchenOrder, tab: KitchenView['activeTab']): boolean {
  if (tab === 'all') return true;
  if (tab !== 'ongoing') return order.status === tab && isAllPrepared(order);
  // An open line keeps an order in the ongoing tab even when its status says 'Prepared'.
  if (order.orderStatus === 'Prepared') return !isAllPrepared(order);
  return order.status === 'ongoing' || ['New', 'Preparing', 'IsPaid'].includes(order.orderStatus);
}

/**
 * The first send counts before the later dates. Without a readable date the result is 0, which
 * sorts the order to the front.
 */
const sentAt = ({ ticketOrders, lastOrderDate, createdAt }: KitchenOrder): number =>
  Date.parse(ticketOrders[0]?.createdDate || lastOrderDate || createdAt) || 0;
