/*
 * Draws its shapes in the 510 by 463 coordinates of the viewBox, so another width or height scales
 * them unchanged. The caller's props are spread last and replace the defaults. The evenodd rule
 * turns the inner outlines, the keys and the drawer slot, into holes that show the background.
 */
import { memo } from 'react';
import { Circle, Path, Rect, Svg } from '@/ui/icons/plainSvg';
import type { ArtProps } from './artProps';
import { LOGO_RED } from './logoRed';

/** A cash register and its cashier. */
const SvgCaseIcon = (surface: ArtProps) => (
  <Svg width={510} height={463} viewBox="0 0 510 463" fill={LOGO_RED} {...surface}>
    <Rect x={70} y={30} width={190} height={100} rx={20} />
    <Rect x={145} y={125} width={40} height={60} />
    <Path
      fillRule="evenodd"
      d="M60 180h210a24 24 0 0 1 23 19l27 141H10l27-141a24 24 0 0 1 23-19ZM80 218v30h40v-30ZM145 218v30h40v-30ZM210 218v30h40v-30ZM80 272v30h40v-30ZM145 272v30h40v-30ZM210 272v30h40v-30Z"
    />
    <Path
      fillRule="evenodd"
      d="M0 360h330v80a22 22 0 0 1-22 22H22a22 22 0 0 1-22-22ZM130 398a12 12 0 0 0 0 24h70a12 12 0 0 0 0-24Z"
    />
    <Circle cx={430} cy={215} r={58} />
    <Path d="M350 462v-96a72 72 0 0 1 72-72h16a72 72 0 0 1 72 72v96Z" />
  </Svg>
);

export default memo(SvgCaseIcon);
