/*
 * Turns the day forms into request bodies. The caller passes the clock time, and an empty
 * description is sent as null.
 */
import type { CasePaymentLine } from '@/data/cashDesk/caseTypes';
import { DEFAULT_CURRENCY_ID } from '@/data/cashDesk/defaultCurrency';
import type { EndDayRequest, StartDayRequest } from '@/data/workPeriods/workPeriodTypes';
import type { DayForm } from '@/features/cashdesk/store/endOfDaySlice';
import { toLocalTimestamp } from '../cycleTimes';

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

/**
 * Amounts { a: 50, b: 0, c: -3, d: NaN } give a single line, for a, because the comparison is
 * false for the other three. With no positive amount the list is empty.
 */
const toPaymentLines = ({ amounts }: DayForm): CasePaymentLine[] =>
  Object.entries(amounts)
    .filter(([, amount]) => amount > 0)
    .map(([paymentTypeId, amount]) => ({ paymentTypeId, amount, currencyId: DEFAULT_CURRENCY_ID }));
