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

/** Of Trendyol, of Getir with a `paymentMethodText`, or of Yemeksepeti with all else as JSON text in `orderInfo`. */
interface StoredOrder {
  payment?: { paymentType?: string; onDelivery?: { paymentType?: string }; status?: string; type?: string };
  paymentMethodText?: { tr?: string };
  orderInfo?: string;
}

/** How the courier gets the money, or that the order is paid. Undefined if the stored order does not say it. */
export function platformPaymentOf(storedOrder: string | undefined): string | undefined {
  const { payment, orderInfo, paymentMethodText } = (parseJson(storedOrder) ?? {}) as StoredOrder;
  if (!payment) return orderInfo ? platformPaymentOf(orderInfo) : paymentMethodText?.tr;
  const { paymentType = 'PAY_WITH_ON_DELIVERY', onDelivery, status, type } = payment;
  if (paymentType !== 'PAY_WITH_ON_DELIVERY' || status === 'paid') return 'Alındı';
  return `Kapıda Ödeme - ${type ?? toPaymentText(onDelivery?.paymentType)}`;
}
