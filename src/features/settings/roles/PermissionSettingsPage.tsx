/*
 * Shows the role settings as a matrix on a tablet and as a view of one role on a phone. Both
 * layouts receive the same page object from a single useRolePage call, so loading, saving and the
 * list of roles do not depend on which one is shown. The dialogs stand beside the layouts and are
 * left out while there is nothing to edit. They report added and deleted roles to the phone's
 * selection on a tablet too, which keeps it current for a later switch.
 */
import { memo, useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { SettingsPermissionSkeleton } from '@/ui/skeletons/listSkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { ListHeader } from '../shared/ListHeader';
import { useSettingsUI6Store } from '../store/ui6/settingsUI6Store';
import { MatrixBlock } from './MatrixBlock';
import { deselectRole, PermissionMobileViewInner, selectRole } from './PermissionMobileView';
import { RoleDialogs, showAddDialog, showEditDialog } from './RoleDialogs';
import { NO_ROLES_NOTICE, type RolePage, useRolePage } from './useRolePage';

/** The dialogs and the edited grants outlive a change of layout, as when a small tablet is turned. */
export const PermissionSettingsPageInner = memo(function PermissionSettingsPage() {
  const { isTablet } = useDeviceType();
  // Called above the choice of layout, so a switch replaces the view but not the page state. The
  // success message is all that depends on the device here.
  const page = useRolePage(isTablet ? 'Rol yetkileri başarıyla kaydedildi.' : 'Rol yetkileri kaydedildi.');
  // The effect does nothing on mount: it returns the store's reset function, which React then runs
  // as the cleanup. With no dependencies that happens when the page is left and not on a change of
  // layout, so the phone's selection and open sections survive turning the device.
  useLayoutEffect(() => useSettingsUI6Store.getState().resetSu6PermissionMobileState, []);
  return (
    <>
      {isTablet ? <PermissionMatrix page={page} /> : <PermissionMobileViewInner page={page} />}
      {page.isLoading || page.isEmpty ? null : (
        <RoleDialogs {...page.dialogs} onAdded={selectRole} onDeleted={deselectRole} />
      )}
    </>
  );
});

/**
 * Passes the same roleIds array to all blocks, so the role columns have the same order in every
 * section.
 */
function PermissionMatrix({ page }: { page: RolePage }) {
  const theme = useThemeTokens();
  // Both returns stand after the theme hook, and loading comes first, so that the notice about
  // missing roles does not appear too early.
  if (page.isLoading) return <SettingsPermissionSkeleton />;
  if (page.isEmpty) return <EmptyState icon="AlertCircle" title={NO_ROLES_NOTICE} />;
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <ListHeader icon="Shield" title="Rol Yönetimi" count={page.roleIds.length} />
      <View style={styles.toolbar}>
        <Button kind="secondary" icon="Plus" text="Yeni Rol Ekle" onPress={() => showAddDialog()} />
        <View style={[styles.divider, theme.divider]} />
        <Button kind="secondary" icon="Pencil" text="Rol Düzenle" onPress={() => showEditDialog()} />
        <Button icon="Save" text="Kaydet" onPress={page.save} style={styles.save} />
      </View>
      <ScrollView contentContainerStyle={ns.gap3}>
        {page.parentActions.map((section) => (
          <MatrixBlock key={section.id} section={section} roleIds={page.roleIds} />
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The automatic left margin takes up the free space of the line and pushes the save button to its
 * right end. On a narrow screen the toolbar wraps instead of squeezing its buttons.
 */
const styles = StyleSheet.create({
  toolbar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  divider: { width: 1, height: 24 },
  save: { marginLeft: 'auto' },
});
