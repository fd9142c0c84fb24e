/*
 * Confirms new accounts at the credentials service before any session exists. A shared factory
 * receives a path and log texts and returns a function that posts the record, logs the start and
 * the outcome, and then either returns the answer or throws.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { log } from '@/core/log/logService';

export interface VerificationResponse<Data = unknown> {
  data?: Data;
  message?: string;
  /**
   * Can only be true, because a failure throws instead of returning.
   */
  isSuccess: true;
}

/** Confirms a new account without a session. Throws with the server's message on failure. */
function verification<Data>(
  name: string,
  path: string,
  texts: { begun: string; done: string; failed: string },
) {
  return async (record: object): Promise<VerificationResponse<Data>> => {
    log('Auth', 'info', `${name}: ${texts.begun}`);
    // The path is appended without a separator, so the credentials address must end with a slash.
    const result = await httpService.post<Data>(apiConfigService.credentials + path, record, {
      skipAuth: true,
    });
    if (!result.success) {
      log('Auth', 'error', `${name}: ${texts.failed}`, { error: result.error });
      // An empty server message also falls back to the fixed text.
      throw new Error(result.error || texts.failed);
    }
    log('Auth', 'info', `${name}: ${texts.done}`);
    return { data: result.data, message: result.message, isSuccess: true };
  };
}

export const verifyAccount = verification('verifyAccount', 'users/verify', {
  begun: 'Doğrulama başlatıldı',
  done: 'Hesap doğrulandı',
  failed: 'Hesap doğrulama başarısız',
});

/** Returns the id of the company that the registration has created. */
export const preVerifyAccount = verification<string>('preVerifyAccount', 'users/preregistration/verify', {
  begun: 'Ön kayıt doğrulama başlatıldı',
  done: 'Ön kayıt doğrulandı',
  failed: 'Ön kayıt doğrulama başarısız',
});

export const verificationService = { verifyAccount, preVerifyAccount };
