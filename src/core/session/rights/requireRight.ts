import { getAlertService } from '@/core/ports/alertService';
import { type ButtonRole, buttonRoleControl } from './permissions';
import { useRoleStore } from './roleStore';

/** Returns false, after a warning, if the user does not have the right. */
export function requireRight(right: ButtonRole): boolean {
  const isGranted = buttonRoleControl(right, useRoleStore.getState().roleUserRole);
  if (!isGranted) getAlertService().warning('Bu işlem için yetkiniz bulunmamaktadır.');
  return isGranted;
}
