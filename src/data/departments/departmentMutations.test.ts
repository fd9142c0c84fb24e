import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { httpService } from '../../core/http/httpService';
import { queryClient } from '../../core/query/queryClient';
import { useCreateDepartmentMutation } from './departmentMutations';

const wrapper = ({ children }: { children: ReactNode }) =>
  createElement(QueryClientProvider, { client: queryClient }, children);

afterEach(() => queryClient.clear());

test('a new department gets its tag groups in a second request, which may fail by itself', async () => {
  const post = jest.spyOn(httpService, 'post');
  post.mockResolvedValueOnce({ success: true, status: 200, data: { id: 'd7', name: 'Bahçe' } });
  post.mockResolvedValueOnce({ success: false, status: 500, error: '' });
  const { result } = renderHook(() => useCreateDepartmentMutation(), { wrapper });

  const departmentTicketTags = [{ ticketTagGroupId: 'g1', departmentId: '' }];
  const form = { department: { name: 'Bahçe' }, ticketTags: { branchId: 'b1', departmentTicketTags } };
  result.current.mutate(form);
  await waitFor(() => expect(result.current.error?.message).toBe("Departman ticket tag'leri kaydedilemedi"));
  expect(post.mock.lastCall?.slice(0, 2)).toEqual([
    expect.stringMatching(/tags\/ticket-tags\/b1\/ticket-tags$/),
    {
      departmentId: 'd7',
      branchId: 'b1',
      departmentTicketTags: [{ ticketTagGroupId: 'g1', departmentId: 'd7' }],
    },
  ]);
});
