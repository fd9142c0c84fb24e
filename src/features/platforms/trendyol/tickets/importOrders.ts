/*
 * Turns Trendyol orders into saved tickets, singly or as a batch, and triggers the online print of
 * a saved one. Saving takes the matches and the menu from the host, lets the builder sort the
 * products and assemble the ticket, and hands that to the host. The batch does not save anything
 * itself: it filters out held, repeated and old orders and passes the rest to the import function
 * it receives. A single save reports failure by throwing or by null, while the batch gathers
 * failures in its result.
 */
import { log } from '@/core/log/logService';
import { errorText } from '@/core/utils/errors';
import type { ConnectorCallbacks } from '@/features/platforms/connectorCallbacks';
import { trace } from '@/features/printing/diagnostics';
import type { TrendyolOrder, TrendyolOrderHolder } from '../orders/orderTypes';
import type { TrendyolTicket } from './buildTicket';
import { trendyolOrderService as builder } from './trendyolOrderService';

export interface TrendyolBulkImportResult {
  /** Includes the orders that a ticket already held. */
  success: number;
  failed: { orderId: TrendyolOrder['id']; orderNumber?: string; error: string }[];
  /** Already held, listed twice, or older than 30 minutes. */
  skipped: number;
}

export type ImportProgress = (position: number, total: number) => void;

const STEP = '[TrendyolFullService] autoCreateTrendyolOrder:';

/** Builds the order's ticket on the current menu and saves it. Null if the host did not save it. */
export async function saveOrderAsTicket(
  host: ConnectorCallbacks,
  order: TrendyolOrder,
  departmentId: string,
): Promise<(TrendyolTicket & { id: string }) | null> {
  // Awaited before `getAllProducts`, which is read synchronously, so whatever the host loads here
  // can be in place by then. The answer itself is not used.
  await host.getAllSalesCategories?.(departmentId);
  const matches = await host.getIntegrationMatches?.();
  const products = host.getAllProducts?.() ?? [];
  const { unmatchedProducts, matchedProducts } = builder.processTrendyolProducts(
    order,
    matches ?? [],
    products,
  );
  const defaultProduct = await builder.ensureDefaultTrendyolProduct(departmentId);
  // The default product is required even when every product has a match, so without it no ticket
  // is built.
  if (!defaultProduct) throw new Error('Varsayılan Trendyol ürünü bulunamadı');

  const lines = builder.processProductsWithDefault(unmatchedProducts, matchedProducts, defaultProduct, order);
  const ticket = builder.createTrendyolTicket(order, lines, departmentId);
  const id = await host.saveTicket?.(ticket, departmentId);
  // The host's id replaces the one the ticket was built with, so later steps refer to the saved
  // record. A host without `saveTicket` counts as not having saved.
  return id ? { ...ticket, id } : null;
}

export async function printSavedOrder(
  ticket: TrendyolTicket,
  { id: orderId, orderNumber, orderCode, totalPrice, packageStatus }: TrendyolOrder,
  { disablePrint }: { disablePrint: boolean },
): Promise<void> {
  const ids = { ticketId: ticket.id, orderId };
  if (disablePrint) return trace(`${STEP} disablePrint=true, yazdirma atlandi`, ids);
  trace(`${STEP} Online print tetikleniyor`, {
    ...ids,
    orderNumber,
    orderCode,
    departmentId: ticket.departmentId,
    lineCount: ticket.products.length,
    totalPrice,
    packageStatus,
  });
  await builder.checkAndTriggerOnlinePrint(ticket);
  trace(`${STEP} Online print cagrisi tamamlandi`);
}

/** Imports the recent orders that no ticket holds, one after the other. A failed order does not stop the rest. */
export async function importMissingOrders(
  orders: readonly TrendyolOrder[],
  existingTickets: readonly TrendyolOrderHolder[],
  importOrder: (order: TrendyolOrder) => Promise<string | null>,
  onProgress?: ImportProgress,
): Promise<TrendyolBulkImportResult> {
  // Runs before the loop and outside its `try`, so an exception here would end the whole batch
  // instead of failing one order.
  const isHeld = orders.map((order) => builder.checkExistingOrder(order, existingTickets));
  // Also true for an empty list, which gives zeros. This way out reports no progress and writes no
  // log entry.
  if (isHeld.every(Boolean)) return { success: orders.length, failed: [], skipped: orders.length };

  const result: TrendyolBulkImportResult = { success: 0, failed: [], skipped: 0 };
  // Trendyol lists a package once for each settings entry of its seller.
  const imported = new Set<string>();
  for (const [index, order] of orders.entries()) {
    // The optional access matters because a null order can end up here; its failure is then
    // recorded without an id.
    const fail = (error: string) =>
      result.failed.push({ orderId: order?.id, orderNumber: order?.orderNumber, error });
    try {
      onProgress?.(index + 1, orders.length);
      // Ids are compared as text, so 5 and "5" are the same package. A null order throws at
      // `order.id` and is caught below as a failure.
      if (isHeld[index] || imported.has(String(order.id))) {
        result.skipped += 1;
        result.success += 1;
      } else if (!builder.isOrderInLast30Minutes(order.packageCreationDate)) {
        // An old order counts as skipped but not as success, unlike a held or repeated one.
        result.skipped += 1;
      } else if (await importOrder(order)) {
        // Noted only after a successful import, so a repeat of an order that failed is tried
        // again.
        imported.add(String(order.id));
        result.success += 1;
      } else {
        fail('Sipariş kaydedilemedi');
      }
    } catch (error) {
      log('Trendyol', 'error', 'bulkImportOrders: Toplu aktarim sirasinda hata', {
        orderId: order?.id,
        error,
      });
      fail(errorText(error) || 'Bilinmeyen hata');
    }
  }
  // The log gets the number of failures in place of the list, which is left to the caller.
  log('Trendyol', 'info', 'bulkImportOrders: Toplu aktarim tamamlandi', {
    ...result,
    failed: result.failed.length,
  });
  return result;
}
