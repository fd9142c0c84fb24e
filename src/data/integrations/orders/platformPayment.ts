import { parseJson } from '@/core/utils/json';

const PAYMENT_TEXTS = new Map([
  ['CASH', 'Nakit'],
  ['CARD', 'Kredi Kartı'],
  ['PAY_WITH_CARD', 'Kredi Kartı'],
  ['SODEXO_CARD', 'Pluxee Kart'],
  ['SODEXO_CODE', 'Pluxee Kod'],
  ['MULTINET_CARD', 'Multinet Kart'],
  ['MULTINET_CODE', 'Multinet Kod'],
  ['EDENRED_CARD', 'Edenred Kart'],
  ['EDENRED_CODE', 'Edenred Kod'],
  ['SETCARD_CARD', 'Setcard Kart'],
  ['SETCARD_CODE', 'Setcard Kod'],
  ['METROPOL_CARD', 'MetropolCard Kart'],
  ['METROPOL_CODE', 'MetropolCard Kod'],
  ['TOKENFLEX_MOBILE', 'Tokenflex Mobil'],
  ['TOKENFLEX_CODE', 'Tokenflex Kod'],
  ['PAYEKART_CARD', 'Paye Kart'],
  ['PAYEKART_CODE', 'Paye Kod'],
  ['IWALLET_CODE', 'iWallet Kod'],
]);

/** The name of a Trendyol payment code. */
export const toPaymentText = (code?: string) => (code ? (PAYMENT_TEXTS.get(code) ?? code) : 'Bilinmiyor');

interface StoredOrder {
  /** Trendyol. */
  payment?: { paymentType?: string; onDelivery?: { paymentType?: string } | null };
  /** Getir. */
  paymentMethodText?: { tr?: string };
  /** Yemeksepeti, as JSON text. */
  orderInfo?: string;
}

/** Whether and how the courier has to collect the money, as the stored platform order says it. */
export function platformPaymentOf(integrationOrderId: string | undefined): string | undefined {
  const { payment, paymentMethodText, orderInfo } = (parseJson(integrationOrderId) ?? {}) as StoredOrder;
  if (payment?.paymentType === 'PAY_WITH_ON_DELIVERY')
    return `Kapıda Ödeme - ${toPaymentText(payment.onDelivery?.paymentType)}`;
  const info = parseJson(orderInfo) as { payment?: { status?: string; type?: string } } | undefined;
  const isPaid = payment || info?.payment?.status === 'paid';
  return isPaid ? 'Online ödendi' : (paymentMethodText?.tr ?? info?.payment?.type);
}
