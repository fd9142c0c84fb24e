import { useMemo } from 'react';
import type { UserAccount } from '@/data/users/userTypes';
import { AppText } from '@/ui/controls/AppText';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { InfoBanner } from '../shared/InfoBanner';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { MatchRowInner, MatchRowSkeleton } from './MatchRow';
import { useRoleMatches } from './useRoleMatches';
import { mainRoleName, type UserDialogProps } from './userAccounts';

export const MatchRoleUserModalInner = whileVisible(
  ({ user, ...dialog }: UserDialogProps & { user: UserAccount | undefined }) =>
    user ? <MatchDialog key={user.id} user={user} {...dialog} /> : null,
);

const chooseRole = (branchId: string, roleId: string) =>
  useSettingsUI2Store.getState().updateUserSettMatchRoleById({ branchId, updates: { roleId } });

function MatchDialog({ user, roles, branches, onHide }: UserDialogProps & { user: UserAccount }) {
  const matches = useSettingsUI2Store((store) => store.su2User.matchRoleBranchMatches);
  const isLoading = useSettingsUI2Store((store) => store.su2User.matchRoleLoading);
  const authorised = useMemo(
    () => branches.filter(({ id }) => user.branches.includes(id)),
    [branches, user.branches],
  );
  const { save, remove } = useRoleMatches(user, authorised, mainRoleName(user, roles));

  const body = () => {
    if (isLoading) return [1, 2, 3].map((key) => <MatchRowSkeleton key={key} />);
    if (authorised.length === 0) {
      return <InfoBanner isMuted text="Bu kullanıcının yetkili olduğu şube bulunamadı." />;
    }
    return (
      <>
        <InfoBanner
          text={`Kullanıcının yetkili olduğu ${authorised.length} şube için rol seçimi yapabilirsiniz.`}
        />
        {matches.map((match) => (
          <MatchRowInner
            key={match.branchId}
            match={match}
            roles={roles}
            onRoleChange={chooseRole}
            onDelete={remove}
          />
        ))}
      </>
    );
  };
  return (
    <FormDialog
      title="Kullanıcı ile Rol Eşleştirme"
      subtitle={
        <AppText variant="detail">
          <AppText variant="inherit" weight="semibold">
            {user.fullName}
          </AppText>
          {' kullanıcısını, yetkili olduğu şubeler için rol ile eşleştirebilirsiniz.'}
        </AppText>
      }
      confirmText="Eşleştir"
      confirmIcon="Save"
      canConfirm={authorised.length > 0}
      isBusy={isLoading}
      cancelsWhileBusy
      onSave={save}
      onHide={onHide}
    >
      {body()}
    </FormDialog>
  );
}
