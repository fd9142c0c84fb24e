import { StyleSheet, View } from 'react-native';
import type { EditableRole } from '@/data/roles/permissionTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { TextField } from '@/ui/controls/fields/TextField';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';
import { nameOrSaved } from './roleEdits';
import { type RoleEditing, useRoleEditing } from './useRoleEditing';

const store = useSettingsUI5Store.getState;

export const EditPermissionModalInner = whileVisible(function EditRoles({
  onHide,
  ...editing
}: RoleEditing & { onHide: () => void }) {
  const { editedRoles, loading } = useSettingsUI5Store((state) => state.su5PermissionEditForm);
  const { save, remove } = useRoleEditing(editing);
  return (
    <FormDialog
      title="Rol Düzenle"
      subtitle="Firmanıza ait rolleri buradan düzenleyebilirsiniz."
      maxWidth={560}
      confirmIcon="Save"
      canConfirm={editedRoles.length > 0}
      isBusy={loading}
      onSave={save}
      onHide={onHide}
    >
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
        {editedRoles.map((role) => (
          <RoleRow key={role.id} role={role} saved={editing.roles} isBusy={loading} onDelete={remove} />
        ))}
        {editedRoles.length === 0 ? (
          <AppText tone="secondary" align="center" style={ns.py3}>
            Düzenlenecek rol bulunamadı.
          </AppText>
        ) : null}
      </View>
    </FormDialog>
  );
});

interface RoleRowProps {
  role: EditableRole;
  saved: EditableRole[];
  isBusy: boolean;
  onDelete: (role: EditableRole) => void;
}

function RoleRow({ role, saved, isBusy, onDelete }: RoleRowProps) {
  const tones = useTones();
  const rename = (name: string) => store().updateSu5PermEditRoleName({ roleId: role.id, name });
  return (
    <View style={styles.row}>
      <TextField
        accessibilityLabel="Rol Adı"
        maxLength={50}
        value={role.name}
        onChangeText={rename}
        onEndTyping={() => rename(nameOrSaved(role, saved))}
        style={ns.flex1}
      />
      <View style={styles.column}>
        <Toggle
          accessibilityLabel={`${role.name}: Admin`}
          value={role.isAdmin}
          onValueChange={(isAdmin) => store().updateSu5PermEditRoleAdmin({ roleId: role.id, isAdmin })}
        />
      </View>
      <AppPressable
        label={`${role.name}: Sil`}
        disabled={isBusy}
        onPress={() => onDelete(role)}
        style={[styles.column, styles.remove]}
      >
        <Icon name="Trash2" size={16} color={tones.danger} />
        <AppText variant="label" tone="danger">
          Sil
        </AppText>
      </AppPressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  column: { width: 50, alignItems: 'center' },
  remove: { flexDirection: 'row', justifyContent: 'center', gap: 4, minHeight: 44 },
});
