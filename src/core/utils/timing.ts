/** Only the last call of a burst runs, once the burst has been over for the wait. */
export function debounce<Args extends unknown[]>(run: (...args: Args) => void, wait: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args: Args): void => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...args), wait);
  };
}

/** The first call runs at once; further calls are dropped until the wait is over. */
export function throttle<Args extends unknown[]>(run: (...args: Args) => void, wait: number) {
  let waiting = false;
  return (...args: Args): void => {
    if (waiting) return;
    waiting = true;
    setTimeout(() => {
      waiting = false;
    }, wait);
    run(...args);
  };
}

export const sleep = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, milliseconds));
