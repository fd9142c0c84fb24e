/*
 * Draws bars that share a base at y 100: 60 + 40, 34 + 66 and 5 + 95. Rising opacity makes three
 * shades of one fill.
 */
import { memo } from 'react';
import { Rect, Svg } from '@/ui/icons/plainSvg';
import type { ArtProps } from './artProps';
import { LOGO_RED } from './logoRed';

/** Three rising bars. */
const SvgReportIcon = (surface: ArtProps) => (
  <Svg width={105} height={105} viewBox="0 0 105 105" fill={LOGO_RED} {...surface}>
    <Rect x={6} y={60} width={25} height={40} rx={7} opacity={0.6} />
    <Rect x={40} y={34} width={25} height={66} rx={7} opacity={0.75} />
    <Rect x={74} y={5} width={25} height={95} rx={7} />
  </Svg>
);

export default memo(SvgReportIcon);
