/*
 * Sorts the lines of a Trendyol order by whether they lead to a portion on the menu. A line's
 * product id selects an integration match, the match's object id is then sought among the portions
 * of the given products, and the result decides which factory builds the ticket line. Both lists
 * keep the order of the package.
 */
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { ProductSummary } from '@/features/platforms/connectorCallbacks';
import { IntegrationCompanyType } from '@/features/platforms/orderStates';
import type { TrendyolOrder } from '../orders/orderTypes';
import {
  createTrendyolMatchedProduct,
  createTrendyolUnmatchedProduct,
  type TrendyolPlaceholder,
  type TrendyolPortionMatch,
  type TrendyolTicketLine,
} from './ticketLines';

type Matches = readonly IntegrationMatch[] | null | undefined;

export function findTrendyolMatchingProduct(matches: Matches, productId: string): IntegrationMatch | null {
  if (!Array.isArray(matches)) return null;
  // The company is compared too, since a match that belongs to another platform could carry the
  // same id.
  const fits = ({ integratorId, integrationCompany }: IntegrationMatch) =>
    integratorId === productId && integrationCompany === IntegrationCompanyType.TrendyolYemek;
  return matches.find(fits) ?? null;
}

/** Splits the order's lines into those linked to a portion that the menu still has and the rest. */
export function matchLines(order: TrendyolOrder, matches: Matches, products: readonly ProductSummary[]) {
  const unmatchedProducts: TrendyolPlaceholder[] = [];
  const matchedProducts: TrendyolTicketLine[] = [];
  for (const [index, line] of (order.lines ?? []).entries()) {
    // One line without a product code ends the whole split, so the caller gets no partial lists.
    // Only null and undefined are refused; an id of 0 passes.
    if (line.productId == null) throw new Error('Trendyol sipariş satırında ürün kodu yok');
    const match = findTrendyolMatchingProduct(matches, String(line.productId));
    // A match whose portion is gone counts as no match: with objectId 'p7' and no portion 'p7' in
    // `products`, the line becomes a placeholder.
    const portion = match && findPortion(products, match.objectId);
    if (portion) matchedProducts.push(createTrendyolMatchedProduct(line, portion, order));
    else unmatchedProducts.push(createTrendyolUnmatchedProduct(line, index));
  }
  return { unmatchedProducts, matchedProducts };
}

function findPortion(
  products: readonly ProductSummary[],
  portionId: string,
): TrendyolPortionMatch | undefined {
  for (const { id, name, portions } of products) {
    const portion = portions?.find((each) => each.id === portionId);
    // A portion with an empty name is shown under the product's name.
    if (portion) return { productId: id, name, portionId, portionName: portion.name || name };
  }
  return undefined;
}
