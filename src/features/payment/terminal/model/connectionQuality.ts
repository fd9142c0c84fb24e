/*
 * Grades ping times for display and keeps their statistics up to date without storing the single
 * measurements.
 */
import type { PingStatus } from '../pavoTypes';

type Quality = Pick<PingStatus, 'message' | 'messageType'>;

/** The first row whose time in milliseconds is exceeded applies. */
const SLOWER_THAN: [number, Quality['messageType'], string][] = [
  [400, 'error', 'İnternet çok yavaş! (400ms üzeri) Lütfen internet bağlantınızı kontrol edin.'],
  [350, 'error', 'İnternette sorun var! (350-400ms) Bağlantınız yavaş, işlemler gecikebilir.'],
  [300, 'warning', 'İnternette problem var. (300-350ms) Bağlantı kalitesi düşük.'],
  [200, 'warning', 'İnternet bağlantısı orta seviyede. (200-300ms)'],
  [100, 'success', 'İnternet bağlantısı iyi. (100-200ms)'],
];

/**
 * The limits are exclusive: 350 ms fails the 350 row and matches the 300 row, a warning. At 100 ms
 * or less no row matches, which is the best grade.
 */
export function getAutoMessage(isReachable: boolean, responseTime: number): Quality {
  if (!isReachable) {
    return {
      message:
        'Pavo cihazına ulaşılamadı! Lütfen cihazın açık olduğundan ve ağ bağlantısının olduğundan emin olun.',
      messageType: 'error',
    };
  }
  const row = SLOWER_THAN.find(([limit]) => responseTime > limit);
  return row
    ? { message: row[2], messageType: row[1] }
    : { message: 'İnternet bağlantısı mükemmel! (100ms altı)', messageType: 'success' };
}

/**
 * `count` is the number of pings before this one: an average of 100 over 3 pings, followed by 200,
 * gives (300 + 200) / 4 = 125.
 */
export const calculateAvgResponseTime = (average: number, count: number, responseTime: number): number =>
  count ? Math.round((average * count + responseTime) / (count + 1)) : responseTime;

/** In whole percent. */
export const getSuccessRate = (total: number, lost: number): number =>
  total ? Math.round(((total - lost) * 100) / total) : 0;
