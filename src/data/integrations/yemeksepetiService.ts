/*
 * Tells the integrations service that a Yemeksepeti order was delivered. Payment details are
 * optional; without them the body holds the status alone.
 */
import { logged, restCalls, uri } from '../restCalls';

const { done } = restCalls('integrations', 'Yemeksepeti');

export const yemeksepetiService = {
  /** Reports a paid order as delivered. */
  changeOrderStatusPaymentAfter: (orderId: string, paymentInfo?: { paymentTypeId: string; amount: number }) =>
    done(
      'put',
      uri`yemeksepeti/orders/${orderId}/status`,
      { status: 'DELIVERED', ...(paymentInfo && { paymentInfo }) },
      logged(
        `Siparis durumu DELIVERED olarak guncellendi: ${orderId}`,
        `Siparis durumu guncellenemedi: ${orderId}`,
      ),
    ),
};
