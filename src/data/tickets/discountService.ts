import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { createProcessTime } from '@/core/utils/dates';
import { QUIET, restCalls, uri } from '../restCalls';
import { getDiscountAmount } from './ticketTotals';
import type { Discount } from './ticketTypes';
import { addOnce, toRequestKey } from './writes/addOnce';
import { trackWrite } from './writes/unconfirmedWrites';

const { call } = restCalls('transactions', 'Sale');

export const discountService = {
  /** Throws an error with a message for the user if the discount was not applied. */
  applyDiscount: async (
    ticketId: string,
    discountType: string,
    value: number,
    currencyId: string,
  ): Promise<{ success: true; discountId?: string }> => {
    if (!currencyId) {
      throw new Error('Para birimi seçilmedi. İndirim uygulanabilmesi için para birimi zorunludur.');
    }
    const path = discountsOf(ticketId, discountType);
    const body = { value, processTime: createProcessTime(), currencyId };
    const result = await addOnce(
      { kind: 'discount', ticketId, request: toRequestKey(path, body), discountType, value },
      () => call('post', path, body, { logData: { ticketId, discountType, value } }),
    );
    if (result.status === 'saved') return { success: true, discountId: result.id };
    throw new Error(result.error || 'İndirim uygulanırken hata oluştu');
  },
  /** Throws like `applyDiscount`. */
  cancelDiscount: async (ticketId: string, discountId: string): Promise<true> => {
    const result = await trackWrite({ kind: 'change', ticketId }, async (settle) => {
      const response = await call('delete', discountToDelete(ticketId, discountId));
      if (!isOutcomeUnknown(response)) settle();
      return response;
    });
    if (!result.success) throw new Error(result.error || 'İndirim silinirken hata oluştu');
    return true;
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
