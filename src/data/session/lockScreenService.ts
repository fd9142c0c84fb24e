import { CONNECTION_ERROR } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { log } from '@/core/log/logService';
import type { AuthUser, LoginResponse } from '@/core/session/auth/authTypes';
import type { RoleAction } from '@/core/session/rights/roleAccessService';
import { forBranch, QUIET, restCalls, uri } from '../restCalls';

export interface LockScreenUser {
  id: string;
  fullName: string;
  usePinCode: boolean;
  isActive: boolean;
}

export const PIN_LENGTH = 4;

const { call, list } = restCalls('credentials', 'Auth', QUIET);
const REFUSED = 'PIN ile giriş başarısız';

/** The cloud was asked and did not accept the PIN. */
export class WrongPinError extends Error {}

/** Throws an error with a message for the user, also when the response lacks the user or the token. */
export async function loginWithPinCode(
  branchId: string,
  pinCode: string,
): Promise<{ data: LoginResponse; isSuccess: true }> {
  const options = { ...forBranch(branchId), failureText: REFUSED, logData: { branchId } };
  const result = await call<Partial<LoginResponse> | null>('post', 'login/pincode', { pinCode }, options);
  if (!result.success) {
    if (!result.status) throw new Error(CONNECTION_ERROR);
    const PinError = isOutcomeUnknown(result) ? Error : WrongPinError;
    throw new PinError(result.error || REFUSED);
  }
  const { user, token } = result.data ?? {};
  if (!user || !token) {
    log('Auth', 'error', REFUSED, { branchId });
    throw new WrongPinError(REFUSED);
  }
  log('Auth', 'info', 'PIN ile giriş başarılı', { branchId });
  return { data: { user, token }, isSuccess: true };
}

/** Active users who have a PIN. */
export async function getLockScreenUsers(branchId: string): Promise<LockScreenUser[]> {
  const options = {
    ...forBranch(branchId),
    failureText: 'Kilit ekranı kullanıcıları alınamadı',
    logData: { branchId },
  };
  const users = await list<AuthUser>('get', 'users?StatusType=Active', undefined, options);
  return users
    .filter(({ usePinCode, isActive }) => usePinCode === true && isActive === true)
    .map(({ id, fullName, name, email }) => ({
      id,
      fullName: fullName || name || email || 'Bilinmeyen Kullanıcı',
      usePinCode: true,
      isActive: true,
    }));
}

export const getRoleActions = (roleId: string): Promise<RoleAction[]> =>
  list('get', uri`permissions/role-id-actions?RoleId=${roleId}`);

export const validatePinLocally = (first?: string, second?: string): boolean =>
  first?.length === PIN_LENGTH && first === second;

export const lockScreenService = { loginWithPinCode, getLockScreenUsers, getRoleActions, validatePinLocally };
