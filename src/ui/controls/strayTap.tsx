import { createContext, type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { sleep } from '@/core/utils/timing';

/** Slightly longer than the interval of a double tap. */
const DOUBLE_TAP_MS = 350;

/** How far apart the taps of a double tap land, in points. */
const REACH = 24;

/** Longer than the time between two taps of a user who accepts one order after the other. */
const REST_MS = 2000;

const NOWHERE = { control: undefined as unknown, x: Number.NaN, y: Number.NaN };

let last = { ...NOWHERE, time: -DOUBLE_TAP_MS };
let changedAt = -DOUBLE_TAP_MS;
let isRepeated = false;

/** True while the second tap of a double tap on one control is handled. */
export const isDoubleTap = () => isRepeated;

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

const PauseContext = createContext<{ endsAt: number; around?: { endsAt: number } }>({ endsAt: 0 });

interface TapPauseProps {
  cause?: unknown;
  duration?: number;
  /** The buttons around the children use what is chosen here, so an ignored tap holds them back for a moment. */
  isChoice?: boolean;
  children: ReactNode;
}

/** Ignores taps on its children just after they appear and after each change of `cause`: they were aimed at something else. */
export function TapPause({ cause, duration = DOUBLE_TAP_MS, isChoice, children }: TapPauseProps) {
  useSurface();
  const around = use(PauseContext);
  const [pause] = useState({ endsAt: 0, around: isChoice ? around : undefined });
  const lastCause = useRef<unknown>(NOWHERE);
  useLayoutEffect(() => {
    if (lastCause.current !== cause) pause.endsAt = performance.now() + duration;
    lastCause.current = cause;
  });
  return <PauseContext value={pause}>{children}</PauseContext>;
}

let touchedAt = -REST_MS;
const restLeft = () => touchedAt + REST_MS - performance.now();

/** For `onStartShouldSetResponderCapture`, which unlike a press also notices a touch on a busy control. */
export const noteTouch = () => {
  touchedAt = performance.now();
  return false;
};

/** For the screen around it, whose handler runs first: a touch elsewhere ends the series of taps. */
export const endTouches = () => {
  touchedAt = -REST_MS;
  return false;
};

/** Resolves once no view with `noteTouch` has been touched for a moment, or something else has been. */
export async function untilRest() {
  while (restLeft() > 0) await sleep(Math.min(restLeft(), 100));
}

/**
 * Keeps the old value until the taps have ceased, so that nothing changes under the finger. A value of another `subject`
 * shows at once.
 */
export function useRested<Value>(value: Value, subject?: string): Value {
  const [seen, setSeen] = useState({ value, subject });
  if (seen.subject !== subject || (seen.value !== value && restLeft() <= 0)) setSeen({ value, subject });
  useEffect(() => {
    if (seen.value !== value) void untilRest().then(() => setSeen((old) => ({ ...old })));
  }, [seen, value]);
  return seen.value;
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
      isRepeated = false;
      return false;
    }
    isRepeated = control === last.control && time - last.time < DOUBLE_TAP_MS;
    const isNear = Math.hypot(x - last.x, y - last.y) < REACH;
    const isReplaced = control !== last.control && isNear;
    const isRecent = time - Math.max(last.time, changedAt, shownAt) < DOUBLE_TAP_MS;
    const isStray = !isKey && (time < pause.endsAt || (isReplaced && isRecent));
    if (isStray && !isNear) {
      getAlertService().toast('Lütfen yeniden dokunun.', 'info');
      // Until the user has read it, "Ekle" would sell the dish without the option that was tapped too early.
      if (pause.around) pause.around.endsAt = now + 1000;
    }
    // A third quick tap is ignored too.
    last = isStray ? { ...last, time } : { control, x, y, time };
    return isStray;
  };
}
