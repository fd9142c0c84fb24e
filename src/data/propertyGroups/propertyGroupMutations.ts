/*
 * Builds the hooks that create, update, delete and switch property groups. They share GROUP_WRITE,
 * so each one refreshes the same queries and sends the same two notifications.
 */
import { createMutation } from '../createMutation';
import { notifySaleMenuChanged } from '../menu/saleMenuChanges';
import { queryKeys } from '../queryKeys';
import { notifyPropertyGroupsChanged } from './propertyGroupEvents';
import { propertyGroupService } from './propertyGroupService';

/**
 * Products hold copies of their groups, so a group write makes the product and menu queries stale
 * along with the group list.
 */
const GROUP_WRITE = {
  refreshes: [queryKeys.propertyGroups(), queryKeys.products(), queryKeys.menus()],
  // Two separate listeners' lists are told: those of the sale menu first, then those registered
  // through onPropertyGroupsChanged.
  afterwards: () => {
    notifySaleMenuChanged();
    notifyPropertyGroupsChanged();
  },
};

export const useCreatePropertyGroupMutation = createMutation({
  ...GROUP_WRITE,
  write: propertyGroupService.createPropertyGroup,
  failureText: 'Ozellik grubu olusturulamadi',
  log: ['PropertyGroup', 'Property group created', 'Property group create failed'],
});

export const useUpdatePropertyGroupMutation = createMutation({
  ...GROUP_WRITE,
  write: propertyGroupService.updatePropertyGroup,
  failureText: 'Ozellik grubu guncellenemedi',
  log: ['PropertyGroup', 'Property group updated', 'Property group update failed'],
});

export const useDeletePropertyGroupMutation = createMutation({
  ...GROUP_WRITE,
  write: propertyGroupService.deletePropertyGroup,
  failureText: 'Ozellik grubu silinemedi',
  log: ['PropertyGroup', 'Property group deleted', 'Property group delete failed'],
});

export const useTogglePropertyGroupStatusMutation = createMutation({
  ...GROUP_WRITE,
  // The mutation takes a single input, so the id and the new status arrive as one object and are
  // split into arguments here.
  write: ({ propertyGroupId, status }: { propertyGroupId: string; status: boolean }) =>
    propertyGroupService.updatePropertyGroupStatus(propertyGroupId, status),
  failureText: 'Durum guncellenemedi',
  log: ['PropertyGroup', 'Property group status toggled', 'Property group status toggle failed'],
  ids: ({ propertyGroupId, status }) => ({ propertyGroupId, status }),
});
