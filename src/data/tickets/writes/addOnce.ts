import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { rememberOwnPayment } from '@/data/payments/ownPayments';
import { QUICK_READ } from '@/data/restCalls';
import { fetchTicket } from './fetchTicket';
import { joinRunning } from './runningRequests';
import { hasUnconfirmedWrite, trackWrite } from './unconfirmedWrites';
import type { Addition } from './writeTypes';

export type AdditionResult = { status: 'saved'; id?: string } | { status: 'failed'; error?: string };

const EARLIER_SAVED = 'Önceki işlem kaydedilmiş. Adisyon güncellendi.';

type Send = () => Promise<HttpResult>;

/** Adds a payment or a discount at most once, despite double taps and retries after an unknown outcome. */
export const addOnce = (addition: Addition, send: Send): Promise<AdditionResult> =>
  joinRunning(`${addition.ticketId} ${addition.request}`, () => add(addition, send));

/** Takes the text of a refusal. */
export const isAlreadyPaid = (text = ''): boolean => text.includes('already paid');

export const toRequestKey = (path: string, body: object): string =>
  path + JSON.stringify({ ...body, processTime: undefined });

/** The response is the id, or a record that holds it. */
export function toAdditionId(data: unknown): string | undefined {
  if (typeof data === 'string') return data || undefined;
  const { id, data: inner } = (data ?? {}) as { id?: string; data?: unknown };
  return id || (typeof inner === 'string' && inner) || undefined;
}

async function add(addition: Addition, send: Send): Promise<AdditionResult> {
  if (await hasUnconfirmedWrite(addition.ticketId, 'payment', 'discount')) {
    const earlier = await lookUp(addition);
    if (earlier) return earlier;
  }
  const result = await trackWrite(
    addition,
    async (settle): Promise<AdditionResult & { isUnknown?: boolean }> => {
      const response = await send();
      const id = toAdditionId(response.data);
      // A payment without an id is of no use to the caller, but may be booked. A browser that sends a payment twice gets the
      // refusal of the second one.
      const mayBeBooked = response.success ? !id : isAlreadyPaid(response.error);
      if ((addition.kind === 'payment' && mayBeBooked) || isOutcomeUnknown(response))
        return { status: 'failed', error: response.error, isUnknown: true };
      if (addition.kind === 'payment') rememberOwnPayment(addition.ticketId, id, addition.change);
      settle();
      return response.success ? { status: 'saved', id } : { status: 'failed', error: response.error };
    },
  );
  const found = result.isUnknown ? await lookUp(addition) : null;
  return found && found.status !== 'failed' ? found : result;
}

/** Returns null if no unconfirmed addition is stored, so sending is safe. */
async function lookUp({ ticketId, request }: Addition): Promise<AdditionResult | null> {
  const { ticket, found, error } = await fetchTicket(ticketId, { ...QUICK_READ, currentRequest: request });
  if (!ticket) return { status: 'failed', error };
  const same = found.find((addition) => addition.request === request);
  if (same) return { status: 'saved', id: same.serverId };
  return found.length ? { status: 'failed', error: EARLIER_SAVED } : null;
}
