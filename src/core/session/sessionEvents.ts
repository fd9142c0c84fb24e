import { isSandboxMode } from '../http/demoMode';
import { logService } from '../log/logService';
import { callbackList } from '../utils/callbackList';
import { useAuthCoreStore } from './auth/authCoreStore';
import { useBTMStore } from './btmStore';
import { useConfigStore } from './configStore';
import { useRoleStore } from './rights/roleStore';
import { selectedBranchId } from './selectedBranch';

const sessionEnded = callbackList();
const branchChanged = callbackList();
const loggedOut = callbackList();

/** For clearing company data: the session ended, or a user of another company signed in. */
export const onSessionEnded = sessionEnded.add;
/** For clearing branch data. */
export const onBranchChanged = branchChanged.add;
/** Runs on an explicit sign-out, before the session ends. */
export const onLogout = loggedOut.add;
export const runLogoutCallbacks = loggedOut.run;

// A branch without a business day would otherwise keep the previous branch's date, and the table plan would
// save the previous branch's layout to the new one.
onSessionEnded(() => useConfigStore.getState().setConfigBusinessDate(null));
onBranchChanged(() => useConfigStore.getState().clearConfig());

/** For stores that load late: returns a function that replays an event to the callbacks added from now on. */
export function captureNewCallbacks() {
  const replays = { sessionEnded: sessionEnded.captureNew(), branchChanged: branchChanged.captureNew() };
  return (event: keyof typeof replays): void => replays[event]();
}

/** Another company must not read the log of the previous one. */
function noteCompany(companyId: string | null | undefined): void {
  const { lastCompanyId } = useBTMStore.getState();
  if (!companyId || companyId === lastCompanyId || isSandboxMode()) return;
  if (lastCompanyId) void logService.clear();
  useBTMStore.setState({ lastCompanyId: companyId }, false, 'btm/setLastCompany');
}

/** Called once at start-up. Returns a function that unsubscribes. */
export function watchSession(): () => void {
  const stopUser = useAuthCoreStore.subscribe((now, before) => {
    if (!now.authIsAuthenticated) {
      if (before.authIsAuthenticated) sessionEnded.run();
    } else if (now.authUser && now.authUser !== before.authUser) {
      // After a restart, the previous session's user and data are still in the stores.
      if (before.authUser && before.authUser.companyId !== now.authUser.companyId) sessionEnded.run();
      useRoleStore.getState().claimRole(now.authUser.id);
      noteCompany(now.authUser.companyId);
      // A user without a branch list may use every branch and must not inherit the previous user's list.
      if (before.authUser?.id !== now.authUser.id) {
        useBTMStore.getState().setAuthorizedBranchIds(now.authUser.branches ?? []);
      }
    }
  });

  const rememberBranch = (lastBranchId?: string) => {
    if (lastBranchId) useBTMStore.setState({ lastBranchId }, false, 'btm/setLastBranch');
  };
  rememberBranch(selectedBranchId());
  const stopBranch = useBTMStore.subscribe(
    (btm) => btm.selectedBranch?.id,
    (selected) => {
      const { lastBranchId } = useBTMStore.getState();
      if (!selected || selected === lastBranchId) return;
      rememberBranch(selected);
      if (lastBranchId) branchChanged.run();
    },
  );

  return () => {
    stopUser();
    stopBranch();
  };
}
