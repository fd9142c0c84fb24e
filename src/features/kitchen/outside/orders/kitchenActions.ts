/*
 * Changes the shared kitchen store at once for each action of the cook, then sends the change to
 * the kitchen service. An action packs its change into one or more writes, each a request paired
 * with its undo, and `send` runs them in order until one fails. Loaded and pushed tickets both go
 * through `handleSignalRUpdate`, which merges them with the orders already in the store. The steps
 * of the custom view come from the integration settings and must be in the store before an item
 * can move.
 */
import type { KitchenScreenResponse, KitchenTicket } from '@/data/kitchen/kitchenTypes';
import { kitchenScreenService } from '@/data/kitchen/outside/kitchenScreenService';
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

/**
 * `request` is a function, not a promise, so a later write is sent only after the one before it
 * has been accepted.
 */
interface Write {
  request(): Promise<KitchenScreenResponse>;
  /** The reload cannot be relied on: it fails too while offline, and keeps the shown status of some lines. */
  undo(): void;
}

const store = useKitchenOrderDisplayStore.getState;
/**
 * Built on each call, so that a move follows the steps now in the store and not those present when
 * the actions were created.
 */
const flow = () => createFlow(store().ktnCustomTabs);
/**
 * `id || []` drops lines without an id, because `flatMap` flattens the empty array away: ids 'a',
 * undefined, 'b' give ['a', 'b'].
 */
const idsOf = (items: KitchenOrderItem[]) => items.flatMap(({ id }) => id || []);

export function handleSignalRUpdate(tickets?: KitchenTicket[] | null): void {
  // The orders on the screen go in as the previous ones, so that lines keep their status and note.
  // Null tickets become an empty list.
  store().setKtnOrders(toKitchenOrders(tickets, store().ktnOrders));
}

export function setViewMode(mode: KitchenView['viewMode']): void {
  store().setKtnViewMode(mode);
  if (mode === 'standard') {
    store().setKtnActiveTab('ongoing');
    return;
  }
  if (store().ktnCustomTabs.length === 0) applyFlowSteps();
  // Read again after `applyFlowSteps`, which may just have filled the tabs. With no steps, no tab
  // is open.
  store().setKtnCustomActiveTab(store().ktnCustomTabs[0]?.id ?? '');
}

/**
 * The cook's actions. Each changes the store at once; a failed request undoes that and reloads the tickets.
 * `isCurrent` returns false after a change of branch, so that a late response is dropped.
 */
