import type { Line, Payment, Ticket } from '../../../cloud/ticketTypes';
import type { Restaurant as Place } from '../../../cloud/types';
import { kurus } from '../../../terminal/sale';
import type { Order } from '../book';
import { loadBundles } from './bundles';
import { Clock, createDice } from './clock';
import { addSoups, CUSTOMS, type Custom, type CustomName } from './customs';
import type { Fault } from './requests';
import type { Till } from './Till';

export interface Moment {
  /** The name of the till. */
  till: string;
  /** Milliseconds. */
  at: number;
}

export interface Request extends Moment {
  method: string;
  path: string;
  body: string;
  /** Zero if the cloud got nothing. */
  status: number;
  fault?: Fault;
}

export interface Slip extends Moment {
  printer: string;
  lines: string[];
}

export interface Booking extends Moment {
  paymentId: string;
  ticketId: string;
  kurus: number;
  isOnAccount: boolean;
  /** Of the terminal's charge. */
  reference?: string;
  /** What the waiter was doing. */
  deed: number;
  /** When it was taken off the bill. */
  cancelledAt?: number;
}

const TICKET_LISTS = ['products', 'payments', 'discounts', 'tags'];

/** For `JSON.stringify`. */
const newestFirst = (key: string, value: unknown): unknown =>
  Array.isArray(value) && TICKET_LISTS.includes(key) ? value.toReversed() : value;

type Bundles = Awaited<ReturnType<typeof loadBundles>>;
let bundles: Promise<Bundles> | undefined;

export async function openRestaurant(seed: number, customs: CustomName[]): Promise<Restaurant> {
  bundles ??= loadBundles();
  return new Restaurant(seed, customs, await bundles);
}

/** A restaurant with several tills on one cloud, and a record of everything that happens in it. */
export class Restaurant {
  readonly clock = new Clock();
  readonly company: string;
  readonly branchId: string;
  /** What the waiters do, and what their tills say and send. */
  readonly story: string[] = [];
  readonly requests: Request[] = [];
  readonly slips: Slip[] = [];
  /** Slips for a printer that was off. */
  readonly failedSlips: Slip[] = [];
  readonly bookings: Booking[] = [];
  /** Each time that a ticket became paid. */
  readonly settlements: (Moment & { ticketId: string })[] = [];
  /** The tickets that each line has been on, by the line's id. */
  readonly ticketsOf = new Map<string, Set<string>>();
  readonly powerCuts: Moment[] = [];
  readonly errors: (Moment & { text: string })[] = [];
  /** By name. */
  readonly printersOff = new Set<string>();
  readonly tills: Till[] = [];
  /** What the cloud stores. */
  readonly place: Place;
  /** Of the second till. */
  readonly pavo: Custom['pavo'] = {};
  private readonly cloud: ReturnType<Bundles['startCloud']>;

  constructor(
    seed: number,
    private readonly customs: CustomName[],
    readonly bundles: Bundles,
  ) {
    this.company = `day-${seed}.test`;
    this.branchId = `${this.company}:kadikoy`;
    this.cloud = bundles.startCloud(this.clock.globalsFor('cloud', createDice(seed + 1)));
    this.cloud.onPush((channel, message) => {
      for (const till of this.tills)
        for (const receive of till.hubs) receive(channel, structuredClone(message));
    });
    const { restaurants, terminals } = this.cloud.worldNamed(this.company);
    this.place = restaurants[this.branchId] as Place;
    for (const terminal of terminals) terminal.isUsed = true;
    addSoups(this.place);
    for (const name of customs) {
      const { change, pavo }: Custom = CUSTOMS[name];
      change?.(this.place);
      if (pavo !== undefined) this.pavo = pavo;
    }
    if (customs.length) this.tell(`in a restaurant with: ${customs.join(', ')}`);
  }

  has = (custom: CustomName): boolean => this.customs.includes(custom);

  get tickets(): Ticket[] {
    return this.place.tickets;
  }

