/*
 * Shows the searchable list of users with a menu of actions on each card, and mounts the dialogs
 * beside it. toUserAccount converts the loaded users, and the resulting array feeds both the list
 * and UserDialogs. From the settings store the page subscribes to the search term alone, so
 * opening a dialog or typing in it does not render the cards again.
 */
import { memo, useMemo } from 'react';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useDeleteUserMutation } from '@/data/users/userMutations';
import { useRolesQuery, useUsersQuery } from '@/data/users/userQueries';
import type { UserAccount } from '@/data/users/userTypes';
import { confirmAndDelete, deleteAction, editAction, showCardActions } from '../shared/cardActions';
import { SettingsCard } from '../shared/SettingsCard';
import { SettingsListPage } from '../shared/SettingsListPage';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { showUserDialog, UserDialogs } from './UserDialogs';
import { mainRoleName, toUserAccount } from './userAccounts';

const store = useSettingsUI2Store.getState;
const searchedTexts = ({ fullName, email, phoneNumber }: UserAccount) => [fullName, email, phoneNumber];

export const UserSettingsPageInner = memo(function UserSettingsPage() {
  const { data, isLoading, error } = useUsersQuery();
  // The list also waits for the roles, because each card shows the name of the user's main role.
  const { data: roles = [], isLoading: isLoadingRoles } = useRolesQuery();
  // Keeps the same array until the query data changes, so a keystroke in the search does not
  // convert each user again.
  const users = useMemo(() => (data ?? []).map(toUserAccount), [data]);
  const searchTerm = useSettingsUI2Store((state) => state.su2User.searchTerm);
  const deletion = useDeleteUserMutation();

  // The request is wrapped in a function, so that setting up the question does not send it yet.
  const remove = ({ id, fullName }: UserAccount) =>
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Kullanıcı Sil',
      question: `"${fullName}" kullanıcısını silmek istediğinizden emin misiniz?`,
      success: 'Kullanıcı başarıyla silindi',
      failure: 'Kullanıcı silinirken bir hata oluştu',
    });
  // Reads the signed-in user when the menu opens, not at render. Their own card gets no delete
  // action; with nobody signed in the id is undefined and matches no card.
  const showActions = (user: UserAccount) =>
    showCardActions(user.fullName || 'Kullanıcı', [
      editAction(() => showUserDialog('edit', user.id)),
      { text: 'Eşleştir', run: () => showUserDialog('match', user.id) },
      ...(user.id === useAuthCoreStore.getState().authUser?.id ? [] : [deleteAction(() => remove(user))]),
    ]);
  return (
    <>
      <SettingsListPage
        icon="Users"
        title="Kullanıcılar"
        items={users}
        isLoading={isLoading || isLoadingRoles}
        error={error}
        errorText="Kullanıcılar yüklenirken bir hata oluştu"
        search={{
          placeholder: 'Kullanıcı Ara',
          text: searchTerm,
          onChange: store().setUserSettSearchTerm,
          textsOf: searchedTexts,
          trims: true,
        }}
        countsMatches
        onAdd={() => store().setUserSettShowAddModal(true)}
        renderCard={(user) => (
          <SettingsCard
            title={user.fullName || 'İsimsiz'}
            details={[mainRoleName(user, roles), user.email]}
            onMore={() => showActions(user)}
          />
        )}
      />
      <UserDialogs users={users} roles={roles} />
    </>
  );
});
