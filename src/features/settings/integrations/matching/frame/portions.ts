/*
 * Joins platform products to menu portions through the stored matches. A match's `integratorId`
 * names the product and its `objectId` the portion. The editor needs the join for one product,
 * while building the rows needs it for a whole menu, hence a plain search and an indexed lookup.
 */
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import type { LinkedRow } from '@/features/platforms/matching/productMatchTypes';

/**
 * An empty `fullName` falls back to `name` just as a missing one does.
 */
export const labelOf = ({ fullName, name }: BranchMenuProduct): string => fullName || name || '';

/** Lower-cases by the default Unicode rules, not the Turkish ones. */
export function searchPortions(portions: readonly BranchMenuProduct[], query: string) {
  // An empty query is contained in every label, so it returns all portions.
  const wanted = query.toLowerCase();
  return portions.filter((portion) => labelOf(portion).toLowerCase().includes(wanted));
}

export const findMatch = (matches: readonly IntegrationMatch[], productId: string) =>
  matches.find(({ integratorId }) => integratorId === productId);

export function findLinkedPortion(
  productId: string,
  matches: readonly IntegrationMatch[],
  portions: readonly BranchMenuProduct[],
): BranchMenuProduct | null {
  // Null covers both a product without a match and a match whose portion is not in the list.
  const match = findMatch(matches, productId);
  return (match && portions.find(({ portionId }) => portionId === match.objectId)) ?? null;
}

/** Returns a function from a platform product's id to the menu side of its row. */
export function createLinkLookup(
  matches: readonly IntegrationMatch[],
  portions: readonly BranchMenuProduct[],
): (productId: string) => LinkedRow {
  const matchOf = indexFirst(matches, ({ integratorId }) => integratorId);
  const portionOf = indexFirst(portions, ({ portionId }) => portionId);
  return (productId) => {
    // If the match points to 'p7' and no portion has that id, the row gets empty names and
    // `isMatched` false but keeps the match's `id`, by which it can still be removed.
    const match = matchOf.get(productId);
    const portion = match && portionOf.get(match.objectId);
    return {
      cloudId: portion?.portionId ?? '',
      remoteCode: portion?.portionId ?? '',
      cloudName: portion ? labelOf(portion) : '',
      isMatched: portion !== undefined,
      ...(match?.id ? { id: match.id } : {}),
    };
  };
}

/** The first item with a key wins. */
const indexFirst = <Item>(items: readonly Item[], keyOf: (item: Item) => string) =>
  new Map(items.map((item) => [keyOf(item), item] as const).reverse());
