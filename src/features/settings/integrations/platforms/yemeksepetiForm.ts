/*
 * Converts Yemeksepeti settings between their stored shape and the form, and words the message
 * shown after saving. Loading fills each missing member with a default. Saving filters out
 * restaurants without a remote id, lets the connector complete the rest, and strips run-time
 * fields. `hasRemoteId` decides both what is dropped and what is counted in the message, so the
 * two agree.
 */
import { yemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import {
  type DeliveryHeroRestaurant,
  withoutRunTimeFields,
  type YemeksepetiSettings,
} from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
import type { Problems } from '@/features/settings/shared/formFields';
import { entriesOr } from './platformForm';

/**
 * Fallback entry for a form without restaurants. Its empty `restaurantRemoteId` means it is
 * dropped on saving unless the user fills that in.
 */
export const NEW_YEMEKSEPETI_RESTAURANT: DeliveryHeroRestaurant & { departmentId?: number } = {
  restaurantName: '',
  restaurantRemoteId: '',
  restaurantChainCode: '',
  restaurantId: '',
  departmentId: 4,
  platformKey: '',
  platformRestaurantId: '',
};

/** Other members of the stored settings are dropped. */
export const toYemeksepetiForm = (
  stored: Partial<YemeksepetiSettings>,
  firstDepartmentId: string,
): YemeksepetiSettings => ({
  isEnable: stored.isEnable ?? false,
  isLogEnable: stored.isLogEnable ?? false,
  automaticallyAcceptOrder: stored.automaticallyAcceptOrder ?? false,
  checkOrderTimeInSeconds: stored.checkOrderTimeInSeconds || 15,
  departmentId: stored.departmentId || firstDepartmentId,
  username: stored.username ?? '',
  password: stored.password ?? '',
  middlewareAddress: stored.middlewareAddress ?? '',
  pluginAddress: stored.pluginAddress ?? '',
  onlineSystemKey: stored.onlineSystemKey ?? '',
  deliveryHeroRestaurants: entriesOr(stored.deliveryHeroRestaurants, NEW_YEMEKSEPETI_RESTAURANT),
});

/**
 * `as const` keeps the field names as literals, so `form[field]` below stays typed. A
 * `checkOrderTimeInSeconds` of 0 counts as missing, just as `toYemeksepetiForm` replaces a stored
 * 0 with 15.
 */
const REQUIRED = [
  'middlewareAddress',
  'pluginAddress',
  'username',
  'password',
  'onlineSystemKey',
  'checkOrderTimeInSeconds',
] as const;

/**
 * Gives each required field either the message or `false`, so a filled field still has a key in
 * the result.
 */
export const findYemeksepetiProblems = (form: YemeksepetiSettings): Problems<YemeksepetiSettings> =>
  Object.fromEntries(REQUIRED.map((field) => [field, !form[field] && 'Lütfen zorunlu alanları doldurun']));

/** Drops the restaurants without a remote id and completes the others with the platform's ids. */
export async function toSavedSettings(form: YemeksepetiSettings): Promise<YemeksepetiSettings> {
  // The connector writes into the records it is given, and the store's are frozen.
  const remaining = form.deliveryHeroRestaurants.filter(hasRemoteId).map((entry) => ({ ...entry }));
  // The connector is not called when no restaurant remains; an empty list is saved instead.
  const deliveryHeroRestaurants =
    remaining.length > 0 ? await yemeksepetiFullService.getAllRestaurantAvailability(remaining) : [];
  // `withoutRunTimeFields` acts as the `JSON.stringify` replacer, so it sees nested members too.
  // The round trip yields a plain copy and leaves out members that are undefined.
  return JSON.parse(JSON.stringify({ ...form, deliveryHeroRestaurants }, withoutRunTimeFields));
}

/**
 * Expects the form as it was before `toSavedSettings`, since the dropped entries are gone
 * afterwards. With three entries of which one has a remote id of two spaces, `dropped` is 1 and
 * the second sentence is added.
 */
export function toSuccessText({ deliveryHeroRestaurants }: YemeksepetiSettings): string {
  const dropped = deliveryHeroRestaurants.filter((entry) => !hasRemoteId(entry)).length;
  const saved = 'Yemeksepeti ayarları başarıyla kaydedildi';
  return dropped > 0 ? `${saved}. ${dropped} adet geçersiz restoran kaydı silindi.` : saved;
}

/**
 * Null, undefined and blank ids count as absent. `String` lets a numeric id pass through `trim`
 * without throwing.
 */
const hasRemoteId = (entry: DeliveryHeroRestaurant) => String(entry.restaurantRemoteId ?? '').trim() !== '';
