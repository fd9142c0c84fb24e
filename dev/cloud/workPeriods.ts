/*
 * Creates, finds and seeds the business days of a branch. A period counts as open while its
 * `endDate` is null and it is not deleted, so ending a day means setting `endDate`.
 */
import { randomUUID } from 'node:crypto';

export interface WorkPeriod {
  id: string;
  /** "YYYY-MM-DDT00:00:00" */
  businessDate: string;
  startDate: string;
  endDate: string | null;
  status: 'Active' | 'Deleted';
  opening?: CashCount;
  closing?: CashCount;
}

/** The description and amounts entered at the start or end of a day. */
export interface CashCount {
  value: string | null;
  payments: { paymentTypeId: string; currencyId: string; amount: number }[];
}

export const newPeriod = (day: string, startDate: string): WorkPeriod => ({
  id: randomUUID(),
  businessDate: `${day}T00:00:00`,
  startDate,
  endDate: null,
  status: 'Active',
});

export const findOpenPeriod = (periods: WorkPeriod[]) =>
  periods.find(({ endDate, status }) => endDate === null && status !== 'Deleted');

/**
 * Takes a date or a timestamp. A bare date is parsed as UTC, so no clock change can shift the
 * result: '2024-03-01T00:00:00' and -1 give '2024-02-29'.
 */
export function addDays(day: string, count: number) {
  return new Date(Date.parse(day.slice(0, 10)) + count * 86_400_000).toISOString().slice(0, 10);
}

/** Newest first: today's open period if `isOpen`, then `ended` earlier days. */
export function seedWorkPeriods({ isOpen = true, ended = 0 } = {}): WorkPeriod[] {
  const today = new Date().toISOString().slice(0, 10);
  // `at` starts at 0, so the first entry is yesterday.
  const earlier = Array.from({ length: ended }, (_, at) => addDays(today, -at - 1)).map((day) => ({
    ...newPeriod(day, `${day}T09:00:00`),
    endDate: `${day}T23:30:00`,
  }));
  return isOpen ? [newPeriod(today, `${today}T00:00:00`), ...earlier] : earlier;
}
