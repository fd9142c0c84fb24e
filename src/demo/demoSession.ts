/*
 * Starts and ends the demo: a switch in the config store turns it on, the branch store receives
 * the demo's branch and terminal, and the in-memory state is reset at both ends.
 */
import type { LoginResponse } from '@/core/session/auth/authTypes';
import { useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { ensureDemoRoutesRegistered } from './demoFamilies';
import { DEMO_CREDENTIAL, demoAuthToken, demoBranch, demoTerminal, demoUser } from './demoIdentity';
import { demoState } from './demoState';

export { demoRoleActions } from './demoIdentity';

export const isDemoCredentials = (userName: string, password: string): boolean =>
  userName === DEMO_CREDENTIAL && password === DEMO_CREDENTIAL;

/** Switches all requests to the demo routes and returns a login response. */
export function startDemoSession(): LoginResponse {
  // Comes before the switch, so that no request meets an empty table.
  ensureDemoRoutesRegistered();
  useConfigStore.getState().setConfigSandboxMode(true);
  const branches = useBTMStore.getState();
  branches.updateTerminalsFromSignalR([demoTerminal]);
  branches.setSelectedBranch(demoBranch);
  branches.setSelectedTerminal(demoTerminal);
  demoState.reset();
  return { user: demoUser, token: demoAuthToken };
}

export function endDemoSession(): void {
  // The selected branch and terminal and the registered routes stay in place.
  useConfigStore.getState().setConfigSandboxMode(false);
  demoState.reset();
}
