/*
 * Checks the way of the settings through the form without rendering a page: `seed` converts a
 * stored record and puts it into the store, field handlers edit it there, and `request` builds the
 * body of a save from what the store then holds. The tests share one store, so it is reset before
 * each of them. Merging payment types is tested directly, as it needs no store.
 */
import type { RestaurantSettingsRecord } from '@/data/branches/branchSettingsTypes';
import { sounds } from '@/features/settings/common/settingsOptions';
import { useRestaurantSettingsStore } from '@/features/settings/store/restaurant/restaurantSettingsStore';
import { mergePaymentTypes } from './definitionLists';
import { fieldHandlers } from './fieldHandlers';
import { toRestaurantSeed } from './restaurantSeed';
import { findEmptyList, toSettingsRequest } from './settingsRequest';

const store = useRestaurantSettingsStore.getState;
const request = () => toSettingsRequest(store());
const seed = (record: RestaurantSettingsRecord) => store().initRestSettFromQuery(toRestaurantSeed(record));

beforeEach(() => store().resetRestaurantSettingsState());

// The second value is longer than five characters and not a valid date, so its first five are
// kept. The third is a date without an offset, which is parsed as local time, so 09:05 results in
// any time zone.
test.each([
  ['08:00', '08:00'],
  ['08:00:00', '08:00'],
  ['2026-01-05T09:05:00', '09:05'],
])('the opening time %s is saved as %s', (openingTime, saved) => {
  seed({ generalSettings: { openingTime } });
  expect(request().generalSettings.openingTime).toBe(saved);
});

// Negative input ends at the lowest value allowed, 1 for the colour time and 0 for the ticket
// numbers. Letters after the digits are ignored.
test.each([
  ['handleColorChangingTimeChange', '-5', { tableColorChangingTime: 1 }],
  ['handleColorChangingTimeChange', '12dk', { tableColorChangingTime: 12 }],
  ['handleInitialTicketNumberChange', '', { initialTicketNumber: 0 }],
  ['handleInitialDailyTicketNumberChange', '-3', { initialDailyTicketNumber: 0 }],
] as const)('%s reads "%s" as %j', (handler, text, stored) => {
  fieldHandlers[handler](text);
  expect(store().restSettGeneralSettings).toMatchObject(stored);
});

test('an unknown sound shows as the first one, and a choice replaces only the general entry', () => {
  const other = { name: 'Kitchen', url: 'bell', key: 1 };
  // No sound has the url "gone", so the form falls back on the first sound.
  const notificationSound = JSON.stringify([{ name: 'General', url: 'gone', key: 0 }, other]);
  seed({ generalSettings: { notificationSound } });
  expect(store().restSettSelectedSoundUrl?.name).toBe('Ses 1');

  fieldHandlers.handleSoundSelect(sounds[2]!);
  const general = { name: 'General', url: sounds[2]!.url, key: 0 };
  expect(JSON.parse(request().generalSettings.notificationSound)).toEqual([general, other]);

  // "default" is not JSON; the failed parse yields an empty list, which is saved as "[]".
  seed({ generalSettings: { notificationSound: 'default' } });
  expect(request().generalSettings.notificationSound).toBe('[]');
});

test('only active operations are saved, each with its own time and a known zone', () => {
  const times = { startTime: '07:00', endTime: '02:00', timeZoneId: 'Mars/Olympus' };
  seed({
    automaticOperations: [
      { type: 'AutomaticEndDay', isActive: true, ...times },
      { type: 'AutomaticStartDay', isActive: false, ...times },
    ],
  });
  expect(request().automaticOperations).toEqual([
    {
      type: 'AutomaticEndDay',
      isActive: true,
      startTime: '',
      endTime: '02:00',
      timeZoneId: 'Europe/Istanbul',
    },
  ]);
});

test('an operation that was switched off on another till stays off', () => {
  const times = { startTime: '', endTime: '02:00', timeZoneId: 'Europe/Istanbul' };
  seed({ automaticOperations: [{ type: 'AutomaticEndDay', isActive: true, ...times }] });
  // An empty list means that the operation is off, while a record without the list would say
  // nothing about it.
  seed({ automaticOperations: [] });
  expect(request().automaticOperations).toEqual([]);
});

test.each([
  ['usedPaymentTypes', 'En az bir ödeme türü seçilmelidir'],
  ['usedCurrencies', 'En az bir para birimi seçilmelidir'],
  ['usedVats', 'En az bir KDV birimi seçilmelidir'],
])('%s with only a placeholder entry counts as empty', (list, message) => {
  // The computed key comes last and replaces one of three valid lists, so just that list is empty
  // once the placeholder is filtered out.
  const used = [{ id: 'a', name: 'A', rate: 10 }];
  seed({
    usedPaymentTypes: used,
    usedCurrencies: used,
    usedVats: used,
    [list]: [{ id: 's', name: 'string' }],
  });
  expect(findEmptyList(request())).toBe(message);
});

test('used payment types come first and keep their codes; the others show the defaults', () => {
  const definitions = ['Nakit', 'Multinet', 'Setcard', 'Edenred'].map((name) => ({
    id: name,
    name,
    code: 7,
  }));
  // The code 0 is kept because it is a stored value; Edenred has none and gets its default instead
  // of the definition's 7.
  const merged = mergePaymentTypes(definitions, [
    { id: 'Multinet', name: 'Multinet', order: 0, code: 0 },
    { id: 'Setcard', name: 'Setcard', order: 2, code: 5 },
    { id: 'Edenred', name: 'Edenred' },
  ]);
  expect(merged.map(({ name, code, isActive }) => [name, code, isActive])).toEqual([
    ['Edenred', 26, true],
    ['Setcard', 5, true],
    ['Multinet', 0, true],
    ['Nakit', 99, false],
  ]);
});
