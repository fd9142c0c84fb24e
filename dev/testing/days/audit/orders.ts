import type { Line } from '../../../cloud/ticketTypes';
import { type Book, markOf, type Order, shows } from '../book';
import type { Restaurant, Slip } from '../place/Restaurant';
import {
  isContested,
  isReturnUntold,
  ticketIdsOf,
  wasAddedTooLate,
  wasHoldLost,
  wasInterrupted,
  wasNamed,
  wasRecallCut,
  wasSplitDisturbed,
  wasTold,
  wasUnseen,
} from './accepted';

export const sum = (numbers: number[]): number => numbers.reduce((total, number) => total + number, 0);
const unitsOf = (lines: Line[]): number => sum(lines.map(({ quantity }) => quantity));

/** Every order is on exactly one bill and was cooked once, and its lines were changed as often as a till said so. */
export const checkOrders = (restaurant: Restaurant, book: Book): string[] =>
  book.orders.flatMap((order) => {
    const lines = restaurant.lines.filter((line) => order.marks.includes(markOf(line)));
    if (wasSplitDisturbed(restaurant, order, lines)) return [];
    return [
      ...checkBilled(restaurant, order, lines),
      ...checkChanges(book, order, lines),
      ...findKitchens(restaurant, order, lines).flatMap((kitchen) =>
        checkCooked(restaurant, book, order, lines, kitchen),
      ),
    ];
  });

const isDue = ({ tickets }: Restaurant, { ticketId }: Line): boolean =>
  !tickets.find(({ id }) => id === ticketId)?.isCanceled;

function checkBilled(
  restaurant: Restaurant,
  { marks, product, units, isSent }: Order,
  lines: Line[],
): string[] {
  const billed = unitsOf(lines);
  // An order that was sent again may also be on a bill that has been cancelled meanwhile.
  const due = unitsOf(lines.filter((line) => isDue(restaurant, line)));
  if (billed === units || due === units || (billed === 0 && !isSent)) return [];
  // All its bills were cancelled.
  if (due === 0 && billed > units) return [];
  const problem = billed > units ? 'billed twice' : 'not billed';
  return [`${problem}: ${marks[0]} ${product}, ${billed} instead of ${units}`];
}

function checkChanges({ changes }: Book, order: Order, lines: Line[]): string[] {
  const own = changes.filter((change) => change.order === order);
  if (own.some((change) => [...own, ...order.splits].some((other) => wasUnseen(change, other)))) return [];
  return ['Gifted', 'Returned', 'Wasted', 'Canceled'].flatMap((state) => {
    const wanted = own.filter((change) => change.state === state);
    const least = sum(wanted.filter(({ isDone, units }) => isDone || units < 0).map(({ units }) => units));
    const most = sum(wanted.filter(({ isDone, units }) => isDone || units > 0).map(({ units }) => units));
    const changed = unitsOf(lines.filter((line) => line.state === state));
    const isRight = changed >= least && changed <= most;
    return isRight ? [] : [`${state}: ${changed} of ${order.marks[0]} instead of ${least} to ${most}`];
  });
}

/** The templates whose slips order a dish, by their first line. */
const ORDER_SLIPS = { MUTFAK: 'mutfak-fisi', BAR: 'bar-fisi' };

interface Kitchen {
  /** One of them, if each department has its own. */
  printers: string[];
  printsByHand?: boolean;
  printsOnPayment: boolean;
  /** The slips show what has been ordered earlier, too. */
  showsAll: boolean;
}

