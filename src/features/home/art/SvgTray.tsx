/*
 * Draws the panel first and the translucent white shapes after it, since later shapes are painted
 * on top and the panel would otherwise cover them. The tray starts at y 82, where the panel ends
 * (4 + 78).
 */
import { memo } from 'react';
import { Rect, Svg } from '@/ui/icons/plainSvg';
import type { ArtProps } from './artProps';
import { LOGO_RED } from './logoRed';

/** An order on a tray. */
const SvgTray = (surface: ArtProps) => (
  <Svg width={140} height={100} viewBox="0 0 140 100" fill={LOGO_RED} {...surface}>
    <Rect x={24} y={4} width={92} height={78} rx={12} opacity={0.85} />
    <Rect x={35} y={15} width={70} height={56} rx={6} fill="#fff" opacity={0.3} />
    <Rect x={44} y={26} width={52} height={6} rx={3} fill="#fff" opacity={0.5} />
    <Rect x={44} y={40} width={34} height={6} rx={3} fill="#fff" opacity={0.5} />
    <Rect x={44} y={54} width={44} height={6} rx={3} fill="#fff" opacity={0.5} />
    <Rect y={82} width={140} height={14} rx={7} />
  </Svg>
);

export default memo(SvgTray);
