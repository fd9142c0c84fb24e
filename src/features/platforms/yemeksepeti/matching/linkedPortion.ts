import type { ProductSummary } from '@/features/platforms/connectorCallbacks';
import type { Connector } from '../connectorContext';

/** The menu portion that a platform product's `remoteCode` names: by its id or, if no id fits, by its name. */
export function findLinkedPortion({ salesPage }: Connector, remoteCode: string | null | undefined) {
  if (!remoteCode) return undefined;
  const products = salesPage?.allProducts ?? [];
  return findBy(products, 'id', String(remoteCode)) ?? findBy(products, 'name', String(remoteCode));
}

function findBy(products: ProductSummary[], member: 'id' | 'name', code: string) {
  for (const product of products) {
    const portion = product.portions?.find((each) => each[member] === code);
    if (!portion) continue;
    const lineFields = {
      productId: product.id,
      productName: product.name,
      portionId: portion.id,
      portionName: portion.name ?? '',
      // Decides which printer gets the line.
      ...(product.categoryId ? { categoryId: product.categoryId } : {}),
    };
    return { product, lineFields };
  }
  return undefined;
}
