import type { MarketplaceFlags } from '../catalogueTypes';

/** A portion is visible on a marketplace unless its flag is exactly false. */
export const resolveBranchMenuProductMarketplaceFlags = (
  product: { [Flag in keyof MarketplaceFlags]?: boolean | null },
): MarketplaceFlags => ({
  getirYemekIsActive: product.getirYemekIsActive !== false,
  trendyolYemekIsActive: product.trendyolYemekIsActive !== false,
  yemekSepetiIsActive: product.yemekSepetiIsActive !== false,
});
