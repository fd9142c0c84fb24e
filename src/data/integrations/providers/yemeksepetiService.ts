/*
 * Reports order statuses to Yemeksepeti through the integrations service. Both operations share
 * `putStatus` and turn a thrown error into a return value: the payment report gives a plain
 * boolean, the general update an `HttpResult` whose error text can be shown.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { CONNECTION_ERROR, type HttpResult } from '@/core/http/httpTypes';
import { log } from '@/core/log/logService';
import { uri } from '@/data/restCalls';

const NO_CONNECTION: HttpResult = { success: false, error: 'Bağlantı hatası', status: 0 };

/** Reports a paid order as delivered. Never throws: the payment does not wait for it. */
export async function changeOrderStatusPaymentAfter(
  orderId: string,
  paymentInfo?: { paymentTypeId: string; amount: number },
): Promise<boolean> {
  try {
    // Copies just the two known fields, so extra properties on the caller's object are not sent.
    // Without payment details the spread below adds no `paymentInfo` key at all.
    const payment = paymentInfo && { paymentTypeId: paymentInfo.paymentTypeId, amount: paymentInfo.amount };
    const result = await putStatus(orderId, {
      status: 'DELIVERED',
      ...(payment && { paymentInfo: payment }),
    });
    if (result.success) log('Yemeksepeti', 'info', `Siparis durumu DELIVERED olarak guncellendi: ${orderId}`);
    else log('Yemeksepeti', 'warn', `Siparis durumu guncellenemedi: ${orderId}`, result);
    return result.success;
  } catch (error) {
    log('Yemeksepeti', 'error', `changeOrderStatusPaymentAfter hatasi: ${orderId}`, { error });
    return false;
  }
}

export async function updateOrderStatus(
  orderId: string,
  status: string,
  reason?: string,
): Promise<HttpResult> {
  try {
    const result = await putStatus(orderId, { status, reason });
    log('Yemeksepeti', 'info', `Siparis durumu guncellendi: ${orderId} -> ${status}`, { reason });
    // Swaps the client's connection error for the Turkish text, the same result that a thrown
    // error gives. Any other refusal keeps its own status and error.
    return result.error === CONNECTION_ERROR ? NO_CONNECTION : result;
  } catch (error) {
    log('Yemeksepeti', 'error', `updateOrderStatus hatasi: ${orderId} -> ${status}`, { error });
    return NO_CONNECTION;
  }
}

export const yemeksepetiService = { changeOrderStatusPaymentAfter, updateOrderStatus };

const putStatus = (orderId: string, body: object) =>
  httpService.put(apiConfigService.integrations + uri`yemeksepeti/orders/${orderId}/status`, body);
