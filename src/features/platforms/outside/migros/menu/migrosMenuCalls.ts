/*
 * Declares the menu requests to the Migros service: listing the items of a menu, listing menus and
 * changing a product's sale status. Each is built by migrosPost from a path, an error text and a
 * reader for the answer. The two mappers at the end turn loose entries into typed objects.
 */
import { listOf, migrosPost, noResult, toNumber, toText } from '@/features/platforms/migros/migrosCall';
import type { MigrosSaleStatus } from './matchSyncInfo';

/**
 * Derived from the mapper, so a member added to toMenuItem appears in the type by itself.
 */
export type MigrosMenuItem = ReturnType<typeof toMenuItem>;
export type MigrosMenu = ReturnType<typeof toMenu>;

interface ProductStatusRequest {
  storeId: number | string;
  productId: number;
  status: MigrosSaleStatus;
}

const timeout = 60_000;

/**
 * toMenuItem can be passed before its definition because function declarations are hoisted. An
 * arrow function in a const would fail when the module loads.
 */
const postGetMenuItems = migrosPost(
  { path: '/Menu/GetMenuItems', fallback: 'Migros Yemek menü ürünleri alınamadı', timeout },
  listOf(toMenuItem),
);

/**
 * Takes a plain menu id and wraps it into the request body. The secret key comes last, after the
 * menu id, while the other key comes before it.
 */
export const postMigrosGetMenuItems = (
  baseAddress: string,
  xApiKey: string,
  menuId: number | string,
  secretKey: string,
): Promise<MigrosMenuItem[]> => postGetMenuItems(baseAddress, xApiKey, { menuId }, secretKey);

export const postMigrosMenuByStoreGroupId = migrosPost<object, MigrosMenu[]>(
  { path: '/Menu/MenuByStoreGroupId', fallback: 'Migros Yemek menü listesi alınamadı', timeout },
  listOf(toMenu),
);

export const postMigrosUpdateProductStatusByStoreId = migrosPost<ProductStatusRequest, void>(
  {
    path: '/Menu/UpdateProductStatusByStoreId',
    fallback: 'Migros Yemek urun durumu guncellenemedi',
    timeout,
  },
  noResult,
);

function toMenuItem(entry: Record<string, unknown>) {
  return {
    id: toNumber(entry.id),
    menuId: toNumber(entry.menuId),
    productId: toNumber(entry.productId),
    productName: toText(entry.productName),
    defaultPrimaryPrice: toNumber(entry.defaultPrimaryPrice),
    defaultPrimaryDiscountedPrice: toNumber(entry.defaultPrimaryDiscountedPrice),
    status: toText(entry.status),
  };
}

function toMenu(entry: Record<string, unknown>) {
  return { id: toNumber(entry.id), storeGroupId: toNumber(entry.storeGroupId), name: toText(entry.name) };
}
