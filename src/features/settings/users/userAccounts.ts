import { getAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { Branch } from '@/core/session/btmStore';
import type { Role } from '@/core/session/rights/roleAccessService';
import type { CompanyUser } from '@/data/users/companyUser';
import type { UserAccount } from '@/data/users/userTypes';

/** What the page passes to each of its dialogs. */
export interface UserDialogProps {
  roles: readonly Role[];
  branches: readonly Branch[];
  onHide: () => void;
}

export const toUserAccount = (user: CompanyUser): UserAccount => ({
  id: user.id,
  fullName: user.fullName ?? '',
  email: user.email ?? '',
  phoneNumber: user.phoneNumber ?? '',
  pinCode: user.pinCode ?? '',
  roleId: user.roleId ?? '',
  branches: user.branches,
});

export const mainRoleName = ({ roleId }: UserAccount, roles: readonly Role[]) =>
  roles.find(({ id }) => id === roleId)?.name ?? 'Rol Tanımlı Değil';

const isAdminRole = (roles: readonly Role[], roleId: string | null | undefined) =>
  roles.some(({ id, isAdmin }) => id === roleId && isAdmin);

/** Only the signed-in user's main role counts, not a role in a branch. */
export const useHasAdminRole = (roles: readonly Role[]): boolean =>
  useAuthCoreStore((auth) => isAdminRole(roles, auth.authUser?.roleId));

/** Asks before managers give up their own role, here or in a branch. Returns whether to go on. */
export async function confirmNewRoles(user: UserAccount, roles: readonly Role[], newRoleIds: string[]) {
  const isOwn = user.id === useAuthCoreStore.getState().authUser?.id;
  const isLowered = isAdminRole(roles, user.roleId) && newRoleIds.some((id) => !isAdminRole(roles, id));
  return !isOwn || !isLowered || getAlertService().confirm(OWN_ROLE);
}

const OWN_ROLE =
  'Kendi yönetici rolünüzü bırakıyorsunuz. Yalnızca başka bir yönetici geri verebilir. Devam edilsin mi?';
