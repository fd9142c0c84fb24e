import { createContext, type ReactNode, use, useLayoutEffect, useRef, useState } from 'react';

/** Slightly longer than the interval of a double tap. */
const DOUBLE_TAP_MS = 350;

/** How far apart the taps of a double tap land, in points. */
const REACH = 24;

/** Long enough to see that a button which one taps again and again has changed. */
const REPEATED_TAP_MS = 1000;

const NOWHERE = { control: undefined as unknown, x: Number.NaN, y: Number.NaN };

let last = { ...NOWHERE, time: -DOUBLE_TAP_MS };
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

const NO_PAUSE = { startedAt: -DOUBLE_TAP_MS, isChange: false };
const PauseContext = createContext(NO_PAUSE);

interface TapPauseProps {
  cause?: unknown;
  /** True if the children may be tapped as soon as they appear. */
  isReady?: boolean;
  children: ReactNode;
}

/**
 * Ignores taps on its children for a moment after they appear and after each change of `cause`: they were meant for
 * what was there before. After a change, the moment is longer at the place of the last tap. Keys of a keypad count all
 * the same.
 */
export function TapPause({ cause, isReady, children }: TapPauseProps) {
  const [pause] = useState({ ...NO_PAUSE });
  const lastCause = useRef<unknown>(isReady ? cause : NOWHERE);
  useLayoutEffect(() => {
    if (lastCause.current === cause) return;
    pause.isChange = lastCause.current !== NOWHERE;
    lastCause.current = cause;
    pause.startedAt = performance.now();
  });
  return <PauseContext value={pause}>{children}</PauseContext>;
}

export interface PressEvent {
  currentTarget: unknown;
  nativeEvent: { pageX?: number; pageY?: number; detail?: number; timeStamp?: number };
}

/**
 * Returns a function that returns true if a tap was meant for something else: because of a pause, or because it is at the
 * place of the previous tap and meets another control there. That is the second tap of a double tap, or an impatient
 * one that arrives together with what it opened.
 */
export function useStrayTap(isKey = false) {
  const [shownAt] = useState(() => performance.now());
  const pause = use(PauseContext);
  return (event?: PressEvent): boolean => {
    const now = performance.now();
    // In the browser a tap may wait while the page renders, so the time of its event counts.
    const { pageX: x, pageY: y, detail, timeStamp: time = now } = event?.nativeEvent ?? {};
    const control = event?.currentTarget;
    // Keyboards and screen readers press without a position.
    if (x === undefined || y === undefined || detail === 0) {
      last = { ...NOWHERE, time };
      return false;
    }
    const isRecent = (moment: number, limit = DOUBLE_TAP_MS) => time - moment < limit;
    const isRepeated = Math.hypot(x - last.x, y - last.y) < REACH;
    const isReplaced = isRepeated && control !== last.control;
    const isPaused =
      !isKey && isRecent(pause.startedAt, isRepeated && pause.isChange ? REPEATED_TAP_MS : DOUBLE_TAP_MS);
    // A user who keeps tapping has not seen the change yet.
    if (isPaused && pause.isChange) pause.startedAt = Math.max(pause.startedAt, time);
    const isStray = isPaused || (!isKey && isReplaced && isRecent(Math.max(last.time, changedAt, shownAt)));
    // A third quick tap is ignored too.
    last = isStray ? { ...last, time } : { control, x, y, time };
    return isStray;
  };
}
