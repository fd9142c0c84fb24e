/*
 * Builds past days of closed tickets for a seeded branch. seedClosedDays looks up how many tickets
 * each day gets, seedClosedDay makes one day's tickets, and the result is renumbered in one run.
 * Within a ticket the order matters: lines, tags and discounts go in first, settle() then works
 * out the amounts, and payInFull() pays what remains. Picks come from a chooser seeded by the day,
 * so they repeat between runs, while ids are random and dates follow today.
 */
import { randomUUID } from 'node:crypto';
import { settle, toKurus } from '../bill';
import { saleMenu } from '../catalogue/saleMenu';
import { recordOf } from '../restaurants';
import { DEPARTMENT_TYPES, emptyTicket, setTag } from '../tickets';
import type { Line, Ticket } from '../ticketTypes';
import type { Restaurant } from '../types';
import { addDays } from '../workPeriods';
import { COURIERS, PAYMENT_TYPES, TAG_GROUPS } from './definitions';
import { seedCatalogue } from './menu';

/** Tickets per day, by branch key and then by days before today. */
const TICKET_COUNTS: Record<string, Record<number, number>> = {
  kadikoy: { 16: 14, 9: 21, 6: 27, 4: 12, 3: 17, 2: 19, 1: 24 },
  besiktas: { 9: 9, 6: 15, 3: 8, 2: 13, 1: 11 },
};

const WAITERS = ['Derya Aksoy', 'Emre Yıldız', 'Gülşah Karaosmanoğlu'];
/**
 * Details that turn a line into a gift, return or waste. The reason ids must exist in REASONS,
 * where `ReturnReason-1` is the first return reason.
 */
const UNSOLD_LINES = [
  { state: 'Gifted' },
  { state: 'Returned', reasonId: 'ReturnReason-1' },
  { state: 'Gifted', additionalReason: 'Doğum günü' },
  { state: 'Wasted', reasonId: 'WastedReason-1' },
];

/**
 * Object.entries lists integer-like keys in ascending order whatever the literal says, so
 * reverse() puts the oldest day first. The 134 tickets of `kadikoy` run from 501, 16 days back, to
 * 634 yesterday, while dailyTicketNumber restarts each day. A restaurant without departments gets
 * an empty list.
 */
export function seedClosedDays(restaurant: Restaurant): Ticket[] {
  const branchKey = restaurant.departments[0]?.branchId.split(':').pop() ?? '';
  return Object.entries(TICKET_COUNTS[branchKey] ?? {})
    .reverse()
    .flatMap(([daysAgo, count]) => seedClosedDay(restaurant, Number(daysAgo), count))
    .map((ticket, at) => ({ ...ticket, ticketNumber: String(501 + at) }));
}

