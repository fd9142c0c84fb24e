/**
 * Builds a product code from a name. The cut to 36 comes after unwanted characters are dropped, so
 * only kept ones count.
 */
const MAX_LENGTH = 36;
/**
 * Lowercasing "İ" gives "i" and a combining dot, which is dropped for lack of an entry here.
 */
const PLAIN_LETTERS: Record<string, string> = { ı: 'i', ğ: 'g', ü: 'u', ş: 's', ö: 'o', ç: 'c' };

/** "Çiğ Köfte 2" becomes "CIGKOFTE2". */
export const generateProductCode = (name: string | null | undefined): string =>
  (name ?? '')
    .toLowerCase()
    .replace(/[^a-z0-9]/g, (character) => PLAIN_LETTERS[character] ?? '')
    .slice(0, MAX_LENGTH)
    .toUpperCase();
