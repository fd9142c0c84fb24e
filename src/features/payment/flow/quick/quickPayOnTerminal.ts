import { log } from '@/core/log/logService';
import { ceilToKurus } from '@/core/utils/amounts';
import { isOtherPaymentType } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { pavoService } from '../../terminal/pavoService';
import { usePavoStore } from '../../terminal/pavoStore';
import { payOnTerminal } from '../terminal/payOnTerminal';
import { invokePavoSavePayment } from '../terminal/prepareSale';
import { buildQuickPayVatItems } from './quickPayItems';
import type { QuickPayment } from './quickPayTypes';

const METHOD_IDS: Record<string, number> = { Cash: 1, CreditCard: 2 };

/** The terminal's listener shows the outcome, books the payment and closes the ticket. */
export async function quickPayOnTerminal({ ticket, paymentTypes, paymentType, payment }: QuickPayment) {
  const { amount, currencyId, method } = payment;
  const isReduced = !pavoService.pavoPartialControl() && amount < ceilToKurus(ticket.totalAmount);
  const isPart = isReduced || Boolean(ticket.payments?.length);
  usePavoStore.getState().setPavoPartialPaymentItems(isPart ? buildQuickPayVatItems(ticket, amount) : []);
  invokePavoSavePayment(paymentType, false, amount, currencyId);

  const methodId = toMethodId(paymentType);
  const types = paymentTypes.filter((type) => !isOtherPaymentType(type));
  const about = { ticketId: ticket.id, paymentMethod: method.value, methodId, amount };
  log('Payment', 'info', 'Quick payment: Pavo getPayment initiated', about);
  await payOnTerminal(ticket.id, methodId, types);
  log('Payment', 'info', 'Quick payment: Pavo getPayment completed');
}

const toMethodId = ({ method }: PaymentType): number =>
  typeof method?.value === 'number' ? method.value : (method && METHOD_IDS[method.value]) || 0;