export function createKitchenActions(branchId: string, isCurrent: () => boolean) {
  async function loadKitchenScreenTickets(): Promise<void> {
    if (!branchId || !isCurrent()) return;
    store().setKtnLoading(true);
    try {
      const { isSuccessful, data } = await kitchenScreenService.getKitchenScreenTickets(branchId);
      // Checked a second time because the branch can change while the request runs, and its orders
      // would then replace those of the new branch.
      if (isSuccessful && data && isCurrent()) handleSignalRUpdate(data);
    } catch {
      // A malformed response keeps the orders on the screen.
    } finally {
      // Also runs for a dropped or failed response, so the loading state cannot stay on.
      store().setKtnLoading(false);
    }
  }

  async function send(...writes: Write[]): Promise<void> {
    for (const { request, undo } of writes) {
      // A rejected request becomes null and is handled just like a response that refuses the
      // change.
      const response = await request().catch(() => null);
      if (response?.isSuccessful) continue;
      // Only the failed write is undone. Those before it were accepted, and those after it are not
      // sent.
      undo();
      return loadKitchenScreenTickets();
    }
  }

  const statusWrite = (order: KitchenOrder, ids: string[], status: 'Prepared' | 'Preparing'): Write => ({
    request: () =>
      kitchenScreenService.changeProductStatus(branchId, {
        ticketProductIds: ids,
        preparationStatus: status,
      }),
    undo: () => {
      for (const { id, preparationStatus, isPrepared } of receivedItems(order, ids)) {
        store().updateKtnItemPreparationStatus(order.id, id, preparationStatus, isPrepared);
      }
      // The order may have been shown as completed before this request went out. When it fails,
      // the finish write is never reached, so its change has to be taken back here.
      undoFinish(order);
    },
  });
  const stepWrite = (order: KitchenOrder, ids: string[], stepId: string): Write => ({
    request: () =>
      kitchenScreenService.changeProductStep(branchId, { ticketId: order.id, ticketProductIds: ids, stepId }),
    undo: () => {
      for (const { id, step } of receivedItems(order, ids)) store().updateKtnItemStep(order.id, id, step);
    },
  });
  const finishWrite = (order: KitchenOrder): Write => ({
    request: () =>
      kitchenScreenService.updateTicketStatus(branchId, order.departmentId, {
        ticketId: order.id,
        status: 'Prepared',
      }),
    undo: () => undoFinish(order),
  });

  async function moveItem(order: KitchenOrder, item: KitchenOrderItem, target: string | null): Promise<void> {
    // `target` is null when there is no step in that direction, and the tap then does nothing.
    if (!order.id || !item.id || !target) return;
    store().updateKtnItemStep(order.id, item.id, target);
    await send(stepWrite(order, [item.id], target));
  }

  const changeProductStep = (order: KitchenOrder, item: KitchenOrderItem) =>
    moveItem(order, item, flow().next(item.step));

  return {
    refreshOrders: loadKitchenScreenTickets,
    loadPage: (): Promise<void> => {
      applyFlowSteps();
      return loadKitchenScreenTickets();
    },

    markProductAsPrepared: async (order: KitchenOrder, item: KitchenOrderItem): Promise<void> => {
      if (isItemReturned(item) || !item.id) return;
      const { ktnViewMode: viewMode, ktnCustomTabs: customTabs } = store();
      if (isCustomView({ viewMode, customTabs })) return changeProductStep(order, item);

      // A second tap takes the mark back: a prepared line goes to 'Preparing'.
      const isPrepared = !isItemPrepared(item);
      const status = isPrepared ? 'Prepared' : 'Preparing';
      store().updateKtnItemPreparationStatus(order.id, item.id, status, isPrepared);
      // Compared by id, since `order` was read before the tap and may still list this item as
      // open. With a and c open, tapping a is not the last; with only a open, it is.
      const isLastOpenItem = isPrepared && openItemsOf(order).every(({ id }) => id === item.id);
      if (!isLastOpenItem || !canFinish(order)) return send(statusWrite(order, [item.id], status));
      store().updateKtnOrderStatus(order.id, 'Prepared', 'completed');
      await send(statusWrite(order, [item.id], status), finishWrite(order));
    },

    markAllProductsAsPrepared: async (order: KitchenOrder): Promise<void> => {
      const openItems = openItemsOf(order);
      // Reached when every line is done but the order was not finished, for example after a failed
      // finish. Only the finish is sent again.
      if (openItems.length === 0 && canFinish(order)) {
        store().updateKtnOrderStatus(order.id, 'Prepared', 'completed');
        return send(finishWrite(order));
      }
      const ids = idsOf(openItems);
      if (!order.id || ids.length === 0) return;
      store().markAllKtnItemsPrepared(order.id);
      // The finish request needs a department, so without one just the line statuses are sent.
      await send(statusWrite(order, ids, 'Prepared'), ...(order.departmentId ? [finishWrite(order)] : []));
    },

    changeProductStep,
    changeProductStepBackward: (order: KitchenOrder, item: KitchenOrderItem) =>
      moveItem(order, item, flow().previous(item.step)),

    sendAllProductsToNextStep: async (order: KitchenOrder): Promise<void> => {
      const target = flow().nextOfOrder(order);
      const ids = idsOf(itemsOf(order));
      if (!order.id || !target || ids.length === 0) return;
      store().updateAllKtnItemsStep(order.id, target);
      await send(stepWrite(order, ids, target));
    },
  };
}

const canFinish = (order: KitchenOrder) =>
  Boolean(order.id && order.departmentId) && order.orderStatus !== 'Prepared';

/** The lines as last received, not as shown: an earlier tap on them may have failed too. */
const receivedItems = (order: KitchenOrder, ids: string[]) =>
  (order.products ?? itemsOf(order)).filter((item): item is KitchenOrderItem & { id: string } =>
    ids.includes(item.id ?? ''),
  );

function undoFinish({ id, orderStatus, status }: KitchenOrder): void {
  // A quick second tap can pass an order that already shows 'Prepared' from the first tap.
  // Restoring that value would bring back a finish that was not saved.
  if (orderStatus !== 'Prepared') store().updateKtnOrderStatus(id, orderStatus, status);
}

function applyFlowSteps(): void {
  const tabs = toKitchenTabs(useIntegrationCoreStore.getState().intIntegrations);
  // Null leaves the present tabs alone, while an empty list replaces them.
  if (!tabs) return;
  store().setKtnCustomTabs(tabs);
  if (tabs[0]) store().setKtnCustomActiveTab(tabs[0].id);
}
