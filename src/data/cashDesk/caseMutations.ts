/*
 * Builds the four hooks that book entries and payments on a customer's account. They share one
 * factory and differ in path, direction and texts. Each booking passes through `notifyWhenBooked`
 * and then refreshes that customer's statement.
 */
import { createMutation } from '../createMutation';
import { notifyWhenBooked } from '../payments/paymentEvents';
import { queryKeys } from '../queryKeys';
import { type CallOptions, logged, restCalls } from '../restCalls';
import type { CustomerAccountEntryRequest, CustomerPaymentRequest } from './caseTypes';

const { call } = restCalls('transactions', 'Case');

/**
 * The direction is left out of the input, because each hook fixes it itself.
 */
type AccountEntry = Omit<CustomerAccountEntryRequest, 'type'>;
type Payment = Omit<CustomerPaymentRequest, 'type'>;

/**
 * `Body` must contain `customerId`, which the log data and the refreshed key both need.
 */
const accountMutation = <Body extends { customerId: string }>(
  path: string,
  type: 'Income' | 'Expense',
  failureText: string,
  texts: CallOptions,
) =>
  createMutation({
    // `type` is written after the spread, so it wins over a field of that name in the body. With
    // 'Expense', `{ customerId: 'c1' }` is sent as `{ customerId: 'c1', type: 'Expense' }`.
    write: (body: Body) =>
      notifyWhenBooked(
        call('post', path, { ...body, type }, { ...texts, logData: { customerId: body.customerId } }),
      ),
    refreshes: ({ customerId }: Body) => [queryKeys.caseCustomerTransactions(customerId)],
    failureText,
  });

/**
 * Debiting a customer is booked as 'Expense' and crediting as 'Income', both on the same path.
 */
export const useCaseCreateBorrowingMutation = accountMutation<AccountEntry>(
  'case/account-transactions',
  'Expense',
  'Borclandirma islemi basarisiz',
  logged('Borclandirma islemi basarili', 'Borclandirma islemi basarisiz'),
);

export const useCaseCreateReceivableMutation = accountMutation<AccountEntry>(
  'case/account-transactions',
  'Income',
  'Alacaklandirma islemi basarisiz',
  logged('Alacaklandirma islemi basarili', 'Alacaklandirma islemi basarisiz'),
);

/**
 * Payments use another path: one received is 'Income', one made is 'Expense'.
 */
export const useCaseGetPaymentMutation = accountMutation<Payment>(
  'case/transfer',
  'Income',
  'Odeme alinamadi',
  logged('Odeme alindi', 'Odeme alma basarisiz'),
);

export const useCaseMakePaymentMutation = accountMutation<Payment>(
  'case/transfer',
  'Expense',
  'Odeme yapilamadi',
  logged('Odeme yapildi', 'Odeme yapma basarisiz'),
);
