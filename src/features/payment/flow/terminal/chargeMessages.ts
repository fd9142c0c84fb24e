/*
 * Tells the cashier what to do when the terminal took money that the cloud refused or that
 * exceeded what the ticket still owed. Both exported functions write a log entry first and then
 * open a dialog without waiting for it, with a description of the sale above the advice.
 */
import { log } from '@/core/log/logService';
import { formatLira } from '@/core/utils/amounts';
import type { PavoPendingPayment } from '@/features/payment/terminal/pavoTypes';
import { showMessage } from '@/ui/feedback/showMessage';

export type RefusalReason = 'paid' | 'notAccepted' | 'otherBranch';

const CHARGED_TWICE = 'Misafirden iki kez ödeme alındı';
const NOT_BOOKED = 'Ödeme adisyona kaydedilemedi';

/**
 * The full `Record` type makes a new reason fail to compile until it has a title and an advice.
 */
const REFUSALS: Record<RefusalReason, [string, string]> = {
  paid: [
    CHARGED_TWICE,
    'Terminal ödemeyi alırken adisyon başka bir cihazda ödendi. Bu tutarı misafire iade edin.',
  ],
  notAccepted: [NOT_BOOKED, 'Misafirden tekrar ödeme almayın. Tutarı terminalden iade edebilirsiniz.'],
  otherBranch: [NOT_BOOKED, 'Adisyon başka bir şubeye ait. Ödeme, o şube yeniden seçildiğinde kaydedilir.'],
};

/** A dialog, because a toast is gone before the order number can be written down. */
export function showRefusedCharge(sale: PavoPendingPayment, amount: number, reason: RefusalReason): void {
  log('Payment', 'error', 'Terminal payment refused by the cloud', { ...sale, amount, reason });
  const [title, advice] = REFUSALS[reason];
  void showMessage(title, `${describe(sale, amount)}\n\n${advice}`);
}

/** For a booked charge that was higher than what the ticket still owed. */
export function showExcess(sale: PavoPendingPayment, amount: number, excess: number): void {
  log('Payment', 'warn', 'Terminal payment above the amount due', { ...sale, amount, excess });
  const advice = `Terminal ödemeyi alırken kalan tutar başka bir cihazda azaldı. ${formatLira(excess)} iade edin.`;
  void showMessage('Misafirden fazla ödeme alındı', `${describe(sale, amount)}\n\n${advice}`);
}

/**
 * Empty parts are filtered out, so a sale with neither table nor ticket number is described by two
 * lines, the amount and the order number.
 */
const describe = ({ tableName, ticketNumber, orderNo }: PavoPendingPayment, amount: number): string =>
  [
    tableName && `Masa: ${tableName}`,
    ticketNumber && `Adisyon: ${ticketNumber}`,
    `Tutar: ${formatLira(amount)}`,
    `Sipariş no: ${orderNo}`,
  ]
    .filter(Boolean)
    .join('\n');
