import type { CasePaymentLine } from '@/data/cashDesk/caseTypes';
import type { EndDayRequest, StartDayRequest } from '@/data/workPeriods/workPeriodTypes';
import type { DayForm } from '@/features/cashdesk/store/endOfDaySlice';
import { toLocalTimestamp } from '../cycleTimes';

/** Opening and closing amounts always use this currency, whichever ones the branch has. */
export const DEFAULT_CURRENCY_ID = '16e90cf0-5db0-48ea-b207-2baee38ca146';

export const toStartDayRequest = (form: DayForm & { selectedDate: string }, now: Date): StartDayRequest => ({
  businessDate: form.selectedDate,
  value: form.description || null,
  startDate: toLocalTimestamp(now),
  payments: toPaymentLines(form),
});

export const toEndDayRequest = (id: string, form: DayForm, now: Date): EndDayRequest => ({
  id,
  value: form.description || null,
  endDate: toLocalTimestamp(now),
  payments: toPaymentLines(form),
});

const toPaymentLines = ({ amounts }: DayForm): CasePaymentLine[] =>
  Object.entries(amounts)
    .filter(([, amount]) => amount > 0)
    .map(([paymentTypeId, amount]) => ({ paymentTypeId, amount, currencyId: DEFAULT_CURRENCY_ID }));
