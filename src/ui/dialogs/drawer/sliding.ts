import type { ReactNode } from 'react';

export interface SlidingPanelProps {
  width: number;
  /** Slides the panel out within `closeMs`. */
  isClosing: boolean;
  closeMs: number;
  onSwipedAway: () => void;
  /** Drawn behind the panel, and faded as the panel moves out. */
  backdrop: ReactNode;
  children: ReactNode;
}

export const OPEN_MS = 300;

/** A drag becomes a swipe after this distance to the right, unless it first moves `SWIPE_MAX_DRIFT` up or down. */
export const SWIPE_START = 10;
export const SWIPE_MAX_DRIFT = 20;

const CLOSE_SHARE = 0.3;
/** Points per second. */
const VELOCITY_THRESHOLD = 500;

export function isClosingSwipe(distance: number, velocity: number, width: number): boolean {
  'worklet';
  return distance > CLOSE_SHARE * width || velocity > VELOCITY_THRESHOLD;
}
