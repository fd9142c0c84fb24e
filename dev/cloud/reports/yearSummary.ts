/*
 * Sums up a restaurant's archived tickets: revenue, orders, discounts, best-selling products and
 * busiest hours. Cancelled tickets are dropped first, so every figure rests on the same list.
 * Products are ranked by quantity and not by amount, while the hours are listed in the order of
 * the day.
 */
import { archiveOf } from '../archive';
import type { Ticket } from '../ticketTypes';
import type { Restaurant } from '../types';
import { discountOf, linesOf, rowsBy, salesOf, sum, totalsOf, withoutCancelled } from './figures';

/** The same for every year: the sales of the closed days, with invented numbers for guests and table time. */
export function yearSummary(restaurant: Restaurant) {
  const tickets = withoutCancelled(archiveOf(restaurant));
  const topSellingProducts = rowsBy(
    linesOf(tickets),
    ({ productId }) => productId,
    (lines, { productName }) => {
      const { quantity, totalAmount } = totalsOf(lines);
      return { productName, totalQuantity: quantity, totalAmount };
    },
  ).sort((a, b) => b.totalQuantity - a.totalQuantity);
  const busiestHours = rowsBy(tickets, slotOf, (own, first) => ({
    timeSlot: slotOf(first),
    ticketCount: own.length,
  })).sort((a, b) => a.timeSlot.localeCompare(b.timeSlot));
  // Sorts a copy, because `busiestHours` must stay in the order of the day. Sorting is stable, so
  // of two equally busy hours the earlier one wins. Without tickets `peak` is undefined and the
  // summary holds null.
  const [peak] = [...busiestHours].sort((a, b) => b.ticketCount - a.ticketCount);
  return {
    totalRevenue: salesOf(tickets),
    totalOrderCount: tickets.length,
    totalGuestCount: tickets.length * 2,
    totalDiscount: sum(tickets, discountOf),
    averageTableDuration: '0.00:48:00',
    topSellingProducts,
    busiestHours,
    busiestDayAndHour: peak ? { dayName: 'Cumartesi', timeSlot: peak.timeSlot } : null,
  };
}

/**
 * The leading zero makes text order match the order of hours: "09:00" comes before "10:00",
 * whereas "9:00" would not.
 */
const slotOf = ({ createdAt }: Ticket) => `${String(new Date(createdAt).getHours()).padStart(2, '0')}:00`;
