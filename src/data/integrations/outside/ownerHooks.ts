/*
 * Provides the hooks for the owner's view through two factories, one for posts that carry
 * credentials and one for cached reads. Mutations hand the whole result to the caller and log
 * under 'RavIvoz' whether it succeeded. Reads reduce the result to its data or null and keep it
 * fresh for three minutes. Each hook supplies just a path, its texts or key and, for reads, the
 * service to ask.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { AuthToken } from '@/core/http/httpTypes';
import { log } from '@/core/log/logService';
import type { AuthUser } from '@/core/session/auth/authTypes';
import type { BusinessDate } from '@/core/session/configStore';
import type { BranchSettingsResponse } from '@/data/branches/branchSettingsTypes';
import { createMutation } from '@/data/createMutation';
import { createQuery, succeeded } from '@/data/createQuery';
import { queryKeys } from '@/data/queryKeys';
import { THREE_MINUTES } from '@/data/workPeriods/workPeriodQueries';

// The sign-in and the basic reads of RavIvoz, the owner's reporting view.

export const useRavIvozLoginMutation = credentialsMutation<
  { username: string; password: string },
  { user: AuthUser; token: AuthToken }
>({
  path: 'login',
  skipAuth: true,
  success: 'RavIvoz giris basarili',
  failure: 'RavIvoz giris basarisiz',
});

export const useForgotPasswordMutation = credentialsMutation<{ email: string }>({
  path: 'users/forgot-password',
  skipAuth: true,
  success: 'Sifremi unuttum istegi gonderildi',
  failure: 'Sifremi unuttum istegi basarisiz',
});

export const useChangePasswordMutation = credentialsMutation<object>({
  path: 'users/change-password',
  success: 'Sifre degistirildi',
  failure: 'Sifre degistirme basarisiz',
});

export const useRavIvozCompaniesQuery = ownerQuery<unknown>(
  queryKeys.ravIvozCompanies,
  'backoffice',
  'companies?StatusType=All',
);
export const useRavIvozBranchSettingsQuery = ownerQuery<BranchSettingsResponse>(
  queryKeys.ravIvozBranchSettings,
  'transactions',
  'definitions/branch-settings',
);
export const useRavIvozCurrentDateQuery = ownerQuery<BusinessDate>(
  queryKeys.ravIvozCurrentDate,
  'transactions',
  'work-period/current-date',
);

interface CredentialsCall {
  path: string;
  /**
   * Set by the login and the forgotten-password call, which are made without a session. Changing
   * the password leaves it out.
   */
  skipAuth?: boolean;
  success: string;
  failure: string;
}

/** Resolves with the `HttpResult`, also a refused one, which is logged as a failure. */
function credentialsMutation<Body, Data = unknown>({ path, skipAuth, success, failure }: CredentialsCall) {
  // There are two ways to fail: a refusal arrives as a result and is returned, while a thrown
  // error is logged and thrown again. Callers must handle both.
  const write = async (body: Body) => {
    try {
      const result = await httpService.post<Data>(apiConfigService.credentials + path, body, {
        showLoading: false,
        skipAuth,
      });
      if (result.success) log('RavIvoz', 'info', success);
      else log('RavIvoz', 'error', failure, { error: result.error });
      return result;
    } catch (error) {
      log('RavIvoz', 'error', failure, { error: (error as Error).message });
      throw error;
    }
  };
  return createMutation({ write, passThrough: true, hasSecrets: true });
}

/** A refused read is cached as null and is not retried. */
function ownerQuery<Data>(key: () => string[], service: 'backoffice' | 'transactions', path: string) {
  return createQuery<[enabled?: boolean], Data | null>({
    key,
    // A hook called without an argument reads at once; passing false holds the read back, for
    // instance until the owner has signed in.
    when: (enabled = true) => enabled,
    read: async () => {
      const result = await httpService.get<Data>(apiConfigService[service] + path, { showLoading: false });
      // A refusal gives false and a success without data gives undefined; both end as null, so
      // components have one empty value to check. A falsy payload such as 0 would become null as
      // well.
      return succeeded((result.success && result.data) || null);
    },
    staleTime: THREE_MINUTES,
  });
}
