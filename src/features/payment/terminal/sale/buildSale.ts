import { hasMethod } from '@/data/payments/paymentKinds';
import type { SavedTicket, TicketPayment } from '@/data/tickets/ticketTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { amountToPay, ticketToSale } from '../conversion/ticketToSale';
import { getCustomerParty } from '../customerParty';
import type { PavoSale } from '../model/saleTypes';
import { usePavoStore } from '../pavoStore';
import type { PartialPaymentItem, PavoPaymentOption, PavoSettings } from '../pavoTypes';
import { toAllowedMediators } from './paymentOptions';

/** The method id with which the guest chooses the means of payment on the terminal. */
export const GUEST_CHOOSES = -1;

/** Payment types above this `type` are settled outside the terminal. */
const LAST_OWN_TYPE = 2;

/** One payment, complete with what it charges. */
export interface SaleOrder {
  ticket: SavedTicket;
  /** `GUEST_CHOOSES`, or the method of `payment`. */
  methodId: number;
  /** Has the type that the user chose. Null if the guest chooses it on the terminal. */
  payment: TicketPayment | null;
  /** What to charge; empty for the whole ticket. */
  items: PartialPaymentItem[];
  /** The types that the guest may choose from. */
  options: PavoPaymentOption[];
}

/** For callers that keep the payment in the stores. Null if another ticket is being edited. */
export function readOrder(
  ticketId: string,
  methodId: number,
  options: PavoPaymentOption[],
): SaleOrder | null {
  const ticket = useTicketProductSelectionStore.getState().tktCurrentTicket;
  if (!ticket || ticket.id !== ticketId) return null;
  return {
    ticket: { ...ticket, id: ticketId },
    methodId,
    payment: methodId === GUEST_CHOOSES ? null : usePaymentCartStore.getState().ppSavePayment,
    items: usePavoStore.getState().pavoPartialPaymentItems,
    options,
  };
}

export function buildSale(
  order: SaleOrder,
  chosen: PavoPaymentOption | null,
  device: PavoSettings,
  orderNo: string,
): PavoSale {
  const party = getCustomerParty(order.ticket.id);
  const sale: PavoSale = {
    ...ticketToSale(order.ticket, order.methodId, order.items),
    SkipAmountCash: device.SkipAmountCash,
    AskCustomer: device.AskCustomer,
    TryAgainOnPaymentFailure: device.TryAgainOnPaymentFailure,
    ShowCreditCardMenu: device.ShowCreditCardMenu,
    CardReadTimeout: device.CardReadTimeout,
    OrderNo: orderNo,
    ...(party && { CustomerParty: party }),
    PaymentInformations: null,
    AllowedPaymentMediators: null,
  };
  return order.methodId === GUEST_CHOOSES
    ? { ...sale, AllowedPaymentMediators: toAllowedMediators(chosen, order.options) }
    : { ...sale, ...toPayments(order, chosen, amountToPay(sale)) };
}

function toPayments(
  { payment }: SaleOrder,
  chosen: PavoPaymentOption | null,
  Amount: number,
): Partial<PavoSale> {
  const { paymentTypes } = usePaymentCartStore.getState();
  const paymentType = paymentTypes.find(({ id }) => id === payment?.paymentTypeId);
  if (paymentType?.type && paymentType.type > LAST_OWN_TYPE) {
    const { type, mediator, code } = paymentType;
    return {
      ExternalPayments: [
        { Type: type, Mediator: mediator ?? 0, Brand: code ?? 0, Amount, CurrencyCode: 'TRY' },
      ],
    };
  }
  const Mediator = toOwnMediator(payment) || Number(chosen?.mediator) || 1;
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

function toOwnMediator(payment: TicketPayment | null): number | undefined {
  if (!payment) return undefined;
  if (hasMethod(payment, 'Cash')) return 1;
  return hasMethod(payment, 'CreditCard') ? 2 : payment.mediator;
}
