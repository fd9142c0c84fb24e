import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { Branch } from '@/core/session/btmStore';
import type { RoleUser } from '@/core/session/rights/roleAccessService';
import { useGetRoleUsersQuery } from '@/data/roles/permissionQueries';
import { useCreateRoleUserMutation, useDeleteRoleUserMutation } from '@/data/roles/roleMutations';
import type { UserAccount } from '@/data/users/userTypes';
import { useIsMounted } from '@/ui/useIsMounted';
import { confirmAndDelete } from '../shared/cardActions';
import { runWithToast } from '../shared/runWithToast';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import type { BranchRoleMatch } from '../store/ui2/users';

const store = useSettingsUI2Store.getState;

/** Builds one row per authorised branch in the store, and returns the writes of the matching dialog. */
export function useRoleMatches(user: UserAccount, authorised: Branch[], mainRole: string) {
  const { stored, isLoading } = useStoredMatches(user.id);
  const creation = useCreateRoleUserMutation();
  const removal = useDeleteRoleUserMutation();
  const isMounted = useIsMounted();

  // A refetch alone does not rebuild the rows: that would drop the unsaved choices.
  const buildRows = useEffectEvent(() =>
    store().setUserSettMatchRoleBranchMatches(authorised.map((branch) => toMatch(branch, stored))),
  );
  const branchIds = authorised.map(({ id }) => id).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: other branches need other rows
  useLayoutEffect(() => {
    store().setUserSettMatchRoleLoading(isLoading);
    if (!isLoading) buildRows();
    return clearRows;
  }, [branchIds, isLoading]);

  const save = async () => {
    const roleUsers = store().su2User.matchRoleBranchMatches.flatMap(({ branchId, roleId }) =>
      roleId ? [{ branchId, userId: user.id, roleId }] : [],
    );
    if (roleUsers.length === 0) {
      if (!stored) {
        // The rows only look empty: the user may still hold a role in a branch.
        getAlertService().error('Rol eşleştirmeleri yüklenemedi');
        return false;
      }
      getAlertService().info('Tüm şubeler için kullanıcının ana rolü geçerli olacaktır');
      return true;
    }
    store().setUserSettMatchRoleLoading(true);
    const isSaved = await runWithToast(() => creation.mutateAsync({ roleUsers }), {
      success: 'Kullanıcı rol eşleştirmeleri başarıyla kaydedildi',
      failure: 'Rol eşleştirme sırasında bir hata oluştu',
    });
    if (isMounted.current) store().setUserSettMatchRoleLoading(false);
    return isSaved;
  };

  const removeStored = (branchId: string, branchName: string, roleId: string) =>
    confirmAndDelete(() => removal.mutateAsync({ branchId, userId: user.id, roleId }), {
      title: 'Eşleştirmeyi Kaldır',
      question: `${branchName} şubesi için olan rol eşleştirmesini kaldırmak istediğinize emin misiniz? Kaldırdığınızda kullanıcının ana rolü (${mainRole}) baz alınacaktır.`,
      success: `${branchName} için rol eşleştirmesi kaldırıldı`,
      failure: 'Rol eşleştirmesi kaldırılırken bir hata oluştu',
    });

  const remove = async ({ branchId, branchName, roleId, existingMatchId }: BranchRoleMatch) => {
    if (!roleId) return;
    // The row may show a newer choice, which would name no stored assignment.
    const storedRoleId = stored?.find(({ id }) => id === existingMatchId)?.roleId ?? roleId;
    if (existingMatchId && !(await removeStored(branchId, branchName, storedRoleId))) return;
    // After closing, the rows may belong to another user.
    if (!isMounted.current) return;
    store().updateUserSettMatchRoleById({ branchId, updates: { roleId: null, existingMatchId: null } });
  };
  return { save, remove };
}

/** Ignores a list cached before mounting: a save sends every row, and would restore a withdrawn role. */
function useStoredMatches(userId: string) {
  const { data, dataUpdatedAt, isFetchedAfterMount } = useGetRoleUsersQuery(userId, true);
  const [cachedAt] = useState(dataUpdatedAt);
  return { stored: dataUpdatedAt === cachedAt ? undefined : data, isLoading: !isFetchedAfterMount };
}

function toMatch({ id, name }: Branch, stored: RoleUser[] = []): BranchRoleMatch {
  const match = stored.find(({ branchId }) => branchId === id);
  return {
    branchId: id,
    branchName: name,
    roleId: match?.roleId ?? null,
    existingMatchId: match?.id ?? null,
  };
}

function clearRows() {
  store().setUserSettMatchRoleBranchMatches([]);
  store().setUserSettMatchRoleLoading(false);
}
