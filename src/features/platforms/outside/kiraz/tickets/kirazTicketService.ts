import { log } from '@/core/log/logService';
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import { postPlatformTicket } from '@/data/integrations/orders/postPlatformTicket';
import { tableService } from '@/data/tables/saleTableService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { failureLogger } from '@/features/platforms/failureLogger';
import {
  findTicketOfOrder,
  type OrderSaveCallbacks,
  type OrderSaveResult,
} from '@/features/platforms/tickets/savedOrders';
import type { KirazOrder } from '../kirazTypes';
import { createKirazTicket } from './createKirazTicket';
import {
  findKirazProductMatch,
  isPlaceholderLine,
  type KirazMenuPortion,
  type KirazPricing,
  processKirazProducts,
} from './kirazLines';
import { convertTableOrderToOrder } from './tableOrder';

const attempt = failureLogger('Kiraz');

export const kirazTicketService = {
  autoCreateKirazOrder,
  createKirazTicket,
  saveKirazTicket,
  saveAndUpdateKirazOrder,
  convertTableOrderToOrder,
  processKirazProducts,
  findKirazProductMatch,
};

export default kirazTicketService;

/** Builds the order's ticket without saving it. */
export async function autoCreateKirazOrder(
  order: KirazOrder,
  settings: KirazPricing,
  matches: readonly IntegrationMatch[] | null | undefined,
  portions: readonly KirazMenuPortion[] | null | undefined,
  departmentId: string | null | undefined,
  businessDate: string,
  isTableOrder = false,
  isPaid = false,
) {
  if (!departmentId) throw new Error('DepartmentId bulunamadi. Lutfen departman ayarlarini kontrol edin.');
  const lines = processKirazProducts(order.products ?? [], matches, order, settings, portions);
  const tableId = isTableOrder && order.tableName ? await findTableId(order.tableName) : undefined;
  const ticket = createKirazTicket(order, lines, departmentId, businessDate, isTableOrder, isPaid, tableId);
  const unmatchedProducts = lines.filter(isPlaceholderLine);
  log('Kiraz', 'info', 'autoCreateKirazOrder: Siparis olusturuldu', {
    orderId: order.id,
    productCount: lines.length,
    unmatchedCount: unmatchedProducts.length,
    isTableOrder,
  });
  return { ticket, unmatchedProducts };
}

export function saveKirazTicket(ticket: Ticket, departmentId: string): Promise<boolean> {
  const save = async () => (await postPlatformTicket(ticket, departmentId, { showLoading: false })).success;
  return attempt('saveKirazTicket: Ticket kaydedilemedi', false, save, { ticketId: ticket.id });
}

/** Saves the ticket unless one of `existingTickets` has the order. Prints and accepts only a saved order. */
export function saveAndUpdateKirazOrder(
  ticket: Ticket,
  order: KirazOrder,
  existingTickets: readonly Pick<Ticket, 'integrationOrderId'>[] | null | undefined,
  departmentId: string,
  callbacks: OrderSaveCallbacks<KirazOrder> = {},
  autoAccept = false,
): Promise<OrderSaveResult> {
  const skipped = { isNewOrder: false, saved: false };
  const save = async () => {
    if (Array.isArray(existingTickets) && findTicketOfOrder(existingTickets, order.id)) return skipped;
    if (!(await saveKirazTicket(ticket, departmentId))) return { isNewOrder: true, saved: false };
    await callbacks.onRefreshTickets?.();
    await attempt('saveAndUpdateKirazOrder: Yazdirma hatasi', null, async () =>
      callbacks.onTriggerPrint?.(ticket),
    );
    if (autoAccept) await callbacks.onAutoAcceptOrder?.(order);
    return { isNewOrder: true, saved: true };
  };
  return attempt('saveAndUpdateKirazOrder: Siparis kaydedilemedi', skipped, save, { orderId: order.id });
}

function findTableId(tableName: string): Promise<string | undefined> {
  const find = async () =>
    (await tableService.getAllSalesTables()).find(
      ({ name }) => name?.toLowerCase() === tableName.toLowerCase(),
    )?.id;
  return attempt('resolveTableAndDepartment: Masa lookup hatasi', undefined, find, { tableName });
}
