import type { PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket, TicketPayment } from '@/data/tickets/ticketTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { amountToPay, ticketToSale } from '../conversion/ticketToSale';
import { getCustomerParty } from '../customerParty';
import type { PavoCustomerParty, PavoSale } from '../model/saleTypes';
import { usePavoStore } from '../pavoStore';
import type { PartialPaymentItem, PavoPaymentOption, PavoSettings } from '../pavoTypes';
import { toAllowedMediators } from './paymentOptions';

/** The method id with which the guest chooses the means of payment on the terminal. */
export const GUEST_CHOOSES = -1;

/** Payment types above this `type` are settled outside the terminal. */
const LAST_OWN_TYPE = 2;
const MEDIATOR_BY_METHOD: Record<string, number> = { Cash: 1, CreditCard: 2 };

export interface PaymentRequest {
  ticketId: string;
  methodId: number;
  options: PavoPaymentOption[];
}

/** A payment with everything that the screen showed when it was requested. */
export interface SaleOrder extends PaymentRequest {
  ticket: Ticket;
  partialItems: PartialPaymentItem[];
  savedPayment: TicketPayment | null;
  paymentType?: PaymentType;
  party: PavoCustomerParty | null;
}

/** Call before any wait, because the stores may change meanwhile. Null if another ticket is being edited. */
export function readOrder(request: PaymentRequest): SaleOrder | null {
  const ticket = useTicketProductSelectionStore.getState().tktCurrentTicket;
  if (!ticket || ticket.id !== request.ticketId) return null;
  const { ppSavePayment: savedPayment, paymentTypes } = usePaymentCartStore.getState();
  return {
    ...request,
    ticket,
    partialItems: usePavoStore.getState().pavoPartialPaymentItems,
    savedPayment,
    paymentType: paymentTypes.find(({ id }) => id === savedPayment?.paymentTypeId),
    party: getCustomerParty(request.ticketId),
  };
}

export function buildSale(
  order: SaleOrder,
  chosen: PavoPaymentOption | null,
  device: PavoSettings,
  orderNo: string,
): PavoSale {
  const sale: PavoSale = {
    ...ticketToSale(order.ticket, order.methodId, order.partialItems),
    SkipAmountCash: device.SkipAmountCash,
    AskCustomer: device.AskCustomer,
    TryAgainOnPaymentFailure: device.TryAgainOnPaymentFailure,
    ShowCreditCardMenu: device.ShowCreditCardMenu,
    CardReadTimeout: device.CardReadTimeout,
    OrderNo: orderNo,
    ...(order.party && { CustomerParty: order.party }),
    PaymentInformations: null,
    AllowedPaymentMediators: null,
  };
  return order.methodId === GUEST_CHOOSES
    ? { ...sale, AllowedPaymentMediators: toAllowedMediators(chosen, order.options) }
    : { ...sale, ...toPayments(order, chosen, amountToPay(sale)) };
}

function toPayments(
  { savedPayment, paymentType }: SaleOrder,
  chosen: PavoPaymentOption | null,
  Amount: number,
): Partial<PavoSale> {
  if (paymentType?.type && paymentType.type > LAST_OWN_TYPE) {
    const { type, mediator, code } = paymentType;
    return {
      ExternalPayments: [
        { Type: type, Mediator: mediator ?? 0, Brand: code ?? 0, Amount, CurrencyCode: 'TRY' },
      ],
    };
  }
  const Mediator =
    MEDIATOR_BY_METHOD[String(savedPayment?.method?.value)] ||
    savedPayment?.mediator ||
    Number(chosen?.mediator) ||
    1;
  return {
    PaymentInformations: [
      {
        CurrencyCode: 'TRY',
        ExchangeRate: 1,
        Mediator,
        Amount,
        GivenAmount: Amount,
        ExternalReferenceText: '',
      },
    ],
  };
}