  /** The tickets that have lines. An empty one is left of a ticket that was merged into another. */
  get bills(): Ticket[] {
    return this.tickets.filter(({ isCanceled, products }) => !isCanceled || products.length);
  }

  get lines(): Line[] {
    return this.bills.flatMap(({ products }) => products);
  }

  /** In kuruş. */
  priceOf(departmentId: string | undefined, productId: string): number {
    const { departments, catalogue } = this.place;
    const menuId = departments.find(({ id }) => id === departmentId)?.posMenuId;
    const menu = catalogue.menus.find(({ id }) => id === menuId);
    const product = menu?.categories.flatMap(({ products }) => products).find(({ id }) => id === productId);
    const [portion] = product?.portions ?? [];
    const listed = catalogue.priceTags
      .flatMap(({ priceTagProducts }) => priceTagProducts)
      .find(({ portionId }) => portionId === portion?.id);
    return kurus(listed?.price ?? portion?.price ?? 0);
  }

  /** A guest orders on a delivery platform. The tills print by themselves only what the cloud reports as missed. */
  placeOrder(orders: Order[], isMissed: boolean): void {
    const categories = this.place.catalogue.menus[0]?.categories ?? [];
    const lines = orders.map((order) => {
      const { product: productId, units: quantity, marks } = order;
      const category = categories.find(({ products }) => products.some(({ id }) => id === productId));
      const price = this.priceOf('paket', productId);
      Object.assign(order, { price, printsByHand: !isMissed });
      const name = { productId, name: productId, categoryId: category?.id, note: marks[0] };
      return { ...name, quantity, price: price / 100 };
    });
    const announce = isMissed ? 'missed_orders' : 'new_order';
    const order = { world: this.company, platform: 'trendyol', lines, announce } as const;
    this.cloud.platformCommands['place-order'](order, '');
  }

  /** What the platform has heard. */
  get platformCalls() {
    return this.cloud.platformCommands['platform-calls']({ world: this.company, platform: 'trendyol' });
  }

  /** The printer with the cash drawer. */
  cashDeskOf = (departmentId = ''): string =>
    departmentId.endsWith('-2') && !this.has('one printer') ? 'Kasa 2' : 'Kasa';

  tell = (text: string): void => {
    const seconds = (this.clock.now - this.clock.opening) / 1000;
    this.story.push(`${seconds.toFixed(1).padStart(7)} ${text}`);
  };

  /** The cloud carries out one request. */
  async handle(
    { deed, ...moment }: Moment & Pick<Booking, 'deed'>,
    method: string,
    url: string,
    headers: Record<string, string>,
    body?: string,
  ) {
    const earlier = new Set(this.tickets.flatMap(({ payments }) => payments.map(({ id }) => id)));
    const open = this.tickets.filter(({ isPaid }) => !isPaid);
    const [status, result] = await this.cloud.handle(
      { method, headers },
      new URL(url),
      body && JSON.parse(body),
    );
    for (const { id, ticketId } of this.lines)
      this.ticketsOf.set(id, (this.ticketsOf.get(id) ?? new Set()).add(ticketId));
    for (const { id: ticketId, isPaid } of open) if (isPaid) this.settlements.push({ ...moment, ticketId });
    const book = (
      ticketId: string,
      { id: paymentId, amount, paymentTypeId, mediatorPaymentReference: reference }: Payment,
    ) =>
      this.bookings.push({
        ...moment,
        paymentId,
        ticketId,
        kurus: kurus(amount),
        isOnAccount: paymentTypeId === 'cari',
        reference,
        deed,
      });
    for (const { id, payments } of this.tickets) {
      for (const payment of payments) if (!earlier.has(payment.id)) book(id, payment);
    }
    const isOnBill = ({ paymentId }: Booking) =>
      this.tickets.some(({ payments }) => payments.some(({ id }) => id === paymentId));
    for (const booking of this.bookings) if (!isOnBill(booking)) booking.cancelledAt ??= moment.at;
    const replacer = this.has('the cloud lists the newest first') ? newestFirst : undefined;
    return { status, text: JSON.stringify(result, replacer) };
  }
}
