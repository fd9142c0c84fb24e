/*
 * Scripts a platform where a restaurant logs in with two keys and then sends its token with each
 * call. Login stores the restaurant under the token in the account's state, and the other routes
 * recover it from there, which decides whose status and orders they touch. Opening hours, product
 * statuses and order statuses live in the account, so a change made by one call shows in the next.
 * The menu and the restaurants themselves are constants.
 */
import { Refusal } from '../refusal';
import type { PlatformContext, ScriptedPlatform } from './platform';

const APP_KEY = 'getir-app-key';
/**
 * The statuses for restaurants, with `OPEN` also the default of a menu product that nobody has
 * changed.
 */
const [OPEN, CLOSED] = [100, 200];
const NEW_ORDER = 400;

/** By secret key. A connected branch has the first; orders are placed there. */
const RESTAURANTS = new Map([
  ['getir-restaurant-key', { id: 'getir-1', name: 'Lokanta Kadıköy' }],
  ['getir-second-key', { id: 'getir-2', name: 'Lokanta Moda' }],
]);

const MENU = {
  Kebaplar: [
    { id: 'adana', name: 'Adana Kebap', price: 340 },
    { id: 'urfa', name: 'Urfa Kebap', price: 330 },
  ],
  İçecekler: [{ id: 'ayran', name: 'Ayran', price: 45.5 }],
};

/** The order status that each action leads to. */
const ORDER_ACTIONS: Record<string, number> = { verify: 500, prepare: 700, deliver: 900, cancel: 1600 };

export const getir: ScriptedPlatform = {
  recordType: 'GetirYemek',
  platformName: 'GetirYemek',
  hubCompany: 7,
  // Hands out the same keys that `login` checks, but only for the first restaurant; changing one
  // side alone would make each login of a connected branch fail.
  settings: ({ relayed }) => ({
    isEnable: true,
    checkOrderTimeInSeconds: 15,
    baseAddress: relayed,
    departmentId: 'paket',
    apiKey: APP_KEY,
    agentUser: 'entegrasyon@lokanta.test',
    getirYemekRestaurants: [
      { id: 'getir-1', name: 'Lokanta Kadıköy', restaurantApiKey: 'getir-restaurant-key' },
    ],
  }),
  // The fixed restaurant id is what `ordersOf` filters on, so a login with the second key sees
  // none of these orders. An option total is price by quantity: two at 45.5 give 91.
  order: ({ number, customerName, phoneNumber, address, lines, total }) => ({
    id: `getir-order-${number}`,
    confirmationId: `g${number}`,
    status: NEW_ORDER,
    checkoutDate: new Date().toISOString(),
    deliveryType: 2,
    paymentMethodText: { tr: 'Online Ödeme' },
    restaurant: { id: 'getir-1' },
    client: { name: customerName, contactPhoneNumber: phoneNumber, deliveryAddress: { address } },
    totalPrice: total,
    products: lines.map(({ productId, name, quantity, price }) => ({
      id: productId,
      name: { tr: name },
      count: quantity,
      price,
      totalPriceWithOption: price * quantity,
    })),
  }),
  routes: {
    'POST /auth/login': login,
    'GET /restaurants': (context) => {
      // Called before the state is read, since it refuses a bad token. Until a status is set, the
      // restaurant counts as open.
      const restaurant = restaurantOf(context);
      const status = context.account.state[`restaurant/${restaurant.id}`] ?? OPEN;
      return { ...restaurant, status, averagePreparationTime: 20, isCourierAvailable: true };
    },
    'PUT /restaurants/status/:word': (context) => {
      // Every word other than "open" closes the restaurant.
      const status = context.param('word') === 'open' ? OPEN : CLOSED;
      context.account.state[`restaurant/${restaurantOf(context).id}`] = status;
      return { result: true };
    },
    'GET /restaurants/menu': menu,
    'PUT /products/:id/status': (context: PlatformContext<{ status: unknown }>) => {
      // Called only for its token check; the result is not needed, as product statuses are shared
      // by both restaurants.
      restaurantOf(context);
      // Kept just as sent, under the key that `menu` reads, such as `product/adana`.
      context.account.state[`product/${context.param('id')}`] = context.body.status;
      return { result: true };
    },
    'POST /food-orders/active': (context) =>
      ordersOf(context).filter(
        ({ status }) => status !== ORDER_ACTIONS.deliver && status !== ORDER_ACTIONS.cancel,
      ),
    'POST /food-orders/:id/:action': (context) => {
      // Searches the caller's own orders only, so another restaurant's order id gives the same 404
      // as an unknown one.
      const order = ordersOf(context).find(({ id }) => id === context.param('id'));
      const status = ORDER_ACTIONS[context.param('action')];
      if (!order || !status) throw new Refusal('Sipariş bulunamadı', 404);
      // Changes the stored order in place: after "deliver" it holds 900 and drops out of the
      // active list. The order of the actions is not checked.
      order.status = status;
      return { result: true };
    },
  },
};

function login({
  body,
  account,
  issueToken,
}: PlatformContext<{ appSecretKey: string; restaurantSecretKey: string }>) {
  const restaurant = RESTAURANTS.get(body.restaurantSecretKey);
  if (!restaurant || body.appSecretKey !== APP_KEY) throw new Refusal('Anahtarlar geçersiz', 401);
  const token = issueToken();
  // Ties the token to its restaurant for `restaurantOf`. The entry outlives the token, so the
  // token check, not this entry, is what ends a session.
  account.state[token] = restaurant;
  return { restaurantId: restaurant.id, token };
}

function menu(context: PlatformContext) {
  restaurantOf(context);
  const productCategories = Object.entries(MENU).map(([category, products]) => ({
    name: { tr: category },
    products: products.map(({ id, name, price }) => ({
      id,
      name: { tr: name },
      price,
      status: context.account.state[`product/${id}`] ?? OPEN,
    })),
  }));
  return { data: { productCategories } };
}

/** The restaurant whose token the call carries. Refuses any other call. */
function restaurantOf({ headers: { token = '' }, account, requireToken }: PlatformContext) {
  // Must come before the lookup: an unknown token would otherwise yield undefined, and callers
  // would fail on its `id` instead of answering 401. The cast holds because `login` stores a
  // restaurant for each token it issues.
  requireToken(token);
  return account.state[token] as { id: string; name: string };
}

function ordersOf(context: PlatformContext) {
  const { id } = restaurantOf(context);
  return context.account.orders.filter(({ restaurant }) => (restaurant as { id: string }).id === id);
}
