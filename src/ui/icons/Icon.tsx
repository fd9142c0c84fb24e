/*
 * Draws an icon as a single character of the icon font, found by way of its name and then its
 * glyph.
 */
import { memo } from 'react';
import { Text } from 'react-native';
import { colors } from '../theme/tokens';
import { ICON_FONT } from './iconFont';
import { iconGlyphs } from './iconGlyphs';
import { type IconName, iconNameMap } from './iconNames';

interface IconProps {
  /** Without a name, nothing is rendered. */
  name: IconName | undefined;
  size?: number;
  color?: string;
  accessibilityLabel?: string;
}

export const Icon = memo(({ name, size = 24, color, accessibilityLabel }: IconProps) => {
  // Names can arrive as unchecked strings, so an unknown one ends in null instead of an empty
  // text.
  const glyph = name && iconNameMap[name];
  if (!glyph) return null;
  // The line is as high as the character, which keeps the box tight around the icon.
  const style = {
    fontFamily: ICON_FONT,
    fontSize: size,
    lineHeight: size,
    color: color || colors.gray[700],
    includeFontPadding: false,
  };
  return (
    <Text
      style={style}
      allowFontScaling={false}
      selectable={false}
      aria-hidden={!accessibilityLabel}
      accessibilityLabel={accessibilityLabel}
    >
      {iconGlyphs[glyph]}
    </Text>
  );
});
// The memoized arrow function has no name of its own for developer tools to show.
Icon.displayName = 'Icon';
