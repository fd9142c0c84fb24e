/*
 * Connects the host to Trendyol: it reports status steps, opens and closes stores, and turns
 * packages into saved tickets. A host status is mapped to an action and goes on to
 * `handleTrendyolOrder`, which finds the executor e-mail before it sends. A package is saved first
 * and only then printed, accepted and announced. The shared instance holds the callbacks, a state
 * object and the e-mail of the current branch, which is cleared when the branch changes or the
 * session ends. `setCallbacks` belongs before other calls, as it also supplies the order and match
 * services.
 */
import { log } from '@/core/log/logService';
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { currentBranchId } from '@/data/currentBranch';
import type { ConnectorCallbacks } from '../connectorCallbacks';
import { registerNewOrderNotice } from '../newOrderNotices';
import { storedOrderOf } from '../tickets/savedOrders';
import {
  changeTrendyolOrderStatus,
  getTrendyolRestaurants,
  type TrendyolStore,
  updateTrendyolRestaurantStatus,
} from './api/trendyolApi';
import { reportFailure, type TrendyolOperationResult } from './operationResult';
import type { TrendyolOrder, TrendyolOrderHolder } from './orders/orderTypes';
import {
  mapTrendyolStatusToZuvORI,
  mapZuvORIStatusToTrendyolAction,
  TrendyolTicketStatus,
} from './orders/statusMaps';
import {
  type ImportProgress,
  importMissingOrders,
  printSavedOrder,
  saveOrderAsTicket,
  type TrendyolBulkImportResult,
} from './tickets/importOrders';
import { trendyolOrderService } from './tickets/trendyolOrderService';
import { type TrendyolMatchRow, trendyolMatchService } from './trendyolMatchService';
import type { TrendyolSettings } from './trendyolSettings';
import { initialTrendyolState, type TrendyolConnectorState, TrendyolStatus } from './trendyolStates';

/** Reports status steps to Trendyol, switches stores and imports packages. No operation throws. */
export class TrendyolFullServiceClass {
  /**
   * A copy, as in `resetState`, so that the shared initial object never becomes the live state.
   */
  state: TrendyolConnectorState = { ...initialTrendyolState };
  callbacks: ConnectorCallbacks = {};
  /** The cached value of the "x-executor-user" header. */
  restaurantEmail = '';
  /**
   * While this is null or unset, notices of new orders are dropped and not kept for a later
   * listener.
   */
  private onNewOrderCreated?: (() => void) | null;

  setOnNewOrderCreated(listener: (() => void) | null): void {
    this.onNewOrderCreated = listener;
  }

  notifyNewOrderCreated(): void {
    this.onNewOrderCreated?.();
  }

  triggerNewOrderCreated(): void {
    this.notifyNewOrderCreated();
  }

  setCallbacks(callbacks: ConnectorCallbacks): void {
    // The order and match services each keep their own merged set, so new callbacks must be passed
    // on to them. Assigning `callbacks` directly would reach this class only.
    this.callbacks = { ...this.callbacks, ...callbacks };
    trendyolOrderService.setCallbacks(callbacks);
    trendyolMatchService.setCallbacks(callbacks);
  }

  updateState(fields: Partial<TrendyolConnectorState>): void {
    this.state = { ...this.state, ...fields };
  }

  resetState(): void {
    this.state = { ...initialTrendyolState };
  }

  getState(): TrendyolConnectorState {
    // A shallow copy, so assigning to its members leaves the connector's state as it is;
    // `updateState` is the way to change it.
    return { ...this.state };
  }

  /** The e-mail of the first store, else the settings' `agentUser`. */
  async ensureRestaurantEmail(settings: TrendyolSettings, branchKey?: string): Promise<string> {
    // A blank value is no hit. If neither the store nor the settings give an e-mail, the next call
    // therefore looks it up again.
    if (this.restaurantEmail.trim()) return this.restaurantEmail;
    // Noted before the request, because the user may change the branch while the reply is under
    // way.
    const branchId = currentBranchId();
    let storeEmail: string | undefined;
    try {
      const email = (await getTrendyolRestaurants(settings, branchKey))?.restaurants[0]?.email;
      // A blank e-mail is treated like a missing one, so that the fallback from the settings
      // applies.
      if (email?.trim()) storeEmail = email;
    } catch (error) {
      // A failed lookup is only logged and not rethrown, so the status step that asked for the
      // e-mail can still be sent with the fallback.
      log('Trendyol', 'warn', 'ensureRestaurantEmail: Restoran email alinamadi, fallback kullaniliyor', {
        error,
      });
    }
    const executor = storeEmail ?? settings.agentUser ?? '';
    // After a change of branch the caller still gets the e-mail it asked for, but caching it would
    // make the next call send it for the wrong store.
    if (branchId === currentBranchId()) this.restaurantEmail = executor;
    return executor;
  }

