/*
 * Checks the input masks for the tax fields and the city search.
 */
import { findCities, maskTaxNumber, maskTaxOffice } from './companyForm';

test('tax fields drop invalid characters and excess digits', () => {
  expect(maskTaxNumber('12 34x', '1')).toBe('1234');
  // A twelfth digit rejects the whole edit and keeps the previous text.
  expect(maskTaxNumber('123456789012', '12345678901')).toBe('12345678901');
  expect(maskTaxOffice('İğdır-3 ŞÖÇÜ')).toBe('İğdır ŞÖÇÜ');
});

// Only names are searched, so the plate code '34' finds nothing.
test.each([
  { search: ' ANK ', codes: ['06', '18'] },
  { search: 'istanbul', codes: ['34'] },
  { search: '34', codes: [] },
])('the search "$search" finds the cities $codes', ({ search, codes }) => {
  expect(findCities(search).map(({ code }) => code)).toEqual(codes);
});
