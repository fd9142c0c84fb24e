import type { Ticket } from '@/data/tickets/ticketTypes';
import { amountTaken, type PavoPaymentData } from '@/features/payment/terminal/model/paymentData';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { tellCashier } from '../cashierMessages';

/**
 * Call before lowering what a ticket owes, because the guest's card may have been charged for it already. Returns false
 * if it was, or if that is unknown. The user has then seen why nothing new is taken.
 */
export async function ruleOutEarlierCharge(ticket: Ticket & { id: string }): Promise<boolean> {
  const earlier = await pavoService.settleEarlier(ticket.id);
  if (earlier?.status === 'paidEarlier') tellChargedEarlier(ticket, earlier.data);
  return earlier === null;
}

export function tellChargedEarlier({ tableName, ticketNumber }: Ticket, data: PavoPaymentData): void {
  tellCashier('chargedEarlier', {
    tableName,
    ticketNumber,
    orderNo: data.OrderNo,
    amount: amountTaken(data),
  });
}
