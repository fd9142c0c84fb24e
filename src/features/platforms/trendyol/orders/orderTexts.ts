/*
 * Turns Trendyol orders into display texts: the customer's name, the payment type and a multi-line
 * address. The name and payment functions start from the JSON text that a ticket keeps, so they
 * share one reader, which logs a warning and gives undefined when the text cannot be read. The
 * address and full name functions work on parsed values and need no such path.
 */
import { log } from '@/core/log/logService';
import { toPaymentText } from '@/data/integrations/orders/platformPayment';
import { IntegrationCompanyType } from '@/features/platforms/orderStates';
import { storedOrderOf } from '@/features/platforms/tickets/savedOrders';
import { isPaidOnDelivery, type TrendyolAddress, type TrendyolOrder } from './orderTypes';

/** Logged in place of the parser's error, which quotes the text and so the guest's details. */
export const UNREADABLE_ORDER = 'JSON parse hatasi';

interface NamedTicket {
  platformName?: string | null;
  integrationCompanyType?: string | null;
  integrationOrderId?: string | null;
  customerName?: string | null;
}

/** The name in the stored package for a Trendyol ticket, otherwise the ticket's own. */
export function getTrendyolCustomerName(ticket: NamedTicket): string {
  // Either field may carry the platform's name; one match is enough.
  const isTrendyol = [ticket.platformName, ticket.integrationCompanyType].includes(
    IntegrationCompanyType.TrendyolYemek,
  );
  // The stored text of other platforms is not parsed at all, so their tickets cause no warning
  // here.
  const customer = isTrendyol
    ? readOrder(ticket.integrationOrderId, 'getTrendyolCustomerName: Musteri adi ayristirilamadi')?.customer
    : undefined;
  return customer ? joinPresent([customer.firstName, customer.lastName], ' ') : ticket.customerName || '';
}

export function getTrendyolPaymentTypeText(integrationOrderId?: string | null): string {
  const order = readOrder(integrationOrderId, 'getTrendyolPaymentTypeText: Odeme tipi ayristirilamadi');
  if (!order?.payment) return '';
  const { paymentType, onDelivery } = order.payment;
  // The prefix needs both the on-delivery type and its details. Without the details the general
  // type is translated instead, and details that come with another type are ignored.
  return isPaidOnDelivery(order) && onDelivery
    ? `Kapıda Ödeme - ${toPaymentText(onDelivery.paymentType)}`
    : toPaymentText(paymentType);
}

export function formatTrendyolAddress(address?: TrendyolAddress | null): string {
  if (!address) return '';
  const { address1, address2, floor, apartmentNumber, neighborhood, district, city } = address;
  // Floor 3 without an apartment gives "Kat: 3", with no trailing comma, because absent parts are
  // dropped before joining.
  const door = joinPresent([floor && `Kat: ${floor}`, apartmentNumber && `Daire: ${apartmentNumber}`], ', ');
  return joinPresent([address1, address2, door, neighborhood, joinPresent([district, city], ' ')], '\n');
}

/** Untrimmed: a missing name leaves its blank. */
export const fullNameOf = ({ customer }: TrendyolOrder): string =>
  `${customer?.firstName ?? ''} ${customer?.lastName ?? ''}`;

/**
 * A missing text is normal and stays silent; only a text that yields no order is logged.
 * `failureText` names the calling function in the log.
 */
function readOrder(integrationOrderId: string | null | undefined, failureText: string) {
  if (!integrationOrderId) return undefined;
  const order = storedOrderOf<TrendyolOrder>({ integrationOrderId });
  if (!order) log('Trendyol', 'warn', failureText, { error: UNREADABLE_ORDER });
  return order;
}

const joinPresent = (parts: unknown[], separator: string) => parts.filter(Boolean).join(separator);
