import type { BekoBasketItem, BekoPaymentItem } from '@/data/integrations/bekoTypes';
import { type PaymentType, SalePaymentMethod } from '@/data/payments/paymentTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { BekoPaymentType } from '../bekoModel';

/** Payment type codes from here on name an operator, such as a meal card company. */
const FIRST_OPERATOR_CODE = 1000;

const TYPE_BY_METHOD = new Map<unknown, BekoPaymentType>([
  [SalePaymentMethod.CreditCard, BekoPaymentType.CreditCard],
  [SalePaymentMethod.FoodCard, BekoPaymentType.FoodCard],
  [SalePaymentMethod.Credit, BekoPaymentType.Account],
]);

export const createBekoItem = (
  line: Pick<TicketItem, 'productName' | 'price' | 'quantity' | 'vatRate'>,
): BekoBasketItem => ({
  name: line.productName ?? '',
  price: line.price * 100,
  quantity: line.quantity * 1000,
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
    amount: amount * 100,
    type: TYPE_BY_METHOD.get(methodValue) ?? BekoPaymentType.Cash,
  };
  if (!code || code < 0) return item;
  return code < FIRST_OPERATOR_CODE ? { ...item, type: code } : { ...item, operatorId: code };
}

export const createPaymentItem = ({ name, method, code }: PaymentType, amount: number): BekoPaymentItem =>
  createBekoPaymentItem(name, method?.value, code, amount);
