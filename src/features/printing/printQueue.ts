import { finishBeforeSignOut } from '@/core/session/unfinishedWork';

/** Returns a function that runs tasks one after another. A task that throws does not stop the next. */
export function createTaskQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(task: () => Promise<Result>): Promise<Result> => {
    const result = finishBeforeSignOut(last.then(task));
    last = result.catch(() => undefined);
    return result;
  };
}

/** One queue for the application: it outlives the sale screen, and many printers accept only one connection. */
export const enqueuePrint = createTaskQueue();
