/** Holds promises only while they are pending. */
const running = new Map<string, Promise<unknown>>();

/** Starts the request, or returns the pending one with the same key (a double tap). */
export function joinRunning<Result>(key: string, start: () => Promise<Result>): Promise<Result> {
  const pending = running.get(key) as Promise<Result> | undefined;
  return pending ?? register(key, start());
}

/** Starts the request after the pending ones with the same key have ended. */
export function runInTurn<Result>(key: string, start: () => Promise<Result>): Promise<Result> {
  const pending = running.get(key);
  return register(key, pending ? pending.then(start, start) : start());
}

export const isRunning = (key: string): boolean => running.has(key);

function register<Result>(key: string, request: Promise<Result>): Promise<Result> {
  const tracked = request.finally(() => {
    if (running.get(key) === tracked) running.delete(key);
  });
  running.set(key, tracked);
  return tracked;
}
