/*
 * Holds the choices shared by the Getir calls: which restaurant key and base address to use, how a
 * login is built, and where the menu's categories sit in a reply.
 */
import { findPayload, MethodType, relayRequest } from '@/data/integrations/relay';
import { DEFAULT_GETIR_SETTINGS, type GetirSettings } from './getirSettings';
import type { GetirMenuCategory } from './getirTypes';

/** Most operations take the settings and a fallback for what they lack. Either may be absent. */
export type GivenSettings = Partial<GetirSettings> | null | undefined;

export const firstRestaurantKey = (settings: GivenSettings): string | undefined =>
  settings?.getirYemekRestaurants?.[0]?.restaurantApiKey;

/**
 * An explicit key wins, then the first restaurant of the settings, then that of the fallback.
 * Because `||` is used, a blank key counts as absent. Later restaurants are not tried when the
 * first has no key.
 */
export const chooseRestaurantKey = (settings: GivenSettings, fallback: GivenSettings, key?: string) =>
  key || firstRestaurantKey(settings) || firstRestaurantKey(fallback);

export const chooseBaseAddress = (settings: GivenSettings, fallback?: GivenSettings): string =>
  settings?.baseAddress || fallback?.baseAddress || DEFAULT_GETIR_SETTINGS.baseAddress;

export const loginRequest = (baseAddress: string, appSecretKey: string, restaurantSecretKey: string) =>
  relayRequest(MethodType.Post, `${baseAddress}/auth/login`, { body: { appSecretKey, restaurantSecretKey } });

/** The categories in the reply to "/restaurants/menu". */
export const findMenuCategories = (reply: unknown): GetirMenuCategory[] =>
  findPayload<{ productCategories: GetirMenuCategory[] }>(reply, 'productCategories', { prefer: 'data' })
    ?.productCategories ?? [];
