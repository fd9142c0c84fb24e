import { log } from '@/core/log/logService';

export type PlatformCategory = 'Yemeksepeti' | 'Trendyol' | 'Getir' | 'MigrosYemek' | 'Kiraz';

/** Returns a wrapper for operations that never throw: an error is logged and the fallback is returned. */
export const failureLogger =
  (category: PlatformCategory) =>
  async <Result, Fallback>(
    message: string,
    fallback: Fallback,
    run: () => Promise<Result>,
    data?: Record<string, unknown>,
  ): Promise<Result | Fallback> => {
    try {
      return await run();
    } catch (error) {
      log(category, 'error', message, { ...data, error });
      return fallback;
    }
  };
