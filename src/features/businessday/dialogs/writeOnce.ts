import { currentBranchId } from '@/data/currentBranch';
import { WorkPeriodWriteError } from '@/data/workPeriods/cyclesService';
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';

interface DayWrite<Response> {
  /** The same for every attempt at this write. */
  key: string;
  send: () => Promise<Response>;
  /** Looks up whether the write has been carried out. Throws if that cannot be read. */
  isDone: () => Promise<boolean>;
}

/**
 * Sends a start or end of day. After a lost response it looks the outcome up, and does so again before a retry.
 * Resolves to null if the write turns out to have been carried out already.
 */
export async function writeOnce<Response>(write: DayWrite<Response>): Promise<Response | null> {
  const { eodUnconfirmedWrite, setEodUnconfirmedWrite } = useCaseEndOfDayStore.getState();
  const branchId = currentBranchId();
  const wasDone = eodUnconfirmedWrite === write.key && (await write.isDone());
  // The write and the lookup name no branch, so both would go to the newly selected one.
  if (currentBranchId() !== branchId) throw new Error('Şube değiştiği için işlem yapılmadı');
  const response = wasDone ? null : await sendAndVerify(write, branchId);
  setEodUnconfirmedWrite(null);
  return response;
}

async function sendAndVerify<Response>(
  { key, send, isDone }: DayWrite<Response>,
  branchId: string | undefined,
) {
  try {
    return await send();
  } catch (error) {
    const isOutcomeUnknown = error instanceof WorkPeriodWriteError && error.isOutcomeUnknown;
    if (!isOutcomeUnknown || currentBranchId() !== branchId) throw error;
    useCaseEndOfDayStore.getState().setEodUnconfirmedWrite(key);
    if (await isDone().catch(() => false)) return null;
    throw error;
  }
}
