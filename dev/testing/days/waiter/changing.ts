/*
 * Changes a bill at a table: gifts, returns, waste and cancellations of lines, and also fees,
 * discounts, customers, notes and printing. A deed usually opens its table first and gives up
 * quietly if that fails; `changeSome` and `printSlips` instead work on the ticket that is open.
 * Line changes run through `changeLine`, which books the change before it taps and settles
 * `isDone` from the till's messages and lines. The message list of the till is shared state, so it
 * has to be emptied before a tap whose answer matters.
 */
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { isOpen } from '../../../cloud/tickets';
import { sum } from '../audit/orders';
import { type Change, markOf } from '../book';
import type { Deed } from '../deeds';
import { customerOf, payAll } from './paying';
import type { Waiter } from './Waiter';

/**
 * `button` is what the waiter taps, `state` is what the book records, and `flag` is what the
 * changed line carries afterwards.
 */
interface LineChange {
  button: string;
  state: string;
  flag: 'isGifted' | 'isReturned' | 'isWasted' | 'isCanceled';
}

export const GIFT: LineChange = { button: 'Ikram', state: 'Gifted', flag: 'isGifted' };
export const RETURN: LineChange = { button: 'Iade', state: 'Returned', flag: 'isReturned' };
const WASTE: LineChange = { button: 'Zayi', state: 'Wasted', flag: 'isWasted' };
const CANCEL: LineChange = { button: 'Iptal', state: 'Canceled', flag: 'isCanceled' };
const CHANGES = [GIFT, RETURN, WASTE, CANCEL];

const isPlain = (line: TicketItem): boolean =>
  !line.isGifted && !line.isReturned && !line.isWasted && !line.isCanceled;

/** The waiter has tapped a button for the selected lines without waiting for what follows. */
export function noteChange({ till, book }: Waiter, button: string): void {
  for (const line of till.app?.selectedLines() ?? []) {
    const order = book.orderOf(line);
    const kind = CHANGES.find((each) => each.button === button);
    if (!order || !kind) continue;
    // On a line that was changed before, the same tap takes the change back: 3 gifted units are
    // noted as "Gifted" with -3 units. It stays undone here because nobody waits for the answer.
    const change = isPlain(line)
      ? { state: kind.state, units: line.quantity }
      : { state: String(line.state), units: -line.quantity };
    book.changes.push({ ...change, ...till.moment, order, isDone: false });
  }
}

/** The lines that have been sent and not been changed. */
const plainLines = ({ lines }: Waiter): TicketItem[] =>
  lines.filter((line) => line.isSendDb && isPlain(line) && line.quantity > 0);

export function chooseLine(waiter: Waiter, { dice }: Deed): { line?: TicketItem; units: number } {
  // One dice makes both choices. With 3 sent lines and dice 23, 23 % 3 picks the third line, and
  // of its 5 units 1 + 3 % 5 = 4 are changed. Without sent lines the index is 0 and the line
  // undefined.
  const sent = plainLines(waiter);
  const line = sent[dice % (sent.length || 1)];
  const { quantity = 1, isNew } = line ?? {};
  // "(+)" orders more of a line that has not been printed.
  return { line, units: isNew ? quantity : 1 + (Math.floor(dice / 7) % quantity) };
}

