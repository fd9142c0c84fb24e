/*
 * Scripts a platform that authenticates each call with Basic credentials and a supplier id in the
 * path. `signed` wraps all the routes, so the handlers run only for the known supplier. Package,
 * store and product changes are written to the account and read back by the GET routes. Packages
 * can be moved through two path shapes, which both end in `movePackage`.
 */
import { Refusal } from '../refusal';
import type { PlatformContext, ScriptedPlatform } from './platform';

/**
 * Spread into the settings and checked by `signed`, so both sides change together. The id is text,
 * to compare with the path; orders carry it as a number.
 */
const SUPPLIER = { supplierId: '107385', apiKey: 'trendyol-key', apiSecret: 'trendyol-secret' };
const STORE_ID = 153;
const PRODUCTS = [
  { id: 501, name: 'Adana Kebap', sellingPrice: 340 },
  { id: 502, name: 'Ayran', sellingPrice: 45.5 },
];
/**
 * By the last segment of the path: a PUT ending in "invoiced" sets "Invoiced". Other words lead to
 * a 404.
 */
const STATUS_AFTER: Record<string, string> = {
  picked: 'Picking',
  invoiced: 'Invoiced',
  'manual-shipped': 'Shipped',
  'manual-delivered': 'Delivered',
  unsupplied: 'UnSupplied',
};

const PACKAGES = '/integrator/order/meal/suppliers/:supplier/packages';
const STORES = '/integrator/store/meal/suppliers/:supplier/stores';
const STORE_PRODUCTS = '/integrator/product/meal/suppliers/:supplier/stores/:store/products';

/**
 * Both members are optional because one body type serves all the routes: some read `packageId`,
 * others `status`.
 */
type Context = PlatformContext<{ packageId?: string; status?: string }>;

export const trendyol: ScriptedPlatform = {
  recordType: 'TrendyolYemek',
  platformName: 'TrendyolYemek',
  hubCompany: 3,
  settings: ({ relayed }) => ({
    isEnable: true,
    checkOrderTimeInSeconds: 5,
    baseAddress: relayed,
    departmentId: 'paket',
    agentName: 'ZuvORI',
    agentUser: 'entegrasyon@lokanta.test',
    trendyolYemekRestaurants: [{ ...SUPPLIER, filteredStoreId: STORE_ID, stores: [] }],
  }),
  // Each unit of a line becomes an item of its own: a quantity of 2 for "ayran" gives "ayran-1"
  // and "ayran-2". The whole customer name goes into `firstName`. Order 7001 gets the id
  // "package-7001" and the code "T7001".
  order: ({ number, customerName, phoneNumber, address, lines, total }) => ({
    id: `package-${number}`,
    supplierId: Number(SUPPLIER.supplierId),
    storeId: STORE_ID,
    orderNumber: String(number),
    orderCode: `T${number}`,
    packageCreationDate: Date.now(),
    packageStatus: 'Created',
    totalPrice: total,
    cancelInfo: null,
    payment: { paymentType: 'PAY_WITH_ON_DELIVERY', onDelivery: { paymentType: 'CASH' } },
    customer: { firstName: customerName, lastName: '' },
    address: { address1: address, phone: phoneNumber },
    lines: lines.map(({ productId, name, quantity, price }) => ({
      productId,
      name,
      price,
      items: Array.from({ length: quantity }, (_, at) => ({ packageItemId: `${productId}-${at + 1}` })),
    })),
  }),
  routes: {
    [`GET ${PACKAGES}`]: signed(({ account }) => ({ content: account.orders })),
    [`PUT ${PACKAGES}/:action`]: signed((call) => movePackage(call, call.body.packageId)),
    [`PUT ${PACKAGES}/:id/:action`]: signed((call) => movePackage(call, call.param('id'))),
    [`GET ${STORES}`]: signed(({ account }) => ({
      restaurants: [
        {
          id: STORE_ID,
          name: 'Lokanta Kadıköy',
          email: 'kadikoy@lokanta.test',
          workingStatus: account.state.workingStatus ?? 'OPEN',
        },
      ],
    })),
    [`PUT ${STORES}/:store/status`]: signed(({ account, body }) => {
      // One value for the whole account, whatever store the path names, since only one store is
      // listed. It reads as "OPEN" until set.
      account.state.workingStatus = body.status;
      return body;
    }),
    [`GET ${STORE_PRODUCTS}`]: signed(({ account }) => ({
      products: PRODUCTS.map((each) => ({
        ...each,
        status: account.state[`product ${each.id}`] ?? 'ACTIVE',
      })),
    })),
    [`PUT ${STORE_PRODUCTS}/:product/status`]: signed(({ account, body, param }) => {
      // The key must match the one the product list builds, such as `product 501`; an unset
      // product is listed as "ACTIVE".
      account.state[`product ${param('product')}`] = body.status;
      return body;
    }),
  },
};

function signed(handle: (call: Context) => unknown) {
  return (call: Context) => {
    const { supplierId, apiKey, apiSecret } = SUPPLIER;
    // The expected header is rebuilt from the key and secret, joined by a colon and encoded in
    // Base64.
    const isSigned = call.headers.authorization === `Basic ${btoa(`${apiKey}:${apiSecret}`)}`;
    if (!isSigned || call.param('supplier') !== supplierId) throw new Refusal('Satıcı tanınmıyor', 401);
    return handle(call);
  };
}

/**
 * The id comes from the body or from the path, depending on the route. All checks precede the
 * change, so a refused call leaves the package untouched.
 */
function movePackage({ account, headers, param }: Context, packageId: string | undefined) {
  const order = account.orders.find(({ id }) => id === packageId);
  const packageStatus = STATUS_AFTER[param('action')];
  if (!order || !packageStatus) throw new Refusal('Paket bulunamadı', 404);
  // Has no status of its own, so it answers with the default 400. Header names are in lower case
  // here.
  if (!headers['x-executor-user']) throw new Refusal('İşlemi yapan kullanıcı eksik');
  order.packageStatus = packageStatus;
  return { packageId, packageStatus };
}
