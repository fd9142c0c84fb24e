/*
 * Holds the payment state that the sale screen, the payment dialog and the terminal flow share, in
 * one store. Its fields fall into definitions that survive a restart, and request flags, dialog
 * state and a product cart that do not. Three action builders receive the same `set` and are
 * merged into one slice. The currency and payment type lists arrive through setters or through
 * reads that report into the shared loading and error fields, and a branch change empties them.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { RejectedResponseError, requestAction } from '@/core/http/requestAction';
import { toList } from '@/core/http/toList';
import { onBranchChanged } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import type { Product } from '@/data/menu/menuTypes';
import { readCurrencies, readPaymentTypes } from '@/data/payments/currencyService';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import type { Currency, PaymentType, ProductPaymentRequest } from '@/data/payments/paymentTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { registerCartCurrencies } from '@/features/ticket/discounts/defaultCurrency';

export interface CartItem {
  product: Product;
  quantity: number;
}

/** Persisted, so the till can take payments after a restart before these lists have loaded. */
const DEFINITIONS = {
  paymentCurrencies: [] as Currency[],
  paymentTypes: [] as PaymentType[],
  paymentDefaultCurrency: null as Currency | null,
};

/**
 * Shared by both list reads, so these fields do not tell which of the two is running or has
 * failed.
 */
const REQUESTS = { paymentLoading: false, paymentError: null as string | null };

/** The amount or the lines being paid. */
const PAYMENT_CHOICE = {
  ppAmount: 0,
  /** The raw keypad input. */
  ppCurrentAmount: '',
  /** Each line holds its selected quantity and amount. */
  ppSelectedPaymentItems: [] as TicketItem[],
  ppPaySelectedTicketItems: [] as TicketItem[],
  ppSelectedTicketItemsTotalAmount: 0,
};

/** State of the payment dialog and the sale screen's payment buttons. */
const PAYMENT_PAGE = {
  ...PAYMENT_CHOICE,
  /** Only the "other payments" are offered. */
  ppIsOtherPayment: false,
  /** A payment waits until the mandatory tags are entered. */
  ppPendingPaymentAfterTags: false,
  /** The payment types shown in the open dialog. */
  ppPaymentTypes: [] as PaymentType[],
  /** The payment in progress on the terminal. */
  ppSavePayment: null as SavePaymentRequest | null,
  ppIsProcessing: false,
  ppPavoTryCount: 0,
  ppIsDeletingDiscount: false,
  ppIsCustomerSelectOpen: false,
  ppIsCancellingCustomer: false,
  ppIsQuickPayProcessing: false,
  ppSelectedCurrency: null as Currency | null,
  ppPaymentTotalAmount: 0,
  ppCount: 0,
  ppRatioCount: 0,
  ppSetPaymentTypeStatus: false,
  ppTempPaymentTypes: [] as PaymentType[],
  ppCurrencies: [] as Currency[],
  ppPaymentCount: 0,
  ppPaymentWithProducts: null as ProductPaymentRequest | null,
  ppPaymentWithProductsTotalAmount: 0,
};

/**
 * Everything but the items and the discount is derived, and is recomputed on each cart change.
 */
const CART = { cartItems: [] as CartItem[], cartTotal: 0, cartDiscount: 0, cartTax: 0, cartGrandTotal: 0 };
const CART_TAX_RATE = 0.18;

/**
 * The keys of this object are the ones kept out of storage. A field added to one of these groups
 * is forgotten on restart, whereas one added to DEFINITIONS is persisted.
 */
const NOT_PERSISTED = { ...REQUESTS, ...PAYMENT_PAGE, ...CART };
type PaymentCartFields = typeof DEFINITIONS & typeof NOT_PERSISTED;

export const createPaymentCartSlice = (set: StoreSet<PaymentCartFields>) => ({
  ...DEFINITIONS,
  ...NOT_PERSISTED,
  ...definitionActions(set),
  ...paymentPageActions(set),
  ...cartActions(set),
});

/**
 * The lists are stored under this key, so with another key a till would start without the lists it
 * has saved.
 */
export const usePaymentCartStore = createZopStore('PaymentCart', createPaymentCartSlice, {
  persistKey: 'zuvori-paymentCart',
  excludedFields: Object.keys(NOT_PERSISTED),
  storedShapes: { paymentCurrencies: [{}], paymentTypes: [{}], paymentDefaultCurrency: {} },
});
// The getter is handed over instead of the current state, so a later reader gets the currencies of
// that moment.
registerCartCurrencies(usePaymentCartStore.getState);

