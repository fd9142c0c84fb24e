import type { DonutSlice } from './DonutChart';

/** A ring cannot show zero or negative shares. Without any positive value it is split evenly. */
export function toDrawnSlices(slices: DonutSlice[], emptyColor: string): DonutSlice[] {
  if (slices.length === 0) return [{ value: 1, color: emptyColor }];
  const positive = slices.filter(({ value }) => value > 0);
  if (positive.length === 0) return slices.map(({ color }) => ({ value: 1, color }));
  return positive.map(({ value, color }) => ({ value, color }));
}
