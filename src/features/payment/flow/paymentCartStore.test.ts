/*
 * Checks the payment cart store through its public actions: what is written to storage, how the
 * default currency follows the list, what a reset leaves alone, how a failed read ends and how the
 * cart totals are computed. HTTP answers are mocked, while storage is read back through
 * AsyncStorage.
 */
import { answer, refusal } from '@dev/testing/answers';
import AsyncStorage from '@react-native-async-storage/async-storage';
import { waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { usePaymentCartStore } from './paymentCartStore';

/**
 * This is the getter, not a snapshot. Call it again after an action to see the new state.
 */
const cart = usePaymentCartStore.getState;
const lira = { id: 'try', name: 'Lira', isDefault: true };
const euro = { id: 'eur', name: 'Euro' };

test('persists only the payment types and currencies', async () => {
  initializeStorage(nativeStorageAdapter);
  cart().setPaymentInitBatch({ currencies: [euro, lira], paymentTypes: [{ id: 'cash', name: 'Nakit' }] });
  cart().setPpIsOtherPayment(true);
  await waitFor(async () => {
    // The state is stored as a JSON string inside a JSON string, hence the two parses. Writing is
    // asynchronous, so the check is repeated until it passes.
    const stored = JSON.parse(JSON.parse((await AsyncStorage.getItem('zuvori-paymentCart')) ?? '""'));
    // An exact match, so the other-payment flag set above would fail the test if it were stored.
    // Lira is the default although euro comes first, because it is marked.
    expect(stored.state).toEqual({
      paymentCurrencies: [euro, lira],
      paymentTypes: [{ id: 'cash', name: 'Nakit' }],
      paymentDefaultCurrency: lira,
    });
  });
});

test('has no default currency unless one is marked', () => {
  cart().setPaymentCurrencies([euro]);
  expect(cart().paymentDefaultCurrency).toBeNull();
});

test('resets only the payment selection after a payment', () => {
  cart().setPpAmount(50);
  cart().setPpIsQuickPayProcessing(true);
  cart().resetPaymentData();
  expect(cart()).toMatchObject({ ppAmount: 0, ppIsQuickPayProcessing: true });
});

test('a failed read keeps the list and sets the error', async () => {
  cart().setPaymentCurrencies([lira]);
  jest.spyOn(httpService, 'get').mockResolvedValueOnce(refusal(''));
  // A failed read resolves to null instead of throwing, so callers have to check the result.
  expect(await cart().fetchPaymentCurrencies()).toBeNull();
  expect(cart()).toMatchObject({ paymentCurrencies: [lira], paymentError: 'Para birimleri alınamadı' });
  jest.spyOn(httpService, 'get').mockResolvedValueOnce(answer([euro, lira]));
  expect(await cart().fetchPaymentCurrencies()).toHaveLength(2);
  expect(cart()).toMatchObject({ paymentDefaultCurrency: lira, paymentError: null, paymentLoading: false });
});

// Two kebabs at 10 and a tea at 5 make 25. The discount leaves 20, and 18% tax of 3.6 brings it to
// 23.6. Setting the kebab's quantity to 0 removes its entry, so only the tea's 5 remains.
test('computes tax on the discounted amount', () => {
  const kebab = { id: 'kebab', name: 'Kebap', price: 10 };
  for (const product of [kebab, { id: 'tea', name: 'Çay', price: 5 }, kebab]) cart().addToCart(product);
  cart().setCartDiscount(5);
  expect(cart()).toMatchObject({ cartTotal: 25, cartGrandTotal: 23.6 });
  cart().updateCartQuantity('kebab', 0);
  expect(cart()).toMatchObject({ cartItems: [{ quantity: 1 }], cartTotal: 5 });
});
