import { discountService } from '@/data/tickets/discountService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { getDefaultCurrencyId } from '@/features/ticket/discounts/defaultCurrency';
import type { DiscountOption } from '@/features/ticket/discounts/discountOptions';
import { withSharedTicketLock } from '@/features/ticket/saleVisit';
import { storeTicket } from '@/features/ticket/sending/storeTicket';
import { showFailure } from '@/ui/feedback/showFailure';
import { stopIfAmountChanged } from '../flow/checkAmountDue';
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
    showFailure(error, 'İndirim kaydedilirken hata olustu');
  } finally {
    cart().setPpIsDeletingDiscount(false);
  }
  return isDone;
}

async function apply({ type, value }: DiscountOption, options: DiscountOptions): Promise<boolean> {
  const currencyId = findDiscountCurrencyId(options);
  if (!currencyId)
    throw new Error('Para birimi seciniz. İndirim uygulanabilmesi icin para birimi zorunludur.');
  const ticketId = await store(options);
  if (!ticketId || !(await pavoService.ruleOutEarlierCharge(ticketId))) return false;

  try {
    const ticket = { ...options.ticket, id: ticketId };
    const replaced = ticket.discounts?.filter((own) => own.discountType === type) ?? [];
    // Another till's discount would add up with this one, and the offers were computed for the old amount.
    const shown = await cancelDiscounts(ticket, replaced, stopIfAmountChanged);
    if (!shown) return true;
    const { success, discountId } = await discountService.applyDiscount(
      ticketId,
      type,
      value,
      currencyId,
      (copy) => stopIfAmountChanged(shown, copy),
    );
    if (!success) return true;
    changeEditedTicket(ticketId, ({ discounts = [] }) => ({
      discounts: [...discounts, { id: discountId, discountType: type, value }],
    }));
  } finally {
    // Also after a failure, which may have come after an earlier discount was cancelled.
    await options.onSuccess();
  }

  const discounted = findEditedTicket(ticketId);
  if (discounted && discounted.remainingAmount <= 0) await options.onPaymentClose?.();
  return true;
}

/** The server computes the discount, so it needs all lines first. */
async function store({ ticket, onSaveTicket }: DiscountOptions): Promise<string | null | undefined> {
  if (ticket.id) {
    if (await storeTicket(ticket)) return ticket.id;
    throw new Error('Gonderilmemis urunler kaydedilemedi. İndirim uygulanamıyor.');
  }
  if (onSaveTicket) return onSaveTicket();
  throw new Error('Once adisyonu kaydedin. Adisyon olusturulmadan indirim uygulanamaz.');
}
