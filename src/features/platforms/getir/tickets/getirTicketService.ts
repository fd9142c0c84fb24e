/*
 * Takes a Getir order from raw data to a saved ticket in two separate steps. autoCreateGetirOrder
 * ensures the default product, converts the order's products to lines and builds the ticket.
 * saveAndUpdateGetirOrder then saves it, through the host's callback or the cloud, and runs
 * refresh, print and acceptance in that order. Building throws when the department is missing,
 * whereas saving reports failure in its result.
 */
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import { postPlatformTicket } from '@/data/integrations/orders/postPlatformTicket';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type {
  CategorySummary,
  ProductSummary,
  VatTemplateSummary,
} from '@/features/platforms/connectorCallbacks';
import { failureLogger } from '@/features/platforms/failureLogger';
import {
  findTicketOfOrder,
  type OrderSaveCallbacks,
  type OrderSaveResult,
} from '@/features/platforms/tickets/savedOrders';
import type { GivenSettings } from '../getirRequests';
import type { GetirNotify, GetirOrder } from '../getirTypes';
import { findUnmatchedProducts, type MatchTargets, processGetirProductsWithDefault } from './getirLines';
import { ensureDefaultGetirProduct } from './getirProductService';
import { createGetirTicket, handleGetirCustomerCreation, isOnDefaultProduct } from './getirTicket';

const orLog = failureLogger('Getir');

/** Builds the order's ticket without saving it. Creates the default product if the menu lacks it. */
async function autoCreateGetirOrder(
  order: GetirOrder,
  settings: GivenSettings,
  categories: readonly CategorySummary[],
  products: readonly ProductSummary[],
  targets: MatchTargets,
  matches: readonly IntegrationMatch[],
  branchId: string,
  menuId: string,
  vatTemplates: readonly VatTemplateSummary[],
  businessDate: string,
  _unused?: unknown,
  notify?: GetirNotify,
): Promise<{ ticket: Ticket; unmatchedProducts: TicketItem[] }> {
  const departmentId = settings?.departmentId;
  // Checked first, so that no default product is created in the cloud for an order that cannot
  // become a ticket.
  if (!departmentId) throw new Error('DepartmentId bulunamadı. Lütfen departman ayarlarını kontrol edin.');
  // The count serves the log only; the default product is ensured even when it is zero.
  const unmatchedCount = findUnmatchedProducts(order.products, targets, matches).length;
  if (unmatchedCount) console.debug('[GetirTicketService] Eşleşmeyen ürün sayısı:', unmatchedCount);

  const product = await ensureDefaultGetirProduct(
    categories,
    products,
    branchId,
    menuId,
    vatTemplates,
    notify,
  );
  if (!product) throw new Error('Varsayılan Getir ürünü oluşturulamadı');
  // Products without a match end up on the default product, which is why it has to exist before
  // this call.
  const lines = processGetirProductsWithDefault(
    order.products,
    product,
    order,
    targets,
    vatTemplates,
    matches,
  );
  const ticket = createGetirTicket(order, lines, departmentId, businessDate);
  handleGetirCustomerCreation(order, ticket);
  // Filtered after createGetirTicket, so these lines already carry the properties in their notes.
  // They are the original lines and not the ticket's copies, so they lack the isSend flags set
  // there.
  return { ticket, unmatchedProducts: lines.filter(isOnDefaultProduct) };
}

/** The request goes to the current branch. */
const saveGetirTicket = (ticket: Ticket, _branchId: string, departmentId: string): Promise<boolean> =>
  orLog(
    'saveGetirTicket: Ticket kaydedilemedi',
    false,
    async () => (await postPlatformTicket(ticket, departmentId)).success,
    { ticketId: ticket.id },
  );

/** Only `existingTickets` guards against a duplicate: pass the current list, and save an order once at a time. */
const saveAndUpdateGetirOrder = (
  ticket: Ticket,
  order: GetirOrder,
  existingTickets: readonly Pick<Ticket, 'integrationOrderId'>[],
  branchId: string,
  departmentId: string,
  shouldSave = false,
  callbacks: OrderSaveCallbacks<GetirOrder> = {},
  autoAccept = false,
): Promise<OrderSaveResult> =>
  orLog(
    'saveAndUpdateGetirOrder: Siparis kaydedilemedi',
    { isNewOrder: false, saved: false },
    async () => {
      // Both cases give the same result and run no callback. For order-1, a listed ticket whose
      // integrationOrderId is '{"id":"order-1"}' counts as a duplicate.
      if (!shouldSave || findTicketOfOrder(existingTickets, order.id)) {
        return { isNewOrder: false, saved: false };
      }
      // A given onSaveTicket replaces the cloud request. Its resolved value is ignored: resolving
      // counts as saved, even with false, and only a throw or rejection counts as failed.
      const saved = callbacks.onSaveTicket
        ? await completes(async () => callbacks.onSaveTicket?.(ticket, departmentId))
        : await saveGetirTicket(ticket, branchId, departmentId);
      // isNewOrder stays true here, which lets the caller tell a failed save from an order that
      // was skipped.
      if (!saved) return { isNewOrder: true, saved: false };

      await callbacks.onRefreshTickets?.(departmentId);
      // Printing has its own orLog, so a failed print neither stops the acceptance below nor
      // changes the result.
      await orLog('saveAndUpdateGetirOrder: Yazdirma hatasi', undefined, async () =>
        callbacks.onTriggerPrint?.(ticket),
      );
      // Comes last, so an order is accepted at Getir only after its ticket has been saved.
      if (autoAccept) await callbacks.onAutoAcceptOrder?.(order);
      return { isNewOrder: true, saved: true };
    },
    { orderId: order.id },
  );

export const getirTicketService = {
  findUnmatchedProducts,
  processGetirProductsWithDefault,
  createGetirTicket,
  handleGetirCustomerCreation,
  saveGetirTicket,
  autoCreateGetirOrder,
  saveAndUpdateGetirOrder,
};

/**
 * Reduces a promise to whether it resolved. The error itself is dropped without being logged.
 */
const completes = (run: () => Promise<unknown>): Promise<boolean> =>
  run().then(
    () => true,
    () => false,
  );
