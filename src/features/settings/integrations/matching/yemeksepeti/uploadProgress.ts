export const TICK_MS = 100;
export const MEBIBYTE = 1024 * 1024;
const UNITS = ['B', 'KB', 'MB', 'GB'];

/** The bar fills in one second per started MiB, or in half a second if the size is unknown. */
export function progressAt(tick: number, size: number): { percent: number; remainingTime: string } {
  const ticks = Math.max(0.5, Math.ceil(size / MEBIBYTE)) * 10;
  if (tick >= ticks) return { percent: 100, remainingTime: 'Tamamlandı' };
  const seconds = Math.ceil(((ticks - tick) * TICK_MS) / 1000);
  const minutes = seconds < 60 ? '' : `${Math.floor(seconds / 60)} dakika `;
  return { percent: (tick / ticks) * 100, remainingTime: `${minutes}${seconds % 60} saniye kaldı` };
}

export function formatFileSize(size: number): string {
  if (size === 0) return '0 B';
  const power = Math.min(UNITS.length - 1, Math.floor(Math.log(size) / Math.log(1024)));
  return `${Number((size / 1024 ** power).toFixed(2))} ${UNITS[power]}`;
}
