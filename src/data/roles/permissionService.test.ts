/*
 * Checks how the permission page is put together from three separate reads and how it is written
 * back. `loadPage` serves fixed roles and actions, and each test supplies the grants.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { permissionService } from './permissionService';

/**
 * The waiter's own `actionIds` must be replaced by the grants, and the text 'False' must become
 * the boolean false.
 */
const ROLES = [
  { id: 'waiter', name: 'Garson', isAdmin: false, description: 'Salon', actionIds: ['stale'] },
  { id: 'cook', name: 'Aşçı', isAdmin: 'False' },
];
/**
 * Only 'sale' is a section, because its `parentId` is exactly null. An absent `parentId` does not
 * make one, so 'orphan' appears under no section, and neither does 'third-level'.
 */
const ACTIONS = [
  { id: 'sale', parentId: null },
  { id: 'gift', parentId: 'sale' },
  { id: 'void', parentId: 'sale' },
  { id: 'third-level', parentId: 'gift' },
  { id: 'no-parent-field' },
  { id: 'orphan', parentId: 'no-parent-field' },
];

function loadPage(grants: HttpResult) {
  jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
    // Must come first: this URL also ends with 'actions' and would otherwise get the action list.
    if (url.endsWith('role-actions')) return grants as never;
    return answer({ dataList: url.endsWith('roles') ? ROLES : ACTIONS });
  });
  return permissionService.loadPermissionPage();
}

test('joins roles with their grants and posts the whole grid back', async () => {
  const grants = ['void', 'gift'].map((menuActionId) => ({ roleId: 'waiter', menuActionId }));
  const page = await loadPage(answer([...grants, { roleId: 'deleted', menuActionId: 'gift' }]));
  expect(page.roles).toMatchObject([
    { description: 'Salon', actionIds: ['void', 'gift'] },
    { isAdmin: false, actionIds: [] },
  ]);
  // Follows the order of the actions, whereas a role's `actionIds` follow the order of the grants.
  expect(permissionService.getAllActionIds(page.parentActions)).toEqual(['gift', 'void']);

  const post = jest.spyOn(httpService, 'post').mockResolvedValue(answer());
  expect(await permissionService.saveRoles(page.roles)).toBe(true);
  // The grant of the role 'deleted' is not posted, since only listed roles are written back.
  expect(post.mock.lastCall?.[1]).toEqual({ roleMenuActions: grants });
});

test('returns no roles when the grants cannot be read, but all roles when there are no grants', async () => {
  expect((await loadPage(noAnswer)).roles).toEqual([]);
  expect((await loadPage(answer(null))).roles).toHaveLength(2);
});