  async preloadDefaultTrendyolProduct(departmentId: string): Promise<boolean> {
    try {
      // A null product, which means that none was found or created, becomes false without a
      // further report.
      return Boolean(await trendyolOrderService.ensureDefaultTrendyolProduct(departmentId));
    } catch (error) {
      reportFailure(this.callbacks, 'preloadDefaultTrendyolProduct', 'Varsayilan urun yuklenemedi', error);
      return false;
    }
  }

  async getRestaurantList(settings: TrendyolSettings, branchKey?: string): Promise<TrendyolStore[]> {
    try {
      // The list is empty after a missing reply as well as after an error, so callers cannot tell
      // the two apart; only the error is reported.
      return (await getTrendyolRestaurants(settings, branchKey))?.restaurants ?? [];
    } catch (error) {
      reportFailure(this.callbacks, 'getRestaurantList', 'Restoran listesi alinamadi', error);
      return [];
    }
  }

  /** Uses the first supplier's credentials. */
  async updateRestaurantStatus(
    settings: TrendyolSettings,
    storeId: string | number,
    isOpen: boolean,
    branchKey?: string,
  ): Promise<TrendyolOperationResult> {
    try {
      // The same text is sent and, if the reply is not empty, returned as `data.status`: `isOpen`
      // true gives 'OPEN' in both places.
      const status = isOpen ? 'OPEN' : 'CLOSED';
      const reply = await updateTrendyolRestaurantStatus(settings, storeId, { status }, branchKey);
      return toResult(reply, 'Restoran durumu güncellendi', status);
    } catch (error) {
      return reportFailure(
        this.callbacks,
        'updateRestaurantStatus',
        'Restoran durumu guncellenemedi',
        error,
        {
          storeId,
          isOpen,
        },
      );
    }
  }

  async handleTrendyolOrder(
    settings: TrendyolSettings,
    ticket: TrendyolOrderHolder,
    status: TrendyolStatus,
    branchKey?: string,
  ): Promise<TrendyolOperationResult> {
    try {
      // The executor must be known before the change is sent, as it is one of the request's
      // arguments. On the first call for a branch this can mean a store lookup ahead of the status
      // step.
      const executor = await this.ensureRestaurantEmail(settings, branchKey);
      const reply = await changeTrendyolOrderStatus(settings, ticket, status, executor, branchKey);
      return toResult(reply, 'Sipariş durumu güncellendi', status);
    } catch (error) {
      return reportFailure(this.callbacks, 'handleTrendyolOrder', 'Siparis durumu guncellenemedi', error, {
        status,
      });
    }
  }

  /** `posStatus` is the status that the order is leaving. */
  async handleOrderByZuvORIStatus(
    settings: TrendyolSettings,
    ticket: TrendyolOrderHolder,
    posStatus: string,
    isRejected = false,
    branchKey?: string,
  ): Promise<TrendyolOperationResult> {
    try {
      const action = mapZuvORIStatusToTrendyolAction(posStatus, isRejected);
      // A status that needs no step is a success, so that callers do not take it for a failed
      // update. A delivered order ends here and nothing is sent.
      if (!action) return { success: true, message: 'Bu durum için Trendyol bildirimi gerekmiyor' };
      // Narrows the mapped text to a known status. 'New' gives 'picked', or 'unsupplied' when the
      // order is rejected; a text that is not in `TrendyolStatus` is refused before a request is
      // made.
      const status = Object.values(TrendyolStatus).find((known) => known === action);
      if (!status) return { success: false, message: 'Geçersiz Trendyol durum dönüşümü' };
      log('Trendyol', 'info', 'handleOrderByZuvORIStatus: Durum degisikligi gonderiliyor', {
        trendyolAction: action,
        trendyolStatus: status,
        orderId: storedOrderOf(ticket)?.id ?? ticket.id,
      });
      return await this.handleTrendyolOrder(settings, ticket, status, branchKey);
    } catch (error) {
      return reportFailure(this.callbacks, 'handleOrderByZuvORIStatus', 'Durum degisikligi basarisiz', error);
    }
  }

