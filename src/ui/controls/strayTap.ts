import { useLayoutEffect, useState } from 'react';
import { DOUBLE_TAP_MS } from '@/core/utils/timing';

/** How far apart the taps of a double tap land, in points. */
const REACH = 24;
/** Less for a control that has been there for a while: another one may have made room for it, as in a list. */
const REACH_OF_OLD = 12;

export interface PressEvent {
  currentTarget: unknown;
  nativeEvent: { pageX?: number; pageY?: number; detail?: number; timeStamp?: number };
}

let last = { control: undefined as unknown, x: 0, y: 0, time: -DOUBLE_TAP_MS };
let changedAt = -DOUBLE_TAP_MS;

const noteChange = () => {
  changedAt = performance.now();
};

/** For a screen or a dialog, which covers other controls while it is mounted. */
export const useSurface = () =>
  // Not an ordinary effect: a tap may arrive together with the first frame.
  useLayoutEffect(() => {
    noteChange();
    return noteChange;
  }, []);

/** The time at which a control appeared, perhaps long after its screen. */
export const useShownAt = () => useState(() => performance.now())[0];

/**
 * True for a tap at the place of the previous one that meets another control there, which the user cannot have seen:
 * the second tap of a double tap, or an impatient one that arrives together with what it opened.
 */
export function isStrayTap(event?: PressEvent, shownAt = 0, isKey = false): boolean {
  const now = performance.now();
  // In the browser a tap may wait while the page renders, so the time of its event counts.
  const { pageX: x, pageY: y, detail, timeStamp: time = now } = event?.nativeEvent ?? {};
  const control = event?.currentTarget;
  // Keys and screen readers press without a position, so the next tap is not at the place of this press.
  if (x === undefined || y === undefined || detail === 0) {
    last = { control: undefined, x: Infinity, y: Infinity, time };
    return false;
  }
  const isNew = time - Math.max(changedAt, shownAt) < DOUBLE_TAP_MS;
  const isQuick = time - last.time < DOUBLE_TAP_MS;
  const reach = isNew ? REACH : isQuick && !isKey ? REACH_OF_OLD : 0;
  if (control === last.control || Math.hypot(x - last.x, y - last.y) >= reach) {
    last = { control, x, y, time };
    return false;
  }
  // A third quick tap is ignored too.
  last.time = time;
  return true;
}
