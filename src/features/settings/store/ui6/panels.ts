/*
 * Groups four independent pieces of view state: the sidebar, a color picker, a menu and the phone
 * role editor. Each pairs a constant of starting values with a builder for its actions, and the
 * store joins them under separate keys.
 */
import { toggle } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import { NO_ID } from '../sharedFields';

export const SIDEBAR = { productManagementOpen: true, printerManagementOpen: false, sidebarOpen: true };

/**
 * There is no reset action for the sidebar alone; it goes back to its starting values with the
 * store's full reset.
 */
export const sidebarActions = ({ setters, flip }: SliceTools<typeof SIDEBAR>) => ({
  ...setters({
    setSu6SidebarProductManagementOpen: ['productManagementOpen', 'setSbProductOpen'],
    setSu6SidebarPrinterManagementOpen: ['printerManagementOpen', 'setSbPrinterOpen'],
    setSu6SidebarOpen: ['sidebarOpen', 'setSbOpen'],
  }),
  toggleSu6SidebarOpen: flip('toggleSbOpen', 'sidebarOpen'),
  toggleSu6SidebarProductManagement: flip('toggleSbProduct', 'productManagementOpen'),
  toggleSu6SidebarPrinterManagement: flip('toggleSbPrinter', 'printerManagementOpen'),
});

/**
 * One key is kept instead of a flag per picker, so opening another replaces the first. Null means
 * that none is open.
 */
export const COLOR_PICKER = { openColorPicker: null as string | null };

export const colorPickerActions = ({ setters, reset }: SliceTools<typeof COLOR_PICKER>) => ({
  ...setters({ setSu6RestaurantOpenColorPicker: ['openColorPicker', 'setRestColorPicker'] }),
  resetSu6RestaurantColorPicker: reset('resetRestColor'),
});

export const INTEGRATION_MENU = { openMenuId: NO_ID };

export const integrationMenuActions = ({ setters, reset }: SliceTools<typeof INTEGRATION_MENU>) => ({
  ...setters({ setSu6EntegrationOpenMenuId: ['openMenuId', 'setEntMenuId'] }),
  resetSu6EntegrationMenu: reset('resetEntMenu'),
});

/**
 * Several parents can be expanded at once, and selecting another role does not collapse them.
 */
export const PHONE_ROLE_EDITOR = { selectedRoleId: NO_ID, expandedParentIds: [] as string[] };

export const phoneRoleEditorActions = ({ setters, reset, edit }: SliceTools<typeof PHONE_ROLE_EDITOR>) => ({
  ...setters({ setSu6PermissionMobileSelectedRoleId: ['selectedRoleId', 'setPermMobRoleId'] }),
  toggleSu6PermissionMobileExpandedParent: edit('togglePermMobExpParent', (editor, id: string) =>
    toggle(editor.expandedParentIds, id),
  ),
  resetSu6PermissionMobileState: reset('resetPermMob'),
});
