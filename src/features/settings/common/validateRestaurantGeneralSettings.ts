/*
 * Finds the mandatory general settings that are still empty. One table pairs each value with its
 * field key and message, and the order of its rows decides which problem is reported first.
 */
import type { GeneralSettings } from '@/core/types/branchSettings';

/** Returns the first missing mandatory field. `field` is the key of the page's empty-field flag. */
export const validateRestaurantGeneralSettings = (settings: GeneralSettings) =>
  findMissingFields(settings)[0] ?? null;

/**
 * Rows with a truthy value are dropped and the others become `{ field, message }`. A name of
 * spaces trims to '' and is reported, while a ticket number of 0 passes because `isSet` turns it
 * into true.
 */
export const findMissingFields = (settings: GeneralSettings) =>
  (
    [
      [settings.restaurantName?.trim(), 'restaurantName', 'Restaurant adı boş bırakılamaz'],
      [settings.openingTime, 'dayStart', 'Gün başlangıç saati zorunludur'],
      [settings.closingTime, 'dayFinish', 'Gün bitiş saati zorunludur'],
      [settings.socketAddress?.trim(), 'socketAddress', 'Soket adresi zorunludur'],
      [isSet(settings.initialTicketNumber), 'initialTicketNumber', 'İlk adisyon numarası zorunludur'],
      [
        isSet(settings.initialDailyTicketNumber),
        'initialDailyTicketNumber',
        'İlk günlük adisyon numarası zorunludur',
      ],
    ] as const
  ).flatMap(([value, field, message]) => (value ? [] : [{ field, message }]));

/** A number may be 0. */
const isSet = (value: unknown) => value !== undefined && value !== null;