/** Where the lines are cooked. */
function findKitchens(restaurant: Restaurant, order: Order, lines: Line[]): Kitchen[] {
  const ticketIds = ticketIdsOf(restaurant, lines);
  const bills = restaurant.tickets.filter(({ id }) => ticketIds.includes(id));
  const departmentIds = [null, order.departmentId, ...bills.map(({ departmentId }) => departmentId)];
  const { printers, templates, maps } = restaurant.place.printing;
  const own = maps.filter(
    ({ printerTemplateId, menuCategoryId, departmentId }) =>
      Object.values(ORDER_SLIPS).includes(printerTemplateId) &&
      menuCategoryId === lines[0]?.categoryId &&
      departmentIds.includes(departmentId),
  );
  const template = templates.find(({ id }) => id === own[0]?.printerTemplateId);
  if (!template) return [];
  const { printTrigger, printContent } = JSON.parse(template.settings).templateSettings;
  const namesOf = (chosen: typeof maps) =>
    printers.filter(({ id }) => chosen.some(({ printerId }) => printerId === id)).map(({ name }) => name);
  const shared = namesOf(own.filter(({ departmentId }) => !departmentId)).map((name) => [name]);
  const ofDepartments = namesOf(own.filter(({ departmentId }) => departmentId));
  return [...shared, ofDepartments]
    .filter(({ length }) => length)
    .map((names) => ({
      printers: names,
      printsByHand: printTrigger === 1 || order.printsByHand,
      printsOnPayment: printTrigger === 3,
      showsAll: printContent === 1,
    }));
}

function checkCooked(
  restaurant: Restaurant,
  book: Book,
  order: Order,
  lines: Line[],
  { printers, printsByHand, printsOnPayment, showsAll }: Kitchen,
): string[] {
  const isOwn = (slip: Slip) =>
    printers.includes(slip.printer) && slip.lines.some((row) => row.trim() in ORDER_SLIPS);
  const slips = restaurant.slips.filter(isOwn);
  const failedSlips = restaurant.failedSlips.filter(isOwn);
  const { marks, product, isHeld, printedUnits } = order;
  const unitsOn = ({ lines: rows }: Slip, isReturn = false) => countUnits(rows, marks, isReturn);
  const isOnSlip = (slip: Slip) => unitsOn(slip) > 0;
  // The cook leaves out what is returned, but only if it was ordered before.
  const withoutReturned = (units: number, slip: Slip) =>
    showsAll ? units : Math.max(0, units - unitsOn(slip, true));
  const cooked = slips.reduce((units, slip) => withoutReturned(units, slip) + unitsOn(slip), 0);
  const isWanted = (line: Line) => ['None', 'Gifted'].includes(line.state) && isDue(restaurant, line);
  const least = Math.min(unitsOf(lines.filter(isWanted)), printsByHand ? printedUnits : Infinity);
  // By hand, a return comes with the next slip.
  const most = unitsOf(lines.filter(({ state }) => state !== 'Returned' || printsByHand));
  const name = `${marks[0]} ${product}, ${cooked} of ${most} on ${printers.join(' or ')}`;

  // Neither a slip by hand is repeated nor what another till has split off.
  const isLeft = ({ till, at }: Slip) =>
    printsByHand || order.splits.some((split) => split.till !== till && split.at > at);
  const failed =
    failedSlips.some((slip) => isOnSlip(slip) && wasTold(restaurant, slip, isLeft(slip))) ||
    (restaurant.has('no print service') && wasNamed(restaurant, order, lines, printers));
  const isRaced =
    (isHeld && isContested(restaurant, lines)) || (printsOnPayment && wasAddedTooLate(restaurant, lines));
  if (cooked < least && !failed && !isRaced) return [`not cooked: ${name}`];

  const isInterrupted = slips.some((slip) => isOnSlip(slip) && wasInterrupted(restaurant, slip));
  const isAccepted =
    isInterrupted ||
    isRaced ||
    isReturnUntold(restaurant, book, order, lines) ||
    (isHeld && (wasHoldLost(restaurant, order, lines) || wasRecallCut(restaurant, lines)));
  return cooked > most && !showsAll && !isAccepted ? [`cooked twice: ${name}`] : [];
}

/** The units to cook, or to leave out. Each row "3x Name" belongs to the notes that follow it. */
function countUnits(rows: string[], marks: string[], isReturn: boolean): number {
  let units = 0;
  let total = 0;
  for (const row of rows) {
    const dish = /^(\d+)x/.exec(row);
    if (dish) units = /\*\*(IADE|ZAYI|IPTAL)/.test(row) === isReturn ? Number(dish[1]) : 0;
    if (marks.some((mark) => shows(row, mark))) total += units;
  }
  return total;
}
