/*
 * Scripts two interfaces over the same orders: one reached with a bearer token from the login
 * route, the other a plugin that lists orders and acknowledges them. Each order carries two
 * handles: the status routes find it by `token`, the plugin's update by `key`. Vendor availability
 * is kept in the account's state, while catalog calls are answered without storing anything.
 */
import { Refusal } from '../refusal';
import type { PlatformContext, ScriptedPlatform } from './platform';

const USERNAME = 'lokanta';
const PASSWORD = 'ys-password';
const PLATFORM_IDS = { platformKey: 'YS_TR', platformRestaurantId: 'ys-1' };
const AVAILABILITY = '/v2/chains/:chain/remoteVendors/:vendor/availability';
/**
 * The status of an order that the plugin has not yet acknowledged; `UpdateOrder` turns it into 0.
 */
const WAITING = 99;

/** The Delivery Hero middleware, behind the relay, and the POS plugin, which is called directly. */
export const yemeksepeti: ScriptedPlatform = {
  recordType: 'YemekSepeti',
  platformName: 'Yemeksepeti',
  hubCompany: 2,
  // The two addresses lead to the two interfaces. The system key carries the company name, because
  // a direct call must show whose account it is for.
  settings: ({ company, relayed, direct }) => ({
    isEnable: true,
    automaticallyAcceptOrder: false,
    checkOrderTimeInSeconds: 15,
    departmentId: 'paket',
    username: USERNAME,
    password: PASSWORD,
    middlewareAddress: relayed,
    pluginAddress: direct,
    onlineSystemKey: `ys-key@${company}`,
    deliveryHeroRestaurants: [
      {
        restaurantName: 'Lokanta Kadıköy',
        restaurantRemoteId: 'remote-1',
        restaurantChainCode: 'lokanta-tr',
        restaurantId: 'ys-1',
      },
    ],
  }),
  // Reads the company from the body: "ys-key@demo" gives "demo". The optional steps matter, as a
  // call may have no body or no key; the result is then undefined.
  companyOf: ({ body }) => (body as { onlineSystemKey?: string } | undefined)?.onlineSystemKey?.split('@')[1],
  // `orderInfo` is JSON text inside the order, so a reader has to parse it separately. The grand
  // total in it is text too, while unit prices stay numbers.
  order: ({ number, customerName, phoneNumber, address, lines, total }) => ({
    id: number,
    key: `order-key-${number}`,
    token: `order-token-${number}`,
    status: WAITING,
    orderInfo: JSON.stringify({
      code: `ys-${number}`,
      customer: { firstName: customerName, lastName: '', mobilePhone: phoneNumber },
      delivery: { address: { street: address } },
      payment: { status: 'pending', type: 'Nakit' },
      platformRestaurant: { id: 'ys-1' },
      price: { grandTotal: String(total) },
      products: lines.map(({ productId, name, quantity, price }) => ({
        id: productId,
        name,
        quantity,
        unitPrice: price,
      })),
    }),
  }),
  routes: {
    'POST /v2/login': ({ body, issueToken }: PlatformContext<{ username: string; password: string }>) => {
      if (body.username !== USERNAME || body.password !== PASSWORD) {
        throw new Refusal('Kullanıcı adı veya şifre hatalı', 401);
      }
      return { access_token: issueToken(), token_type: 'bearer', expires_in: 1800 };
    },
    [`GET ${AVAILABILITY}`]: signedIn(({ account, param }) => [
      {
        vendorId: param('vendor'),
        availabilityState: account.state[param('vendor')] ?? 'OPEN',
        ...PLATFORM_IDS,
      },
    ]),
    [`PUT ${AVAILABILITY}`]: signedIn<{ availabilityState: string }>(({ account, param, body }) => {
      // Stored under the bare vendor id, without the chain. The GET route reads the same key and
      // reports "OPEN" until something is stored.
      account.state[param('vendor')] = body.availabilityState;
      return {};
    }),
    'PUT /v2/chains/:chain/catalog': signedIn(() => ({ status: 'submitted' })),
    'PUT /v2/chains/:chain/vendors/:vendor/catalog/items/availability': signedIn(() => ({})),
    'POST /v2/order/status/:token': signedIn(confirmStatus),
    'POST /v2/orders/:token/preparation-completed': signedIn(confirmStatus),

    'POST /POSEntegration/GetOrder': ({ account }) => account.orders,
    'PUT /POSEntegration/UpdateOrder': ({ account, body }: PlatformContext<{ remoteOrderId: string }>) => {
      // `findOrder` throws before the assignment if the key is unknown. For order 7001 the
      // expected id is "order-key-7001".
      findOrder(account.orders, 'key', body.remoteOrderId).status = 0;
      return {};
    },
  },
};

/**
 * Wraps a middleware route so that the token is checked before its handler runs. Without an
 * authorization header, `requireToken` gets undefined and refuses the call.
 */
function signedIn<Body>(handle: (context: PlatformContext<Body>) => unknown) {
  return (context: PlatformContext<Body>) => {
    context.requireToken(context.headers.authorization?.replace('Bearer ', ''));
    return handle(context);
  };
}

/**
 * Confirms without changing the order; the lookup is there for its 404 on an unknown token.
 */
function confirmStatus({ account, param }: PlatformContext) {
  findOrder(account.orders, 'token', param('token'));
  return { message: 'Order status successfully changed.' };
}

/**
 * `member` chooses which of the two handles is compared. It never returns undefined, so callers
 * can use the result at once.
 */
function findOrder(orders: Record<string, unknown>[], member: 'key' | 'token', value: string) {
  const order = orders.find((each) => each[member] === value);
  if (!order) throw new Refusal('Sipariş bulunamadı', 404);
  return order;
}
