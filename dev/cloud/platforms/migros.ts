/*
 * Scripts a platform that is called directly with encrypted order requests. `orderRoute` decrypts
 * and parses the body, finds the order and hands both to the route's own handler. Failures in
 * these routes come back as ordinary replies with `success: false`, not as a thrown refusal. An
 * order starts with just its id, and its status appears once a call changes it; until then the
 * summary reports "NEW".
 */
import { createDecipheriv } from 'node:crypto';
import type { PlatformContext, ScriptedPlatform } from './platform';

interface OrderRequest {
  orderId: number;
  storeId?: number;
  orderStatus?: string;
  cancelReasonId?: number;
}

const SECRET_KEY = 'migros-secret';
const STORE_ID = 2301;
const CANCEL_REASONS = [
  { reasonId: 11, description: 'Ürün tükendi' },
  { reasonId: 12, description: 'Restoran yoğun' },
  { reasonId: 13, description: 'Adres teslimat bölgesi dışında' },
];

/** Called directly, with encrypted bodies. */
export const migros: ScriptedPlatform = {
  recordType: 'MigrosYemek',
  platformName: 'MigrosYemek',
  settings: ({ company, direct }) => ({
    IsEnable: true,
    BaseAddress: `${direct}/`,
    SecretKey: SECRET_KEY,
    DepartmentId: 'paket',
    MigrosYemekRestaurants: [
      {
        XApiKey: `migros-key@${company}`,
        DepartmentId: 'paket',
        isActive: true,
        StoreId: STORE_ID,
        StoreGroupId: 23,
      },
    ],
  }),
  // Takes the company back out of the key built in `settings`: "migros-key@demo" gives "demo". A
  // missing header, or a key without "@", gives undefined.
  companyOf: ({ headers }) => headers.xapikey?.split('@')[1],
  order: ({ number }) => ({ orderId: number }),
  routes: {
    'GET /Mapping/v2/GetCancelReasons': () => accepted(CANCEL_REASONS),
    'POST /Order/GetSummarizedOrder': orderRoute(({ status = 'NEW' }) =>
      accepted({ status, isCancelled: status === 'CANCELLED' }),
    ),
    'POST /Order/v2/UpdateOrderStatus': orderRoute((order, request) => {
      if (request.storeId !== STORE_ID) return refused('Mağaza bulunamadı');
      // A rejection follows the cancel path, so it needs a listed reason and ends as "CANCELLED",
      // not "REJECTED".
      if (request.orderStatus === 'Rejected') return cancel(order, request);
      // Stored in upper case, as the summary reports it: "Delivered" becomes "DELIVERED".
      order.status = request.orderStatus?.toUpperCase();
      return accepted();
    }),
    'POST /Order/v2/CancelOrder': orderRoute(cancel),
  },
};

const accepted = (data: unknown = null) => ({ success: true, data });
const refused = (errorMessage: string) => ({ success: false, errorMessage });

/**
 * Serves both the cancel route and a rejecting status update. The reason is checked first, so a
 * refused call leaves the order as it was.
 */
function cancel(order: Record<string, unknown>, { cancelReasonId }: OrderRequest) {
  if (!CANCEL_REASONS.some(({ reasonId }) => reasonId === cancelReasonId)) {
    return refused('İptal sebebi geçersiz');
  }
  order.status = 'CANCELLED';
  return accepted();
}

/** Adds the decrypted text to the recorded body as `plainText`, for `platform-calls`. */
function orderRoute(handle: (order: Record<string, unknown>, request: OrderRequest) => unknown) {
  return ({ body, account }: PlatformContext<{ value: string; plainText?: string }>) => {
    body.plainText = decrypt(body.value);
    // Compares with undefined because that is how `decrypt` signals failure.
    if (body.plainText === undefined) return refused('İstek çözümlenemedi');
    const request: OrderRequest = JSON.parse(body.plainText);
    // Strict comparison: the id must arrive as a JSON number, 7001 and not "7001".
    const order = account.orders.find(({ orderId }) => orderId === request.orderId);
    return order ? handle(order, request) : refused('Sipariş bulunamadı');
  };
}

function decrypt(value: string): string | undefined {
  // AES-256 needs exactly 32 bytes. The secret's 13 bytes fill the front and the other 19 stay
  // zero, so the sender must pad its key in the same way.
  const key = Buffer.alloc(32);
  key.write(SECRET_KEY);
  try {
    // ECB takes no initialization vector, hence the null.
    const decipher = createDecipheriv('aes-256-ecb', key, null);
    // `final` checks the padding and throws if it is wrong, which is how a text encrypted with
    // another key usually shows up.
    return decipher.update(value, 'base64', 'utf8') + decipher.final('utf8');
  } catch {
    return undefined;
  }
}
