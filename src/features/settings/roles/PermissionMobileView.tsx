/*
 * Shows the roles on a phone as a row of chips, with the rights of the selected role in folding
 * sections below. The selected id is kept in the settings UI store, so code outside the view can
 * change it through selectRole and deselectRole. When nothing is selected and the roles are
 * loaded, a layout effect picks the first one. The checkboxes change the working roles directly,
 * and the save button calls the page's save.
 */
import { memo, useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { SettingsPermissionMobileSkeleton } from '@/ui/skeletons/listSkeletons';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { InfoBanner } from '../shared/InfoBanner';
import { ListHeader } from '../shared/ListHeader';
import { useSettingsUI6Store } from '../store/ui6/settingsUI6Store';
import { AccordionSectionInner } from './AccordionSection';
import { showAddDialog, showEditDialog } from './RoleDialogs';
import { NO_ROLES_NOTICE, type RolePage } from './useRolePage';
import { useRoleHead, workingRoles } from './workingRoles';

/**
 * Holds the getter and not a state object, so each call of store() reads the current state. That
 * suits event handlers, which run outside rendering.
 */
const store = useSettingsUI6Store.getState;

/**
 * Passing null clears the selection, and the effect in the view then chooses a role again.
 */
export const selectRole = (roleId: string | null) => store().setSu6PermissionMobileSelectedRoleId(roleId);

/**
 * Clears the selection only if it points to the given role: when B is removed while A is selected,
 * A stays. Without this, the id of a removed role would remain selected, and the effect, which
 * waits for null, would not replace it.
 */
export function deselectRole(roleId: string) {
  if (store().su6PermissionMobile.selectedRoleId === roleId) selectRole(null);
}

/** Edits one role at a time. */
export const PermissionMobileViewInner = memo(function PermissionMobileView({ page }: { page: RolePage }) {
  const theme = useThemeTokens();
  const selectedId = useSettingsUI6Store((state) => state.su6PermissionMobile.selectedRoleId);
  // Called even while nothing is selected, because it must run before the early returns below.
  const { isAdmin } = useRoleHead(selectedId);
  const { roleIds, isLoading } = page;

  // On mount `roleIds` is still the previous visit's list, so the first role is read from the store.
  useLayoutEffect(() => {
    // Leaves an existing selection alone and waits until the list is loaded and not empty. If the
    // working roles are still empty, null is set again, which changes nothing and so causes no
    // loop. As a layout effect it runs before the screen is painted, so the state without a
    // selection is not seen.
    if (selectedId === null && !isLoading && roleIds.length > 0) selectRole(workingRoles()[0]?.id ?? null);
  }, [selectedId, isLoading, roleIds]);

  // Loading is tested before emptiness, so a list that has not arrived is not reported as having
  // no roles.
  if (isLoading) return <SettingsPermissionMobileSkeleton />;
  if (page.isEmpty) return <EmptyState icon="AlertCircle" title={NO_ROLES_NOTICE} />;
  // The sections below need a selected id that is also in roleIds. An id outside the list leaves
  // the chips without any sections under them.
  const plain = theme.bgSurfaceSecondary;
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <ListHeader icon="Shield" title="Rol Yönetimi" count={roleIds.length}>
        <View style={[ns.row, ns.gap1]}>
          <IconButton icon="Plus" label="Yeni Rol Ekle" onPress={() => showAddDialog()} style={plain} />
          <IconButton icon="Pencil" label="Rol Düzenle" onPress={() => showEditDialog()} style={plain} />
          <IconButton icon="Save" label="Kaydet" tone="inverse" onPress={page.save} style={primaryFill} />
        </View>
      </ListHeader>
      <View role="radiogroup" aria-label="Roller">
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={ns.gap2}>
          {roleIds.map((roleId) => (
            <RoleChipInner key={roleId} roleId={roleId} isSelected={roleId === selectedId} />
          ))}
        </ScrollView>
      </View>
      {isAdmin ? <InfoBanner icon="Shield" text="Admin rolü tüm yetkilere sahiptir." /> : null}
      {selectedId !== null && roleIds.includes(selectedId) ? (
        <ScrollView contentContainerStyle={ns.gap2}>
          {page.parentActions.map((section) => (
            <AccordionSectionInner key={section.id} section={section} roleId={selectedId} />
          ))}
        </ScrollView>
      ) : null}
    </View>
  );
});

/**
 * Pressing the selected chip sets the same id again, so a role cannot be deselected by touch, as
 * is usual for a radio button.
 */
function RoleChipInner({ roleId, isSelected }: { roleId: string; isSelected: boolean }) {
  const theme = useThemeTokens();
  // Each chip looks up its own name and admin status by id, so the parent passes down nothing that
  // changes when a role is renamed.
  const { name, isAdmin } = useRoleHead(roleId);
  return (
    <AppPressable
      role="radio"
      isSelected={isSelected}
      onPress={() => selectRole(roleId)}
      style={[styles.chip, isSelected ? primaryFill : theme.bgSurfaceSecondary]}
    >
      <AppText tone={isSelected ? 'inverse' : 'default'} weight={isSelected ? 'bold' : 'regular'} lines={1}>
        {isAdmin ? `${name} [Admin]` : name}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    justifyContent: 'center',
    maxWidth: 240,
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: radius.pill,
  },
});
