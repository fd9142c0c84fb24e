/*
 * Checks the discount arithmetic, the renewal of a ticket's discounts after an adjustment, and
 * what `applyDiscount` reports when the currency is missing or the response gets lost. The HTTP
 * service is replaced by spies, so the tests count requests and choose their answers.
 */
import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { makeTicket } from '@dev/testing/tickets';
import { httpService } from '@/core/http/httpService';
import { discountService } from './discountService';
import type { Discount } from './ticketTypes';

const discounts: Discount[] = ['d1', 'd2', 'd3'].map((id) => ({ id, discountType: 'Amount', value: 10 }));

test.each([
  { discount: { discountType: 'Rate', value: 10 } as const, amount: 25 },
  { discount: { discountType: 'Amount', value: 10 } as const, amount: 10 },
  { discount: { discountType: 'Amount' } as const, amount: 0 },
  { discount: null, amount: 0 },
])('$discount takes $amount off 250', ({ discount, amount }) => {
  // A rate of 10 takes 250 * 10 / 100 = 25, and a discount without a value takes nothing.
  expect(discountService.getDiscountAmount(discount, 250)).toBe(amount);
});

// A refused delete skips the post for d1, which leaves those for d2 and d3. A refused post has
// been sent all the same, so it counts among the three.
test.each([
  { refused: 'delete', posts: 2 },
  { refused: 'post', posts: 3 },
] as const)('posts every deleted discount again, and throws if a $refused is refused', async (step) => {
  jest.spyOn(httpService, 'delete').mockResolvedValue(answer());
  const post = jest.spyOn(httpService, 'post').mockClear().mockResolvedValue(answer());
  // Only the first call is refused; later ones get the answer set above.
  jest.spyOn(httpService, step.refused).mockResolvedValueOnce(refusal('Adisyon kapalı'));

  const renewal = discountService.syncDiscountsAfterAdjustment('t1', discounts, 'try');
  await expect(renewal).rejects.toThrow('Adisyon kapalı');
  expect(post).toHaveBeenCalledTimes(step.posts);
  // The discounts have no currency of their own, so the default "try" is sent.
  expect(post.mock.calls[1]![1]).toMatchObject({ value: 10, currencyId: 'try' });
});

test('no discount is sent without a currency', async () => {
  const post = jest.spyOn(httpService, 'post').mockClear();
  await expect(discountService.applyDiscount('t1', 'Rate', 10, '')).rejects.toThrow('Para birimi seçilmedi');
  expect(post).not.toHaveBeenCalled();
});

test.each<[string, Discount[], boolean]>([
  ['the discount', [{ id: 'd1', discountType: 'Rate', value: 10 }], true],
  ['one of another value', [{ id: 'd1', discountType: 'Rate', value: 5 }], false],
  ['one of another type', [{ id: 'd1', discountType: 'Amount', value: 10 }], false],
])('after a lost response the ticket has %s', async (_case, stored, isApplied) => {
  jest.spyOn(httpService, 'post').mockResolvedValue(noAnswer);
  // The ticket read after the lost response decides: the discount counts as applied only if both
  // type and value match.
  jest.spyOn(httpService, 'get').mockResolvedValue(answer(makeTicket({ id: 't1', discounts: stored })));
  // `applyDiscount` throws when the discount was not applied, so a rejection is turned into false.
  const applied = discountService.applyDiscount('t1', 'Rate', 10, 'try').then(
    ({ success }) => success,
    () => false,
  );
  expect(await applied).toBe(isApplied);
});
