/*
 * Reads and changes the page's role list in the settings store, with plain functions for handlers
 * and hooks for components. Changes build new objects and leave untouched roles as they are.
 */
import { useShallow } from 'zustand/react/shallow';
import type { EditableRole } from '@/data/roles/permissionTypes';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';

// The roles with their unsaved ticks. Selectors return plain values, so a tick renders only what it changes.

export const workingRoles = () => useSettingsUI1Store.getState().su1Permission.roles;

export const setWorkingRoles = (roles: EditableRole[]) =>
  useSettingsUI1Store.getState().setPermissionSettRoles(roles);

export function setGrant(roleId: string, actionId: string, isGranted: boolean): void {
  const withGrant = (role: EditableRole) => {
    // Removing the action first prevents duplicates: granting `void` to `['void', 'gift']` gives
    // `['gift', 'void']`.
    const others = role.actionIds.filter((id) => id !== actionId);
    return { ...role, actionIds: isGranted ? [...others, actionId] : others };
  };
  setWorkingRoles(workingRoles().map((role) => (role.id === roleId ? withGrant(role) : role)));
}

/**
 * Each run maps a new array, but `useShallow` returns the previous one while the ids and their
 * order are equal.
 */
export const useRoleIds = () =>
  useSettingsUI1Store(useShallow((store) => store.su1Permission.roles.map(({ id }) => id)));

/** Returns undefined if there is no such role. */
export const useOfRole = <Value>(roleId: string | null, select: (role: EditableRole) => Value) =>
  useSettingsUI1Store((store) => {
    const role = store.su1Permission.roles.find(({ id }) => id === roleId);
    return role && select(role);
  });

/**
 * For a missing role the name is undefined and `isAdmin` is false.
 */
export const useRoleHead = (roleId: string | null) => ({
  name: useOfRole(roleId, (role) => role.name),
  isAdmin: useOfRole(roleId, (role) => role.isAdmin) ?? false,
});
