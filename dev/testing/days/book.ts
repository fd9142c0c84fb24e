import type { Moment } from './place/Restaurant';
import type { Means } from './waiter/paying';

/** Dishes that a waiter wants on a bill, and in the kitchen. */
export interface Order {
  product: string;
  units: number;
  /** Of the bill when it was ordered. */
  departmentId?: string;
  /** In kuruş, in that department. */
  price: number;
  /** A price that a till could not confirm. */
  doubtfulPrice?: number;
  /** The notes on its lines. A waiter who orders again after an error uses a new one. */
  marks: string[];
  till: string;
  /** A till has shown it as sent. */
  isSent: boolean;
  /** The till showed an error, or died, before it said that the order had been sent. */
  isDoubtful: boolean;
  isHeld: boolean;
  /** The kitchen gets it only from a waiter, or once it is paid. */
  printsByHand?: boolean;
  /** How many units its till has printed by hand. */
  printedUnits: number;
  /** The tickets from which units were split off. */
  splits: (Moment & { ticketId: string })[];
}

/** Units that a waiter gifts, returns, wastes or cancels. Below zero they are taken back. */
export interface Change extends Moment {
  order: Order;
  state: string;
  units: number;
  /** The till has shown it as done. */
  isDone: boolean;
}

/** What a waiter takes from a guest. All amounts are in kuruş. */
export interface Charge extends Moment {
  deed: number;
  /** The marks of the lines on the bill. */
  dishes: string[];
  ticketId?: string;
  /** Of the last tap. */
  means: Means;
  /** Who owes it, if it is on account. */
  customer?: string;
  /** The amount on the screen at each tap. */
  shown: number[];
  /** The ids and references of the payments on the bill when its whole rest was paid last. */
  seen: string[];
  /** Given back to the guest once the payment is booked. */
  change: number;
  isPaid: boolean;
}

/** What a waiter writes on a bill. */
export interface Note extends Moment {
  text: string;
  ticketId: string;
  /** The till has shown it as saved. */
  isSaved: boolean;
}

/** Recognises a line: by its note, or by its name if the dish was tapped on the menu. */
export const markOf = ({ note, productName }: { note?: string | null; productName?: string }): string =>
  String(note || productName);

/** Whether this row of a slip is the note or the name by which a line is recognised. */
export const shows = (row: string, mark: string): boolean =>
  row === ` * ${mark}` || row.includes(`${mark} (`);

/** What the waiters wanted, and what their tills have shown. */
export class Book {
  readonly orders: Order[] = [];
  readonly changes: Change[] = [];
  readonly charges: Charge[] = [];
  readonly notes: Note[] = [];
  readonly problems: string[] = [];

  orderOf = (line: Parameters<typeof markOf>[0]): Order | undefined =>
    this.orders.find(({ marks }) => marks.includes(markOf(line)));
}
