/*
 * Turns a stored record, any part of which may be missing, into the values that fill the form.
 * Table settings fall back on defaults, the sounds are parsed from a JSON string, and the two
 * automatic operations are looked up by type. Nothing is written to the store here; the caller
 * does that with the returned seed.
 */
import { log } from '@/core/log/logService';
import type { GeneralSettings } from '@/core/types/branchSettings';
import type {
  AutomaticOperation,
  RestaurantSettingsRecord,
  SoundEntry,
} from '@/data/branches/branchSettingsTypes';
import { sounds, timeZones } from '@/features/settings/common/settingsOptions';
import {
  DEFAULT_GENERAL_SETTINGS,
  DEFAULT_TIME_ZONE,
  RESTAURANT_FIELDS,
  type RestaurantFields,
} from '@/features/settings/store/restaurant/restaurantFields';
import type { RestaurantSeed } from '@/features/settings/store/restaurant/restaurantSettingsStore';

/** Converts the stored record to the page's form state. An operation that is off keeps the times that `shown` holds. */
export function toRestaurantSeed(
  record: RestaurantSettingsRecord,
  shown: Pick<RestaurantFields, 'restSettAutomaticStartDay' | 'restSettAutomaticEndDay'> = RESTAURANT_FIELDS,
): RestaurantSeed {
  const { generalSettings, usedPaymentTypes, usedCurrencies, usedVats, automaticReport: report } = record;
  // `isEnabled` stands before the spread so that a stored value wins; the two mail lists stand
  // after it, so that a stored null also becomes an empty list.
  return {
    generalSettings: generalSettings && withTableDefaults(generalSettings),
    ...readSounds(generalSettings?.notificationSound),
    usedPaymentTypes,
    usedCurrencies,
    usedVats,
    automaticReport: {
      isEnabled: false,
      ...report,
      mails: report?.mails ?? [],
      mailTypes: report?.mailTypes ?? [],
    },
    validatedStartDay: findOperation(record, { ...shown.restSettAutomaticStartDay, isActive: false }),
    validatedEndDay: findOperation(record, { ...shown.restSettAutomaticEndDay, isActive: false }),
  };
}

/**
 * `||` also replaces an empty colour and a time of 0, not just missing values.
 */
const withTableDefaults = (stored: GeneralSettings): GeneralSettings => ({
  ...stored,
  generalTableColor: stored.generalTableColor || DEFAULT_GENERAL_SETTINGS.generalTableColor,
  lockedTableColor: stored.lockedTableColor || DEFAULT_GENERAL_SETTINGS.lockedTableColor,
  timeoutTableColor: stored.timeoutTableColor || DEFAULT_GENERAL_SETTINGS.timeoutTableColor,
  tableColorChangingTime: stored.tableColorChangingTime || DEFAULT_GENERAL_SETTINGS.tableColorChangingTime,
});

function readSounds(json: string | undefined): RestaurantSeed {
  if (!json) return {};
  try {
    // JSON that is not a list fails at `map` and ends in the same catch as unreadable text.
    const entries = (JSON.parse(json) as SoundEntry[]).map(({ name, url, key }) => ({ name, url, key }));
    const general = entries.find(({ name }) => name === 'General');
    // Without a "General" entry no sound is matched. An entry with an unknown url shows the first
    // sound, but keeps its own url in the list until a sound is chosen.
    const matchedSound = general && (sounds.find(({ url }) => url === general.url) ?? sounds[0]);
    return { parsedSoundList: entries, matchedSound };
  } catch {
    log('Restaurant', 'error', 'Bildirim sesi ayarları parse edilemedi');
    return { parsedSoundList: [] };
  }
}

/** A save leaves out the operations that are off, so a missing one may have been switched off on another till. */
function findOperation({ automaticOperations }: RestaurantSettingsRecord, whenOff: AutomaticOperation) {
  // Undefined means that the record says nothing about operations; an empty list goes on and
  // yields `whenOff`.
  if (!automaticOperations) return undefined;
  const operation = automaticOperations.find(({ type }) => type === whenOff.type) ?? whenOff;
  // The zone check covers `whenOff` as well, so either result has a zone that the page can offer.
  if (timeZones.some(({ value }) => value === operation.timeZoneId)) return operation;
  return { ...operation, timeZoneId: DEFAULT_TIME_ZONE };
}
