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

/** Only the signed-in user's main role counts, not a role in a branch. */
export function useHasAdminRole(roles: readonly Role[]): boolean {
  const roleId = useAuthCoreStore((auth) => auth.authUser?.roleId);
  return roles.some(({ id, isAdmin }) => id === roleId && isAdmin);
}
