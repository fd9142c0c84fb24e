import { createProcessTime } from '@/core/utils/dates';
import { QUIET, restCalls, uri } from '../restCalls';
import { getDiscountAmount } from './ticketTotals';
import type { Discount } from './ticketTypes';
import { changeOnce, type TicketChange } from './writes/changeOnce';
import { toStoredId } from './writes/payOnce';

const { call } = restCalls('transactions', 'Sale');

type Check = TicketChange['isOutdated'];

/** `isOutdated` receives the ticket as it is just before the request, and returns true if nothing must be sent. */
export const discountService = {
  /** Throws an error with a message for the user if the discount was not applied, but not if it was outdated. */
  applyDiscount: async (
    ticketId: string,
    discountType: string,
    value: number,
    currencyId: string,
    isOutdated?: Check,
  ): Promise<{ success: boolean; discountId?: string }> => {
    if (!currencyId) {
      throw new Error('Para birimi seçilmedi. İndirim uygulanabilmesi için para birimi zorunludur.');
    }
    const body = { value, processTime: createProcessTime(), currencyId };
    const options = { logData: { ticketId, discountType, value } };
    const { status, response } = await changeOnce(ticketId, {
      send: () => call('post', discountsOf(ticketId, discountType), body, options),
      // A ticket has one discount of each type.
      isApplied: ({ discounts = [] }) =>
        discounts.some((own) => own.discountType === discountType && own.value === value),
      isOutdated,
      settles: ticketId,
    });
    if (status === 'failed') throw new Error(response?.error || 'İndirim uygulanırken hata oluştu');
    return { success: status !== 'outdated', discountId: toStoredId(response?.data) };
  },
  /** Throws like `applyDiscount`. */
  cancelDiscount: async (ticketId: string, discountId: string, isOutdated?: Check): Promise<boolean> => {
    const { status, response } = await changeOnce(ticketId, {
      send: () => call('delete', discountToDelete(ticketId, discountId)),
      isApplied: ({ discounts = [] }) => !discounts.some(({ id }) => id === discountId),
      isDeletion: true,
      isOutdated,
    });
    if (status === 'failed') throw new Error(response?.error || 'İndirim silinirken hata oluştu');
    return status !== 'outdated';
  },
  getDiscountAmount,
  getTotalDiscountAmount: (discounts: Discount[] | null | undefined, base: number) =>
    (discounts ?? []).reduce((total, discount) => total + getDiscountAmount(discount, base), 0),
  syncDiscountsAfterAdjustment,
};

/**
 * Replaces the server's discounts with the adjusted ones.
 * Throws after the last one if any step failed, because the ticket may then lack a discount.
 */
async function syncDiscountsAfterAdjustment(
  ticketId: string,
  discounts: Discount[],
  defaultCurrencyId?: string,
): Promise<void> {
  if (!ticketId) return;
  let refusal: string | undefined;
  for (const { id, discountType, value, currency } of discounts) {
    if (!id) continue;
    const options = { ...QUIET, logData: { ticketId, discountId: id } };
    const removal = await call('delete', discountToDelete(ticketId, id), undefined, options);
    if (!removal.success) {
      refusal ??= removal.error;
      continue;
    }
    const currencyId = currency?.id || defaultCurrencyId;
    const body = { value, processTime: createProcessTime(), ...(currencyId ? { currencyId } : {}) };
    const renewal = await call('post', discountsOf(ticketId, discountType), body, {
      ...options,
      failureText: 'İndirim senkronizasyon hatası',
    });
    if (!renewal.success) refusal ??= renewal.error;
  }
  if (refusal !== undefined) throw new Error(refusal);
}

const discountsOf = (ticketId: string, discountType: string) =>
  uri`tickets/${ticketId}/discounts?discountType=${discountType}`;
const discountToDelete = (ticketId: string, discountId: string) =>
  uri`tickets/${ticketId}/discounts/${discountId}?processTime=${createProcessTime()}`;
