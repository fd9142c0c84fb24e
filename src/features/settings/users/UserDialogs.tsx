/*
 * Mounts the three user dialogs and ties them to the store flags, the branch list and the save
 * mutations. showUserDialog steers the edit and match dialogs through the selected id and two
 * flags, while the add dialog has a flag of its own. The selected user is looked up by id in the
 * current list, so an open dialog receives the refetched account and not a copy from when it
 * opened.
 */
import type { Role } from '@/core/session/rights/roleAccessService';
import { useBranchesQuery } from '@/data/branches/branchQueries';
import { useCreateUserMutation, useUpdateUserMutation } from '@/data/users/userMutations';
import type { NewUserAccount, UserAccount } from '@/data/users/userTypes';
import { runWithToast } from '../shared/runWithToast';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { AddUserModalInner } from './AddUserModal';
import { EditUserModalInner } from './EditUserModal';
import { MatchRoleUserModalInner } from './MatchRoleUserModal';
import { confirmNewRoles } from './userAccounts';

/**
 * Reads the store at the moment of the call, without subscribing a component to it.
 */
const store = useSettingsUI2Store.getState;

/** Null closes the dialog. */
export function showUserDialog(dialog: 'edit' | 'match', userId: string | null) {
  // For example, ('edit', 'u1') selects u1 and leaves just the edit flag set, while ('match',
  // null) clears the id and both flags.
  store().setUserSettSelectedId(userId);
  // Sets both flags: one stays set when its user disappears from the list.
  store().setUserSettShowEditModal(dialog === 'edit' && userId !== null);
  store().setUserSettShowMatchRoleModal(dialog === 'match' && userId !== null);
}

/** Selects the dialog flags and runs the saves, so that neither re-renders the list. */
export function UserDialogs({ users, roles }: { users: UserAccount[]; roles: readonly Role[] }) {
  const page = useSettingsUI2Store((state) => state.su2User);
  // Until the branches have loaded, the dialogs work with an empty list.
  const lists = { roles, branches: useBranchesQuery().data ?? [] };
  const user = users.find(({ id }) => id === page.selectedUserId);
  const creation = useCreateUserMutation();
  const update = useUpdateUserMutation();

  // A mutation keeps its request, with the password and the PIN, until it is reset.
  const create = (account: NewUserAccount) =>
    runWithToast(() => creation.mutateAsync(account).finally(creation.reset), {
      success: 'Kullanıcı başarıyla oluşturuldu',
      failure: 'Kullanıcı oluşturulurken bir hata oluştu',
    });
  const change = async (account: UserAccount) => {
    // The question comes before the mutation, so a refusal sends nothing and returns false to the
    // dialog. The new role is wrapped in an array because confirmNewRoles takes a list of roles.
    if (user && !(await confirmNewRoles(user, roles, [account.roleId]))) return false;
    return runWithToast(() => update.mutateAsync(account).finally(update.reset), {
      success: 'Kullanıcı başarıyla güncellendi',
      failure: 'Kullanıcı güncellenirken bir hata oluştu',
    });
  };
  return (
    <>
      <AddUserModalInner
        {...lists}
        visible={page.showAddModal}
        isSaving={creation.isPending}
        onSave={create}
        onHide={() => store().setUserSettShowAddModal(false)}
      />
      <EditUserModalInner
        {...lists}
        visible={page.showEditModal}
        user={user}
        isSaving={update.isPending}
        onSave={change}
        onHide={() => showUserDialog('edit', null)}
      />
      <MatchRoleUserModalInner
        {...lists}
        visible={page.showMatchRoleModal}
        user={user}
        onHide={() => showUserDialog('match', null)}
      />
    </>
  );
}
