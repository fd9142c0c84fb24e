/*
 * Covers the store side of the Migros service: request bodies, the calls themselves and the texts
 * shown for a store's state. The builders normalise ids that may come as text, number or nothing.
 * Answers are mapped to stores or passed on raw, and the two formatters turn a raw status and
 * opening time into display text.
 */
import { formatDateTimeWithSeconds } from '@/core/utils/dates';
import {
  listOf,
  migrosPost,
  noResult,
  orNull,
  toNumber,
  toText,
} from '@/features/platforms/migros/migrosCall';
import { normalizeMigrosStoreId, trimmed } from '@/features/platforms/migros/migrosRestaurants';
import { migrosStoreViewErrorMessage } from '@/features/platforms/migros/refusalTexts';

export type MigrosStore = ReturnType<typeof toStore>;

type Id = string | number | null | undefined;

interface StoreViewRequest {
  storeId: number | string;
  storeGroupId: number | string;
}

/**
 * Keys are in upper case because the lookup upper-cases the status first.
 */
const STATUS_LABELS = new Map([
  ['OPEN', 'Restoran satışa açıktır.'],
  ['TEMPORARY_CLOSE', 'Restoran geçici olarak kapalıdır.'],
  ['STORE_DRAFT', 'Restoran tanımlanmış ancak tanım işlemleri tamamlanmamış; satışa kapalıdır.'],
  ['STORE_PASSIVE', 'Restoran pasif durumdadır; yalnızca Migros Yemek operasyon ekibi aktif edebilir.'],
]);
/** A smaller time stamp is in seconds. */
const SMALLEST_MILLISECONDS = 1e12;

/** Null without a store id: there is nothing to ask. */
export function buildMigrosGetStoreViewStatusBody(storeId: Id, storeGroupId?: Id): StoreViewRequest | null {
  if (!trimmed(storeId)) return null;
  // The group is optional: a missing or empty group id is sent as 0.
  return {
    storeId: normalizeMigrosStoreId(storeId),
    storeGroupId: normalizeMigrosStoreId(storeGroupId) || 0,
  };
}

export function buildMigrosGetStoresBody(storeGroupId: Id): { storeGroupId: number } {
  // This request accepts a number only, so an id that stays text after normalising is sent as 0,
  // like a missing one.
  const id = normalizeMigrosStoreId(storeGroupId);
  return { storeGroupId: typeof id === 'number' ? id : 0 };
}

/**
 * The answer is passed on as a loose record or null, so readers must check its members themselves.
 * Refusals get their own text reader, unlike the other calls here.
 */
export const postMigrosGetStoreViewStatus = migrosPost<StoreViewRequest, Record<string, unknown> | null>(
  {
    path: '/Store/GetStoreViewStatus',
    fallback: 'Migros Yemek mağaza durumu alınamadı',
    readRefusal: migrosStoreViewErrorMessage,
  },
  orNull,
);

export const postMigrosGetStores = migrosPost<{ storeGroupId: number }, MigrosStore[]>(
  { path: '/Store/GetStores', fallback: 'Migros Yemek mağaza listesi alınamadı' },
  listOf(toStore),
);

export const postMigrosActivateStore = migrosPost(
  { path: '/Store/ActivateStore', fallback: 'Migros Yemek restoranı satışa açılamadı' },
  noResult,
);

/** Closes the store temporarily. */
export const postMigrosDeActivateStore = migrosPost(
  { path: '/Store/DeActivateStore', fallback: 'Migros Yemek restoranı geçici kapatılamadı' },
  noResult,
);

/**
 * Case does not matter: 'open' finds the label of OPEN. A status without a label is shown as it
 * came, and a blank or missing one gives 'Bilinmeyen durum'.
 */
export const labelMigrosStoreViewStatus = (status: string | null | undefined): string =>
  status?.trim() ? (STATUS_LABELS.get(status.toUpperCase()) ?? status) : 'Bilinmeyen durum';

/** "26.12.2026 09:30:00" in local time, from seconds or milliseconds since 1970. */
export function formatMigrosStoreViewOpeningTime(value: unknown): string | null {
  // Digits in a string are not converted and give null.
  if (typeof value !== 'number') return null;
  // 1,800,000,000 is below 1e12 and is multiplied to 1,800,000,000,000, whereas that larger number
  // is used as it is. Millisecond stamps from before September 2001 would be taken for seconds.
  const date = new Date(value < SMALLEST_MILLISECONDS ? value * 1000 : value);
  // NaN, infinite and out-of-range numbers produce an invalid date, which must not reach the
  // formatter.
  if (Number.isNaN(date.getTime())) return null;
  return formatDateTimeWithSeconds(date);
}

/**
 * Missing flags become false, so a store without an active member counts as not active.
 */
function toStore(entry: Record<string, unknown>) {
  return {
    id: toNumber(entry.id),
    cityId: toNumber(entry.cityId),
    warehouseId: toNumber(entry.warehouseId),
    storeGroupId: toNumber(entry.storeGroupId),
    prepareDuration: toNumber(entry.prepareDuration),
    embeddedCuisine: toText(entry.embeddedCuisine),
    inWorkingHours: Boolean(entry.inWorkingHours),
    storeName: toText(entry.storeName),
    active: Boolean(entry.active),
  };
}
