import { useRef, useState } from 'react';

/** Runs an action once at a time: taps that come while it runs are swallowed. */
export function useBusyAction<Answer>(action: () => Answer | Promise<Answer>) {
  const running = useRef(false);
  const [isBusy, setBusy] = useState(false);

  const run = async (): Promise<Answer | undefined> => {
    if (running.current) return undefined;
    running.current = true;
    try {
      const answer = action();
      if (answer instanceof Promise) setBusy(true);
      return await answer;
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return { run, isBusy };
}
