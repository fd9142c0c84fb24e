/*
 * Starts and ends the business days of a restaurant, undoes either step and carries open tickets
 * over to the next day. Periods are kept newest first, so new ones are added at the front. Day
 * changes act either on the open period or on the newest one not marked as deleted. Undoing a
 * start marks the period as deleted, while undoing an end clears its end date so that it is open
 * again.
 */
import { Refusal } from '../refusal';
import { recordOf, restaurantOf } from '../restaurants';
import { type Context, get, page, route } from '../route';
import { isOpen } from '../tickets';
import { addDays, type CashCount, findOpenPeriod, newPeriod, seedWorkPeriods } from '../workPeriods';
import { worldNamed } from '../worlds';

const PATH = 'transactions/v1/work-period';

export const workPeriodRoutes = [
  get(PATH, (context) => page(restaurantOf(context).workPeriods)),
  get(`${PATH}/current-date`, openPeriodOf),
  route('POST', `${PATH}/start-day`, startDay),
  route('PUT', `${PATH}/end-day`, endDay),
  route<{ id: string }>('PUT', `${PATH}/StartDay`, (context) => {
    const period = latestPeriodOf(context);
    if (period.endDate) throw new Refusal('Gün sonu yapılmış');
    // The period stays in the list, but latestPeriodOf skips it from now on, so the one before it
    // becomes the latest and its end can be undone.
    period.status = 'Deleted';
  }),
  route<{ id: string }>('PUT', `${PATH}/EndDay`, (context) => {
    const period = latestPeriodOf(context);
    if (!period.endDate) throw new Refusal('Gün sonu yapılmamış');
    // The closing count goes together with the end date, as ending the day again will bring a new
    // one.
    Object.assign(period, { endDate: null, closing: undefined });
  }),
  route('POST', `${PATH}/transfer-open-tickets-to-next-day`, transferOpenTickets),
];

interface DaySetup {
  world: string;
  /** False leaves the branches without an open day. */
  isOpen?: boolean;
  /** The number of earlier, ended days. */
  ended?: number;
  postponeStartOfDayToTomorrow?: boolean;
}

export const workPeriodCommands = {
  /** Replaces the work periods of every branch of the company. */
  'work-periods': ({ world, postponeStartOfDayToTomorrow = false, ...days }: DaySetup) => {
    for (const restaurant of Object.values(worldNamed(world).restaurants)) {
      restaurant.workPeriods = seedWorkPeriods(days);
      // The default of false resets a value set by an earlier command. For a restaurant without
      // general settings the value lands on a throwaway object and has no effect.
      Object.assign(restaurant.settings.generalSettings ?? {}, { postponeStartOfDayToTomorrow });
    }
  },
};

function startDay(context: Context<CashCount & { businessDate: string; startDate: string }>) {
  const { workPeriods } = restaurantOf(context);
  // What is left of the body after the two dates is the cash count, stored as the opening of the
  // period.
  const { businessDate, startDate, ...opening } = context.body;
  // At most one period may be open, since the other routes look for a single open day.
  if (findOpenPeriod(workPeriods)) throw new Refusal('Açık bir çalışma günü var');
  const period = { ...newPeriod(businessDate, startDate), opening };
  workPeriods.unshift(period);
  return { data: period.id };
}

function endDay(context: Context<CashCount & { id: string; endDate: string }>) {
  const { id, endDate, ...closing } = context.body;
  const period = latestPeriodOf(context);
  if (period.endDate) throw new Refusal('Gün sonu zaten yapılmış');
  // The closing count is stored beside the opening one, so both remain readable on the period.
  Object.assign(period, { endDate, closing });
  return { data: id };
}

/** Ends the open period and opens the next day's with the open tickets. The body is the time as a JSON string. */
function transferOpenTickets(context: Context<string>) {
  const { workPeriods, tickets } = restaurantOf(context);
  const time = context.body;
  // Checked before any change, because the time ends one period and starts the next.
  if (typeof time !== 'string' || Number.isNaN(Date.parse(time))) throw new Refusal('Tarih geçersiz');
  const period = openPeriodOf(context);
  // Counted from the business date, not from the sent time, so a transfer made after midnight
  // still moves on by exactly one day.
  const nextDay = addDays(period.businessDate, 1);
  // The old period ends at the moment the new one starts, so there is no gap between them. No cash
  // is counted here, so neither a closing nor an opening is set.
  period.endDate = time;
  workPeriods.unshift(newPeriod(nextDay, time));
  const open = tickets.filter(isOpen);
  // Closed tickets keep their date and stay with the day that has just ended.
  for (const ticket of open) ticket.businessDate = nextDay;
  return { transferredTicketCount: open.length };
}

function openPeriodOf(context: Context) {
  const period = findOpenPeriod(restaurantOf(context).workPeriods);
  if (!period) throw new Refusal('Gün başı yapılmamış', 404);
  return period;
}

/** Only the newest period that is not cancelled can be changed. */
function latestPeriodOf(context: Context<{ id: string }>) {
  const periods = restaurantOf(context).workPeriods.filter(({ status }) => status !== 'Deleted');
  // The lookup sees at most one period. With C deleted and B and A before it, the id of B is
  // found, but those of C and A are not.
  return recordOf(periods.slice(0, 1), context.body.id, 'Çalışma günü');
}
