import { getAlertService } from '@/core/ports/alertService';
import { useBTMStore } from '@/core/session/btmStore';
import { currentBranchId } from '@/data/currentBranch';

/** For an action that needs an option which this till's terminal lacks. */
export function refuseTerminal(warning: string): void {
  const branchId = currentBranchId();
  // It may have been given the option since the till selected it: the next tap then succeeds.
  if (branchId) void useBTMStore.getState().fetchTerminals(branchId);
  getAlertService().warning(warning);
}
