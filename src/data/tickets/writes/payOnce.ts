import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { rememberOwnPayment } from '@/data/payments/ownPayments';
import { QUICK_READ } from '@/data/restCalls';
import { fetchTicket } from './fetchTicket';
import { joinRunning } from './runningRequests';
import { hasUnconfirmedWrite, trackWrite } from './unconfirmedWrites';
import type { PaymentWrite } from './writeTypes';

export type BookingResult = { status: 'saved'; id: string } | { status: 'failed'; error?: string };

/**
 * Books a payment at most once, despite double taps and retries after an unknown outcome. `prepare` runs last, because
 * the till may take seconds to persist the payment. If it returns something, that is the result, and nothing is sent.
 */
export const payOnce = <Obstacle = never>(
  payment: PaymentWrite,
  send: () => Promise<HttpResult>,
  prepare?: () => Promise<Obstacle | null>,
): Promise<BookingResult | Obstacle> =>
  joinRunning(`${payment.ticketId} ${payment.request}`, () => pay(payment, send, prepare));

/** Takes the text of a refusal. */
export const isAlreadyPaid = (text = ''): boolean => text.includes('already paid');

/** The response is the id, or a record that holds it. */
export function toStoredId(data: unknown): string | undefined {
  if (typeof data === 'string') return data || undefined;
  const { id, data: inner } = (data ?? {}) as { id?: string; data?: unknown };
  return id || (typeof inner === 'string' && inner) || undefined;
}

async function pay<Obstacle>(
  payment: PaymentWrite,
  send: () => Promise<HttpResult>,
  prepare: () => Promise<BookingResult | Obstacle | null> = () => findEarlier(payment),
): Promise<BookingResult | Obstacle> {
  let isUnknown = false;
  const result = await trackWrite(payment, async (settle): Promise<BookingResult | Obstacle> => {
    const obstacle = await prepare();
    if (obstacle) {
      settle();
      return obstacle;
    }
    const response = await send();
    const id = toStoredId(response.data);
    // A payment without an id is of no use to the caller, but may be booked. A browser that sends a payment twice gets the
    // refusal of the second one.
    isUnknown = isOutcomeUnknown(response) || (response.success ? !id : isAlreadyPaid(response.error));
    if (!isUnknown) {
      rememberOwnPayment(payment.ticketId, id, payment.change);
      settle();
    }
    return response.success && id ? { status: 'saved', id } : { status: 'failed', error: response.error };
  });
  const found = isUnknown ? await lookUp(payment) : null;
  return found?.status === 'saved' ? found : result;
}

/** Returns null if no earlier payment of the ticket turns out to be stored, so sending is safe. */
const findEarlier = async (payment: PaymentWrite): Promise<BookingResult | null> =>
  (await hasUnconfirmedWrite(payment.ticketId, 'payment')) ? lookUp(payment) : null;

async function lookUp({ ticketId, request }: PaymentWrite): Promise<BookingResult | null> {
  const { ticket, found } = await fetchTicket(ticketId, { ...QUICK_READ, currentRequest: request });
  const same = found.find((payment) => payment.request === request);
  if (same) return { status: 'saved', id: same.serverId };
  const isUnknown = !ticket || found.length > 0 || (await hasUnconfirmedWrite(ticketId, 'payment'));
  return isUnknown ? { status: 'failed' } : null;
}
