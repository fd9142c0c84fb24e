/*
 * Renders the dialog that gives a user a role in each branch they are authorised for.
 * useRoleMatches supplies those branches, the record behind the form and the save and remove
 * actions. toMatchForm turns the record into form rows, and MatchRows lets each row edit its own
 * part.
 */
import type { ComponentProps } from 'react';
import { queryKeys } from '@/data/queryKeys';
import type { UserAccount } from '@/data/users/userTypes';
import { AppText } from '@/ui/controls/AppText';
import { type FormFields, useFormRows } from '../shared/formFields';
import { InfoBanner } from '../shared/InfoBanner';
import { RecordDialog } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { MatchRowInner, MatchRowSkeleton } from './MatchRow';
import { type MatchForm, matchForm, toMatchForm, useRoleMatches } from './useRoleMatches';
import type { UserDialogProps } from './userAccounts';

/**
 * The key remounts MatchDialog when another user is selected, so hook state of one user does not
 * carry over to the next. Without a user nothing is rendered, so MatchDialog can rely on having
 * one.
 */
export const MatchRoleUserModalInner = whileVisible(
  ({ user, ...dialog }: UserDialogProps & { user: UserAccount | undefined }) =>
    user ? <MatchDialog key={user.id} user={user} {...dialog} /> : null,
);

function MatchDialog({ user, roles, branches, onHide }: UserDialogProps & { user: UserAccount }) {
  // One flag serves two ends: it swaps the rows for skeletons and marks the dialog as saving.
  const isLoading = useSettingsUI2Store((store) => store.su2User.matchRoleLoading);
  const { authorised, record, save, remove } = useRoleMatches(user, branches, roles);

  const bodyOf = (fields: FormFields<MatchForm>) => {
    // Comes before the empty check, so the notice about missing branches does not show while
    // loading.
    if (isLoading) return [1, 2, 3].map((key) => <MatchRowSkeleton key={key} />);
    if (authorised.length === 0) {
      return <InfoBanner isMuted text="Bu kullanıcının yetkili olduğu şube bulunamadı." />;
    }
    return (
      <>
        <InfoBanner
          text={`Kullanıcının yetkili olduğu ${authorised.length} şube için rol seçimi yapabilirsiniz.`}
        />
        <MatchRows {...fields} roles={roles} onDelete={remove} />
      </>
    );
  };
  return (
    <RecordDialog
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
      isSaving={isLoading}
      dialogForm={matchForm}
      record={record}
      toForm={toMatchForm}
      // A save sends every row, so it must hold the roles that other tills have withdrawn or given since.
      queryKeys={[queryKeys.roleUsers(user.id)]}
      onSave={save}
      onHide={onHide}
    >
      {bodyOf}
    </RecordDialog>
  );
}

/**
 * useFormRows splits the list in the form into rows with their own key, form and set, so set({
 * roleId }) changes the role of that row and leaves the others as they are.
 */
function MatchRows({
  roles,
  onDelete,
  ...fields
}: FormFields<MatchForm> & Pick<ComponentProps<typeof MatchRowInner>, 'roles' | 'onDelete'>) {
  const { rows } = useFormRows(fields, 'matchRoleBranchMatches');
  return rows.map(({ key, form, set }) => (
    <MatchRowInner
      key={key}
      match={form}
      roles={roles}
      onRoleChange={(roleId) => set({ roleId })}
      onDelete={onDelete}
    />
  ));
}
