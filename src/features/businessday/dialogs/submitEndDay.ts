/*
 * Ends the open period, either directly with the entered amounts or by moving open tickets to the
 * next day. The open tickets are counted first, and that count together with the postpone setting
 * picks the path. Both paths send through writeOnce under the same key, so a write with an unknown
 * outcome is looked up before it is tried again. The store's `submitting` flag guards the whole
 * run.
 */
import { toList } from '@/core/http/toList';
import { getAlertService } from '@/core/ports/alertService';
import { throwIfFailed } from '@/data/createMutation';
import { currentBranchId } from '@/data/currentBranch';
import { readAllOpenTickets } from '@/data/tickets/openTicketService';
import { cyclesService, END_DAY_FAILED } from '@/data/workPeriods/cyclesService';
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
import type { DayForm } from '@/features/cashdesk/store/endOfDaySlice';
import { showFailure } from '@/ui/feedback/showFailure';
import { toLocalTimestamp } from '../cycleTimes';
import { toEndDayRequest } from './dayRequests';
import { writeOnce } from './writeOnce';

interface EndDayOptions {
  /** Empty if no period is open. */
  cycleId: string;
  /** Open tickets move to the next day instead of blocking the end of day. */
  postpones: boolean;
  onSuccess: () => void;
  onOpenTicketsRequired?: () => void;
}

export async function submitEndDay({
  cycleId,
  postpones,
  onSuccess,
  onOpenTicketsRequired,
}: EndDayOptions): Promise<void> {
  // A snapshot: edits made while the requests run do not change what is sent.
  const { eodEndDayForm: form, setEodEndDayField, resetEodEndDayForm } = useCaseEndOfDayStore.getState();
  if (form.submitting) return;
  if (!cycleId) return getAlertService().error('Aktif çalışma günü bulunamadı');

  const branchId = currentBranchId();
  let isBlocked = false;
  // Set before the first await, so a second press already finds it and returns.
  setEodEndDayField({ submitting: true });
  try {
    // An error while reading the tickets ends in the catch, so no day is ended without a count.
    const openCount = toList(throwIfFailed(await readAllOpenTickets(), END_DAY_FAILED).data).length;
    // The transfer names no period, so after a branch change it would move the other branch's tickets.
    if (currentBranchId() !== branchId) return;
    // With 3 open tickets the run is blocked if postpones is false, and transfers them if it is
    // true. With 0 it ends the day either way.
    isBlocked = openCount > 0 && !postpones;
    if (!isBlocked) {
      // A transfer carries no amounts or description, so consent is needed only when there is
      // input to lose.
      if (openCount > 0 && isFilledIn(form) && !(await askToTransfer())) return;
      await (openCount > 0 ? transferTickets(cycleId, openCount) : endDay(cycleId, form));
      resetEodEndDayForm();
      onSuccess();
    }
  } catch (error) {
    showFailure(error, END_DAY_FAILED);
  } finally {
    // Also runs on the early returns above, which would otherwise leave the form busy.
    setEodEndDayField({ submitting: false });
  }
  // Asked after the flag is cleared, so the dialog is not busy while the question is open.
  if (isBlocked && (await askToCloseTickets())) onOpenTicketsRequired?.();
}

async function endDay(cycleId: string, form: DayForm) {
  await endOnce(cycleId, () => cyclesService.updateEndDay(toEndDayRequest(cycleId, form, new Date())));
  getAlertService().success('Gün sonu başarıyla yapıldı');
}

async function transferTickets(cycleId: string, openCount: number) {
  const response = await endOnce(cycleId, async () => {
    // The request names no period: it would end the day that another till has begun meanwhile.
    if (await hasEnded(cycleId)) throw new Error('Gün sonu zaten yapılmış');
    return cyclesService.transferOpenTicketsToNextDay(toLocalTimestamp(new Date()));
  });
  // A null response means the transfer had already been carried out, so the count taken beforehand
  // is reported.
  const count = response ? (response.transferredTicketCount ?? 0) : openCount;
  getAlertService().success(`${count} adisyon yeni iş gününe aktarılacak.`);
}

/**
 * Ending and transferring share the key, as either one gives the period an end date.
 */
const endOnce = <Response>(cycleId: string, send: () => Promise<Response>) =>
  writeOnce({ key: `end:${cycleId}`, send, isDone: () => hasEnded(cycleId) });

/**
 * A period missing from the list throws, so it is taken neither as ended nor as still open.
 */
async function hasEnded(cycleId: string): Promise<boolean> {
  const cycle = (await cyclesService.getAllCycles()).dataList.find(({ id }) => id === cycleId);
  if (!cycle) throw new Error(END_DAY_FAILED);
  return Boolean(cycle.endDate);
}

export const isFilledIn = ({ description, amounts }: DayForm) =>
  description !== '' || Object.values(amounts).some((amount) => amount > 0);

const askToTransfer = () =>
  getAlertService().confirm(
    'Açık adisyonlar yeni iş gününe aktarılacak. Girilen tutarlar ve açıklama kaydedilmeyecek. Devam etmek istiyor musunuz?',
    'Açık adisyonunuz mevcut!',
  );

const askToCloseTickets = () =>
  getAlertService().confirm(
    'Gün sonu yapabilmek için lütfen önce açık adisyonlarınızı kapatınız.',
    'Açık adisyonunuz mevcut!',
  );
