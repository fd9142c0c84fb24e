import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import type { HttpResult } from '../core/http/httpTypes';
import * as logs from '../core/log/logService';
import { queryClient } from '../core/query/queryClient';
import { createMutation } from './createMutation';

const wrapper = ({ children }: { children: ReactNode }) =>
  createElement(QueryClientProvider, { client: queryClient }, children);
const refused = (error: string): HttpResult => ({ success: false, status: 409, error });
const isOutdated = (branchId: string) =>
  queryClient.getQueryState(['customers', branchId])?.isInvalidated ?? false;

const log = jest.spyOn(logs, 'log');
beforeEach(() => {
  log.mockClear();
  for (const branchId of ['b1', 'b2']) queryClient.setQueryData(['customers', branchId], []);
});
afterEach(() => queryClient.clear());

const customerMutation = <Answer, Through extends boolean = false>(
  write: () => Promise<Answer>,
  passThrough?: Through,
) =>
  createMutation({
    write: (_name: string, _branchId: string) => write(),
    passThrough,
    refreshes: (_name, branchId) => [['customers', branchId]],
    failureText: 'Cari kaydedilemedi',
    log: ['Customer', 'saved', 'not saved'],
    ids: (_name, branchId) => ({ branchId }),
  });

test.each([
  { answer: refused('Telefon kullanılıyor'), error: 'Telefon kullanılıyor' },
  { answer: refused(''), error: 'Cari kaydedilemedi' },
  { answer: null, error: 'Cari kaydedilemedi' },
  { answer: false, error: 'Cari kaydedilemedi' },
])('a write answered with $answer fails and refreshes nothing', async ({ answer, error }) => {
  const useSave = customerMutation(async () => answer);
  const { result } = renderHook(() => useSave('b1'), { wrapper });
  result.current.mutate('Ece');
  await waitFor(() => expect(result.current.error?.message).toBe(error));
  expect(isOutdated('b1')).toBe(false);
  expect(log).toHaveBeenCalledWith('Customer', 'error', 'not saved', { branchId: 'b1', error });
});

test('a write refreshes the branch that it went to, whichever is selected when the answer comes', async () => {
  const answers: ((result: HttpResult<string>) => void)[] = [];
  const useSave = customerMutation(() => new Promise<HttpResult<string>>((resolve) => answers.push(resolve)));
  let branchId = 'b1';
  const { result, rerender } = renderHook(() => useSave(branchId), { wrapper });
  result.current.mutate('Ece');
  await waitFor(() => expect(answers).toHaveLength(1));
  branchId = 'b2';
  rerender(null);
  answers[0]({ success: true, status: 200, data: 'c1' });
  await waitFor(() => expect(result.current.data).toBe('c1'));
  expect([isOutdated('b1'), isOutdated('b2')]).toEqual([true, false]);
  expect(log).toHaveBeenCalledWith('Customer', 'info', 'saved', { branchId: 'b1' });
});

test('a refusal that is passed through is an answer like any other', async () => {
  const useSave = customerMutation(async () => refused('Dolu'), true);
  const { result } = renderHook(() => useSave('b1'), { wrapper });
  result.current.mutate('Ece');
  await waitFor(() => expect(result.current.data).toEqual(refused('Dolu')));
  expect(isOutdated('b1')).toBe(true);
});
