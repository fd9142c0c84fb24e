import { invalidateAll } from '../query/queryClient';
import { useAuthCoreStore } from './authCoreStore';
import { useBTMStore } from './btmStore';
import { useRoleStore } from './roleStore';

type Callback = () => void;

/** Callbacks that upper floors register for what the core cannot reach. */
function callbackList() {
  const callbacks = new Set<Callback>();
  return {
    add: (callback: Callback) => {
      callbacks.add(callback);
      return () => void callbacks.delete(callback);
    },
    run: () => {
      for (const callback of callbacks) callback();
    },
    /** Returns a function that runs only the callbacks added after this call. */
    captureNew: () => {
      const earlier = new Set(callbacks);
      return () => {
        for (const callback of callbacks) if (!earlier.has(callback)) callback();
      };
    },
  };
}

const sessionEnded = callbackList();
const branchChanged = callbackList();
const loggedOut = callbackList();

/** What belongs to the company is emptied here: nobody is signed in any more, or somebody of another company is. */
export const onSessionEnded = sessionEnded.add;
/** What belongs to the branch is emptied here. */
export const onBranchChanged = branchChanged.add;
/** Runs when the user signs out himself, while the session still stands. */
export const onLogout = loggedOut.add;
export const runLogoutCallbacks = loggedOut.run;

/** For stores that load late: returns a function that replays an event to the callbacks added from now on. */
export function captureNewCallbacks() {
  const replays = { sessionEnded: sessionEnded.captureNew(), branchChanged: branchChanged.captureNew() };
  return (event: keyof typeof replays): void => replays[event]();
}

/** Start-up calls this once. Answers how to stop watching. */
export function watchSession(): () => void {
  const stopUser = useAuthCoreStore.subscribe((now, before) => {
    if (!now.authIsAuthenticated) {
      if (before.authIsAuthenticated) endSession();
    } else if (now.authUser && now.authUser !== before.authUser) {
      // After a restart the last session's user is still there, and with him what the stores have kept.
      if (before.authUser && before.authUser.companyId !== now.authUser.companyId) endSession();
      useRoleStore.getState().claimRole(now.authUser.id);
      // Somebody without a list works in every branch, not in those of the user before him.
      if (before.authUser?.id !== now.authUser.id) {
        useBTMStore.getState().setAuthorizedBranchIds(now.authUser.branches ?? []);
      }
    }
  });

  let branchId = useBTMStore.getState().selectedBranch?.id;
  const stopBranch = useBTMStore.subscribe(
    (btm) => btm.selectedBranch?.id,
    (selected) => {
      if (!selected || selected === branchId) return;
      const isFirst = !branchId;
      branchId = selected;
      if (isFirst) return;
      invalidateAll();
      branchChanged.run();
    },
  );

  return () => {
    stopUser();
    stopBranch();
  };
}

function endSession(): void {
  invalidateAll();
  sessionEnded.run();
}
