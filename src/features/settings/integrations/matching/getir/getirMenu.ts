/*
 * Builds the two relay requests for Getir, a login and a menu read, and turns the menu reply into
 * rows for the matching list. The menu request sends a token as its header, so a login has to come
 * first. Rows are built last, because they join the products on sale with the stored matches and
 * the branch's portions.
 */
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import { MethodType, relayRequest } from '@/data/integrations/relay';
import { flattenGetirMenuProducts } from '@/features/platforms/getir/getirMarketplaceMenu';
import { chooseBaseAddress, findMenuCategories } from '@/features/platforms/getir/getirRequests';
import type { GetirSettings } from '@/features/platforms/getir/getirSettings';
import type { GetirProductMatch } from '@/features/platforms/matching/productMatchTypes';
import { ACCEPT_JSON } from '../frame/platformData';
import { createLinkLookup } from '../frame/portions';

const ON_SALE = 100;

export const toLoginRequest = (settings: Partial<GetirSettings>, restaurantSecretKey: string) =>
  relayRequest(MethodType.Post, `${chooseBaseAddress(settings)}/auth/login`, {
    acceptHeaders: ACCEPT_JSON,
    body: { appSecretKey: settings.apiKey, restaurantSecretKey },
  });

export const toMenuRequest = (settings: Partial<GetirSettings>, token: string) =>
  relayRequest(MethodType.Get, `${chooseBaseAddress(settings)}/restaurants/menu`, {
    headers: { token },
    acceptHeaders: ACCEPT_JSON,
  });

export function toGetirRows(
  menuReply: unknown,
  matches: readonly IntegrationMatch[],
  portions: readonly BranchMenuProduct[],
): GetirProductMatch[] {
  // The link is looked up by the id as text, so a product with id 7 finds a match whose
  // integratorId is '7'. The link is spread last, so its fields win over those of the same name.
  const linkOf = createLinkLookup(matches, portions);
  return flattenGetirMenuProducts(findMenuCategories(menuReply))
    .filter(({ status }) => status === ON_SALE)
    .map(({ id, name, price }) => ({ getirId: String(id), getirName: name, price, ...linkOf(String(id)) }));
}
