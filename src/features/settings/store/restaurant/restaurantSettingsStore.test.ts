/*
 * Checks how server settings are seeded into the restaurant store: members with a value replace
 * their field, the others leave it alone. The second seed builds on the state left by the first.
 */
import { useRestaurantSettingsStore } from './restaurantSettingsStore';

const store = useRestaurantSettingsStore.getState;

test('a seed replaces only the fields it holds, and an empty list counts', () => {
  const cash = { id: 'cash', name: 'Nakit' };
  const generalSettings = { restaurantName: 'Lokanta', tableSettings: '{}' };
  store().initRestSettFromQuery({
    generalSettings,
    usedPaymentTypes: [cash],
    usedVats: [{ id: 'v', name: 'KDV', rate: 10 }],
  });
  const seeded = store();
  expect(seeded.restSettGeneralSettings).toEqual(generalSettings);
  expect(seeded.restSettCloneUsedPaymentTypes).toEqual([cash]);
  // The sort dialog's copy must hold its own entries, or sorting could alter the used ones.
  expect(seeded.restSettCloneUsedPaymentTypes[0]).not.toBe(cash);

  // The empty list replaces both payment lists, while undefined and null keep the VAT entry and
  // the report.
  store().initRestSettFromQuery({ usedPaymentTypes: [], usedVats: undefined, automaticReport: null });
  expect(store()).toEqual({ ...seeded, restSettUsedPaymentTypes: [], restSettCloneUsedPaymentTypes: [] });
});
