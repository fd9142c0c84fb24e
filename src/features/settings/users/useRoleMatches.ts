/*
 * Lets one user hold a different role in each branch, apart from the main role. The user's stored
 * assignments are loaded and joined with the branches the user may enter, giving one row per
 * branch for the dialog's form in the settings store. Saving sends the rows that have a role, and
 * removing deletes a stored assignment before clearing its row. Both writes check that the dialog
 * is still mounted before touching the store, because the form there is shared by all users.
 */
import { useLayoutEffect, useMemo } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { Branch } from '@/core/session/btmStore';
import type { Role, RoleUser } from '@/core/session/rights/roleAccessService';
import { useGetRoleUsersQuery } from '@/data/roles/permissionQueries';
import { useCreateRoleUserMutation, useDeleteRoleUserMutation } from '@/data/roles/roleMutations';
import type { UserAccount } from '@/data/users/userTypes';
import { useIsMounted } from '@/ui/useIsMounted';
import { confirmAndDelete } from '../shared/cardActions';
import { dialogForm } from '../shared/dialogForm';
import { runWithToast } from '../shared/runWithToast';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import type { BranchRoleMatch } from '../store/ui2/users';
import { confirmNewRoles, mainRoleName } from './userAccounts';

const store = useSettingsUI2Store.getState;

interface StoredMatches {
  authorised: readonly Branch[];
  stored: RoleUser[] | undefined;
}

const slice = dialogForm(useSettingsUI2Store, (state) => state.su2User, ['matchRoleBranchMatches']);
export type MatchForm = ReturnType<typeof slice.get>;
export const matchForm = {
  ...slice,
  // The slice names only the rows, so the loading flag is cleared here as well. A save that ends
  // after the dialog has closed leaves the flag alone.
  reset: () => {
    slice.reset();
    store().setUserSettMatchRoleLoading(false);
  },
};
export const toMatchForm = ({ authorised, stored }: StoredMatches): MatchForm => ({
  matchRoleBranchMatches: authorised.map((branch) => toMatch(branch, stored)),
});

/** The record of the matching dialog, with one entry per authorised branch, and its writes. */
export function useRoleMatches(user: UserAccount, branches: readonly Branch[], roles: readonly Role[]) {
  const { data: stored, isLoading } = useGetRoleUsersQuery(user.id, true);
  const creation = useCreateRoleUserMutation();
  const removal = useDeleteRoleUserMutation();
  const isMounted = useIsMounted();

  // Memoised because the record below depends on this array's identity; a fresh array per render
  // would give a new record each time.
  const authorised = useMemo(
    () => branches.filter(({ id }) => user.branches.includes(id)),
    [branches, user.branches],
  );
  // Stays undefined while loading, so that no rows are built before the stored roles are known.
  const record = useMemo(
    () => (isLoading ? undefined : { authorised, stored }),
    [isLoading, authorised, stored],
  );
  // A layout effect sets the flag before the first paint, so the dialog does not flash an idle
  // state.
  useLayoutEffect(() => {
    store().setUserSettMatchRoleLoading(isLoading);
  }, [isLoading]);

  const save = async ({ matchRoleBranchMatches: matches }: MatchForm) => {
    // Rows without a role are left out, not sent as deletions; only remove deletes an assignment.
    const roleUsers = matches.flatMap(({ branchId, roleId }) =>
      roleId ? [{ branchId, userId: user.id, roleId }] : [],
    );
    // With no role chosen there is nothing to send, so this counts as success without a request.
    if (roleUsers.length === 0) {
      getAlertService().info('Tüm şubeler için kullanıcının ana rolü geçerli olacaktır');
      return true;
    }
    const isStored = (match: Pick<RoleUser, 'branchId' | 'roleId'>) =>
      stored?.some(({ branchId, roleId }) => branchId === match.branchId && roleId === match.roleId);
    // Only changed rows matter for the question. If branch A keeps its stored role and B gets a
    // new one, only B's role is checked, yet the request below carries both rows.
    const newRoleIds = roleUsers.filter((match) => !isStored(match)).map(({ roleId }) => roleId);
    if (!(await confirmNewRoles(user, roles, newRoleIds))) return false;
    store().setUserSettMatchRoleLoading(true);
    const isSaved = await runWithToast(() => creation.mutateAsync({ roleUsers }), {
      success: 'Kullanıcı rol eşleştirmeleri başarıyla kaydedildi',
      failure: 'Rol eşleştirme sırasında bir hata oluştu',
    });
    if (isMounted()) store().setUserSettMatchRoleLoading(false);
    return isSaved;
  };

  const removeStored = (branchId: string, branchName: string, roleId: string) =>
    confirmAndDelete(() => removal.mutateAsync({ branchId, userId: user.id, roleId }), {
      title: 'Eşleştirmeyi Kaldır',
      question: `${branchName} şubesi için olan rol eşleştirmesini kaldırmak istediğinize emin misiniz? Kaldırdığınızda kullanıcının ana rolü (${mainRoleName(user, roles)}) baz alınacaktır.`,
      success: `${branchName} için rol eşleştirmesi kaldırıldı`,
      failure: 'Rol eşleştirmesi kaldırılırken bir hata oluştu',
    });

  const remove = async ({ branchId, branchName, roleId, existingMatchId }: BranchRoleMatch) => {
    if (!roleId) return;
    // The row may show a newer choice, which would name no stored assignment.
    const storedRoleId = stored?.find(({ id }) => id === existingMatchId)?.roleId ?? roleId;
    // A row that was never stored skips the question and the request and is just cleared.
    // Declining or failing leaves the row as it was.
    if (existingMatchId && !(await removeStored(branchId, branchName, storedRoleId))) return;
    // After closing, the rows may belong to another user.
    if (!isMounted()) return;
    store().updateUserSettMatchRoleById({ branchId, updates: { roleId: null, existingMatchId: null } });
  };
  return { authorised, record, save, remove };
}

function toMatch({ id, name }: Branch, stored: RoleUser[] = []): BranchRoleMatch {
  // A branch without an assignment gets two nulls, which means that the main role applies there.
  const match = stored.find(({ branchId }) => branchId === id);
  return {
    branchId: id,
    branchName: name,
    roleId: match?.roleId ?? null,
    existingMatchId: match?.id ?? null,
  };
}
