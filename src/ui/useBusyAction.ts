import { useRef, useState } from 'react';

/** Wraps an action so that calls made while it is running are ignored. */
export function useBusyAction<Args extends unknown[], Result>(
  action: (...args: Args) => Result | Promise<Result>,
) {
  const running = useRef(false);
  const [isBusy, setBusy] = useState(false);

  const run = async (...args: Args): Promise<Result | undefined> => {
    if (running.current) return undefined;
    running.current = true;
    try {
      const result = action(...args);
      if (result instanceof Promise) setBusy(true);
      return await result;
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return { run, isBusy };
}
