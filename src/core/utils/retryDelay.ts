const LONGEST = 60_000;

/**
 * A random wait before an automatic retry, in milliseconds. Its limit doubles from the second retry on, up to a minute.
 * After a power cut thousands of tills would otherwise retry in the same second.
 */
export const retryDelay = (earlierRetries: number, limit: number): number =>
  Math.random() * Math.min(limit * 2 ** Math.max(earlierRetries - 1, 0), LONGEST);
