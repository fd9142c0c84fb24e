// Subsets the icon font to the glyphs in src/ui/icons/iconNames.ts and generates their code point table.
// Run `node scripts/build-icon-font.mjs` after a change there. Needs pyftsubset (Debian package fonttools).
import { execFileSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';

const SOURCE = 'node_modules/@react-native-vector-icons/lucide';
const FONT = 'assets/fonts/Lucide.ttf';

const codePoints = JSON.parse(readFileSync(`${SOURCE}/glyphmaps/Lucide.json`, 'utf8'));
/**
 * Only lines indented by two spaces, with a single-quoted value and a trailing comma, are read; an
 * entry in another form is silently left out.
 */
const names = readFileSync('src/ui/icons/iconNames.ts', 'utf8').matchAll(/^ {2}\S+: '([\w-]+)',$/gm);
/**
 * Several names may share a glyph, so duplicates go. Sorting keeps the generated table stable when
 * entries merely move.
 */
const glyphs = [...new Set([...names].map(([, glyph]) => glyph))].sort();

/**
 * Checked before anything is written, so an unknown name leaves the font and the table as they
 * were.
 */
const unknown = glyphs.filter((glyph) => !codePoints[glyph]);
if (unknown.length) throw new Error(`The font has no glyph for: ${unknown.join(', ')}`);

const hex = (glyph) => codePoints[glyph].toString(16);
execFileSync('pyftsubset', [
  `${SOURCE}/fonts/Lucide.ttf`,
  `--unicodes=${glyphs.map(hex).join(',')}`,
  '--layout-features=',
  '--no-hinting',
  `--output-file=${FONT}`,
]);
// A name with a hyphen is quoted, as it is no valid bare key.
writeFileSync(
  'src/ui/icons/iconGlyphs.ts',
  [
    '/** Written by scripts/build-icon-font.mjs: the glyphs of the icon font and their characters. */',
    'export const iconGlyphs = {',
    ...glyphs.map((glyph) => `  ${/^\w+$/.test(glyph) ? glyph : `'${glyph}'`}: '\\u${hex(glyph)}',`),
    '};',
    '',
    'export type IconGlyph = keyof typeof iconGlyphs;',
    '',
  ].join('\n'),
);
console.log(`${glyphs.length} glyphs in ${FONT}`);
