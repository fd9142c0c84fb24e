/*
 * Shows the cashier a dialog with the facts of a payment, followed by fixed advice on what to do
 * with the money. The caller picks the advice by its key, except for an overpaid ticket, where the
 * excess is worked out here first. All messages share one queue, so each waits until the one
 * before is dismissed, while the caller goes on without waiting.
 */
import { log } from '@/core/log/logService';
import { formatLira } from '@/core/utils/amounts';
import { findExcess, lastPaymentOf } from '@/data/payments/ownPayments';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { runInTurn } from '@/data/tickets/writes/runningRequests';
import { showMessage } from '@/ui/feedback/showMessage';

/** All that a cashier must do, or leave, with money or cards because the till cannot. */
const ADVICE = {
  chargedEarlier: [
    'Yeni ödeme alınmadı',
    'Bu tutar terminalden daha önce alınmıştı ve adisyona kaydedildi. Az önce nakit aldıysanız misafire geri verin.',
  ],
  cashBefore: ['Yeni ödeme alınmadı', 'Bu tutar daha önce nakit alınmıştı ve şimdi adisyona kaydedildi.'],
  paidElsewhere: [
    'Misafirden iki kez ödeme alındı',
    'Terminal ödemeyi alırken adisyon başka bir cihazda ödendi. Bu tutarı misafire iade edin.',
  ],
  notAccepted: [
    'Ödeme adisyona kaydedilemedi',
    'Misafirden tekrar ödeme almayın. Tutarı terminalden iade edebilirsiniz.',
  ],
  otherBranch: [
    'Ödeme adisyona kaydedilemedi',
    'Adisyon başka bir şubeye ait. Ödeme, o şube yeniden seçildiğinde kaydedilir.',
  ],
  overpaid: [
    'Misafirden fazla ödeme alındı',
    'Adisyon ödenenden daha az tutuyor. Bu tutarı misafire iade edin.',
  ],
  refundedOnly: [
    'Ödeme terminalde iptal edildi',
    'Ödeme adisyondan henüz silinemedi. Bağlantı kurulunca kendiliğinden silinecek.',
  ],
  refundedClosed: [
    'Kapalı adisyonun ödemesi iptal edildi',
    'Tutar misafire iade edildi. Ödemeyi yeniden almak için adisyonu geri çağırın.',
  ],
  refundKept: [
    'İade edilen ödeme adisyonda kaldı',
    'Tutar misafire iade edildi, ancak ödeme adisyondan silinemiyor ve ödenmiş görünüyor. Yöneticinize haber verin.',
  ],
  otherTerminal: [
    'Tutar misafire iade edilmedi',
    'Ödeme başka bir cihazın terminalinden alınmıştı. Adisyondan silindiğinde tutarı o terminalden iade edin.',
  ],
} as const;

interface MoneyTaken {
  /**
   * In whole lira, with any kuruş as decimals: 240 is shown as ₺240,00.
   */
  amount: number;
  /** The order number of the terminal's sale. */
  orderNo?: string;
  /**
   * Left out of the text when missing, null or empty, as are the ticket and order numbers.
   */
  tableName?: string | null;
  ticketNumber?: string | null;
}

/** A dialog, because a toast is gone before the order number can be written down. On Android a second one would replace it. */
export function tellCashier(what: keyof typeof ADVICE, money: MoneyTaken): void {
  // Logged before the message joins the queue, so it is on record even while an earlier dialog is
  // still open.
  log('Payment', 'warn', `The cashier was told: ${what}`, money);
  const [title, advice] = ADVICE[what];
  const { tableName, ticketNumber, orderNo } = money;
  // A table "5" with an amount of 100 and nothing else gives the two lines "Masa: 5" and "Tutar:
  // ₺100,00". The amount is the one fact that is present in every message.
  const facts = [
    tableName && `Masa: ${tableName}`,
    ticketNumber && `Adisyon: ${ticketNumber}`,
    `Tutar: ${formatLira(money.amount)}`,
    orderNo && `Sipariş no: ${orderNo}`,
  ];
  // The facts that are not there are dropped before joining, so they leave no blank lines; the one
  // blank line separates the facts from the advice.
  const text = `${facts.filter(Boolean).join('\n')}\n\n${advice}`;
  void runInTurn('cashier message', async () => showMessage(title, text));
}

/** Call it on the till that prints the receipt. */
export function tellIfOverpaid(ticket: Ticket): void {
  // Not simply paid minus due: change or a tip remembered with the till's own payment is no
  // excess, and if another till paid last, the message is left to that one.
  const amount = findExcess(ticket);
  const { tableName, ticketNumber } = ticket;
  // Stays undefined for a ticket without payments or a last payment without an order number, and
  // the dialog then omits that line.
  const orderNo = lastPaymentOf(ticket)?.orderId;
  if (amount > 0) tellCashier('overpaid', { tableName, ticketNumber, orderNo, amount });
}
