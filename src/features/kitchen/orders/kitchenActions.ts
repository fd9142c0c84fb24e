/*
 * Carries out what the cook does on the kitchen screen and keeps the shared store and the server
 * in step. An action edits the store, then passes its requests to one sender that runs them in
 * order; pushes and reloads both come back through handleSignalRUpdate. The view decides what
 * preparing a product means: a move to the next step in the custom view, a switch of its status in
 * the standard one. Moves need the flow steps in the store, which loadPage or the switch to the
 * custom view puts there; without them there is no target and nothing is sent.
 */
import { kitchenScreenService } from '@/data/kitchen/kitchenScreenService';
import type { KitchenScreenResponse, KitchenTicket } from '@/data/kitchen/kitchenTypes';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { useKitchenOrderDisplayStore } from '../kitchenOrderDisplayStore';
import { createFlow, toKitchenTabs } from './flowSteps';
import {
  isItemPrepared,
  isItemReturned,
  itemsOf,
  type KitchenOrder,
  type KitchenOrderItem,
  openItemsOf,
  toKitchenOrders,
} from './kitchenOrder';
import { isCustomView, type KitchenView } from './kitchenView';

type Request = () => Promise<KitchenScreenResponse>;

const store = useKitchenOrderDisplayStore.getState;
/**
 * Built anew for each use, so a move follows the tabs that are in the store at that moment.
 */
const flow = () => createFlow(store().ktnCustomTabs);
/**
 * An item without an id yields an empty array, which flatMap drops: ids "a", none, "b" give ["a",
 * "b"].
 */
const idsOf = (items: KitchenOrderItem[]) => items.flatMap(({ id }) => id || []);

export function handleSignalRUpdate(tickets?: KitchenTicket[] | null): void {
  // The orders already shown are passed along because some of their values can outlive an update,
  // such as the status of a line that arrives with a numeric one.
  store().setKtnOrders(toKitchenOrders(tickets, store().ktnOrders));
}

export function setViewMode(mode: KitchenView['viewMode']): void {
  store().setKtnViewMode(mode);
  if (mode === 'standard') {
    store().setKtnActiveTab('ongoing');
    return;
  }
  // Steps are read from the settings only if none are loaded yet. If there are still none, the
  // active tab becomes the empty string.
  if (store().ktnCustomTabs.length === 0) applyFlowSteps();
  store().setKtnCustomActiveTab(store().ktnCustomTabs[0]?.id ?? '');
}

/**
 * The cook's actions. Each changes the store at once and reloads the tickets if a request fails.
 * `isCurrent` returns false after a change of branch, so that a late response is dropped.
 */