// Not cleared on sign-out, so the next shift can take payments at once, even on a bad connection.
onBranchChanged(() => usePaymentCartStore.getState().clearPayment());

function definitionActions(set: StoreSet<PaymentCartFields>) {
  // The default is derived together with the list, so that it cannot point to a currency of an
  // earlier list. Of euro and a marked lira it picks lira, and without a marked currency it is
  // null, not the first one.
  const withDefault = (paymentCurrencies: Currency[]) => ({
    paymentCurrencies,
    paymentDefaultCurrency: paymentCurrencies.find((currency) => currency.isDefault) ?? null,
  });

  // The common path of both reads: `send` fetches, `read` turns the response into a list, and
  // `store` maps that list to the fields to set. A failed read leaves the old list in place, so
  // the till can go on with it, and puts the `refused` text into the error field.
  const fetchList = <Item>(
    label: string,
    send: () => Promise<HttpResult>,
    refused: string,
    store: (list: Item[]) => Partial<PaymentCartFields>,
  ) =>
    requestAction(set, {
      loading: 'paymentLoading',
      error: 'paymentError',
      label: `paymentCart/${label}`,
      send,
      refused,
      read: (response) => {
        // A missing response counts as a refusal. Read as an empty list, it would replace the
        // lists that payments depend on.
        if (!response) throw new RejectedResponseError(refused);
        return toList<Item>(response);
      },
      store,
    });

  return {
    ...fieldSetters(set, 'paymentCart', {
      setPaymentTypes: 'paymentTypes',
      setPaymentDefaultCurrency: 'paymentDefaultCurrency',
    }),
    // Replaces the default as well, so a choice made with setPaymentDefaultCurrency does not
    // survive a new list.
    setPaymentCurrencies: (currencies: Currency[]) =>
      set(withDefault(currencies), false, 'paymentCart/setPaymentCurrencies'),
    // Sets both lists and the default in one update, so subscribers do not see new currencies
    // beside old payment types.
    setPaymentInitBatch: (lists: { currencies: Currency[]; paymentTypes: PaymentType[] }) =>
      set(
        { ...withDefault(lists.currencies), paymentTypes: lists.paymentTypes },
        false,
        'paymentCart/setPaymentInitBatch',
      ),
    clearPayment: fieldReset(set, 'paymentCart/clearPayment', { ...DEFINITIONS, paymentError: null }),
    clearPaymentError: fieldReset(set, 'paymentCart/clearPaymentError', { paymentError: null }),
    fetchPaymentCurrencies: () =>
      fetchList('fetchCurrencies', readCurrencies, 'Para birimleri alınamadı', withDefault),
    fetchPaymentTypes: () =>
      fetchList(
        'fetchPaymentTypes',
        readPaymentTypes,
        'Ödeme türleri alınamadı',
        (paymentTypes: PaymentType[]) => ({ paymentTypes }),
      ),
  };
}

/**
 * Each plain setter writes the one field named beside it. The two resets differ in reach:
 * resetPaymentPage restores the whole page state, while resetPaymentData clears just the amount
 * and the chosen lines, and so leaves flags such as ppIsQuickPayProcessing to whoever set them.
 */
