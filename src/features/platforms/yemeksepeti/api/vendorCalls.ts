/*
 * Reads and changes the availability of a restaurant at the Yemeksepeti middleware, and sends
 * catalog data to its chain. The requests depend on `logInVendor`, which puts a new token on the
 * vendor object. A status change first runs `getAvailabilityStatus`, because that read also leaves
 * the platform ids on the vendor which the change must send back. Failures end as null or false
 * through `orLog`.
 */
import { isEmpty } from '@/core/utils/objects';
import { MethodType } from '@/data/integrations/relay';
import { uri } from '@/data/restCalls';
import { failureLogger } from '@/features/platforms/failureLogger';
import type { DeliveryHeroRestaurant } from '../yemeksepetiSettings';
import { callMiddleware, logInVendor, type MiddlewareAccount } from './middlewareSession';

export interface VendorAvailability {
  vendorId?: string;
  /** "OPEN", or one of several closed states. */
  availabilityState?: string;
  platformKey?: string;
  platformRestaurantId?: string;
}

/**
 * Either a bare list, or an object that holds the list in `data` or the state itself. `entriesOf`
 * brings the two list forms together.
 */
export type AvailabilityReply =
  VendorAvailability[] | { data?: VendorAvailability[]; availabilityState?: string };

type Vendor = DeliveryHeroRestaurant | null | undefined;

const orLog = failureLogger('Yemeksepeti');

/** Also writes the token, the open state and the platform's ids onto `vendor`. Null on failure. */
export async function getAvailabilityStatus(
  restaurantRemoteId: string,
  vendor: Vendor,
  ...account: MiddlewareAccount
): Promise<AvailabilityReply | null> {
  if (!vendor) return null;
  const read = async () => {
    // Must precede the request, which takes its token from the vendor.
    await logInVendor(vendor, account);
    const url = availabilityUrl(account, vendor);
    const reply = await callMiddleware<AvailabilityReply | null>(MethodType.Get, url, vendor.accessToken);
    if (reply == null) throw new Error('Yemeksepeti restoran durumu yanıtı alınamadı');

    // Only the object form can carry a state of its own.
    const ownState = Array.isArray(reply) ? undefined : reply.availabilityState;
    vendor.isOpen = entriesOf(reply)[0]?.availabilityState === 'OPEN' || ownState === 'OPEN';
    const entry = findAvailability(reply, restaurantRemoteId, vendor.restaurantRemoteId);
    // When the reply has no entries, the vendor keeps the ids of an earlier read.
    if (entry) {
      vendor.platformKey = entry.platformKey;
      vendor.platformRestaurantId = entry.platformRestaurantId;
    }
    return reply;
  };
  return orLog('getAvailabilityStatus: Restoran durumu alinamadi', null, read, { restaurantRemoteId });
}

/** The entry of the first of these vendors that has one, else the reply's first entry. */
export function findAvailability(
  reply: AvailabilityReply | null,
  ...remoteIds: string[]
): VendorAvailability | undefined {
  const entries = entriesOf(reply);
  // The order of the ids wins over the order of the reply: for ids 'a', 'b' and entries b, a the
  // result is the entry of 'a'. If an id occurs twice, its first entry counts. An empty reply
  // gives undefined.
  return remoteIds.flatMap((id) => entries.filter(({ vendorId }) => vendorId === id))[0] ?? entries[0];
}

/** True if the middleware took the change. */
export async function changeRestaurantStatus(
  vendor: Vendor,
  isOpen: boolean,
  ...account: MiddlewareAccount
): Promise<boolean> {
  if (!vendor) return false;
  const change = async () => {
    // This read also refreshes the token and the platform ids, so the vendor's fields must be
    // taken after it, not before. An empty reply ends the change.
    if (isEmpty(await getAvailabilityStatus(vendor.restaurantRemoteId, vendor, ...account))) return false;
    const { platformKey, platformRestaurantId, accessToken } = vendor;
    // The request body needs both ids, so nothing is sent without them.
    if (!platformKey || !platformRestaurantId) return false;
    // Closing needs a reason next to the state; opening sends the state alone.
    await callMiddleware(MethodType.Put, availabilityUrl(account, vendor), accessToken, {
      ...(isOpen ? { availabilityState: 'OPEN' } : { availabilityState: 'CLOSED', closedReason: 'OTHER' }),
      platformKey,
      platformRestaurantId,
    });
    // Reached only if the request did not throw, so after a failure the vendor still shows the
    // state just read.
    vendor.isOpen = isOpen;
    return true;
  };
  return orLog('changeRestaurantStatus: Restoran durumu degistirilemedi', false, change, { isOpen });
}

/**
 * The address is built from the vendor's chain code, with no restaurant in the path.
 */
export const submitCatalog = (
  _restaurantRemoteId: string,
  catalog: unknown,
  vendor: Vendor,
  ...account: MiddlewareAccount
): Promise<boolean> =>
  orLog('submitCatalog: Katalog guncellenemedi', false, () =>
    putToChain(vendor, account, '/catalog', catalog),
  );

export const updateCatalogItem = (
  items: unknown,
  vendor: Vendor,
  ...account: MiddlewareAccount
): Promise<boolean> =>
  orLog('updateCatalogItem: Urun durumu guncellenemedi', false, () => {
    // Built before `putToChain` checks the vendor, hence the optional access. Without a vendor the
    // result is false and no request goes out.
    const path = uri`/vendors/${vendor?.restaurantRemoteId ?? ''}/catalog/items/availability`;
    return putToChain(vendor, account, path, items);
  });

/**
 * Shared by both catalog calls. False means there was no vendor; a failed login or request throws
 * and is left to the caller's `orLog`.
 */
async function putToChain(vendor: Vendor, account: MiddlewareAccount, path: string, body: unknown) {
  if (!vendor) return false;
  await logInVendor(vendor, account);
  await callMiddleware(MethodType.Put, chainUrl(account, vendor) + path, vendor.accessToken, body);
  return true;
}

/**
 * Gives an empty list for null and for `data` that is missing or no list, so callers can index the
 * result without a check.
 */
function entriesOf(reply: AvailabilityReply | null): VendorAvailability[] {
  const entries = Array.isArray(reply) ? reply : reply?.data;
  return Array.isArray(entries) ? entries : [];
}

const chainUrl = ([address]: MiddlewareAccount, vendor: DeliveryHeroRestaurant) =>
  address + uri`/v2/chains/${vendor.restaurantChainCode}`;

/**
 * One address serves both the read of the state and its change.
 */
const availabilityUrl = (account: MiddlewareAccount, vendor: DeliveryHeroRestaurant) =>
  chainUrl(account, vendor) + uri`/remoteVendors/${vendor.restaurantRemoteId}/availability`;
