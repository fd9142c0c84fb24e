/*
 * Converts the orders pushed for one branch to a fixed shape and passes them to one of two
 * callbacks, depending on whether the id was seen before. The set of seen ids can be filled from
 * outside. A disconnect or a branch change empties it, so known ids have to be set again after
 * that, or their next message counts as a new order.
 */
import { isRecord } from '@/core/utils/json';
import type { HubCallbacks, HubConfig } from './BaseSignalrService';
import { BranchSignalrService } from './BoundSignalrService';

export interface ExternalOrderInfo {
  id: string;
  customerName: string;
  customerPhone: string;
  orderTotal: number;
  orderStatus: string;
  integrationCompanyType: 'ExternalIntegration';
  /** When the message arrived. */
  orderDate: Date;
  items: unknown[];
  address: string;
  paymentMethod: string;
}

interface PushedOrder {
  id: string;
  customer?: { name?: string; phone?: string; address?: string } | null;
  customerName?: string;
  customerPhone?: string;
  totalAmount?: number;
  orderTotal?: number;
  orderStatus?: string | number;
  products?: unknown[];
  address?: string;
  paymentMethod?: string;
}

interface ExternalHubCallbacks extends HubCallbacks {
  onOrderReceived?: (order: ExternalOrderInfo) => void;
  onOrderUpdated?: (order: ExternalOrderInfo) => void;
}

export class ExternalSignalrService extends BranchSignalrService<ExternalHubCallbacks> {
  private existingOrderIds = new Set<string>();

  protected getHubConfig(): HubConfig {
    return { hubUrlKey: 'SERVER_SIGNALREXTERNALHUB', reconnectDelays: this.getDefaultReconnectDelays() };
  }

  protected getChannelName() {
    return this.channelOf('orderHub');
  }

  protected handleMessage(order: unknown): void {
    if (!isOrder(order)) return;
    const isKnown = this.existingOrderIds.has(order.id);
    // The id is stored before the callback runs, so an order whose callback throws counts as an
    // update next time.
    this.existingOrderIds.add(order.id);
    const callback = isKnown ? this.callbacks.onOrderUpdated : this.callbacks.onOrderReceived;
    callback?.(this.parseOrderInfo(order));
  }

  protected override resetState(): void {
    super.resetState();
    this.existingOrderIds.clear();
  }

  /**
   * Empty strings and zeros fall through to the next source: a totalAmount of 0 with an orderTotal
   * of 50 gives 50. The status keeps a 0, as '0'.
   */
  private parseOrderInfo(order: PushedOrder): ExternalOrderInfo {
    return {
      id: order.id,
      customerName: order.customerName || order.customer?.name || '',
      customerPhone: order.customerPhone || order.customer?.phone || '',
      orderTotal: order.totalAmount || order.orderTotal || 0,
      orderStatus: String(order.orderStatus ?? ''),
      integrationCompanyType: 'ExternalIntegration',
      orderDate: new Date(),
      items: order.products || [],
      address: order.address || order.customer?.address || '',
      paymentMethod: order.paymentMethod || 'None',
    };
  }

  setExistingOrderIds(ids: Iterable<string>): void {
    this.existingOrderIds = new Set(ids);
  }
}

export const externalSignalrService = new ExternalSignalrService();

/**
 * Only the id is checked; the other fields are taken as the hub sends them.
 */
const isOrder = (message: unknown): message is PushedOrder => isRecord(message) && Boolean(message.id);
