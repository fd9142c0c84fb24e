import { useRef, useState } from 'react';

/** Wraps an action so that calls made while it is running are ignored. */
export function useBusyAction<Result>(action: () => Result | Promise<Result>) {
  const running = useRef(false);
  const [isBusy, setBusy] = useState(false);

  const run = async (): Promise<Result | undefined> => {
    if (running.current) return undefined;
    running.current = true;
    try {
      const result = action();
      if (result instanceof Promise) setBusy(true);
      return await result;
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return { run, isBusy };
}
