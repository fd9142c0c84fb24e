import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { createProcessTime } from '@/core/utils/dates';
import { QUIET, restCalls, uri } from '../restCalls';
import { addOnce } from './addOnce';
import { getDiscountAmount } from './ticketTotals';
import type { Discount } from './ticketTypes';

const { call } = restCalls('transactions', 'Sale');

export const discountService = {
  /** Raises with a text for the user when the discount was not applied. */
  applyDiscount: async (
    ticketId: string,
    discountType: string,
    value: number,
    currencyId: string,
  ): Promise<{ success: true; discountId?: string }> => {
    if (!currencyId) {
      throw new Error('Para birimi seçilmedi. İndirim uygulanabilmesi için para birimi zorunludur.');
    }
    const result = await addOnce({
      call,
      ticketId,
      path: discountsOf(ticketId, discountType),
      body: { value, processTime: createProcessTime(), currencyId },
      // A ticket has one discount of each type.
      find: ({ discounts }) =>
        discounts?.find((own) => own.discountType === discountType && own.value === value)?.id,
      remove: (id) => call('delete', discountToDelete(ticketId, id)),
    });
    if (!result.success) throw new Error(result.error || 'İndirim uygulanırken hata oluştu');
    const { data } = result;
    return { success: true, discountId: typeof data === 'string' ? data : data?.data };
  },
  /** Raises like `applyDiscount`. */
  cancelDiscount: async (ticketId: string, discountId: string): Promise<true> => {
    const result = await call('delete', discountToDelete(ticketId, discountId));
    if (!result.success) throw new Error(result.error || 'İndirim silinirken hata oluştu');
    return true;
  },
  getDiscountAmount,
  getTotalDiscountAmount: (discounts: Discount[] | null | undefined, base: number) =>
    (discounts ?? []).reduce((total, discount) => total + getDiscountAmount(discount, base), 0),
  syncDiscountsAfterAdjustment,
};

/**
 * Puts the adjusted discounts in the place of those the cloud has.
 * Raises after the last one when the cloud refused any: it has then lost a discount.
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
    const removal = await call('delete', discountToDelete(ticketId, id), undefined, QUIET);
    // Without an answer it may be gone all the same.
    if (isOutcomeUnknown(removal)) refusal ??= removal.error;
    if (!removal.success) continue;
    const currencyId = currency?.id || defaultCurrencyId;
    const body = { value, processTime: createProcessTime(), ...(currencyId ? { currencyId } : {}) };
    const renewal = await call('post', discountsOf(ticketId, discountType), body, {
      ...QUIET,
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
