const LONGEST = 60_000;

/**
 * The wait before an automatic retry, in milliseconds. It doubles with each attempt, up to a minute, and half of it is
 * random: after a power cut thousands of tills would otherwise retry in the same second.
 */
export function retryDelay(attempt: number, first = 1000): number {
  const longest = Math.min(first * 2 ** attempt, LONGEST);
  return longest * (0.5 + Math.random() / 2);
}
