/** "0930" and "9.30" become "09:30". Input that is not a valid time returns the previous value. */
export function maskTime(text: string, previous: string | null): string | null {
  const digits = text.replace(/^([3-9])\D/, '0$1').replace(/\D/g, '');
  const hours = digits.slice(0, 2);
  const minutes = digits.slice(2, 4);
  if (Number(hours) > 23 || Number(minutes) > 59) return previous;
  return (minutes ? `${hours}:${minutes}` : hours) || null;
}

/** False for an incomplete time, such as "09:3". */
export const isTime = (time: unknown): time is string =>
  typeof time === 'string' && /^([01]\d|2[0-3]):[0-5]\d$/.test(time);
