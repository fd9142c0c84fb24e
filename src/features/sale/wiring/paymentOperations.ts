import { getAlertService } from '@/core/ports/alertService';

const showUnavailable = (): void => getAlertService().info('Ödeme işlemleri henüz kullanılamıyor.');

/** The payment buttons of the sale screen. This version takes no payments. */
export const paymentOperations = {
  handlePayment: (_isOtherPayment: boolean): void => showUnavailable(),
  handleOtherPayments: showUnavailable,
  onQuickPayCash: showUnavailable,
  onQuickPayCard: showUnavailable,
  onQuickPayFoodCard: showUnavailable,
  handlePrintTicketToPavo: showUnavailable,
  isOtherPaymentMode: (): boolean => false,
  resetOtherPaymentMode: (): void => undefined,
  resetPaymentLock: (): void => undefined,
};
