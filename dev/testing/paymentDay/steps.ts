import fc from 'fast-check';
import type { Fault, Outcome } from '../../terminal/terminal';

export const TAKEAWAY = 'takeaway';
export const TABLES = ['salon-1', 'salon-2'];

const sometimes = <Value>(percent: number, value: fc.Arbitrary<Value>) =>
  fc.oneof({ arbitrary: fc.constant(null), weight: 100 - percent }, { arbitrary: value, weight: percent });

const upTo = (max: number) => fc.integer({ min: 1, max });

const anyType = fc.constantFrom('nakit', 'kart', 'kart', 'yemek', 'cari');

const anyAction = fc.oneof(
  fc.record({ kind: fc.constant('quick'), typeId: fc.constantFrom('nakit', 'kart', 'yemek') }),
  fc.record({ kind: fc.constant('rest'), typeId: anyType }),
  fc.record({
    kind: fc.constant('amount'),
    typeId: anyType,
    keys: fc.constantFrom('10', '10', '33.33', '0.07', '100', '250.5', '2000'),
  }),
  /** Each tap selects one more unit of that line. */
  fc.record({
    kind: fc.constant('lines'),
    typeId: anyType,
    taps: fc.array(fc.nat(3), { minLength: 1, maxLength: 3 }),
  }),
  fc.record({
    kind: fc.constant('discount'),
    typed: fc.constantFrom(7, 10, 12.5, 33, 60),
    offer: fc.constantFrom('rate', 'amount', 'auto-round'),
  }),
);

const anyOutcome = fc.constantFrom<Outcome[]>(
  'approved',
  'declined',
  'cancelled',
  { take: 20 },
  'lostAfterCharge',
  'lostAfterCharge',
  'hangAfterCharge',
  'lostBeforeCharge',
  'busy',
  'inProgress',
);

const anyTrouble = fc.record({
  /** The cloud fails for `length` requests, from this one on. */
  outage: sometimes(
    35,
    fc.record({
      from: upTo(6),
      length: fc.constantFrom(1, 2, 3, 99),
      kind: fc.constantFrom('lost', 'offline', 'failsAfterWork', 'unavailable', 'refused', 'html'),
    }),
  ),
  /** The till dies at this moment. Each request has two: before it arrives, and before its response does. */
  powerCutAt: sometimes(20, upTo(14)),
  sales: sometimes(50, fc.array(anyOutcome, { minLength: 1, maxLength: 3 })),
  queries: sometimes(
    30,
    fc.array(fc.constantFrom<Fault[]>('busy', 'inProgress', 'lostBeforeCharge'), {
      minLength: 1,
      maxLength: 3,
    }),
  ),
});

const anyStep = fc.record({
  /** Null stays on the ticket, if the screen is still open. */
  moveTo: sometimes(35, fc.constantFrom(...TABLES, TAKEAWAY)),
  /** Another till has added this service fee to the table's ticket. */
  feeOnArrival: sometimes(25, fc.constantFrom('servis-10', 'servis-kuver')),
  troubleOnArrival: sometimes(30, anyTrouble),
  /** An empty ticket always gets the lines. */
  ordersMore: fc.constantFrom(false, false, false, true),
  lines: fc.array(fc.record({ productId: fc.constantFrom('cay', 'ayran', 'baklava'), units: upTo(3) }), {
    minLength: 1,
    maxLength: 2,
  }),
  action: anyAction,
  isDoubleTap: fc.boolean(),
  /** The entry to tap if the till asks for the kind of payment. Past the last one, the question is closed. */
  choice: fc.constantFrom(0, 0, 0, 0, 1, 9),
  trouble: sometimes(85, anyTrouble),
});

export const anyDay = fc.record({
  /** Null for a till without a terminal. With `isPartial` the guest splits the payment on the terminal. */
  terminal: sometimes(
    75,
    fc.record({
      transport: fc.constantFrom('port', 'http'),
      isPartial: fc.constantFrom(false, false, true),
      retriesDeclinedCards: fc.boolean(),
    }),
  ),
  steps: fc.array(anyStep, { minLength: 12, maxLength: 12 }),
});

type ValueOf<Arbitrary> = Arbitrary extends fc.Arbitrary<infer Value> ? Value : never;
export type Day = ValueOf<typeof anyDay>;
export type Step = ValueOf<typeof anyStep>;
export type Trouble = ValueOf<typeof anyTrouble>;
