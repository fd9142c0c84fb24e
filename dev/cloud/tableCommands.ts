/*
 * Changes a branch's data in memory on command, without a till's request. Each command first
 * resolves its place to a world and a branch, then edits that restaurant in place. Adding a ticket
 * goes through the handler of the ticket route and pushes a new table plan to the hub; the other
 * commands push nothing.
 */
import { push } from './hubs';
import { recordOf } from './restaurants';
import { ticketRoutes } from './routes/tickets';
import { seedTable } from './seed/restaurant';
import { tablePlan } from './tablePlan';
import { openSession, worldNamed } from './worlds';

export interface Place {
  world: string;
  branch?: string;
}

export const tableCommands = {
  /** Opens a ticket with `teas` teas on the table, as another till would. */
  'add-ticket': ({ tableId, teas = 1, ...place }: Place & { tableId: string; teas?: number }) => {
    const { world, branchId, restaurant } = findPlace(place);
    const [manager] = world.users;
    const create = ticketRoutes.find(({ path }) => path.endsWith('ticketsv3'));
    if (!manager || !create) throw new Error('Cannot create a ticket');
    const tea = {
      productId: 'cay',
      productName: 'Çay',
      quantity: teas,
      price: 25,
      state: 'None',
      properties: [],
    };
    // The result is not awaited, so the plan pushed below holds the ticket only if the handler
    // stores it before it first waits.
    void create.handle({
      param: () => 'salon',
      query: new URLSearchParams(),
      body: { tableId, businessDate: restaurant.workPeriods[0]?.businessDate, products: [tea], tags: [] },
      token: openSession(world, manager).accessToken,
      branchId,
    });
    push(world.domain, 'tableHub', branchId, tablePlan(restaurant));
  },
  'require-tag': ({ groupId, ...place }: Place & { groupId: string }) => {
    recordOf(findPlace(place).restaurant.tagGroups, groupId, 'Etiket grubu').forceValue = true;
  },
  /** Fills the first area up to `count` tables. */
  'add-tables': ({ count, ...place }: Place & { count: number }) => {
    const [area] = findPlace(place).restaurant.areas;
    // Counts inactive tables too and never removes one: with 3 tables, a `count` of 5 adds numbers
    // 4 and 5, and a `count` of 2 adds none.
    while (area && area.tables.length < count) area.tables.push(seedTable(area, area.tables.length + 1));
  },
};

/**
 * An unknown domain is seeded by `worldNamed`, so only an unknown branch throws.
 */
export function findPlace({ world: domain, branch = 'kadikoy' }: Place) {
  const world = worldNamed(domain);
  const branchId = `${domain}:${branch}`;
  const restaurant = world.restaurants[branchId];
  if (!restaurant) throw new Error(`No branch ${branchId}`);
  return { world, branchId, restaurant };
}
