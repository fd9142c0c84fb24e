/*
 * Takes a plugin order through to a ticket that is saved, printed and accepted. The first method
 * reads the order text, separates the products without a menu link, books those on a default
 * product and hands the built ticket to the second. That one looks for an existing ticket of the
 * order, then saves, prints and accepts in this sequence, so a failed save blocks the later steps.
 * The steps share the connector: its settings supply the department, packagePage the known tickets
 * and ticketOperations the waiting lines, which are put back at the end.
 */
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { findTicketOfOrder } from '@/features/platforms/tickets/savedOrders';
import { isOnlineTemplate } from '@/features/printing/printRequest';
import { type Connector, logError, logInfo, reportFailure } from '../connectorContext';
import { YemeksepetiStatus } from '../middlewareProtocol';
import type { YemeksepetiOrder } from '../orderTypes';
import { changeOrderStatus } from '../status/orderStatus';
import { extractCustomerInfo } from './customerInfo';
import { ensureDefaultYemeksepetiProduct } from './defaultProduct';
import { parseOrderInfoSafely, UNREADABLE_ORDER_TEXT } from './orderText';
import {
  createYemeksepetiTicket,
  processProductsWithDefault,
  processYemeksepetiProducts,
} from './orderTicket';
import { createAutoCreateBackup, restoreAutoCreateBackup } from './waitingLines';

/** Turns a plugin order into a ticket of the package department. Never throws. */
export async function autoCreateYemeksepetiOrder(
  connector: Connector,
  order: YemeksepetiOrder,
  _unusedFlag?: boolean,
  save = false,
): Promise<void> {
  // Taken before the try block, so that the finally block has a copy to put back on success, on
  // failure and on the early return for unreadable order text.
  const backup = createAutoCreateBackup(connector);
  try {
    if (!connector.yemeksepetiSettings?.departmentId) {
      throw new Error('DepartmentId bulunamadı. Lütfen entegrasyon ayarlarını kontrol edin.');
    }
    const info = parseOrderInfoSafely(order.orderInfo);
    // Empty or unparsable text ends the run here, and state.orderStatus keeps the value it had.
    if (!info) return;
    // Has to run before the ticket is built: createYemeksepetiTicket takes name, phone and address
    // from the order, not from info.
    extractCustomerInfo(order, info);
    const { unmatchedProducts, allYemeksepetiProducts } = await processYemeksepetiProducts(
      connector,
      info,
      order,
    );
    const defaultProduct = await ensureDefaultYemeksepetiProduct(connector);
    const lines = await processProductsWithDefault(
      connector,
      unmatchedProducts,
      allYemeksepetiProducts,
      defaultProduct,
      order,
    );
    const ticket = await createYemeksepetiTicket(connector, order, lines);
    await saveAndUpdateYemeksepetiOrder(connector, ticket, order, save);
    connector.state.orderStatus = true;
    logInfo(`Siparis otomatik olusturuldu, orderId: ${order.id}`);
  } catch (error) {
    logError(`autoCreateYemeksepetiOrder hatasi, orderId: ${order?.id}`, error);
    connector.state.orderStatus = false;
  } finally {
    restoreAutoCreateBackup(connector, backup);
  }
}

/** Saves, prints and accepts an order that has no ticket yet. Never throws. */
export async function saveAndUpdateYemeksepetiOrder(
  connector: Connector,
  ticket: Ticket,
  order: YemeksepetiOrder,
  save = false,
): Promise<void> {
  try {
    // An empty list may just not be loaded yet, so it is fetched before the search. A list that
    // holds tickets is searched as it stands.
    if (!connector.packagePage?.getAll?.length) await reloadTickets(connector);
    const existing = findTicketOfOrder(connector.packagePage?.getAll ?? [], order.id, () =>
      logError('saveAndUpdateYemeksepetiOrder integrationOrderId parse hatasi', UNREADABLE_ORDER_TEXT),
    );
    // Keeps an order that arrives again from being saved, printed and accepted twice.
    if (existing) return;
    if (save) await saveAndPrint(connector, ticket);
    // The right side is evaluated first, so the text describes the order as it was before this
    // assignment.
    order.integrationOrderId = JSON.stringify(order);
    if (connector.yemeksepetiSettings?.automaticallyAcceptOrder) {
      await changeOrderStatus(connector, order, YemeksepetiStatus.Accepted);
    }
  } catch (error) {
    logError(`saveAndUpdateYemeksepetiOrder hatasi, orderId: ${order.id}`, error);
  }
}

export async function checkAndTriggerOnlinePrint(connector: Connector, ticket: Ticket): Promise<void> {
  try {
    const templates = connector.callbacks.getPrinterTemplates?.()?.filter(isOnlineTemplate) ?? [];
    // Templates print one after another. Each call catches its own error, so a failing template
    // does not hold back the next.
    for (const template of templates) await triggerYemeksepetiPrint(connector, ticket, template);
  } catch (error) {
    reportFailure(connector, 'checkAndTriggerOnlinePrint', error);
  }
}

export async function triggerYemeksepetiPrint(
  connector: Connector,
  ticket: Ticket,
  template: PrinterTemplate,
): Promise<void> {
  try {
    await connector.callbacks.triggerOnlinePrint?.(ticket, template);
  } catch (error) {
    reportFailure(connector, 'triggerYemeksepetiPrint', error);
  }
}

/** Throws if the host did not store the ticket, so that the order is neither printed nor accepted. */
async function saveAndPrint(connector: Connector, ticket: Ticket): Promise<void> {
  const departmentId = connector.yemeksepetiSettings?.departmentId;
  if (!departmentId) throw new Error('DepartmentId bulunamadi');
  if (connector.callbacks.saveTicket) {
    const id = await connector.callbacks.saveTicket(ticket, departmentId);
    if (!id) throw new Error('Adisyon kaydedilemedi');
    // Replaces the order's id, which createYemeksepetiTicket had set, before the ticket goes to
    // the printer.
    ticket.id = id;
  }
  // Brings the stored ticket into packagePage, where the duplicate check of a later call looks for
  // it.
  await reloadTickets(connector);
  await checkAndTriggerOnlinePrint(connector, ticket);
}

async function reloadTickets(connector: Connector): Promise<void> {
  const departmentId = connector.yemeksepetiSettings?.departmentId;
  const tickets = departmentId && (await connector.callbacks.getAllTickets?.(departmentId));
  // Without a department or a list from the host, the tickets already held stay in place.
  if (Array.isArray(tickets)) connector.packagePage = { ...connector.packagePage, getAll: tickets };
}
