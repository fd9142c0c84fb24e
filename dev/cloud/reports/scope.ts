/*
 * Works out which days and branches a report covers and collects their tickets. `scopeOf` reads
 * the range from the query, then joins archived and current tickets for each branch and keeps
 * those whose business day lies in the range. The reports receive the result as a `Scope`, per
 * branch and as one flat list. An unknown branch or an unusable range ends in a `Refusal`.
 */
import { archiveOf } from '../archive';
import { Refusal } from '../refusal';
import { recordOf, restaurantOf } from '../restaurants';
import type { Context } from '../route';
import type { Ticket } from '../ticketTypes';
import type { Branch, Restaurant } from '../types';
import { addDays } from '../workPeriods';

/** The business days and branches that a report request selects. */
export interface Scope {
  includesDay(businessDate: string): boolean;
  firstDay: string;
  lastDay: string;
  branches: { branch: Branch; restaurant: Restaurant; tickets: Ticket[] }[];
  /** Of all branches, cancelled ones included. */
  tickets: Ticket[];
}

/** Without "BranchIds", the branch of the request's header is reported. */
export function scopeOf(context: Context): Scope {
  const { query, world, branchId } = context;
  const [firstDay, lastDay] = daysOf(query);
  // Days written as YYYY-MM-DD sort as text in calendar order, so comparing strings is enough.
  // Both ends are included, and the slice drops a time of day.
  const includesDay = (date: string) => date.slice(0, 10) >= firstDay && date.slice(0, 10) <= lastDay;
  const ids = query.has('BranchIds') ? query.getAll('BranchIds') : [String(branchId)];
  const branches = ids.map((id) => {
    // `restaurantOf` reads the branch from the context, so the context is copied with this id in
    // place of the header's.
    const restaurant = restaurantOf({ ...context, branchId: id });
    const tickets = [...archiveOf(restaurant), ...restaurant.tickets].filter(
      // Merging leaves an empty ticket behind.
      ({ businessDate, products }) => includesDay(businessDate) && products.length > 0,
    );
    return { branch: recordOf(world.branches, id, 'Şube'), restaurant, tickets };
  });
  return { firstDay, lastDay, includesDay, branches, tickets: branches.flatMap(({ tickets }) => tickets) };
}

function daysOf(query: URLSearchParams): [first: string, last: string] {
  const first = query.get('FirstDate') ?? query.get('StartDate');
  const last = query.get('LastDate') ?? query.get('FinishDate');
  // Explicit dates win over "Period", but only when both ends are given.
  if (first && last) return [toDay(first), toDay(last)];
  const now = new Date();
  const daysAgo = (count: number) => addDays(now.toISOString(), -count);
  switch (query.get('Period')) {
    case 'today':
      return [daysAgo(0), daysAgo(0)];
    case 'yesterday':
      return [daysAgo(1), daysAgo(1)];
    case 'this-week':
      // Goes back to Monday: `getUTCDay` is 0 on Sunday, so (0 + 6) % 7 gives 6 days, and on
      // Monday (1 + 6) % 7 gives 0.
      return [daysAgo((now.getUTCDay() + 6) % 7), daysAgo(0)];
    case 'this-month':
      // On the 15th this goes back 14 days, to the 1st.
      return [daysAgo(now.getUTCDate() - 1), daysAgo(0)];
    default:
      throw new Refusal('Tarih aralığı eksik');
  }
}

/** Accepts "YYYY-MM-DD" and "MM/DD/YYYY". */
function toDay(text: string) {
  // Slash dates are reordered first, so the one check below covers both forms; other text passes
  // unchanged and is refused there.
  const day = text.replace(/^(\d\d)\/(\d\d)\/(\d{4})$/, '$3-$1-$2');
  if (!/^\d{4}-\d\d-\d\d$/.test(day)) throw new Refusal('Tarih geçersiz');
  return day;
}
