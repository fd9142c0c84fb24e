import { derived, facade } from '@/core/store/facade';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';

export const useCart = facade(usePaymentCartStore, (cart) => ({
  items: cart.cartItems,
  subtotal: cart.cartTotal,
  total: cart.cartGrandTotal,
  discount: cart.cartDiscount,
  tax: cart.cartTax,
  itemCount: cart.cartItems.reduce((count, { quantity }) => count + quantity, 0),
}));

const activeCurrencies = derived((currencies: Currency[]) => currencies.filter(({ isActive }) => isActive));
const activePaymentTypes = derived((types: PaymentType[]) => types.filter(({ isActive }) => isActive));

/** The branch's payment types and currencies. */
export const usePayment = facade(usePaymentCartStore, (cart) => ({
  currencies: cart.paymentCurrencies,
  paymentTypes: cart.paymentTypes,
  defaultCurrency: cart.paymentDefaultCurrency,
  loading: cart.paymentLoading,
  error: cart.paymentError,
  activeCurrencies: activeCurrencies(cart.paymentCurrencies),
  activePaymentTypes: activePaymentTypes(cart.paymentTypes),
}));