/** Changes units of a line, and tries again after an error if they are still there. Returns true once it is done. */
export async function changeLine(
  waiter: Waiter,
  { button, state, flag }: LineChange,
  line: TicketItem | undefined,
  units: number,
  isTwice = false,
): Promise<boolean> {
  const { till, book } = waiter;
  const order = line && book.orderOf(line);
  if (!order) return false;
  const change: Change = { ...till.moment, order, state, units, isDone: false };
  // Counts by the order's marks and not by line id, so changed units are found on whichever of the
  // order's lines they end up.
  const countDone = () =>
    waiter.lines.reduce(
      (sum, own) => sum + (own[flag] && order.marks.includes(markOf(own)) ? own.quantity : 0),
      0,
    );
  const before = countDone();
  for (let attempt = 0; attempt < 4; attempt++) {
    const own = waiter.lines.find(({ id }) => id === line.id);
    // Looked up afresh for each attempt. If the line is gone, already changed or of another
    // quantity, a further tap could change units a second time.
    if (!own || !isPlain(own) || own.quantity !== line.quantity) return false;
    await waiter.select(own, units);
    if (!waiter.find(button)) return false;
    till.tell(` ${button} ${units} of ${own.quantity} × ${markOf(own)}`);
    // Booked once and before the tap, so retries share this entry. If all attempts fail it stays
    // in the book with `isDone` false.
    if (!attempt) book.changes.push(change);
    // Drops old messages, so that what is read below answers this tap.
    waiter.hear();
    await waiter.press(button, { isTwice });
    if (/Sebebi/.test(waiter.title())) {
      await waiter.tap(/^(Yanlış|Döküldü|Doğum)/);
      await waiter.press('Kaydet', { isTwice });
    }
    // The till ignores taps during a slow step, and its message would be taken for the answer to the next one.
    if (!till.messages.length) await till.pause(3000);
    if (!waiter.isOn()) return false;
    // Has to be read before `hear`, which empties the whole list but returns only errors and
    // warnings.
    const isReported = till.messages.some(({ text, level }) => level === 'success' && /başarılı/.test(text));
    const errors = waiter.hear();
    // With 1 unit gifted before and 2 to gift, the order must now show at least 3.
    const isThere = countDone() >= before + units;
    // After an error, a colleague may have done it.
    change.isDone = isReported || (isThere && !errors.length);
    if (isReported || isThere) return true;
    till.tell(` it did not work: ${errors.join(' | ')}`);
    // An open dialog would hide the button from the next attempt.
    if (waiter.title()) await waiter.closeDialog();
  }
  return false;
}

/** On the ticket that is open. */
export const changeSome =
  (kind: LineChange) =>
  async (waiter: Waiter, deed: Deed): Promise<void> => {
    const { line, units } = chooseLine(waiter, deed);
    await changeLine(waiter, kind, line, units, deed.isDoubleTap);
  };

const changeWith =
  (kind: LineChange) =>
  async (waiter: Waiter, deed: Deed): Promise<void> => {
    if (await waiter.open(deed.table)) await changeSome(kind)(waiter, deed);
  };

export const gifts = changeWith(GIFT);
export const returns = changeWith(RETURN);
export const wastes = changeWith(WASTE);
export const cancels = changeWith(CANCEL);

/** Gifts all lines and closes the bill, which then owes nothing. */
export async function treats(waiter: Waiter, { table, isDoubleTap }: Deed): Promise<void> {
  const { till, book } = waiter;
  if (!(await waiter.open(table))) return;
  // The list is taken once, before the first gift; `changeLine` finds each line again by its id.
  for (const line of plainLines(waiter)) await changeLine(waiter, GIFT, line, line.quantity, isDoubleTap);
  const ticket = till.restaurant.tickets.find(({ id }) => id === waiter.ticket?.id);
  if (!ticket || waiter.due > 0 || !(await waiter.press('KAPAT', { patience: 1000 }))) return;
  const isReported = till.messages.some(({ text }) => text === 'Adisyon kapatıldı.');
  // Only a till that claims success is held to it: a bill that is still open without that message
  // is no problem here.
  if (isReported && isOpen(ticket) && !ticket.remainingAmount)
    book.problems.push(`not closed: ${ticket.ticketNumber} of ${table}, though ${till.name} says so`);
}

/** Takes back what was done to a line. Then the guest may pay. */
export async function takesBack(
  waiter: Waiter,
  deed: Pick<Deed, 'table' | 'dice' | 'isDoubleTap'>,
): Promise<void> {
  const { till, book } = waiter;
  if (!(await waiter.open(deed.table))) return;
  // Takes the first line that was gifted, returned or wasted; a cancelled one is passed over.
  const line = waiter.lines.find((own) => !isPlain(own) && !own.isCanceled);
  const order = line && book.orderOf(line);
  if (!order) return;
  await waiter.select(line);
  const change: Change = {
    ...till.moment,
    order,
    state: String(line.state),
    units: -line.quantity,
    isDone: false,
  };
  book.changes.push(change);
  till.tell(` takes back ${line.quantity} × ${markOf(line)}, ${line.state}`);
  await waiter.press('Iptal', { patience: 1000, isTwice: deed.isDoubleTap });
  // Judged by the line itself and not by a message: the same id must be plain again.
  change.isDone = waiter.lines.some((own) => own.id === line.id && isPlain(own));
  if (change.isDone && deed.dice % 2) await payAll(waiter, deed);
}

