const HALF_HOUR_MS = 1_800_000;

export const getTrendyolUnixTimestamp = (): number => Math.floor(Date.now() / 1000);

/** Includes both ends; a time in the future is outside. */
export function isOrderInLast30Minutes(time: number | string | undefined): boolean {
  const age = Date.now() - new Date(time ?? Number.NaN).getTime();
  return age >= 0 && age <= HALF_HOUR_MS;
}
