/*
 * Plays the customer's side of an ordering platform through commands: connecting a branch, placing
 * an order, and reading or disturbing what the platform holds. The commands and the platform's own
 * routes share one account per world and platform, so an order pushed here is what the routes
 * later find. Placing an order first makes sure the branch has an integration record, then stores
 * the order in the platform's format, creates a ticket with a JSON copy of it, and finally
 * announces the ticket on the hub.
 */
import { randomUUID } from 'node:crypto';
import { add, toKurus } from '../bill';
import { push } from '../hubs';
import { saveIntegration } from '../routes/integrations';
import { createTicket } from '../routes/tickets';
import { findPlace, type Place } from '../tableCommands';
import { worldNamed } from '../worlds';
import { directAddress, relayedAddress } from './calls';
import type { PlacedOrder, PlatformFault } from './platform';
import { accountOf, platformNamed } from './registry';

type AtPlatform = Place & { platform: string };

/**
 * `number` and `total` are left out because `placeOrder` works them out itself, from the account's
 * orders and from the lines.
 */
interface NewOrder extends AtPlatform, Partial<Omit<PlacedOrder, 'number' | 'total'>> {
  /** The hub event; "new_order" by default. */
  announce?: 'new_order' | 'missed_orders' | false;
}

/**
 * Fills in whatever a request omits. `lines` is replaced as a whole, not merged; these two come to
 * 340 × 1 + 45.5 × 2 = 431.
 */
const SAMPLE_ORDER = {
  customerName: 'Ayşe Yılmaz',
  phoneNumber: '05321234567',
  address: 'Caferağa Mah. Moda Cad. No: 12, Kadıköy, İstanbul',
  lines: [
    { productId: 'adana', categoryId: 'izgara', name: 'Adana Kebap', quantity: 1, price: 340 },
    { productId: 'ayran', categoryId: 'soguk', name: 'Ayran', quantity: 2, price: 45.5 },
  ],
};

/** `platform` is a name in registry.ts. */
export const platformCommands = {
  /** Stores the platform's integration record, with `settings` laid over the scripted ones, and returns them. */
  'connect-platform': connect,
  /** Creates the order's ticket in the package department and announces it. Connects the platform if needed. */
  'place-order': placeOrder,
  /** Everything the platform has received, oldest first. */
  'platform-calls': (body: AtPlatform) => account(body).received,
  /** The branch's stored product matches, of all platforms. */
  'product-matches': (place: Place) => findPlace(place).restaurant.integrationMatches ?? [],
  'platform-fault': (body: AtPlatform & PlatformFault) => void account(body).faults.push(body),
  'expire-platform-tokens': (body: AtPlatform) => void account(body).tokens.splice(0),
};

const account = ({ world, platform }: AtPlatform) => accountOf(worldNamed(world), platform);

function connect({ platform: name, settings, ...place }: AtPlatform & { settings?: object }, origin: string) {
  const platform = platformNamed(name);
  const addresses = { relayed: relayedAddress(name), direct: directAddress(origin, name) };
  // Later spreads win, and only at the top level: a restaurant list in `settings` replaces the
  // scripted list entirely.
  const value = { ...platform.settings({ company: place.world, ...addresses }), ...settings };
  saveIntegration(findPlace(place).restaurant, {
    integrationCompanyType: platform.recordType,
    value: JSON.stringify(value),
    isActive: true,
  });
  return value;
}

function placeOrder(request: NewOrder, origin: string) {
  const { world, branchId, restaurant } = findPlace(request);
  const {
    announce = 'new_order',
    lines,
    customerName,
    phoneNumber,
    address,
  } = { ...SAMPLE_ORDER, ...request };
  const { recordType, platformName, hubCompany, order: toOrder } = platformNamed(request.platform);
  // Only the record's type is compared, so a branch connected earlier with its own settings keeps
  // them.
  if (!restaurant.integrations?.some((record) => record.integrationCompanyType === recordType)) {
    connect(request, origin);
  }

  const { orders } = account(request);
  const customer = { customerName, phoneNumber, address };
  const total = toKurus(add(lines.map(({ price, quantity }) => price * quantity)));
  // Numbered before the push: the first order of an account gets 7001, the third 7003. This stays
  // unique only while orders are never removed from the list.
  const order = toOrder({ number: 7001 + orders.length, ...customer, lines, total });
  // The routes change this very object when the order moves on, while the ticket keeps the JSON
  // text made below, with the status at placing.
  orders.push(order);

  const [user] = world.users;
  if (!user) throw new Error('Cannot create a ticket');
  const { ticketId } = createTicket({
    world,
    user,
    branchId,
    // The ticket route is called as a plain function, so its context is built by hand; any path
    // parameter it asks for reads as the package department.
    param: () => 'paket',
    query: new URLSearchParams(),
    body: {
      ...customer,
      businessDate: restaurant.workPeriods[0]?.businessDate,
      orderStatus: 'New',
      platformName,
      integrationCompanyType: platformName,
      integrationOrderId: JSON.stringify(order),
      ...(request.platform === 'yemeksepeti' && { yemeksepetiOrderId: String(order.id) }),
      products: lines.map(({ name, ...line }) => ({
        ...line,
        productName: name,
        state: 'None',
        properties: [],
      })),
      tags: [],
    },
  });

  // Made even when nothing is announced, so the caller gets the same id that an event would carry.
  const orderTicketMatchId = randomUUID();
  if (announce) {
    push(world.domain, 'integrationHub', branchId, {
      type: announce,
      integrationCompany: hubCompany,
      orderCount: 1,
      orders: [{ ticketId, orderTicketMatchId }],
    });
  }
  return { ticketId, orderTicketMatchId, order };
}