export async function feeCharges(waiter: Waiter, { table, dice }: Deed): Promise<void> {
  if (!(await waiter.open(table)) || !waiter.lines.length || !(await waiter.tap('Servis Ücreti'))) return;
  await waiter.tap(dice % 2 ? '%10' : 'Kuver');
  await waiter.press('Kaydet');
}

const DISCOUNTS = ['7', '10', '12.5', '33'];
const OFFERS = [/^% [\d.,]+ İskonto/, /^[\d.,]+ . Yuvarlama/, /^[\d.,]+ . Otomatik Yuvarlama/];

export async function discounts(waiter: Waiter, { table, dice, isDoubleTap }: Deed): Promise<void> {
  // Where guests split the payment on the terminal, the button charges them.
  if (waiter.till.pavo?.IsPartial || !(await waiter.open(table)) || !waiter.lines.length) return;
  // Without a title no dialog has opened, and the digits below would have nowhere to go.
  if (!(await waiter.press('ÖDEME AL', { patience: 1000 })) || !waiter.title()) return;
  for (const key of DISCOUNTS[dice % 4] ?? '') await waiter.tap(key, { pause: 20 });
  if (!(await waiter.tap('İskonto', { patience: 2000 }))) return;
  // The two remainders vary separately: dice 5 types "10" (5 % 4 = 1) and takes the automatic
  // rounding (5 % 3 = 2).
  await waiter.tap(OFFERS[dice % 3] ?? '', { patience: 2000 });
  await waiter.press('Kaydet', { isTwice: isDoubleTap });
}

/** Takes the customer off the bill, or puts one on it. */
export async function customerChanges(
  waiter: Waiter,
  { table, dice }: Pick<Deed, 'table' | 'dice'>,
): Promise<void> {
  if (!(await waiter.open(table))) return;
  if (waiter.find('Cari Iptal')) await waiter.press('Cari Iptal');
  else if (await waiter.press('Cari Sec', { patience: 1000 })) await waiter.press(customerOf(dice));
}

export async function notes(
  waiter: Waiter,
  { no, table, isDoubleTap }: Pick<Deed, 'no' | 'table' | 'isDoubleTap'>,
): Promise<void> {
  const { till, book } = waiter;
  if (!(await waiter.open(table))) return;
  const ticketId = waiter.ticket?.id;
  if (!ticketId || !(await waiter.press('Adisyon Notu'))) return;
  const text = `alerji ${no}`;
  await waiter.type(text);
  // The moment is taken before the tap. The note is booked even without a confirmation, and
  // `isSaved` tells the two cases apart.
  const note = { ...till.moment, text, ticketId };
  await waiter.press('Ekle', { isTwice: isDoubleTap });
  const isSaved = till.messages.some((message) => message.text === 'Adisyon notu kaydedildi.');
  book.notes.push({ ...note, isSaved });
}

/** Prints the bill, which locks it, or the order slips if none prints by itself. */
export async function billRequests(waiter: Waiter, { table, dice }: Deed): Promise<void> {
  if (!(await waiter.open(table)) || !waiter.lines.length) return;
  if (dice % 3 && waiter.till.restaurant.has('order slips print by hand')) return printSlips(waiter);
  if (await waiter.press('Yazdır', { patience: 1000 })) await waiter.press('Hesap', { patience: 1000 });
}

/** Prints the order slips by hand. They show what this till has sent. */
export async function printSlips(waiter: Waiter): Promise<void> {
  const { till, book } = waiter;
  waiter.hear();
  for (const slip of ['Mutfak Fişi', 'Bar Fişi']) {
    const isAsked = await waiter.press('Yazdır', { isCareful: true });
    if (!isAsked || !(await waiter.press(slip, { isCareful: true }))) return;
    // Any error or warning ends the printing before units are counted, even if the first slip went
    // through.
    if (waiter.hear().length) return;
  }
  for (const order of book.orders.filter((each) => each.till === till.name && !each.splits.length)) {
    const lines = waiter.linesOf(order).filter((line) => !line.isReturned && !line.isWasted);
    // The count never shrinks: if 3 units were printed and the lines now hold 2, it stays 3.
    order.printedUnits = Math.max(order.printedUnits, sum(lines.map(({ quantity }) => quantity)));
  }
}
