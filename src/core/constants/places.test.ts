/*
 * Checks both ends and two codes between, since position determines each code.
 */
import { CITIES } from './places';

test.each([
  ['01', 'Adana'],
  ['34', 'İstanbul'],
  ['68', 'Aksaray'],
  ['81', 'Düzce'],
])('the plate code %s is %s', (code, name) => {
  expect(CITIES.find((city) => city.code === code)?.name).toBe(name);
});
