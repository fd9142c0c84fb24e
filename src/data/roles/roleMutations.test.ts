/*
 * Checks that saving permissions also renews the signed-in user's rights in `useRoleStore`,
 * without a new login. The stores are filled by hand and the HTTP layer is mocked.
 */
import { answer } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { useUpdatePermissionMutation } from './roleMutations';

afterEach(() => queryClient.clear());

test("changed rights of the user's own role apply at once", async () => {
  useAuthCoreStore.setState({ authUser: { id: 'ece', roleId: 'manager' } });
  useBTMStore.setState({ branches: [{ id: 'main', isMasterBranch: true } as Branch] });
  // Starts with a right that the mocked response does not grant. Seeing it turn false proves that
  // old rights are withdrawn, not just new ones added.
  useRoleStore.getState().setRoleUserRole({ casePage: true });
  const get = jest
    .spyOn(httpService, 'get')
    .mockResolvedValue(answer([{ actionName: 'Satış Ekranı', status: true }]));
  jest.spyOn(httpService, 'post').mockResolvedValue(answer());

  const { result } = renderQuery(useUpdatePermissionMutation);
  result.current.mutate([]);
  await waitFor(() =>
    expect(useRoleStore.getState().roleUserRole).toMatchObject({ salesPage: true, casePage: false }),
  );
  // The reload asks for the role of the signed-in user, although the mutation itself was given no
  // roles.
  expect(get.mock.calls[0]?.[0]).toContain('RoleId=manager');
});
