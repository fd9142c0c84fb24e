import type { ListResponse } from '../lists';
import { forGivenBranch, loggedWith, restCalls, uri } from '../restCalls';
import type {
  CategoryProduct,
  ProductList,
  ProductListResult,
  ProductOrder,
  ProductPatch,
  WrittenProduct,
} from './catalogueTypes';

const { call } = restCalls('backoffice', 'Menu');

const productsOf = (menuId: string, categoryId: string) =>
  uri`menus/${menuId}/categories/${categoryId}/products`;

export const productService = {
  getCategoryProducts: (menuId: string, categoryId: string, status = 'All') =>
    call<ListResponse<CategoryProduct>>(
      'get',
      productsOf(menuId, categoryId) + uri`?StatusType=${status}`,
      undefined,
      loggedWith('Kategori ürünleri getirildi', 'Kategori ürünleri alınamadı', { menuId, categoryId }),
    ),
  createProduct: (menuId: string, categoryId: string, product: WrittenProduct, branchId?: string) =>
    call(
      'post',
      productsOf(menuId, categoryId),
      product,
      loggedWith(
        'Ürün oluşturuldu',
        'Ürün oluşturulamadı',
        { menuId, categoryId, name: product.name },
        forGivenBranch(branchId),
      ),
    ),
  updateProduct: (menuId: string, categoryId: string, product: WrittenProduct) =>
    call(
      'put',
      productsOf(menuId, categoryId),
      product,
      loggedWith('Ürün güncellendi', 'Ürün güncellenemedi', {
        menuId,
        categoryId,
        productId: product.productId,
      }),
    ),
  deleteProduct: (menuId: string, categoryId: string, productId: string) =>
    call(
      'delete',
      productsOf(menuId, categoryId) + uri`/${productId}`,
      undefined,
      loggedWith('Ürün silindi', 'Ürün silinemedi', { menuId, categoryId, productId }),
    ),
  patchProduct: (menuId: string, categoryId: string, product: ProductPatch) =>
    call(
      'patch',
      productsOf(menuId, categoryId),
      product,
      loggedWith('Ürün patch güncellendi', 'Ürün patch güncellenemedi', {
        menuId,
        categoryId,
        productId: product.id,
      }),
    ),
  getMenuProductWithComboMenuDetails: (menuProductId: string) =>
    call(
      'get',
      uri`menus/getmenuproductwithcombomenuproductdetail/${menuProductId}`,
      undefined,
      loggedWith('Kombo menü detayları getirildi', 'Kombo menü detayları alınamadı', { menuProductId }),
    ),
};

/** Operations on a category's product list. */
export const productServiceExtended = {
  createProductList: (menuId: string, categoryId: string, list: ProductList) =>
    call<ProductListResult | null>(
      'post',
      uri`menus/${menuId}/categories/${categoryId}/productList`,
      list,
      loggedWith('Toplu ürün eklendi', 'Toplu ürün eklenemedi', {
        menuId,
        categoryId,
        count: list.products.length,
      }),
    ),
  orderProducts: (menuId: string, categoryId: string, orders: ProductOrder[]) =>
    call(
      'patch',
      `${productsOf(menuId, categoryId)}/orders`,
      orders,
      loggedWith('Ürün sıralaması güncellendi', 'Ürün sıralaması güncellenemedi', { menuId, categoryId }),
    ),
  updateProductStatus: (menuId: string, categoryId: string, productId: string, isActive: boolean) =>
    call(
      'patch',
      productsOf(menuId, categoryId) + uri`/${productId}/status/${Boolean(isActive)}`,
      {},
      loggedWith('Ürün durumu güncellendi', 'Ürün durumu güncellenemedi', {
        menuId,
        categoryId,
        productId,
        isActive,
      }),
    ),
};
