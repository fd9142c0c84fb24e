import type { Ticket, TicketPayment } from '../tickets/ticketTypes';
import type { PaymentType, PaymentTypeMethod } from './paymentTypes';

const METHOD_NUMBERS = { Cash: 1, CreditCard: 2, FoodCard: 3 } as const;
const NO_PAYMENT_METHOD = 5;
const OTHER_PAYMENT_CODE = 98;

export type QuickPaymentMethod = keyof typeof METHOD_NUMBERS;

/** The cloud sends a method as its name or as its number, which may be a text. */
export const hasMethod = ({ method }: Pick<PaymentType, 'method'>, name: QuickPaymentMethod): boolean =>
  method?.value === name || Number(method?.value) === METHOD_NUMBERS[name];

/** A payment type, or its copy for the terminal. */
interface CodedType {
  code?: number | string;
  name?: string;
  mediator?: number | string;
  type?: number | string;
  method?: Partial<PaymentTypeMethod>;
}

/** "Other payments" have their own button and never go to the terminal. */
export const isOtherPaymentType = ({ code }: CodedType): boolean => code === OTHER_PAYMENT_CODE;

/** Charged to the customer's account, never on the terminal. */
export const isAccountPayment = (typeName?: string): boolean => typeName === 'Cari';

export const isOpenAccountType = ({ name }: CodedType): boolean => name === 'Açık Hesap';

export const isNoPaymentType = ({ name, method }: CodedType): boolean =>
  method?.value === 'NoPayment' || method?.id === NO_PAYMENT_METHOD || name === 'Ödenmez';

/** No money changes hands, so the ticket must name the customer who owes it. */
export const needsCustomer = (type: CodedType): boolean => isOpenAccountType(type) || isNoPaymentType(type);

/** Booked on the customer of the ticket, who therefore must not change. */
export const isDebt = ({ paymentTypeName: name, method }: TicketPayment): boolean =>
  isAccountPayment(name) || needsCustomer({ name, method });

export const hasDebt = ({ payments }: Pick<Ticket, 'payments'>): boolean => Boolean(payments?.some(isDebt));

/** The types that the terminal may take. All others are booked on the cloud. */
export const isTerminalType = (type: CodedType): boolean =>
  !isOtherPaymentType(type) &&
  !isAccountPayment(type.name) &&
  // Without a code of its own the terminal would register a debt as cash.
  (!needsCustomer(type) || Boolean(type.mediator || type.type));

/** "Açık Hesap" and "Ödenmez" also need a customer on the ticket. */
export const isTakenByTerminal = (type: CodedType, customerId?: string | null): boolean =>
  isTerminalType(type) && (Boolean(customerId) || !needsCustomer(type));

/** Other payments and debts have buttons of their own, so they are taken only if there is nothing else. */
export function findTypeOfMethod(
  types: readonly PaymentType[],
  method: QuickPaymentMethod,
): PaymentType | undefined {
  const matching = types.filter((type) => hasMethod(type, method));
  return matching.find(isTerminalType) ?? matching[0];
}
