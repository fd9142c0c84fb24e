/*
 * Shows a heading that unfolds into one checkbox row per right and counts the rights held without
 * being opened. Which sections are open is kept in the settings UI store by section id, not by
 * role. The grants come from the working roles, so ticking a box below updates the count in the
 * heading.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { PermissionAction } from '@/data/roles/permissionTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useSettingsUI6Store } from '../store/ui6/settingsUI6Store';
import { PermCheckboxInner } from './PermCheckbox';
import { useOfRole } from './workingRoles';

/** One section of a role's rights on a phone. */
export const AccordionSectionInner = memo(function AccordionSection({
  section,
  roleId,
}: {
  /**
   * The same type describes a section and the rights inside it; the rights are found in its
   * actions.
   */
  section: PermissionAction;
  roleId: string;
}) {
  const theme = useThemeTokens();
  // A section without actions counts as empty and shows 0/0.
  const actions = section.actions ?? [];
  // Selects a boolean and not the list of ids, so opening another section does not change the
  // value this one reads.
  const isOpen = useSettingsUI6Store((store) =>
    store.su6PermissionMobile.expandedParentIds.includes(section.id),
  );
  // Counts this section's rights and ignores the role's other ones: with actions a, b and c and a
  // role holding a, c and x, the badge shows 2/3. If no value comes back for the role, the badge
  // shows 0.
  const held = useOfRole(roleId, (role) => actions.filter(({ id }) => role.actionIds.includes(id)).length);
  return (
    <Card isPadded={false}>
      <AppPressable
        isExpanded={isOpen}
        onPress={() => useSettingsUI6Store.getState().toggleSu6PermissionMobileExpandedParent(section.id)}
        style={styles.row}
      >
        <Icon name={isOpen ? 'ChevronDown' : 'ChevronRight'} size={18} color={theme.textSubtle.color} />
        <AppText weight="semibold" lines={1} style={ns.flex1}>
          {section.name}
        </AppText>
        <Badge tone={held ? 'accent' : 'default'} text={`${held ?? 0}/${actions.length}`} />
      </AppPressable>
      {isOpen
        ? actions.map((action) => <ActionRowInner key={action.id} roleId={roleId} action={action} />)
        : null}
    </Card>
  );
});

/**
 * The name is passed as a child of the checkbox, which makes the whole row the touch target.
 */
const ActionRowInner = memo(function ActionRow(grant: { roleId: string; action: PermissionAction }) {
  const theme = useThemeTokens();
  return (
    <PermCheckboxInner {...grant} style={[styles.row, styles.action, theme.borderDefault]}>
      <AppText lines={2} style={ns.flex1}>
        {grant.action.name}
      </AppText>
    </PermCheckboxInner>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 52, paddingHorizontal: 12 },
  action: { borderTopWidth: 1, paddingVertical: 4 },
});
