const unfinished = new Set<Promise<unknown>>();

/** For sending and printing: a tab that follows another tab's sign-out ends this work first. */
export function finishBeforeSignOut<Result>(work: Promise<Result>): Promise<Result> {
  const tracked = work.finally(() => unfinished.delete(tracked));
  unfinished.add(tracked);
  return tracked;
}

/** Resolves when no such work is left, including what it has started, such as the slips of an order. */
export async function finishWork(): Promise<void> {
  while (unfinished.size) await Promise.allSettled(unfinished);
}