/** Paid and cancelled tickets from noon to late evening. The same arguments give the same figures. */
export function seedClosedDay(restaurant: Restaurant, daysAgo: number, count: number): Ticket[] {
  const day = addDays(new Date().toISOString(), -daysAgo);
  // Each call advances one sequence, so adding, removing or moving a choose() changes the later
  // picks of that day.
  const choose = createChooser(daysAgo * 1000 + count);
  const tables = restaurant.areas.flatMap((area) => area.tables);
  const products = saleMenu(seedCatalogue(), 'ana-menu').categories.flatMap((category) =>
    category.id === 'tarti'
      ? []
      : category.products.map((product) => ({ ...product, categoryId: category.id })),
  );

  return Array.from({ length: count }, (_, at) => {
    const number = at + 1;
    const department = recordOf(
      restaurant.departments,
      choose(['salon', 'salon', 'salon', 'paket', 'gelal']),
      'Departman',
    );
    const table = department.id === 'salon' ? choose(tables) : undefined;
    // Spreads the tickets over 600 minutes from 09:00 UTC, noon in Istanbul. With 14 tickets the
    // second opens after round(1 / 14 × 600) = 43 minutes, at 09:43 UTC.
    const openedAt = Date.parse(`${day}T09:00:00Z`) + Math.round((at / count) * 600) * 60_000;
    const ticket: Ticket = {
      ...emptyTicket(),
      id: randomUUID(),
      ticketNumber: String(number),
      dailyTicketNumber: String(number),
      departmentId: department.id,
      departmentName: department.name,
      departmentType: DEPARTMENT_TYPES[department.type],
      tableId: table?.id ?? null,
      tableName: table?.name ?? '',
      businessDate: day,
      createdAt: toStamp(openedAt),
      lastOrderDate: toStamp(openedAt + choose([20, 35, 50, 75]) * 60_000),
      waiterName: choose(WAITERS),
      note: number % 8 === 0 ? 'Fatura istendi' : undefined,
      orderStatus: 'None',
      isClosed: true,
      lastOrder: 1,
    };
    // The price comes from the chosen portion, not the product. `details` is spread last so that
    // its state replaces 'None'.
    const addLine = (details?: Partial<Line>) => {
      const { id: productId, name: productName, categoryId, vatRate, portions } = choose(products);
      const { id: portionId, name: portionName, price } = choose(portions);
      const quantity = details ? 1 : choose([1, 1, 2, 2, 3]);
      ticket.products.push({
        ...{ productId, productName, categoryId, vatRate, portionId, portionName, price, quantity },
        id: randomUUID(),
        ticketId: ticket.id,
        orderNumber: '1',
        waiterName: ticket.waiterName,
        createdDate: ticket.createdAt,
        remainingQuantity: quantity,
        state: 'None',
        properties: [],
        ...details,
      });
    };

    for (let left = choose([2, 3, 4, 5]); left > 0; left--) addLine();
    // Ticket 4 takes index 1, 8 takes 2, 12 takes 3 and 16 wraps round to 0.
    if (number % 4 === 0) addLine(UNSOLD_LINES[(number / 4) % UNSOLD_LINES.length]);
    if (table)
      setTag(ticket, { ticketTagGroupId: 'kisi', ticketTagId: choose(['kisi-2', 'kisi-4']) }, TAG_GROUPS);
    if (table && number % 6 === 0)
      setTag(ticket, { ticketTagGroupId: 'servis', ticketTagId: 'servis-10' }, TAG_GROUPS);
    if (department.id === 'paket')
      setTag(ticket, { ticketTagGroupId: 'kurye', ticketTagId: choose(COURIERS).id }, TAG_GROUPS);
    if (number % 7 === 0)
      ticket.discounts.push({ id: randomUUID(), discountType: 'Rate', value: 10, currency: { id: 'tl' } });
    settle(ticket);
    if (number % 11 === 0) ticket.isCanceled = true;
    else payInFull(ticket, choose([['kart'], ['kart'], ['nakit'], ['yemek'], ['nakit', 'kart']]));
    return ticket;
  });
}

/**
 * Splits the open amount evenly over the types. settle() has to refresh remainingAmount after each
 * payment: of 250, the first of two takes 250 / 2 = 125 and the last takes whatever is left,
 * rounding included.
 */
function payInFull(ticket: Ticket, paymentTypeIds: string[]) {
  for (const [at, paymentTypeId] of paymentTypeIds.entries()) {
    const { name, method } = recordOf(PAYMENT_TYPES, paymentTypeId, 'Ödeme tipi');
    const amount = toKurus(ticket.remainingAmount / (paymentTypeIds.length - at));
    ticket.payments.push({
      id: randomUUID(),
      paymentTypeId,
      paymentTypeName: name,
      method,
      currencyId: 'tl',
      amount,
    });
    settle(ticket);
  }
}

/** Picks pseudo-randomly, in a sequence fixed by the seed. */
function createChooser(seed: number) {
  // A state of zero would stay zero, hence the + 1. Seed 1024 gives 1025 × 48271 = 49477775, which
  // leaves 0 when divided by 5 and so picks the first of five options. `options` must not be
  // empty.
  let state = seed + 1;
  return <Option>(options: Option[]): Option => {
    state = (state * 48_271) % 2_147_483_647;
    return options[state % options.length] as Option;
  };
}

/**
 * Cuts the trailing Z, leaving UTC time with milliseconds and no zone mark.
 */
const toStamp = (time: number) => new Date(time).toISOString().slice(0, 23);
