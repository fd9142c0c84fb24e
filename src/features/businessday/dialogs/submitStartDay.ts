/*
 * Starts a business day from the store's start-day form. It refuses any date but today's, then
 * sends through writeOnce, which can settle a lost response by checking whether a period is open.
 */
import { getAlertService } from '@/core/ports/alertService';
import { cyclesService, START_DAY_FAILED } from '@/data/workPeriods/cyclesService';
import { formatDateForApi } from '@/features/cashdesk/caseTexts';
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
import { showFailure } from '@/ui/feedback/showFailure';
import { isOpenCycle } from '../cycleRules';
import { toStartDayRequest } from './dayRequests';
import { writeOnce } from './writeOnce';

export async function submitStartDay(onSuccess: () => void): Promise<void> {
  const { eodStartDayForm: form, setEodStartDayField } = useCaseEndOfDayStore.getState();
  if (form.submitting) return;
  // A dialog opened at 23:59 and submitted at 00:01 still holds the previous day and is stopped
  // here.
  if (form.selectedDate !== formatDateForApi(new Date())) {
    getAlertService().warning(
      'Gün başı sadece bugünün tarihi için yapılabilir. Lütfen bugünün tarihini seçiniz.',
    );
    return;
  }

  setEodStartDayField({ submitting: true });
  try {
    await writeOnce({
      key: 'start',
      send: () => cyclesService.createCycle(toStartDayRequest(form, new Date())),
      isDone: async () => isOpenCycle(await cyclesService.getCurrentDate()),
    });
    // Also reached when writeOnce finds that the day had already been started.
    getAlertService().success('Gün başı başarıyla oluşturuldu');
    onSuccess();
  } catch (error) {
    // The form is not reset, so the input is still there for another try.
    showFailure(error, START_DAY_FAILED);
  } finally {
    setEodStartDayField({ submitting: false });
  }
}