  /** Returns the id of the new ticket. Nothing is printed or accepted unless the ticket was saved. */
  async autoCreateTrendyolOrder(
    order: TrendyolOrder,
    settings: TrendyolSettings,
    branchKey?: string,
    disablePrint = false,
  ): Promise<string | null> {
    // Held for the whole run: `setCallbacks` replaces the object, so a call made meanwhile does
    // not change the callbacks that this method uses itself.
    const host = this.callbacks;
    try {
      const ticket = await saveOrderAsTicket(host, order, settings.departmentId);
      // Without a saved ticket there is no id to update, print or announce, so the run stops here.
      if (!ticket) return null;
      const status = mapTrendyolStatusToZuvORI(order.packageStatus);
      const isNew = status === TrendyolTicketStatus.New;
      // A package that is already past New has its ticket moved to the mapped status before
      // printing, and is not accepted automatically further down.
      if (!isNew) await host.updateTicketStatus?.(ticket.id, status);
      await printSavedOrder(ticket, order, { disablePrint });
      if (isNew && settings.automaticallyAcceptOrder) {
        const { integrationOrderId } = ticket;
        // Only the stored order is passed on. `handleTrendyolOrder` returns a failure instead of
        // throwing it, so a refused acceptance still leaves the ticket saved and its id is
        // returned.
        await this.handleTrendyolOrder(settings, { integrationOrderId }, TrendyolStatus.Accept, branchKey);
      }
      log('Trendyol', 'info', 'autoCreateTrendyolOrder: Siparis basariyla kaydedildi', {
        ticketId: ticket.id,
        orderId: order.id,
      });
      host.onOrderSaved?.(ticket.id, order);
      return ticket.id;
    } catch (error) {
      reportFailure(host, 'autoCreateTrendyolOrder', 'Siparis olusturulamadi', error, { orderId: order?.id });
      return null;
    }
  }

  /** Never prints. */
  bulkImportOrders(
    orders: readonly TrendyolOrder[],
    settings: TrendyolSettings,
    branchKey?: string,
    existingTickets: readonly TrendyolOrderHolder[] = [],
    onProgress?: ImportProgress,
  ): Promise<TrendyolBulkImportResult> {
    // The last argument switches printing off. Automatic acceptance is not switched off, so a new
    // package is still accepted if the settings ask for it.
    const importOrder = (order: TrendyolOrder) =>
      this.autoCreateTrendyolOrder(order, settings, branchKey, true);
    return importMissingOrders(orders, existingTickets, importOrder, onProgress);
  }

  confirmProductMatch(integratorId: string, objectId: string, name: string, branchKey?: string) {
    return trendyolMatchService.confirmProductMatch(integratorId, objectId, name, branchKey);
  }

  findAndSelectMatchingProduct<Product extends { portionId?: string }>(
    trendyolProductId: string | number,
    matchRows: readonly TrendyolMatchRow[],
    menuProducts: readonly Product[],
  ): Product | null {
    return trendyolMatchService.findAndSelectMatchingProduct(trendyolProductId, matchRows, menuProducts);
  }

  removeProductMatch(matchIds: string[], branchKey?: string) {
    return trendyolMatchService.removeProductMatch(matchIds, branchKey);
  }
}

export const trendyolFullService = new TrendyolFullServiceClass();

// A listener can be set only after this module has loaded, so registering here misses no notice.
registerNewOrderNotice('TrendyolYemek', () => trendyolFullService.triggerNewOrderCreated());

// The e-mail belongs to one branch's store and must not be sent for another.
const forgetRestaurantEmail = () => {
  trendyolFullService.restaurantEmail = '';
};
// Clearing the field does not stop a lookup that is already under way; for that case
// `ensureRestaurantEmail` compares the branch before it stores the e-mail.
onSessionEnded(forgetRestaurantEmail);
onBranchChanged(forgetRestaurantEmail);

/**
 * A falsy reply is a refusal. It is returned as a failed result without `data` and is not thrown,
 * so the callers' catch blocks do not report it to the host.
 */
const toResult = (reply: unknown, message: string, status: string): TrendyolOperationResult =>
  reply ? { success: true, message, data: { status } } : { success: false, message: 'Durum güncellenemedi' };
