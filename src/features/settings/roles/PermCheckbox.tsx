/*
 * Draws the checkbox for one right of one role. It keeps no state of its own: a press writes the
 * opposite value through setGrant, and the new value comes back through useOfRole. The matrix
 * cells and the phone rows both use it and differ in the style and children they pass.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { PermissionAction } from '@/data/roles/permissionTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { setGrant, useOfRole, useRoleHead } from './workingRoles';

interface PermCheckboxProps {
  roleId: string;
  action: PermissionAction;
  style: StyleProp<ViewStyle>;
  /** Shown before the box, inside the touch target. */
  children?: ReactNode;
}

/** One grant of the working roles. The boxes of an admin role cannot be changed. */
export const PermCheckboxInner = memo(function PermCheckbox({
  roleId,
  action,
  style,
  children,
}: PermCheckboxProps) {
  // For an admin role the press is disabled and just the mark is dimmed. Dimming by AppPressable
  // is turned off, so a name passed as a child stays fully readable.
  const { name, isAdmin } = useRoleHead(roleId);
  // Reads the role's actionIds for admin roles as well. If there is no value for the role, the box
  // counts as not granted.
  const isGranted = useOfRole(roleId, (role) => role.actionIds.includes(action.id)) ?? false;
  return (
    <AppPressable
      role="checkbox"
      label={`${name}: ${action.name}`}
      isSelected={isGranted}
      disabled={isAdmin}
      dimsWhenDisabled={false}
      onPress={() => setGrant(roleId, action.id, !isGranted)}
      style={style}
    >
      {children}
      <View style={isAdmin && styles.dimmed}>
        <ChoiceMark shape="square" isChecked={isGranted} />
      </View>
    </AppPressable>
  );
});

const styles = StyleSheet.create({ dimmed: { opacity: 0.6 } });
