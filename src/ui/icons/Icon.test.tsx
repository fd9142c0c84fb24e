/*
 * Checks the icon names against the font file itself, since a character without a glyph would go
 * unnoticed by the type checker. It also covers names that are not in the map.
 */
import { readFileSync } from 'node:fs';
import { render, screen } from '@testing-library/react-native';
import { Icon } from './Icon';
import { iconGlyphs } from './iconGlyphs';
import { type IconName, iconNameMap } from './iconNames';

test('the bundled font has a glyph for every icon name', () => {
  const drawn = charactersOf(readFileSync('assets/fonts/Lucide.ttf'));
  const empty = Object.entries(iconNameMap).filter(([, glyph]) => !drawn.has(iconGlyphs[glyph]));
  expect(empty).toEqual([]);
});

test('an unknown icon name renders nothing', () => {
  // The cast gets a name past the type checker that has no entry in the map.
  render(<Icon name={'fas fa-eye' as IconName} accessibilityLabel="Göz" />);
  expect(screen.toJSON()).toBeNull();
});

/** Reads the font's character table (format 4: character ranges, each with an offset or a glyph list). */
function charactersOf(font: Buffer): Set<string> {
  const cmap = font.readUInt32BE(font.indexOf('cmap') + 8);
  // Uses the first subtable that the character table lists.
  const runs = cmap + font.readUInt32BE(cmap + 8);
  // The length in bytes of each of the four parallel arrays, with two bytes per range.
  const size = font.readUInt16BE(runs + 6);
  const characters = new Set<string>();
  for (let at = 0; at < size; at += 2) {
    const last = font.readUInt16BE(runs + 14 + at);
    const first = font.readUInt16BE(runs + 16 + size + at);
    const shift = font.readUInt16BE(runs + 16 + 2 * size + at);
    const list = runs + 16 + 3 * size + at;
    const offset = font.readUInt16BE(list);
    for (let code = first; code <= last; code += 1) {
      // An offset counts from its own position in the file. Without one, the sum wraps at 16 bits:
      // code 57344 with shift 8193 gives glyph 1.
      const glyph = offset ? font.readUInt16BE(list + offset + 2 * (code - first)) : (code + shift) % 65536;
      // Glyph 0 stands for a missing character.
      if (glyph) characters.add(String.fromCharCode(code));
    }
  }
  return characters;
}
