import { log } from '../log/logService';

const LONGEST = 60_000;
const FIRST_LIMIT = 5000;

/**
 * A random wait before an automatic retry, in milliseconds. Its limit doubles from the second retry on, up to a minute.
 * After a power cut thousands of tills would otherwise retry in the same second.
 */
export const retryDelay = (earlierRetries: number, limit: number): number =>
  Math.random() * Math.min(limit * 2 ** Math.max(earlierRetries - 1, 0), LONGEST);

/** Repeats the attempt until it returns true. Returns a function that stops it, also for attempts that never do. */
export function repeatUntilDone(attempt: () => Promise<unknown>): () => void {
  let isStopped = false;
  let retries = 0;
  const run = async () => {
    const isDone = await attempt().catch((error) => {
      log('Retry', 'error', 'The attempt has failed', { error });
      return false;
    });
    if (isDone !== true && !isStopped) timer = setTimeout(run, retryDelay(retries++, FIRST_LIMIT));
  };
  let timer = setTimeout(run);
  return () => {
    isStopped = true;
    clearTimeout(timer);
  };
}
