import { useCallback, useEffect, useRef } from 'react';
import { log } from '@/core/log/logService';

interface AutoLockOptions {
  timeoutMs?: number;
  enabled?: boolean;
  /** Called again at every later check, until there is activity or `enabled` is off. */
  onLock: () => void;
  debug?: boolean;
}

const FIVE_MINUTES = 5 * 60_000;
const CHECK_EVERY = 30_000;
const RECORD_EVERY = 1000;
const ACTIVITIES = ['mousemove', 'keydown', 'click', 'scroll', 'touchstart'];

/** Calls `onLock` after a period of inactivity. Browser only; on Android users lock by hand. */
export function useAutoLock({
  timeoutMs = FIVE_MINUTES,
  enabled = false,
  onLock,
  debug = false,
}: AutoLockOptions) {
  const lastActivity = useRef(Date.now());
  const resetActivity = useCallback(() => {
    lastActivity.current = Date.now();
  }, []);

  useEffect(() => {
    if (!enabled || typeof document === 'undefined') return;
    const trace = (step: string) => debug && console.log(`[useAutoLock] ${step}`);
    const activity = throttle(RECORD_EVERY, () => {
      resetActivity();
      trace('activity');
    });
    const check = () => {
      const elapsedMs = Date.now() - lastActivity.current;
      trace(`idle for ${elapsedMs} ms`);
      if (elapsedMs < timeoutMs) return;
      log('Auth', 'info', 'Auto-lock triggered due to inactivity', { elapsedMs, timeoutMs });
      onLock();
    };

    trace('start');
    resetActivity();
    for (const name of ACTIVITIES) document.addEventListener(name, activity.call, { passive: true });
    const timer = setInterval(check, CHECK_EVERY);
    return () => {
      trace('stop');
      for (const name of ACTIVITIES) document.removeEventListener(name, activity.call);
      activity.stop();
      clearInterval(timer);
    };
  }, [enabled, timeoutMs, onLock, debug, resetActivity]);

  return { lastActivityTime: lastActivity.current, resetActivity };
}

/** Runs the first call at once and merges further calls into one at the end of the wait. */
function throttle(wait: number, run: () => void) {
  let nextAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const runNow = () => {
    clearTimeout(timer);
    timer = undefined;
    nextAt = Date.now() + wait;
    run();
  };
  return {
    call: () => {
      const rest = nextAt - Date.now();
      if (rest <= 0) runNow();
      else timer ??= setTimeout(runNow, rest);
    },
    stop: () => clearTimeout(timer),
  };
}