export function createKitchenActions(branchId: string, isCurrent: () => boolean) {
  async function loadKitchenScreenTickets(): Promise<void> {
    if (!branchId || !isCurrent()) return;
    store().setKtnLoading(true);
    try {
      const { isSuccessful, data } = await kitchenScreenService.getKitchenScreenTickets(branchId);
      // Checked again because the branch may have changed during the request. An unsuccessful
      // answer leaves the current orders in place.
      if (isSuccessful && data && isCurrent()) handleSignalRUpdate(data);
    } catch {
      // A malformed response keeps the orders on the screen.
    } finally {
      store().setKtnLoading(false);
    }
  }

  // Runs the requests one after another and stops at the first failure, so an order is not
  // finished on the server when the status of its last product was refused. A rejected promise
  // becomes null and counts as a refusal.
  async function send(...requests: Request[]): Promise<void> {
    for (const request of requests) {
      const response = await request().catch(() => null);
      if (!response?.isSuccessful) return loadKitchenScreenTickets();
    }
  }

  // The items must be the objects from before the store was edited: they still hold the old
  // statuses, which are put back if the server refuses.
  const statusRequest =
    (orderId: string, items: KitchenOrderItem[], status: 'Prepared' | 'Preparing') => async () => {
      const body = { ticketProductIds: idsOf(items), preparationStatus: status };
      const response = await kitchenScreenService.changeProductStatus(branchId, body);
      // The reload alone would not undo the change: a line with a numeric status keeps the one shown.
      if (!response.isSuccessful) restoreStatuses(orderId, items);
      return response;
    };
  const stepRequest = (ticketId: string, ticketProductIds: string[], stepId: string) => () =>
    kitchenScreenService.changeProductStep(branchId, { ticketId, ticketProductIds, stepId });
  const finishRequest = (order: KitchenOrder) => () =>
    kitchenScreenService.updateTicketStatus(branchId, order.departmentId, {
      ticketId: order.id,
      status: 'Prepared',
    });

  async function moveItem(order: KitchenOrder, item: KitchenOrderItem, target: string | null): Promise<void> {
    // The target is null at either end of the flow, so a move beyond the first or last step does
    // nothing.
    if (!order.id || !item.id || !target) return;
    store().updateKtnItemStep(order.id, item.id, target);
    await send(stepRequest(order.id, [item.id], target));
  }

  const changeProductStep = (order: KitchenOrder, item: KitchenOrderItem) =>
    moveItem(order, item, flow().next(item.step));

  return {
    refreshOrders: loadKitchenScreenTickets,
    loadPage: (): Promise<void> => {
      // Comes first so that the tabs are in place when the tickets arrive.
      applyFlowSteps();
      return loadKitchenScreenTickets();
    },

    markProductAsPrepared: async (order: KitchenOrder, item: KitchenOrderItem): Promise<void> => {
      if (isItemReturned(item) || !item.id) return;
      const { ktnViewMode: viewMode, ktnCustomTabs: customTabs } = store();
      if (isCustomView({ viewMode, customTabs })) return changeProductStep(order, item);

      // Works as a switch: a product that is already prepared goes back to "Preparing".
      const isPrepared = !isItemPrepared(item);
      const status = isPrepared ? 'Prepared' : 'Preparing';
      store().updateKtnItemPreparationStatus(order.id, item.id, status, isPrepared);
      // The order passed in predates the edit above, so this item still counts as open. With open
      // items [a], preparing a finishes the order; with [a, b] it does not.
      const isLastOpenItem = isPrepared && openItemsOf(order).every(({ id }) => id === item.id);
      if (!isLastOpenItem || !canFinish(order)) return send(statusRequest(order.id, [item], status));
      store().updateKtnOrderStatus(order.id, 'Prepared', 'completed');
      await send(statusRequest(order.id, [item], status), finishRequest(order));
    },

    markAllProductsAsPrepared: async (order: KitchenOrder): Promise<void> => {
      const openItems = openItemsOf(order);
      // With nothing left to prepare, only the order itself has to be finished.
      if (openItems.length === 0 && canFinish(order)) {
        store().updateKtnOrderStatus(order.id, 'Prepared', 'completed');
        return send(finishRequest(order));
      }
      if (!order.id || idsOf(openItems).length === 0) return;
      store().markAllKtnItemsPrepared(order.id);
      await send(
        statusRequest(order.id, openItems, 'Prepared'),
        ...(order.departmentId ? [finishRequest(order)] : []),
      );
    },

    changeProductStep,
    changeProductStepBackward: (order: KitchenOrder, item: KitchenOrderItem) =>
      moveItem(order, item, flow().previous(item.step)),

    sendAllProductsToNextStep: async (order: KitchenOrder): Promise<void> => {
      // One target for the whole order, worked out from the earliest step its items carry, so a
      // single request moves them all.
      const target = flow().nextOfOrder(order);
      const ids = idsOf(itemsOf(order));
      if (!order.id || !target || ids.length === 0) return;
      store().updateAllKtnItemsStep(order.id, target);
      await send(stepRequest(order.id, ids, target));
    },
  };
}

/**
 * An order that is already "Prepared" is not finished a second time, and the request cannot be
 * built without a department.
 */
const canFinish = (order: KitchenOrder) =>
  Boolean(order.id && order.departmentId) && order.orderStatus !== 'Prepared';

function restoreStatuses(orderId: string, items: KitchenOrderItem[]): void {
  for (const { id, preparationStatus, isPrepared } of items) {
    if (id) store().updateKtnItemPreparationStatus(orderId, id, preparationStatus, isPrepared);
  }
}

function applyFlowSteps(): void {
  const tabs = toKitchenTabs(useIntegrationCoreStore.getState().intIntegrations);
  // Null means the setting is not a list, and the present tabs stay. An empty list does replace
  // them.
  if (!tabs) return;
  store().setKtnCustomTabs(tabs);
  if (tabs[0]) store().setKtnCustomActiveTab(tabs[0].id);
}
