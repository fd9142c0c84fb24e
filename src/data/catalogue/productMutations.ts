import { createMutation, throwIfFailed } from '../createMutation';
import { notifySaleMenuChanged } from '../menu/saleMenuChanges';
import { queryKeys } from '../queryKeys';
import type {
  MarketplaceUpdate,
  ProductList,
  ProductOrder,
  ProductPatch,
  WrittenProduct,
} from './catalogueTypes';
import { menuService } from './menuService';
import { productService, productServiceExtended } from './productService';

/** The hooks take the menu and the category, and resolve with the result: the caller checks `success`. */
const PRODUCT_WRITE = {
  passThrough: true as const,
  refreshes: [queryKeys.products(), queryKeys.categories(), queryKeys.menuCategories()],
  afterwards: notifySaleMenuChanged,
  ids: (_variables: unknown, menuId: string, categoryId: string) => ({ menuId, categoryId }),
};

export const useCreateProductMutation = createMutation({
  ...PRODUCT_WRITE,
  write: (product: WrittenProduct, menuId: string, categoryId: string) =>
    productService.createProduct(menuId, categoryId, product),
  log: ['Product', 'Product created', 'Product create failed'],
});

export const useUpdateProductMutation = createMutation({
  ...PRODUCT_WRITE,
  write: (product: WrittenProduct, menuId: string, categoryId: string) =>
    productService.updateProduct(menuId, categoryId, product),
  log: ['Product', 'Product updated', 'Product update failed'],
});

export const useDeleteProductMutation = createMutation({
  ...PRODUCT_WRITE,
  write: (productId: string, menuId: string, categoryId: string) =>
    productService.deleteProduct(menuId, categoryId, productId),
  log: ['Product', 'Product deleted', 'Product delete failed'],
});

export const usePatchProductMutation = createMutation({
  ...PRODUCT_WRITE,
  write: (product: ProductPatch, menuId: string, categoryId: string) =>
    productService.patchProduct(menuId, categoryId, product),
  log: ['Product', 'Product patched', 'Product patch failed'],
});

export const useCreateProductListMutation = createMutation({
  ...PRODUCT_WRITE,
  write: (list: ProductList, menuId: string, categoryId: string) =>
    productServiceExtended.createProductList(menuId, categoryId, list),
  refreshes: [queryKeys.products(), queryKeys.categories()],
  log: ['Product', 'Product list created', 'Product list create failed'],
});

export const useOrderProductsMutation = createMutation({
  ...PRODUCT_WRITE,
  write: (orders: ProductOrder[], menuId: string, categoryId: string) =>
    productServiceExtended.orderProducts(menuId, categoryId, orders),
  refreshes: (_orders, menuId, categoryId) => [queryKeys.categoryProducts(menuId, categoryId)],
  log: ['Product', 'Products reordered', 'Products reorder failed'],
});

export const useUpdateProductStatusMutation = createMutation({
  ...PRODUCT_WRITE,
  write: (
    { productId, isActive }: { productId: string; isActive: boolean },
    menuId: string,
    categoryId: string,
  ) => productServiceExtended.updateProductStatus(menuId, categoryId, productId, isActive),
  log: ['Product', 'Product status updated', 'Product status update failed'],
  ids: ({ productId, isActive }, menuId, categoryId) => ({ menuId, categoryId, productId, isActive }),
});

/** Throws on failure, unlike the hooks above. */
export const useUpdateBranchMenuProductMarketplaceMutation = createMutation({
  write: async (record: MarketplaceUpdate) => {
    const result = await menuService.updateBranchMenuProductMarketplace(record);
    return throwIfFailed(result, `HTTP ${result.status}`);
  },
  refreshes: [
    queryKeys.branchMenuProductsFor('marketplace'),
    queryKeys.branchMenuProductsFor('settings'),
    queryKeys.branchMenuProducts(),
  ],
  log: [
    'Product',
    'Branch menu product marketplace updated',
    'Branch menu product marketplace update failed',
  ],
});
