/*
 * Connects the shared connector to the vendor calls: it looks up the restaurant, adds the account
 * and passes both on. Availability reads also search the settings, whereas opening and catalogue
 * calls search `restaurantInfos` alone. `getAllRestaurantAvailability` builds on the single read
 * and writes the ids that orders are later matched by.
 */
import type { MiddlewareAccount } from '../api/middlewareSession';
import * as calls from '../api/vendorCalls';
import { accountOf, type Connector, logError } from '../connectorContext';
import type { DeliveryHeroRestaurant } from '../yemeksepetiSettings';

/** Null for a restaurant that the connector does not know, and on failure. */
export function getAvailabilityStatus(connector: Connector, remoteId: string) {
  // A restaurant in `restaurantInfos` wins over one with the same remote id in the settings.
  const restaurant =
    findByRemoteId(connector.state.restaurantInfos, remoteId) ??
    findByRemoteId(connector.yemeksepetiSettings?.deliveryHeroRestaurants, remoteId);
  return calls.getAvailabilityStatus(remoteId, restaurant, ...accountOf(connector));
}

/** Writes the platform's ids into the given records. An order finds its restaurant by `restaurantId`. */
export async function getAllRestaurantAvailability(
  connector: Connector,
  restaurants: DeliveryHeroRestaurant[] | null | undefined,
): Promise<DeliveryHeroRestaurant[]> {
  for (const restaurant of restaurants ?? []) {
    const remoteId = restaurant?.restaurantRemoteId;
    if (!remoteId) continue;
    // Inside the loop, so one restaurant's failure is logged and the next is still read.
    try {
      const entry = calls.findAvailability(await getAvailabilityStatus(connector, remoteId), remoteId);
      if (!entry) continue;
      restaurant.platformKey = entry.platformKey;
      restaurant.platformRestaurantId = entry.platformRestaurantId;
      // Without a platform id the old value is kept: "ys-1" stays "ys-1", and orders can still be
      // matched by it.
      if (entry.platformRestaurantId) restaurant.restaurantId = entry.platformRestaurantId;
    } catch (error) {
      logError(`getAllRestaurantAvailability hatasi, restaurant: ${remoteId}`, error);
    }
  }
  // A new array holding the same record objects, so the caller's records are updated too. Null
  // gives an empty array.
  return [...(restaurants ?? [])];
}

export function changeRestaurantStatus(connector: Connector, restaurantId: string, isOpen: boolean) {
  // Searches by `restaurantId`, which an availability read may have replaced with the platform's
  // id, and not by remote id as the other lookups do.
  const restaurant = connector.state.restaurantInfos.find((each) => each.restaurantId === restaurantId);
  return calls.changeRestaurantStatus(restaurant, isOpen, ...accountOf(connector));
}

export function submitCatalog(connector: Connector, remoteId: string, catalog: unknown) {
  const restaurant = findByRemoteId(connector.state.restaurantInfos, remoteId);
  return calls.submitCatalog(remoteId, catalog, restaurant, ...catalogAccountOf(connector));
}

export function updateCatalogItem(connector: Connector, items: unknown, remoteId: string) {
  const restaurant = findByRemoteId(connector.state.restaurantInfos, remoteId);
  return calls.updateCatalogItem(items, restaurant, ...catalogAccountOf(connector));
}

/** Catalogue calls go to `middlewareUrl` instead of the address in the settings. */
function catalogAccountOf(connector: Connector): MiddlewareAccount {
  const [, username, password] = accountOf(connector);
  return [connector.state.middlewareUrl, username, password];
}

const findByRemoteId = (restaurants: DeliveryHeroRestaurant[] | undefined, remoteId: string) =>
  restaurants?.find((each) => each?.restaurantRemoteId === remoteId);
