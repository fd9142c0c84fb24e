/*
 * Shows a platform order in the package list before a ticket exists for it. The order's stored
 * information is read and checked first, then each product becomes a line, on its linked menu
 * portion or else on the default product. Payment state and origin are worked out once and spread
 * into the row and its lines, so both agree. Nothing is saved here; the caller gets a plain
 * object.
 */
import { EMPTY_GUID } from '@/core/utils/text';
import { TicketItemState } from '@/data/tickets/ticketTypes';
import type { ProductSummary } from '@/features/platforms/connectorCallbacks';
import { FALLBACK_VAT_TEMPLATE_ID } from '@/features/platforms/tickets/vatRate';
import type { Connector } from '../connectorContext';
import { findLinkedPortion } from '../matching/linkedPortion';
import type { YemeksepetiOrder, YemeksepetiProduct } from '../orderTypes';
import { TicketStatus } from '../yemeksepetiStates';
import { formatAddress } from './customerInfo';
import { ensureDefaultYemeksepetiProduct } from './defaultProduct';
import { priceWithToppings, SENT_FLAGS, toLineNote, toPrice, toWholeQuantity } from './orderLines';
import { readOrderInfo, UNREADABLE_ORDER_TEXT } from './orderText';
import { todayInUtc } from './orderTicket';

/**
 * Used when the product has no rate at all; a rate of 0 is kept.
 */
const ROW_FALLBACK_VAT_RATE = 20;

/** The package list's row for an order that has no ticket yet. Throws if the order is incomplete. */
export async function transformToPackageFormat(connector: Connector, order: YemeksepetiOrder) {
  const info = readOrderInfo(order);
  const { products, customer, payment, price } = info;
  // Checked before the default product is requested, so an incomplete order causes no further
  // work. An empty product list passes and gives a row without lines.
  if (!products || !customer || !payment || !price) throw new Error(UNREADABLE_ORDER_TEXT);
  const defaultProduct = await ensureDefaultYemeksepetiProduct(connector);

  // Any other status, or another spelling such as "PAID", leaves the row unpaid.
  const isPaid = payment.status === 'paid';
  // The payment date is the moment of this conversion, not a time reported by the platform.
  // Sharing the object gives the row and its lines the same timestamp.
  const paidState = { isPaid, lastPaymentDate: isPaid ? new Date().toISOString() : null };
  const origin = { token: order.token, integrationOrderId: JSON.stringify(order) };
  // The price is for one unit including its toppings. As properties stays empty, the toppings show
  // up in the price alone.
  const lines = products.map((product) => ({
    ...toMenuFields(connector, product, defaultProduct),
    price: priceWithToppings(product),
    remoteOrderId: order.id,
    quantity: toWholeQuantity(product.quantity),
    remainingQuantity: toWholeQuantity(product.quantity),
    orderIndex: 1,
    state: TicketItemState.None,
    reasonId: null,
    additionalReason: null,
    ...paidState,
    note: toLineNote(product.name),
    waiterName: 'Yemeksepeti',
    orderNumber: info.code,
    isComboMenu: false,
    transactionId: order.key,
    createdDate: info.createdAt,
    properties: [],
    comboMenuProducts: null,
    ...SENT_FLAGS,
    ...origin,
  }));

  // The total is the platform's grandTotal, not a sum of the lines, so the two need not match. It
  // is also the remaining amount when the order is already paid; isPaid tells the difference. A
  // missing first or last name leaves its space in customerName.
  return {
    branchId: order.branchId,
    departmentId: connector.yemeksepetiSettings?.departmentId,
    integrationCompanyType: 'Yemeksepeti',
    platformName: 'Yemeksepeti',
    orderStatus: TicketStatus.New,
    tableId: null,
    tableName: null,
    customerName: `${customer.firstName ?? ''} ${customer.lastName ?? ''}`,
    phoneNumber: customer.mobilePhone,
    ticketNumber: `#${order.id}`,
    dailyTicketNumber: `#${info.shortCode ?? ''}`,
    businessDate: `${connector.config?.businessDate || todayInUtc()}T00:00:00`,
    lastOrderDate: info.createdAt,
    isCanceled: false,
    totalAmount: toPrice(price.grandTotal),
    remainingAmount: toPrice(price.grandTotal),
    ...paidState,
    note: info.comments?.customerComment ?? '',
    isLocked: false,
    address: formatAddress(info.delivery?.address),
    paymentMethod: payment.type,
    products: lines,
    payments: null,
    paidProducts: null,
    discounts: null,
    tags: null,
    entitySyncInfo: null,
    courier: { name: null, phoneNumber: null, id: EMPTY_GUID },
    courierId: EMPTY_GUID,
    id: order.id,
    ...origin,
  };
}

function toMenuFields(connector: Connector, ordered: YemeksepetiProduct, defaultProduct: ProductSummary) {
  // A linked line keeps the platform's remoteCode as its id, and an unlinked one takes the default
  // product's id. The guest's wording then survives as portionName, since productName is that of
  // the default product.
  const linked = findLinkedPortion(connector, ordered.remoteCode);
  const product = linked?.product ?? defaultProduct;
  return {
    id: linked ? ordered.remoteCode : product.id,
    ...(linked?.lineFields ?? {
      productId: product.id,
      productName: product.name,
      portionId: product.portions?.[0]?.id,
      portionName: ordered.name,
    }),
    vatTemplateId: product.vatTemplateId || FALLBACK_VAT_TEMPLATE_ID,
    vatRate: product.vatRate ?? ROW_FALLBACK_VAT_RATE,
  };
}
