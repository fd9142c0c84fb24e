/*
 * Checks that creating a department fails with an error carrying the new department's id when its
 * tag groups cannot be saved. Only the HTTP post is replaced, so the hook and the department
 * service run as usual.
 */
import { answer, refusal } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useCreateDepartmentMutation } from './departmentMutations';

afterEach(() => queryClient.clear());

test('saves the tag groups of a new department in a second request, which can fail separately', async () => {
  const post = jest.spyOn(httpService, 'post');
  // The answers are used up in call order: the first is for the department, the second for its tag
  // groups.
  post.mockResolvedValueOnce(answer({ id: 'd7', name: 'Bahçe' }));
  post.mockResolvedValueOnce(refusal(''));
  queryClient.setQueryData(['departmentSettingsDepartments', 'b1'], []);
  const { result } = renderQuery(useCreateDepartmentMutation);

  // The department has no id yet, so the tag's is blank. The write fills in d7 from the first
  // answer.
  const departmentTicketTags = [{ ticketTagGroupId: 'g1', departmentId: '' }];
  const form = { department: { name: 'Bahçe' }, ticketTags: { branchId: 'b1', departmentTicketTags } };
  result.current.mutate(form);
  await waitFor(() => expect(result.current.error?.message).toBe("Departman ticket tag'leri kaydedilemedi"));
  expect(result.current.error).toMatchObject({ departmentId: 'd7' });
  // The mutation failed, yet the list is outdated because the department itself was stored.
  expect(queryClient.getQueryState(['departmentSettingsDepartments', 'b1'])?.isInvalidated).toBe(true);
  expect(post.mock.lastCall?.slice(0, 2)).toEqual([
    expect.stringMatching(/tags\/ticket-tags\/b1\/ticket-tags$/),
    {
      departmentId: 'd7',
      branchId: 'b1',
      departmentTicketTags: [{ ticketTagGroupId: 'g1', departmentId: 'd7' }],
    },
  ]);
});
