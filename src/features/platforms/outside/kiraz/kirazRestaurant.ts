import { isRecord } from '@/core/utils/json';
import { MethodType } from '@/data/integrations/relay';
import { type KirazConnection, readKiraz, writeKiraz } from './kirazRelay';
import { KirazRestaurantState } from './kirazStates';

type Reply = Record<string, unknown>;

const STATUS_PATH = 'posentegration/GetRestaurantStatus';
const STATE_PATHS: Record<KirazRestaurantState, string> = {
  [KirazRestaurantState.Open]: 'posentegration/openrestaurantv2',
  [KirazRestaurantState.Closed]: 'posentegration/CloseRestaurantv2',
  [KirazRestaurantState.HugeDemand]: 'posentegration/SetHugeDemandRestaurantv2',
};

export async function changeKirazRestaurantStatus(
  { baseAddress, appKey }: KirazConnection,
  restaurantKey: string,
  status: KirazRestaurantState,
): Promise<true> {
  const path = STATE_PATHS[status];
  if (!path) throw new Error(`Desteklenmeyen restoran durumu: ${status}`);
  const body = { posCompanyKey: appKey, restaurantAppKey: restaurantKey };
  return writeKiraz(MethodType.Put, baseAddress + path, body, {
    operation: 'changeKirazRestaurantStatus',
    failure: 'Restoran durumu degistirilemedi',
    success: 'Restoran durumu degistirildi',
    data: { status },
  });
}

export async function getKirazRestaurantStatus(
  settings: KirazConnection,
  restaurantKey: string,
): Promise<Reply | null> {
  const reply = await readKiraz(settings, STATUS_PATH, restaurantKey, {
    operation: 'getKirazRestaurantStatus',
    failure: 'Restoran durumu sorgulanamadi',
  });
  return isRecord(reply) && (hasSuccessCode(reply) || reply.branch || reply.Branch) ? reply : null;
}

/** True only for an open restaurant, not for one under heavy demand. */
export const checkKirazRestaurantStatus = async (settings: KirazConnection, restaurantKey: string) =>
  (await getKirazRestaurantStatus(settings, restaurantKey))?.branchStatus === KirazRestaurantState.Open;

export const getKirazRestaurantDetail = (settings: KirazConnection, restaurantKey: string) =>
  readKiraz(settings, STATUS_PATH, restaurantKey, {
    operation: 'getKirazRestaurantDetail',
    failure: 'Restoran bilgisi alinamadi',
  });

export async function getKirazMenu(settings: KirazConnection, restaurantKey: string): Promise<Reply | null> {
  const reply = await readKiraz(settings, 'posentegration/menu', restaurantKey, {
    operation: 'getKirazMenu',
    failure: 'Menu alinamadi',
    fallback: 'Kiraz menusu alinamadi',
  });
  return isRecord(reply) && (hasSuccessCode(reply) || reply.menus) ? reply : null;
}

export function sendKirazMenuItems({ baseAddress }: KirazConnection, restaurantKey: string, items: object[]) {
  const body = { RestaurantAppKey: restaurantKey, MenuItems: items };
  return writeKiraz(MethodType.Post, `${baseAddress}Menus/CreateMenuAndCategoryAndProductV2`, body, {
    operation: 'sendKirazMenuItems',
    failure: 'Menu ogeleri gonderilemedi',
    success: 'Menu ogeleri gonderildi',
    successData: { itemCount: items.length },
  });
}

export function sendKirazTableList(
  { baseAddress }: KirazConnection,
  restaurantKey: string,
  tables: object[],
) {
  const body = { RestaurantAppKey: restaurantKey, AllTables: tables };
  return writeKiraz(MethodType.Post, `${baseAddress}Department/SaveAllTable`, body, {
    operation: 'sendKirazTableList',
    failure: 'Masa listesi gonderilemedi',
    success: 'Masa listesi gonderildi',
    successData: { tableCount: tables.length },
  });
}

export const sendKirazPriceTag = ({ baseAddress }: KirazConnection, priceTag: object) =>
  writeKiraz(MethodType.Post, `${baseAddress}MenuTags/CreateAndUpdatePriceTag`, priceTag, {
    operation: 'sendKirazPriceTag',
    failure: 'Fiyat etiketi gonderilemedi',
  });

export const updateKirazProductPrice = ({ baseAddress }: KirazConnection, prices: object) =>
  writeKiraz(MethodType.Post, `${baseAddress}MenuTags/UpdateProductPrice`, prices, {
    operation: 'updateKirazProductPrice',
    failure: 'Urun fiyatlari guncellenemedi',
  });

const hasSuccessCode = (reply: Reply) =>
  reply.responseMessageCodeInt === 0 || reply.ResponseMessageCodeInt === 0;
