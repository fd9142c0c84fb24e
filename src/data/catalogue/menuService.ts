import type { BranchMenuProduct } from '../integrations/integrationTypes';
import type { ListResponse } from '../lists';
import { loggedWith, QUIET, restCalls, uri } from '../restCalls';
import type {
  CategoryOrder,
  CategoryUpdate,
  MarketplaceUpdate,
  Menu,
  MenuCategory,
  NewCategory,
  NewMenu,
} from './catalogueTypes';

const { call } = restCalls('backoffice', 'Menu');
const integrations = restCalls('integrations', 'Menu');

export const menuService = {
  getAllMenus: (status = 'All') =>
    call<ListResponse<Menu>>(
      'get',
      uri`menus?StatusType=${status}`,
      undefined,
      loggedWith('Tüm menüler getirildi', 'Menü listesi alınamadı', { status }),
    ),
  createMenu: (menu: NewMenu) =>
    call('post', 'menus', menu, loggedWith('Menü oluşturuldu', 'Menü oluşturulamadı', { name: menu.name })),
  updateMenu: (menu: Menu) =>
    call('put', 'menus', menu, loggedWith('Menü güncellendi', 'Menü güncellenemedi', { id: menu.id })),
  deleteMenu: (menuId: string) =>
    call(
      'delete',
      uri`menus/${menuId}`,
      undefined,
      loggedWith('Menü silindi', 'Menü silinemedi', { menuId }),
    ),

  getAllBranchMenuProducts: (isAllProduct = false, isAllDatas = false) =>
    integrations.call<ListResponse<BranchMenuProduct>>(
      'get',
      uri`integrations/GetAllBranchMenuProduct?isAllProduct=${isAllProduct}&isAllDatas=${isAllDatas}`,
      undefined,
      loggedWith('Şube menü ürünleri getirildi', 'Şube menü ürünleri alınamadı', {
        isAllProduct,
        isAllDatas,
      }),
    ),
  updateBranchMenuProductMarketplace: (record: MarketplaceUpdate) =>
    integrations.call(
      'put',
      'integrations/UpdateBranchMenuProductMarketplace',
      record,
      loggedWith(
        'Marketplace görünürlüğü güncellendi',
        'Marketplace görünürlüğü güncellenemedi',
        { portionId: record.portionId },
        QUIET,
      ),
    ),

  getAllBranchCategories: (status = 'All', menuId?: string) =>
    call<ListResponse<MenuCategory>>(
      'get',
      uri`menus/categories?StatusType=${status}` + (menuId ? uri`&MenuId=${menuId}` : ''),
      undefined,
      loggedWith('Şube kategorileri getirildi', 'Şube kategorileri alınamadı', { status, menuId }),
    ),
  getMenuCategories: (menuId: string, status = 'All') =>
    call<ListResponse<MenuCategory>>(
      'get',
      uri`menus/categories?MenuId=${menuId}&StatusType=${status}`,
      undefined,
      loggedWith('Menü kategorileri getirildi', 'Menü kategorileri alınamadı', { menuId }),
    ),
  createCategory: (menuId: string, categories: NewCategory[]) =>
    call(
      'post',
      uri`menus/${menuId}/categories`,
      { categories },
      loggedWith('Kategori oluşturuldu', 'Kategori oluşturulamadı', { menuId, count: categories.length }),
    ),
  updateCategory: (menuId: string, category: CategoryUpdate) =>
    call(
      'put',
      uri`menus/${menuId}/categories`,
      category,
      loggedWith('Kategori güncellendi', 'Kategori güncellenemedi', {
        menuId,
        categoryId: category.categoryId,
      }),
    ),
  deleteCategory: (menuId: string, categoryId: string) =>
    call(
      'delete',
      uri`menus/${menuId}/categories/${categoryId}`,
      undefined,
      loggedWith('Kategori silindi', 'Kategori silinemedi', { menuId, categoryId }),
    ),
  orderCategories: (menuId: string, orders: CategoryOrder[]) =>
    call(
      'patch',
      uri`menus/${menuId}/categories/orders`,
      orders,
      loggedWith('Kategori sıralaması güncellendi', 'Kategori sıralaması güncellenemedi', { menuId }),
    ),
};
