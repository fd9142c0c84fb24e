/*
 * Creates a terminal or releases one by its id, without a hook; neither refreshes a query, so a
 * list that is already loaded stays as it is.
 */
import type { Terminal, TerminalUseRequest } from '@/core/session/btmStore';
import { restCalls } from '../restCalls';

export interface TerminalCreateRequest {
  name: string;
  branchId: string;
}

const { call, done } = restCalls('transactions', 'Terminal');

export const terminalService = {
  create: (request: TerminalCreateRequest) => call<Terminal>('post', 'terminal', request),
  /** Frees the terminal for other devices. */
  release: (id: string) =>
    done('patch', 'terminal/use-terminal', { id, useStatus: false } satisfies TerminalUseRequest),
};
