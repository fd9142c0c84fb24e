/*
 * Checks search folding, slugs and the two contact formats.
 */
import { foldForSearch, isValidEmail, isValidPhone, slugify } from './text';

// Lower-casing "İ" leaves a combining dot behind, which folding must remove.
test.each([
  ['iskender', 'İskender'],
  ['ISPANAK', 'ıspanak'],
  ['SIĞIR', 'sığır'],
])('a search for "%s" finds "%s"', (typed, name) => {
  expect(foldForSearch(name)).toBe(foldForSearch(typed));
});

// "ı" and "ç" are dropped, not transliterated: "Tatlı" gives "tatl".
test('slugs keep ASCII letters only, and hyphens for the blanks at the ends', () => {
  expect(slugify('Ana Yemek & İçecek')).toBe('ana-yemek-iecek');
  expect(slugify('  Tatlı - Pasta  ')).toBe('-tatl-pasta-');
});

test.each([
  ['a@b.c', true],
  ['a@bc', false],
  ['a@b@c.d', false],
  ['a b@c.d', false],
])('"%s" as an e-mail address: %s', (text, valid) => {
  expect(isValidEmail(text)).toBe(valid);
});

test('a phone number has 10 or 11 digits, however it is written', () => {
  expect(isValidPhone('(532) 123 45 67')).toBe(true);
  // The country code makes it 12 digits.
  expect(isValidPhone('90 532 123 45 67')).toBe(false);
});
