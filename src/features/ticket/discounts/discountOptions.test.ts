/*
 * Checks how generateDiscountOptions turns a typed number into offers, one table row per rule. A
 * row gives the number, the ticket and the expected offers as text lines, in the order percentage,
 * amount, automatic rounding. The rows cover which earlier discounts are added back, when an offer
 * is switched off and how fractions of a kuruş are rounded.
 */
import { generateDiscountOptions } from './discountOptions';

/**
 * Flattens an offer to one line so that a row stays readable. `value` and `remaining` are joined
 * as raw numbers, such as 8.27, while name and description are already formatted with a decimal
 * comma, such as 8,28. `id`, `type`, `calculatedAmount` and `selected` are not compared.
 */
const offersOf = (typed: number, ticket: Parameters<typeof generateDiscountOptions>[1]) =>
  generateDiscountOptions(typed, ticket).map(({ name, description, value, remaining, disabled }) =>
    [name, description, value, remaining, disabled ? 'off' : 'on'].join(' | '),
  );

// In the second row the 10 % discount took 20 off 200 and the fixed one 30, which left 150. Typing
// 100 as a percentage gives 150 + 20 - 200, below zero, so it reads 0 and is off. As an amount it
// gives 150 + 30 - 100 = 80, and as the final total it needs a discount of 80. An offer out of
// range shows 0 ₺ in its texts but keeps its computed value, such as -50 for 150 typed on a bill
// of 100.
test.each([
  {
    rule: 'a number is a percentage, an amount or what is to be paid',
    typed: 10,
    ticket: { totalAmount: 100, remainingAmount: 100 },
    offers: [
      '% 10 İskonto | 10 ₺ İndirim | 10 | 90 | on',
      '10 ₺ Yuvarlama | 10 ₺ İndirim | 10 | 90 | on',
      '10 ₺ Otomatik Yuvarlama | 90 ₺ İndirim | 90 | 10 | on',
    ],
  },
  {
    rule: 'each offer adds back only the discounts that it replaces',
    typed: 100,
    ticket: {
      totalAmount: 200,
      remainingAmount: 150,
      discounts: [
        { discountType: 'Rate' as const, value: 10 },
        { discountType: 'Amount' as const, value: 30 },
      ],
    },
    offers: [
      '% 100 İskonto | 200 ₺ İndirim | 100 | 0 | off',
      '100 ₺ Yuvarlama | 100 ₺ İndirim | 100 | 80 | on',
      '100 ₺ Otomatik Yuvarlama | 80 ₺ İndirim | 80 | 100 | on',
    ],
  },
  {
    rule: 'a percentage replaces the one that was given',
    typed: 50,
    ticket: {
      totalAmount: 100,
      remainingAmount: 90,
      discounts: [{ discountType: 'Rate' as const, value: 10 }],
    },
    offers: [
      '% 50 İskonto | 50 ₺ İndirim | 50 | 50 | on',
      '50 ₺ Yuvarlama | 50 ₺ İndirim | 50 | 40 | on',
      '50 ₺ Otomatik Yuvarlama | 40 ₺ İndirim | 40 | 50 | on',
    ],
  },
  {
    rule: 'what leaves nothing to pay is not offered',
    typed: 100,
    ticket: { totalAmount: 100, remainingAmount: 100 },
    offers: [
      '% 100 İskonto | 100 ₺ İndirim | 100 | 0 | off',
      '100 ₺ Yuvarlama | 100 ₺ İndirim | 100 | 0 | off',
      '100 ₺ Otomatik Yuvarlama | 0 ₺ İndirim | 0 | 100 | off',
    ],
  },
  {
    rule: 'less than a kuruş is nothing to pay',
    typed: 100,
    ticket: {
      totalAmount: 333.33,
      remainingAmount: 300,
      discounts: [{ discountType: 'Rate' as const, value: 10 }],
    },
    offers: [
      '% 100 İskonto | 333,33 ₺ İndirim | 100 | 0 | off',
      '100 ₺ Yuvarlama | 100 ₺ İndirim | 100 | 200 | on',
      '100 ₺ Otomatik Yuvarlama | 200 ₺ İndirim | 200 | 100 | on',
    ],
  },
  {
    rule: 'rounding takes a fraction of a kuruş off as well',
    typed: 1100,
    ticket: {
      totalAmount: 1142.55,
      remainingAmount: 1108.2735,
      discounts: [{ discountType: 'Rate' as const, value: 3 }],
    },
    offers: [
      '0 ₺ İskonto | 0 ₺ İndirim | 1100 | 0 | off',
      '1.100 ₺ Yuvarlama | 1.100 ₺ İndirim | 1100 | 8.27 | on',
      '1.100 ₺ Otomatik Yuvarlama | 8,28 ₺ İndirim | 8.28 | 1100 | on',
    ],
  },
  {
    rule: 'a number out of range reads 0',
    typed: 150,
    ticket: { totalAmount: 100, remainingAmount: 100 },
    offers: [
      '0 ₺ İskonto | 0 ₺ İndirim | 150 | 0 | off',
      '0 ₺ Yuvarlama | 0 ₺ İndirim | 150 | 0 | off',
      '0 ₺ Otomatik Yuvarlama | 0 ₺ İndirim | -50 | 150 | off',
    ],
  },
  {
    rule: 'a percentage may be a higher number than the bill has lira',
    typed: 50,
    ticket: { totalAmount: 45, remainingAmount: 45 },
    offers: [
      '% 50 İskonto | 22,5 ₺ İndirim | 50 | 22.5 | on',
      '0 ₺ Yuvarlama | 0 ₺ İndirim | 50 | 0 | off',
      '0 ₺ Otomatik Yuvarlama | 0 ₺ İndirim | -5 | 50 | off',
    ],
  },
  {
    rule: 'a discount can be replaced when it left less to pay than the new one',
    typed: 60,
    ticket: {
      totalAmount: 100,
      remainingAmount: 20,
      discounts: [{ discountType: 'Amount' as const, value: 80 }],
    },
    offers: [
      '% 60 İskonto | 60 ₺ İndirim | 60 | 0 | off',
      '60 ₺ Yuvarlama | 60 ₺ İndirim | 60 | 40 | on',
      '60 ₺ Otomatik Yuvarlama | 40 ₺ İndirim | 40 | 60 | on',
    ],
  },
  { rule: 'a paid ticket gets no offer', typed: 10, ticket: { totalAmount: 100, isPaid: true }, offers: [] },
])('$rule', ({ typed, ticket, offers }) => {
  // The order and number of offers count too, so a paid ticket must give an empty list, not
  // disabled offers.
  expect(offersOf(typed, ticket)).toEqual(offers);
});