function paymentPageActions(set: StoreSet<PaymentCartFields>) {
  return {
    ...fieldSetters(set, 'paymentCart', {
      setPpAmount: 'ppAmount',
      setPpCurrentAmount: 'ppCurrentAmount',
      setPpSelectedPaymentItems: 'ppSelectedPaymentItems',
      setPpIsOtherPayment: 'ppIsOtherPayment',
      setPpPendingPaymentAfterTags: 'ppPendingPaymentAfterTags',
      setPpPaymentTypes: 'ppPaymentTypes',
      setPpSavePayment: 'ppSavePayment',
      setPpIsProcessing: 'ppIsProcessing',
      setPpPavoTryCount: 'ppPavoTryCount',
      setPpIsDeletingDiscount: 'ppIsDeletingDiscount',
      setPpIsCustomerSelectOpen: 'ppIsCustomerSelectOpen',
      setPpIsCancellingCustomer: 'ppIsCancellingCustomer',
      setPpIsQuickPayProcessing: 'ppIsQuickPayProcessing',
      setPpSelectedCurrency: 'ppSelectedCurrency',
      setPpPaySelectedTicketItems: 'ppPaySelectedTicketItems',
      setPpSelectedTicketItemsTotalAmount: 'ppSelectedTicketItemsTotalAmount',
      setPpPaymentTotalAmount: 'ppPaymentTotalAmount',
      setPpRatioCount: 'ppRatioCount',
      setPpCurrencies: 'ppCurrencies',
      setPpPaymentWithProducts: 'ppPaymentWithProducts',
      setPpPaymentWithProductsTotalAmount: 'ppPaymentWithProductsTotalAmount',
    }),
    incrementPpPavoTryCount: () =>
      set(
        (cart) => {
          // Counts up from the state at the time of the update, so a caller does not have to pass
          // in a count that may be old.
          cart.ppPavoTryCount += 1;
        },
        false,
        'paymentCart/incrementPpPavoTryCount',
      ),
    resetPpPavoTryCount: fieldReset(set, 'paymentCart/resetPpPavoTryCount', { ppPavoTryCount: 0 }),
    // Both flags change together. Set one by one, a new payment could briefly appear with the
    // waiting flag of the previous one.
    setPpPaymentModalPrep: (start: { isOtherPayment: boolean; pendingPaymentAfterTags: boolean }) =>
      set(
        {
          ppIsOtherPayment: start.isOtherPayment,
          ppPendingPaymentAfterTags: start.pendingPaymentAfterTags,
        },
        false,
        'paymentCart/setPpPaymentModalPrep',
      ),
    resetPaymentPage: fieldReset(set, 'paymentCart/resetPaymentPage', PAYMENT_PAGE),
    resetPaymentData: fieldReset(set, 'paymentCart/resetPaymentData', PAYMENT_CHOICE),
  };
}

/** A product cart that is independent of tickets. */
function cartActions(set: StoreSet<PaymentCartFields>) {
  // Every edit of the cart's items or discount goes through here. The edit and the new totals are
  // one store update, so no subscriber sees items with old totals. A new cart action has to use it
  // too, or the totals go stale.
  const change = (label: string, update: (cart: PaymentCartFields) => void) =>
    set(
      (cart) => {
        update(cart);
        // A product without a price counts as 0.
        cart.cartTotal = cart.cartItems.reduce(
          (sum, { product, quantity }) => sum + (product.price ?? 0) * quantity,
          0,
        );
        // The discount is an amount, and tax is charged on what it leaves: 25 less 5 is 20, plus
        // 3.6 tax gives 23.6. It stays in force when items are removed, so with 5 left in the cart
        // the net becomes 0.
        const net = cart.cartTotal - cart.cartDiscount;
        cart.cartTax = net * CART_TAX_RATE;
        cart.cartGrandTotal = net + cart.cartTax;
      },
      false,
      `paymentCart/${label}`,
    );
  const without = (cart: PaymentCartFields, productId: string) =>
    cart.cartItems.filter(({ product }) => product.id !== productId);

  return {
    addToCart: (product: Product) =>
      change('addToCart', ({ cartItems }) => {
        // Products are matched by id, so adding one again raises its quantity. The entry keeps the
        // product record, and thus the price, of the first time.
        const entry = cartItems.find((item) => item.product.id === product.id);
        if (entry) entry.quantity += 1;
        else cartItems.push({ product, quantity: 1 });
      }),
    removeFromCart: (productId: string) =>
      change('removeFromCart', (cart) => {
        cart.cartItems = without(cart, productId);
      }),
    updateCartQuantity: (productId: string, quantity: number) =>
      change('updateCartQuantity', (cart) => {
        // Zero or less removes the entry, and the loop below then finds nothing to update. An id
        // that is not in the cart changes nothing.
        if (quantity <= 0) cart.cartItems = without(cart, productId);
        for (const item of cart.cartItems) if (item.product.id === productId) item.quantity = quantity;
      }),
    setCartDiscount: (amount: number) =>
      change('setCartDiscount', (cart) => {
        // Replaces the earlier discount. Discounts do not add up.
        cart.cartDiscount = amount;
      }),
    clearCart: fieldReset(set, 'paymentCart/clearCart', CART),
  };
}
