/*
 * Shows the dialog in which the roles are renamed, given or denied admin status, and deleted.
 * RecordDialog receives the saved roles as its record and toForm to turn them into the form; the
 * rows then edit that form and not the saved list. Confirming runs save, while the delete button
 * of a row calls remove at once, without waiting for the confirm button. Both functions come from
 * useRoleEditing.
 */
import { StyleSheet, View } from 'react-native';
import { queryKeys } from '@/data/queryKeys';
import type { EditableRole } from '@/data/roles/permissionTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { TextField } from '@/ui/controls/fields/TextField';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { dialogForm } from '../shared/dialogForm';
import { type FormFields, useFormRows } from '../shared/formFields';
import { RecordDialog } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';
import { nameOrSaved } from './roleEdits';
import { ADMIN_REQUIRED, type RoleEditing, useRoleEditing } from './useRoleEditing';

const editForm = dialogForm(useSettingsUI5Store, (state) => state.su5PermissionEditForm);
/**
 * Derived from the form itself, so the rows' props follow any change to its shape.
 */
type RolesForm = ReturnType<typeof editForm.get>;
/**
 * Wraps the list because the form is an object with named fields. Defined outside the component,
 * so the function stays the same between renders.
 */
const toForm = (roles: EditableRole[]) => ({ editedRoles: roles });

/**
 * At least one role in the form must be admin. With two admin roles, one can be switched off;
 * switching off the second as well makes findProblems return ADMIN_REQUIRED. An empty list would
 * fail this check too, but canConfirm already rules it out.
 */
export const EditPermissionModalInner = whileVisible(function EditRoles({
  onHide,
  ...editing
}: RoleEditing & { onHide: () => void }) {
  // The loading flag is part of the form in the store, so the dialog and the delete buttons in the
  // rows read the same one.
  const { editedRoles, loading } = editForm.useForm();
  const { save, remove } = useRoleEditing(editing);
  return (
    <RecordDialog
      title="Rol Düzenle"
      subtitle="Firmanıza ait rolleri buradan düzenleyebilirsiniz."
      maxWidth={560}
      confirmIcon="Save"
      canConfirm={editedRoles.length > 0}
      cancelsWhileBusy={false}
      isSaving={loading}
      dialogForm={editForm}
      record={editing.roles}
      toForm={toForm}
      queryKeys={[queryKeys.permissions()]}
      findProblems={(form) => ({
        editedRoles: !form.editedRoles.some(({ isAdmin }) => isAdmin) && ADMIN_REQUIRED,
      })}
      onSave={save}
      onHide={onHide}
    >
      {(fields) => <RoleRows {...fields} saved={editing.roles} onDelete={remove} />}
    </RecordDialog>
  );
});

interface RoleRowsProps extends FormFields<RolesForm> {
  /**
   * The roles as they are outside the form, needed to look up a saved name when typing in a row
   * ends.
   */
  saved: EditableRole[];
  onDelete: (role: EditableRole) => void;
}

function RoleRows({ saved, onDelete, ...fields }: RoleRowsProps) {
  const tones = useTones();
  // Each row brings its own key and setters already bound to it. Its role is the form's value, so
  // the labels and onDelete see edits that are not saved yet. When typing ends, the result of
  // nameOrSaved is written back into the row.
  const { rows } = useFormRows(fields, 'editedRoles');
  return (
    <View style={ns.gap2}>
      <View style={styles.row}>
        <AppText variant="label" style={ns.flex1}>
          Rol Adı
        </AppText>
        <AppText variant="label" align="center" style={styles.column}>
          Admin
        </AppText>
        <AppText variant="label" align="center" style={styles.column}>
          İşlem
        </AppText>
      </View>
      {rows.map(({ key, form: role, set, text, toggle }) => (
        <View key={key} style={styles.row}>
          <TextField
            accessibilityLabel="Rol Adı"
            maxLength={50}
            {...text('name')}
            onEndTyping={() => set({ name: nameOrSaved(role, saved) })}
            style={ns.flex1}
          />
          <View style={styles.column}>
            <Toggle accessibilityLabel={`${role.name}: Admin`} {...toggle('isAdmin')} />
          </View>
          <AppPressable
            label={`${role.name}: Sil`}
            disabled={fields.form.loading}
            onPress={() => onDelete(role)}
            style={[styles.column, styles.remove]}
          >
            <Icon name="Trash2" size={16} color={tones.danger} />
            <AppText variant="label" tone="danger">
              Sil
            </AppText>
          </AppPressable>
        </View>
      ))}
      {rows.length === 0 ? (
        <AppText tone="secondary" align="center" style={ns.py3}>
          Düzenlenecek rol bulunamadı.
        </AppText>
      ) : null}
    </View>
  );
}

/**
 * The heading and the rows share the row and column styles, which keeps the 50 wide columns under
 * their titles. The delete button combines column with remove: it keeps that width but sets icon
 * and text side by side.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  column: { width: 50, alignItems: 'center' },
  remove: { flexDirection: 'row', justifyContent: 'center', gap: 4, minHeight: 44 },
});
