import { isSandboxMode } from '@/core/http/demoMode';
import { hasStorageAdapter } from '@/core/ports/storageAdapter';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { createZopStore } from '@/core/store/createZopStore';
import type { OwnPayment, PendingSplit, StoredLine, UnconfirmedWrite } from './writeTypes';

const DAY = 24 * 60 * 60_000;
/**
 * A line that is not due is only needed while a write of its ticket is recorded, or some operation still holds an older copy
 * of the ticket.
 */
const DONE_LINE_LIFETIME = 15 * 60_000;
/** Some slips never print. After this time the guests have eaten. */
const SLIP_LIFETIME = 4 * 60 * 60_000;

interface CompanyRecord {
  companyId: string;
  writes: UnconfirmedWrite[];
  /** In the same store as `writes`, so one storage write moves a line from unconfirmed to unprinted. */
  storedLines: StoredLine[];
}

interface WritesState extends CompanyRecord {
  /** The company that used the till before the demo, and gets its record back afterwards. */
  beforeDemo: CompanyRecord;
  /** Writes whose request is still running. A read cannot decide their outcome yet. */
  runningIds: string[];
  /** In this store too, so one storage write moves a split line from pending to stored. */
  splits: PendingSplit[];
  /** By split id: until when a screen may still place the lines. After that they are returned. */
  splitHolds: Record<string, number>;
  /** Survives a restart, because the till that takes a ticket's last payment prints its receipt. */
  ownPayments: OwnPayment[];
  /** Those that have printed since the user last declined to repeat a slip. Any other may be out of this till's reach. */
  workingPrinterIds: string[];
}

/** After 30 seconds the server receives it no more. The rest is for the read that has to show it. */
const LONGEST_REQUEST = 35_000;

const KEPT = ['writes', 'storedLines', 'ownPayments'] as const;

const NO_RECORD: CompanyRecord = { companyId: '', writes: [], storedLines: [] };

/** Ticket state that exists only on this device. Survives restarts and sign-outs; call `loadWrites` before reading. */
export const useUnconfirmedWritesStore = createZopStore<WritesState>(
  'UnconfirmedWrites',
  () => ({
    ...NO_RECORD,
    beforeDemo: NO_RECORD,
    runningIds: [],
    splits: [],
    splitHolds: {},
    ownPayments: [],
    workingPrinterIds: [],
  }),
  { excludedFields: ['runningIds', 'splitHolds'] },
);

let startedAt = 0;

/** True for a request that was under way when the application ended. A read that does not show it proves nothing yet. */
export const mayStillArrive = ({ time }: UnconfirmedWrite): boolean =>
  time < startedAt && Date.now() - time < LONGEST_REQUEST;

useUnconfirmedWritesStore.persist.onFinishHydration(() => {
  startedAt = Date.now();
  const { storedLines, ownPayments } = getWritesState();
  setWritesState('restart', {
    storedLines: storedLines.map(afterRestart),
    ownPayments: ownPayments.map((own) => (own.receipt === 'printing' ? { ...own, receipt: 'due' } : own)),
  });
});

/** A slip that was on its way to the printer may not have come out. Older versions stored two flags instead. */
export function afterRestart({
  isPrinted,
  isReleased,
  ...line
}: StoredLine & { isPrinted?: boolean; isReleased?: boolean }): StoredLine {
  const isDue = line.kitchen === 'printing' || (isPrinted === false && !isReleased);
  return isDue ? { ...line, kitchen: 'due' } : line;
}

export const getWritesState = useUnconfirmedWritesStore.getState;

export const setWritesState = (label: string, changes: Partial<WritesState>): void =>
  useUnconfirmedWritesStore.setState(changes, false, `writes/${label}`);

/** Waits for the persisted state, then drops what has expired or belongs to another company. */
export async function loadWrites(): Promise<void> {
  const { persist } = useUnconfirmedWritesStore;
  if (hasStorageAdapter() && !persist.hasHydrated()) {
    await new Promise((resolve) => persist.onFinishHydration(resolve));
  }
  const companyId = useAuthCoreStore.getState().authUser?.companyId;
  if (companyId && companyId !== getWritesState().companyId) switchCompany(companyId);
  const state = getWritesState();
  const now = Date.now();
  const writes = state.writes.filter((write) => now - write.time < DAY || carriesSplit(write));
  const busyIds = writes.map(({ ticketId }) => ticketId);
  const needed = state.storedLines.filter(({ ticketId, time, kitchen = 'printed', slips = {} }) => {
    const hasSlip = Object.values(slips).some((slip) => slip.state !== 'printed' || slip.isEarly);
    const doneLifetime = hasSlip ? SLIP_LIFETIME : DONE_LINE_LIFETIME;
    return now - time < (kitchen === 'printed' && !busyIds.includes(ticketId) ? doneLifetime : DAY);
  });
  // The lines of a ticket expire together: `recordParts` would take a missing one for a part of another.
  const neededIds = new Set(needed.map(({ ticketId }) => ticketId));
  const storedLines = state.storedLines.filter(({ ticketId }) => neededIds.has(ticketId));
  const ownPayments = state.ownPayments.filter(({ time }) => now - time < DAY);
  const kept = { writes, storedLines, ownPayments };
  if (KEPT.some((field) => kept[field].length < state[field].length)) setWritesState('expire', kept);
}

function switchCompany(companyId: string): void {
  const { beforeDemo, companyId: lastId, writes, storedLines } = getWritesState();
  const own = beforeDemo.companyId === companyId ? beforeDemo : NO_RECORD;
  setWritesState('switchCompany', {
    companyId,
    writes: [...own.writes, ...writes.filter(carriesSplit)],
    storedLines: own.storedLines,
    beforeDemo: isSandboxMode()
      ? { companyId: lastId, writes: writes.filter((write) => !carriesSplit(write)), storedLines }
      : NO_RECORD,
  });
}

/** Such a write is kept until it is resolved; without it the lines would be returned and billed twice. */
const carriesSplit = (write: UnconfirmedWrite): boolean =>
  'lines' in write && write.lines.some(({ isMoved }) => isMoved);

export const flushWrites = useUnconfirmedWritesStore.persist.flush;
