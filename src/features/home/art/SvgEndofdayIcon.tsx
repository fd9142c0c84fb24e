/*
 * Draws two paths in one colour. The moon's outline is cut back in a curve around the cloud,
 * because without that gap both would merge into one shape.
 */
import { memo } from 'react';
import { Path, Svg } from '@/ui/icons/plainSvg';
import type { ArtProps } from './artProps';
import { LOGO_RED } from './logoRed';

/** A crescent moon behind a cloud. */
const SvgEndofdayIcon = (surface: ArtProps) => (
  <Svg width={110} height={110} viewBox="0 0 110 110" fill={LOGO_RED} {...surface}>
    <Path d="M64 5A41 41 0 0 0 27 46a28 28 0 0 1 36 20 22 22 0 0 1 15 19 41 41 0 0 0 30-28A36 36 0 0 1 64 5Z" />
    <Path d="M18 104a16 16 0 0 1-3-31.7 21.5 21.5 0 0 1 42.5-.3A16 16 0 0 1 56 104Z" />
  </Svg>
);

export default memo(SvgEndofdayIcon);
