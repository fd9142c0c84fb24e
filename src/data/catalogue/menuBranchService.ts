import { withList } from '../lists';
import { logged, loggedWith, restCalls, uri, withCount } from '../restCalls';
import type { MenuAssignment } from './catalogueTypes';

const { call } = restCalls('backoffice', 'MenuBranch');

export const menuBranchService = {
  getMenuBranches: (menuId: string) =>
    readList(
      uri`menus/${menuId}/branches`,
      'Menü-şube eşleşmeleri getirildi',
      'Menü-şube eşleşmeleri alınamadı',
      { menuId },
    ),
  assignMenuToBranches: ({ menuId, branchIds }: MenuAssignment) =>
    call(
      'post',
      uri`menus/${menuId}/branches`,
      { branchIds },
      loggedWith('Menü alt şubelere atandı', 'Menü atama başarısız', {
        menuId,
        branchCount: branchIds.length,
      }),
    ),
  unassignMenuFromBranch: (menuId: string, branchId: string) =>
    call(
      'delete',
      uri`menus/${menuId}/branches/${branchId}`,
      undefined,
      loggedWith('Menü şubeden kaldırıldı', 'Menü kaldırma başarısız', { menuId, branchId }),
    ),
  getAccessibleMenus: () =>
    readList('menus/accessible', 'Erişilebilir menüler getirildi', 'Erişilebilir menüler alınamadı'),
  getAllMenuBranches: () =>
    readList(
      'menus/branch-assignments',
      'Tüm menü-şube atamaları getirildi',
      'Menü-şube atamaları alınamadı',
    ),
};

async function readList(path: string, successText: string, failureText: string, logData = {}) {
  const texts = logged(successText, failureText, {
    logData,
    successData: withCount(logData),
    expects: Boolean,
  });
  return withList<unknown>(await call('get', path, undefined, texts));
}
