import { toDecimals } from '@/core/utils/amounts';
import type { BekoBasketItem, BekoPaymentItem } from '@/data/integrations/providers/bekoTypes';
import { type PaymentType, SalePaymentMethod } from '@/data/payments/paymentTypes';
import { lineTotal } from '@/data/tickets/ticketTotals';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { BekoPaymentType } from '../bekoModel';

/** Payment type codes from here on name an operator, such as a meal card company. */
const FIRST_OPERATOR_CODE = 1000;

const TYPE_BY_METHOD = new Map<unknown, BekoPaymentType>([
  [SalePaymentMethod.CreditCard, BekoPaymentType.CreditCard],
  [SalePaymentMethod.FoodCard, BekoPaymentType.FoodCard],
  [SalePaymentMethod.Credit, BekoPaymentType.Account],
]);

/** Removes floating-point error (19.99 * 100 is below 1999), but keeps a real fraction, as in a price per gram. */
export const toKurus = (amount: number): number => toDecimals(amount * 100, 4);

/** The price includes the properties that are charged separately. */
export const createBekoItem = (line: TicketItem): BekoBasketItem => ({
  name: line.productName ?? '',
  price: toKurus(lineTotal(line, 1)),
  quantity: toDecimals(line.quantity * 1000, 4),
  unit: 'Adet',
  taxPercent: line.vatRate ?? 0,
});

export function createBekoPaymentItem(
  description: string,
  methodValue: string | number | undefined,
  code: number | undefined,
  amount: number,
): BekoPaymentItem {
  const item = {
    description,
    amount: toKurus(amount),
    type: TYPE_BY_METHOD.get(methodValue) ?? BekoPaymentType.Cash,
  };
  if (!code || code < 0) return item;
  return code < FIRST_OPERATOR_CODE ? { ...item, type: code } : { ...item, operatorId: code };
}

export const createPaymentItem = ({ name, method, code }: PaymentType, amount: number): BekoPaymentItem =>
  createBekoPaymentItem(name, method?.value, code, amount);
