import type { Outcome } from '../../terminal/terminal';
import { PRICES } from '../prices';
import { createDice } from './place/clock';
import { type CustomName, drawCustoms } from './place/customs';
import type { Fault, Trouble } from './place/requests';
import type { DeedName } from './waiter/deedsByName';

export const TABLES = ['Salon 1', 'Salon 2', 'Salon 3'];

/** One thing that a waiter does. The members after `dice` are what goes wrong meanwhile. */
export interface Deed {
  no: number;
  /** The index of the till. */
  till: number;
  /** Seconds after opening time. */
  at: number;
  does: DeedName;
  table: string;
  /** Where to move or split to. */
  target: string;
  dishes: [product: string, units: number][];
  /** Chooses lines, amounts and payment types. */
  dice: number;
  trouble?: Trouble;
  /** Whether the waiter taps again after an error, or leaves and looks. */
  isPersistent: boolean;
  isDoubleTap: boolean;
  isImpatient: boolean;
  /** Of the next sales on the payment terminal. */
  outcomes: Outcome[];
  /** A printer that is switched off or on just before. */
  printer?: string;
}

export interface Day {
  seed: number;
  /** Of the restaurant. */
  customs: CustomName[];
  deeds: Deed[];
}

interface Kind {
  faults?: Fault[];
  outcomes?: Outcome[];
  hasPrinterTrouble?: true;
  deeds?: DeedName[];
  /** One waiter does everything at one till. */
  isAlone?: true;
}

const ANY_FAULT: Fault[] = [
  'response lost',
  'never arrives',
  '500',
  '502',
  'slow',
  'timeout',
  'html page',
  '400',
];
const RESTARTS: Fault[] = ['restart before', 'restart after'];

const ANY_OUTCOME: Outcome[] = [
  'declined',
  'cancelled',
  { take: 20 },
  'lostAfterCharge',
  'hangAfterCharge',
  'lostBeforeCharge',
  'busy',
  'inProgress',
];

export const KINDS: Record<string, Kind> = {
  'no faults': {},
  'lost responses': { faults: ['response lost', 'response lost', 'never arrives'] },
  'errors of the cloud': { faults: ['500', '502', '503', 'html page', '400'] },
  'slow responses': { faults: ['slow', 'slow', 'timeout'] },
  restarts: { faults: RESTARTS },
  'restarts at one till': { isAlone: true, faults: [...RESTARTS, 'restart during'] },
  'printers off and on': { hasPrinterTrouble: true },
  'terminal troubles': {
    outcomes: ANY_OUTCOME,
    deeds: ['pays', 'pays', 'pays a part', 'shares the bill', 'orders', 'orders', 'takes away'],
  },
  'payments at one till': {
    isAlone: true,
    faults: [...ANY_FAULT, ...RESTARTS],
    outcomes: ANY_OUTCOME,
    deeds: [
      ...(['pays', 'pays', 'pays a part', 'pays a line', 'cancels a payment'] as const),
      ...(['shares the bill', 'shares the bill', 'discounts', 'charges a fee'] as const),
      ...(['orders', 'orders', 'takes away'] as const),
    ],
  },
  everything: {
    faults: [...ANY_FAULT, ...RESTARTS],
    outcomes: ['declined', 'lostAfterCharge'],
    hasPrinterTrouble: true,
  },
};

const DEEDS: DeedName[] = [
  ...Array<DeedName>(5).fill('orders'),
  ...(['gifts', 'returns', 'wastes', 'cancels', 'discounts', 'charges a fee', 'moves'] as const),
  ...(['takes back', 'takes back', 'cancels a payment', 'cancels the bill'] as const),
  ...(['calls back', 'calls back', 'delivers', 'delivers'] as const),
  ...(['treats', 'notes', 'notes', 'prints the bill', 'changes the customer'] as const),
  ...(['splits', 'splits', 'takes away', 'holds', 'holds', 'recalls', 'recalls'] as const),
  ...(['pays', 'pays', 'pays', 'pays a part', 'pays a line', 'shares the bill'] as const),
];

/** What the waiters do in a café without tables. */
const COUNTER_DEEDS: DeedName[] = ['takes away', 'takes away', 'holds', 'recalls', 'recalls', 'calls back'];

export const atCounter = (deed: Deed): Deed => ({
  ...deed,
  does: COUNTER_DEEDS[deed.dice % COUNTER_DEEDS.length] ?? deed.does,
});

const WRITE = /^(terminal|(POST|PATCH|PUT|DELETE) transactions)/;
const ROUNDS = 9;

/** Three waiters begin something every 30 seconds, or one does it all with or without a payment terminal. */
export function planDay(seed: number, kind: Kind): Day {
  const { faults, outcomes, hasPrinterTrouble, deeds = DEEDS, isAlone } = kind;
  const roll = createDice(seed);
  const below = (limit: number) => Math.floor(roll() * limit);
  const oneOf = <Item>(items: readonly Item[]) => items[below(items.length)] as Item;
  const listOf = <Item>(length: number, create: () => Item) => Array.from({ length }, create);
  const planTrouble = (kinds: Fault[]): Trouble => ({
    fault: oneOf(kinds),
    from: 1 + below(3),
    times: oneOf([1, 1, 2, 3]),
    on: below(4) ? WRITE : undefined,
  });

  const planned = Array.from({ length: ROUNDS * 3 }, (_, no): Deed => {
    const round = Math.floor(no / 3);
    return {
      no,
      till: isAlone ? Math.min(1, seed % 4) : no % 3,
      at: 10 + round * 30 + below(6),
      does: round ? oneOf(deeds) : 'orders',
      table: oneOf(TABLES),
      target: oneOf(TABLES),
      dishes: listOf(1 + below(2), () => [oneOf(Object.keys(PRICES)), 1 + below(4)]),
      dice: below(100_000),
      trouble: faults && below(3) ? planTrouble(faults) : undefined,
      isPersistent: below(2) === 0,
      isDoubleTap: below(5) === 0,
      isImpatient: below(2) === 0,
      outcomes: outcomes && below(2) ? listOf(1 + below(2), () => oneOf(outcomes)) : [],
      printer: hasPrinterTrouble && below(5) === 0 ? oneOf(['Mutfak', 'Bar', 'Kasa']) : undefined,
    };
  });
  return { seed, customs: drawCustoms(roll), deeds: planned };
}
