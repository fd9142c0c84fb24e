import type { TicketItem } from '@/data/tickets/ticketTypes';
import type { Change } from '../book';
import type { Deed } from '../deeds';
import { payAll } from './paying';
import type { Waiter } from './Waiter';

type Flag = 'isGifted' | 'isReturned' | 'isWasted' | 'isCanceled';

const isPlain = (line: TicketItem): boolean =>
  !line.isGifted && !line.isReturned && !line.isWasted && !line.isCanceled;

/** A line that has been sent and not been changed. */
export function chooseLine({ lines }: Waiter, { dice }: Deed): { line?: TicketItem; units: number } {
  const sent = lines.filter((line) => line.isSendDb && isPlain(line) && line.quantity > 0);
  const line = sent[dice % (sent.length || 1)];
  return { line, units: 1 + (Math.floor(dice / 7) % (line?.quantity ?? 1)) };
}

/** Changes units of a line, and tries again after an error if they are still there. */
const changeWith =
  (button: string, state: string, flag: Flag) =>
  async (waiter: Waiter, deed: Deed): Promise<void> => {
    const { till, book } = waiter;
    if (!(await waiter.open(deed.table))) return;
    const { line, units } = chooseLine(waiter, deed);
    const order = line && book.orderOf(line);
    if (!order || line.isNew) return;
    const change: Change = { order, state, units, till: till.name, isDone: false };
    const countDone = () =>
      waiter.lines.reduce(
        (sum, own) => sum + (own[flag] && order.marks.includes(String(own.note)) ? own.quantity : 0),
        0,
      );
    const before = countDone();
    for (let attempt = 0; attempt < 4; attempt++) {
      const own = waiter.lines.find(({ id }) => id === line.id);
      if (!own || !isPlain(own) || own.quantity !== line.quantity) return;
      if (!(await waiter.select(own, units)) || !waiter.find(button)) return;
      till.tell(` ${deed.does} ${units} of ${own.quantity} × ${own.note}`);
      if (!attempt) book.changes.push(change);
      await waiter.tap(button, { isTwice: deed.isDoubleTap });
      await waiter.settle();
      if (/Sebebi/.test(waiter.title())) {
        await waiter.tap(/^(Yanlış|Döküldü)/);
        await waiter.tap('Kaydet', { isTwice: deed.isDoubleTap });
        await waiter.settle();
      }
      if (!waiter.isOn()) return;
      const isReported = till.messages.some(
        ({ text, level }) => level === 'success' && /başarılı/.test(text),
      );
      const errors = waiter.hear();
      change.isDone = isReported || countDone() >= before + units;
      if (change.isDone) return;
      till.tell(` it did not work: ${errors.join(' | ')}`);
      if (waiter.title()) await waiter.closeDialog();
    }
  };

export const gifts = changeWith('Ikram', 'Gifted', 'isGifted');
export const returns = changeWith('Iade', 'Returned', 'isReturned');
export const wastes = changeWith('Zayi', 'Wasted', 'isWasted');
export const cancels = changeWith('Iptal', 'Canceled', 'isCanceled');

/** Takes back what was done to a line. Then the guest may pay. */
export async function takesBack(
  waiter: Waiter,
  deed: Pick<Deed, 'table' | 'dice' | 'isDoubleTap'>,
): Promise<void> {
  const { till, book } = waiter;
  if (!(await waiter.open(deed.table))) return;
  const line = waiter.lines.find((own) => !isPlain(own) && !own.isCanceled);
  const order = line && book.orderOf(line);
  if (!order || !(await waiter.select(line, 0))) return;
  const change: Change = {
    order,
    state: String(line.state),
    units: -line.quantity,
    till: till.name,
    isDone: false,
  };
  book.changes.push(change);
  till.tell(` takes back ${line.quantity} × ${line.note}, ${line.state}`);
  await waiter.tap('Iptal', { patience: 1000, isTwice: deed.isDoubleTap });
  await waiter.settle();
  change.isDone = waiter.lines.some((own) => own.id === line.id && isPlain(own));
  if (change.isDone && deed.dice % 2) await payAll(waiter, deed);
}

export async function feeCharges(waiter: Waiter, { table, dice }: Deed): Promise<void> {
  if (!(await waiter.open(table)) || !waiter.lines.length || !(await waiter.tap('Servis Ücreti'))) return;
  await waiter.tap(dice % 2 ? '%10' : 'Kuver');
  await waiter.tap('Kaydet');
  await waiter.settle();
}

export async function discounts(waiter: Waiter, { table, dice, isDoubleTap }: Deed): Promise<void> {
  if (!(await waiter.open(table)) || !waiter.lines.length) return;
  if (!(await waiter.tap('ÖDEME AL', { patience: 1000 }))) return;
  await waiter.settle();
  if (!waiter.title()) return;
  for (const key of ['1', '0']) await waiter.tap(key, { pause: 20 });
  if (!(await waiter.tap('İskonto', { patience: 2000 }))) return;
  await waiter.tap(dice % 2 ? /^% 10 İskonto/ : /^10 . Yuvarlama/);
  await waiter.tap('Kaydet', { isTwice: isDoubleTap });
  await waiter.settle();
}
