/*
 * Checks which payment type a terminal payment is booked as, and what the booking control hands to
 * its save callbacks. The cases share the list `TYPES`, whose order matters because several
 * entries can fit one payment. `control` supplies a complete input, so each test names only the
 * fields it is about.
 */
import { makeLine } from '@dev/testing/tickets';
import type { PaymentListRequest } from '@/data/payments/paymentRequests';
import type { PaymentType, ProductPaymentRequest } from '@/data/payments/paymentTypes';
import type { PavoAddedPayment } from '@/features/payment/terminal/model/paymentData';
import { findPaymentType } from './addedPayments';
import { type PartialPaymentControlInput, pavoPartialPaymentControl } from './pavoPartialPaymentControl';

/**
 * The method value appears as a number and as text, so the lookup has to cope with both. 'brand'
 * and 'brand and mediator' share code 30 and are told apart by their mediator.
 */
const TYPES: PaymentType[] = [
  { id: 'card', name: '', method: { id: 2, value: 2 } },
  { id: 'cash', name: '', method: { id: 1, value: 'Cash' } },
  { id: 'brand', name: '', code: 30, mediator: 8 },
  { id: 'brand and mediator', name: '', code: 30, mediator: 9 },
  { id: 'mediator and kind', name: '', mediator: 9, type: 7 },
  { id: 'kind', name: '', type: 6 },
  { id: 'meal', name: '', code: 40, method: { id: 3, value: 'FoodCard' } },
  { id: 'other meal', name: '', code: 41, method: { id: 3, value: 3 } },
];
const BRAND = { PaymentProviderBrandId: 30 };

// Each row gives a payment, the tapped type and the expected type. The tapped 'kind' wins in the
// first row, but 'removed' is not in the list, so the same payment becomes 'cash'. With brand 30,
// mediator 9 finds the exact pair, while mediator 5 fits no entry and leaves 'brand'. Without a
// brand, mediator 9 gives 'mediator and kind', although 'brand and mediator' stands earlier in the
// list. The unlisted type 99 ends as 'card'.
test.each<[PavoAddedPayment, string | undefined, string | undefined]>([
  [{ PaymentTypeId: 1 }, 'kind', 'kind'],
  [{ PaymentTypeId: 1 }, 'removed', 'cash'],
  [{ PaymentTypeId: 2 }, undefined, 'card'],
  [{ PaymentTypeId: 3 }, undefined, 'meal'],
  [{ PaymentTypeId: 3, ExternalPayment: { PaymentProviderBrandId: 41 } }, undefined, 'other meal'],
  [{ PaymentTypeId: 3, ExternalPayment: BRAND }, undefined, 'meal'],
  [{ PaymentTypeId: 7, PaymentMediatorId: 9, ExternalPayment: BRAND }, undefined, 'brand and mediator'],
  [{ PaymentTypeId: 7, PaymentMediatorId: 5, ExternalPayment: BRAND }, undefined, 'brand'],
  [{ PaymentTypeId: 7, PaymentMediatorId: 9 }, undefined, 'mediator and kind'],
  [{ PaymentTypeId: 6, PaymentMediatorId: 8 }, undefined, 'brand'],
  [{ PaymentTypeId: 6 }, undefined, 'kind'],
  [{ PaymentTypeId: 99 }, undefined, 'card'],
])('%j with the tapped type %s is booked as %s', (payment, tapped, expected) => {
  expect(findPaymentType(payment, TYPES, tapped)?.id).toBe(expected);
});

test('a card is not booked as one of the "other payments" that precede it', () => {
  // It has the method id of 'card' and stands first in the list, so a lookup by method id alone
  // would pick it.
  const transfer = { id: 'transfer', name: 'Havale', code: 98, method: { id: 2, value: 'CreditCard' } };
  expect(findPaymentType({ PaymentTypeId: 2 }, [transfer, ...TYPES])?.id).toBe('card');
});

/**
 * `fields` is spread last, so a test can replace any default, such as the currency with null.
 */
const control = (AddedPayments: PavoAddedPayment[], fields: Partial<PartialPaymentControlInput>) =>
  pavoPartialPaymentControl({
    ticketId: 'ticket',
    pavoOrderNo: 'order',
    response: { AddedPayments },
    paymentTypes: TYPES,
    selectedCurrency: { id: 'tl', name: '' },
    ticketProducts: [makeLine({ id: 'line', orderIndex: 1 })],
    ticketRemainingAmount: 150,
    ticketIsPaid: false,
    paySelectedTicketItems: [],
    ...fields,
  });

test('saves only the completed payments, and nothing without one or without a currency', async () => {
  const onSavePaymentList = jest.fn(async (_: PaymentListRequest) => true);
  // Statuses 2 and 4 count as completed in this test and 3 does not.
  const cash = { StatusId: 2, PaymentTypeId: 1, ConvertedTotal: 100 };
  const declined = { ...cash, StatusId: 3 };
  await control([declined], { onSavePaymentList });
  await control([cash], { onSavePaymentList, selectedCurrency: null });
  await control([cash, declined, { StatusId: 4, PaymentTypeId: 2, Amount: 50 }], { onSavePaymentList });
  // The first call has no completed payment and the second no currency, so only the third reaches
  // the callback. The amounts show both sources: 100 comes from `ConvertedTotal` and 50 from
  // `Amount`.
  expect(onSavePaymentList.mock.calls.map(([request]) => request.payments)).toEqual([
    [
      { paymentTypeId: 'cash', amount: 100 },
      { paymentTypeId: 'card', amount: 50 },
    ],
  ]);
});

test('a payment for chosen lines names them by their server ids', async () => {
  const onSavePaymentWithProducts = jest.fn(async () => true);
  const paid = { ticketProductId: 'tea', orderIndex: 1, quantity: 1, amount: 50 };
  // One chosen line and one completed payment make the counts equal, which selects the product
  // path. The paid line names product 'tea' at order index 1, and the ticket line found there
  // replaces that name with its own id, 'line'.
  await control([{ StatusId: 2, MediatorPaymentReference: 'ref' }], {
    paySelectedTicketItems: [makeLine()],
    paymentWithProducts: { products: [paid] } as ProductPaymentRequest,
    onSavePaymentWithProducts,
  });
  expect(onSavePaymentWithProducts).toHaveBeenCalledWith('order', 'ref', [
    { ...paid, ticketProductId: 'line' },
  ]);
});
