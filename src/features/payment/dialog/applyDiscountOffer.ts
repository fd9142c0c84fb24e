import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import { discountService } from '@/data/tickets/discountService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { isAlreadyPaid } from '@/data/tickets/writes/addOnce';
import { expectOutcome } from '@/data/tickets/writes/unconfirmedWrites';
import { getDefaultCurrencyId } from '@/features/ticket/discounts/defaultCurrency';
import type { DiscountOption } from '@/features/ticket/discounts/discountOptions';
import { withSharedTicketLock } from '@/features/ticket/saleVisit';
import { storeTicket } from '@/features/ticket/sending/storeTicket';
import { checkAmountDue } from '../flow/checkAmountDue';
import { usePaymentCartStore } from '../flow/paymentCartStore';
import { pavoService } from '../terminal/pavoService';
import { cancelDiscounts, changeEditedTicket, findEditedTicket } from './editedTicketChanges';

export interface DiscountOptions {
  ticket: Ticket;
  currencyId?: string;
  /** Reloads the ticket being edited. */
  onSuccess: () => unknown;
  /** Called when the discount leaves nothing to pay. */
  onPaymentClose?: () => unknown;
  /** Stores a new ticket and returns its id, or null after showing the error. */
  onSaveTicket?: () => Promise<string | null | undefined>;
}

const cart = usePaymentCartStore.getState;

export const findDiscountCurrencyId = ({ currencyId, ticket }: DiscountOptions): string | undefined =>
  currencyId || ticket.currencyId || getDefaultCurrencyId();

/** Replaces the ticket's discounts of the offer's type. Returns false if the offer can be tried again. */
export async function applyDiscountOffer(offer: DiscountOption, options: DiscountOptions): Promise<boolean> {
  // The dialog can be closed meanwhile; the flag and the lock keep payments and other discounts out.
  if (cart().ppIsDeletingDiscount) return false;
  cart().setPpIsDeletingDiscount(true);
  let isDone = false;
  try {
    await withSharedTicketLock(async () => {
      isDone = await apply(offer, options);
    });
  } catch (error) {
    const text = errorText(error, 'İndirim kaydedilirken hata olustu');
    const isPaid = isAlreadyPaid(text);
    getAlertService().error(isPaid ? 'Bu adisyon zaten ödenmiş.' : text);
    if (isPaid) await options.onSuccess();
    isDone = isPaid;
  } finally {
    cart().setPpIsDeletingDiscount(false);
  }
  return isDone;
}

async function apply({ type, value }: DiscountOption, options: DiscountOptions): Promise<boolean> {
  const currencyId = findDiscountCurrencyId(options);
  if (!currencyId)
    throw new Error('Para birimi seciniz. İndirim uygulanabilmesi icin para birimi zorunludur.');
  const ticket = await store(options);
  const ticketId = ticket?.id;
  if (!ticketId || !(await pavoService.ruleOutEarlierCharge(ticketId))) return false;

  // Another till's discount would add up with this one, and the offers were computed for the old amount.
  const change = options.ticket.id ? await checkAmountDue({ ...ticket, id: ticketId }) : null;
  if (change?.status === 'paidElsewhere') throw new Error('The ticket is already paid');
  if (change) return true;

  const endChange = expectOutcome(ticket, { settles: ticketId });
  try {
    await cancelDiscounts(ticketId, ticket.discounts?.filter((own) => own.discountType === type) ?? []);
    const { discountId } = await discountService.applyDiscount(ticketId, type, value, currencyId);
    changeEditedTicket(ticketId, ({ discounts = [] }) => ({
      discounts: [
        ...discounts.filter((own) => own.discountType !== type),
        { id: discountId, discountType: type, value },
      ],
    }));
  } finally {
    endChange(true);
    // Also after a failure, which may have come after an earlier discount was cancelled.
    await options.onSuccess();
  }

  const discounted = findEditedTicket(ticketId);
  if (discounted && discounted.remainingAmount <= 0) await options.onPaymentClose?.();
  return true;
}

/** The server computes the discount, so it needs all lines first. */
async function store({ ticket, onSaveTicket }: DiscountOptions): Promise<Ticket | null> {
  if (ticket.id) {
    const stored = await storeTicket(ticket);
    if (!stored) throw new Error('Gonderilmemis urunler kaydedilemedi. İndirim uygulanamıyor.');
    return stored;
  }
  if (!onSaveTicket) throw new Error('Once adisyonu kaydedin. Adisyon olusturulmadan indirim uygulanamaz.');
  const id = await onSaveTicket();
  return id ? { ...ticket, id } : null;
}
