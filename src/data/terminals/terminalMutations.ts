/*
 * Provides the hooks that create, rename, update, reset and occupy or free a terminal, all of
 * which refresh the terminal list of the given branch. Renaming and resetting go through the calls
 * made for `Restaurant` and pass the branch on to the request, while the others use those made for
 * `Terminal`. Renaming also reloads the terminals that the session store holds.
 */
import { type Terminal, type TerminalUseRequest, useBTMStore } from '@/core/session/btmStore';
import { createMutation } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { forBranch, logged, restCalls } from '../restCalls';

/** `id` is absent when a terminal is created. */
export type TerminalBody = Pick<
  Terminal,
  'branchId' | 'name' | 'useInPackage' | 'useInIntegration' | 'isMain'
> & {
  id?: string;
};

const restaurant = restCalls('transactions', 'Restaurant');
const { call } = restCalls('transactions', 'Terminal');

/**
 * The key comes from the second argument, not from the `branchId` in the body, so callers must
 * pass the branch even when the request itself does not use it.
 */
const refreshes = (_variables: unknown, branchId?: string) => [queryKeys.terminals(branchId)];

export const useUpdateTerminalNameMutation = createMutation({
  write: (terminal: TerminalBody, branchId?: string) =>
    restaurant.call(
      'put',
      'terminal/update-terminal',
      terminal,
      logged('Terminal adi guncellendi', 'Terminal adi guncelleme basarisiz', forBranch(branchId)),
    ),
  refreshes,
  // The session has its own list and selection, whose name the home screen shows.
  afterwards: (terminal, _branchId?: string) => void useBTMStore.getState().fetchTerminals(terminal.branchId),
  failureText: 'Terminal adi guncellenemedi',
});

/**
 * Sends the same body as `terminalService.release`, but refreshes the list afterwards.
 */
export const useResetTerminalMutation = createMutation({
  write: (id: string, branchId?: string) =>
    restaurant.call(
      'patch',
      'terminal/use-terminal',
      { id, useStatus: false } satisfies TerminalUseRequest,
      logged('Terminal sifirlandi', 'Terminal sifirlama basarisiz', forBranch(branchId)),
    ),
  refreshes,
  failureText: 'Terminal sifirlanamadi',
});

/**
 * `_branchId` is not used by the request; it is declared because `refreshes` needs it for the key.
 * The same holds for the two hooks below.
 */
export const useCreateTerminalMutation = createMutation({
  write: (terminal: TerminalBody, _branchId?: string) =>
    call<Terminal>(
      'post',
      'terminal',
      terminal,
      logged('Terminal olusturuldu', 'Terminal olusturma basarisiz'),
    ),
  refreshes,
  failureText: 'Terminal olusturulamadi',
});

export const useUpdateTerminalMutation = createMutation({
  write: (terminal: TerminalBody, _branchId?: string) =>
    call(
      'put',
      'terminal/update-terminal',
      terminal,
      logged('Terminal guncellendi', 'Terminal guncelleme basarisiz'),
    ),
  refreshes,
  failureText: 'Terminal guncellenemedi',
});

/**
 * Unlike the reset, this sends the caller's request as it is, so `useStatus` may be true or false.
 */
export const useUpdateTerminalUseMutation = createMutation({
  write: (request: TerminalUseRequest, _branchId?: string) =>
    call(
      'patch',
      'terminal/use-terminal',
      request,
      logged('Terminal kullanim durumu guncellendi', 'Terminal kullanim durumu guncelleme basarisiz'),
    ),
  refreshes,
  failureText: 'Terminal durumu guncellenemedi',
});
