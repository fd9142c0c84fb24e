import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { type CallOptions, QUIET, restCalls, uri } from '../restCalls';
import type { Ticket } from './ticketTypes';

type Call = ReturnType<typeof restCalls>['call'];

const ticketCalls = restCalls('transactions', 'Ticket', QUIET);

/** A payment or a discount: what a ticket must not get twice. */
interface Addition {
  /** Of the service that the addition belongs to. */
  call: Call;
  ticketId: string;
  path: string;
  body: object;
  options?: CallOptions;
  /** The id that it has on the ticket, if it is there. */
  find: (ticket: Ticket) => string | undefined;
  remove: (id: string) => Promise<HttpResult>;
}
type Answer = HttpResult<{ id?: string; data?: string } | string | null>;

/** By ticket, what was sent last without an answer: the cloud may have it or not. */
const unanswered = new Map<string, Addition>();
const running = new Map<string, Promise<Answer>>();

/**
 * When the answer gets lost, the ticket itself tells whether the addition has arrived. If that cannot be read either,
 * the next attempt looks first. The same once more while it is on its way is a second tap.
 */
export function addOnce(addition: Addition): Promise<Answer> {
  const key = keyOf(addition);
  const answer = running.get(key) ?? add(addition).finally(() => running.delete(key));
  running.set(key, answer);
  return answer;
}

/** Whoever has read the ticket with its payments knows what has arrived; what is added then comes on top. */
export const forgetUnanswered = (ticketId: string): void => void unanswered.delete(ticketId);

async function add(addition: Addition): Promise<Answer> {
  const { call, ticketId, path, body, options } = addition;
  const earlier = unanswered.get(ticketId);
  if (earlier) {
    const found = await findOnCloud(earlier);
    if (!found.success) return found;
    const isRepeated = keyOf(earlier) === keyOf(addition);
    if (found.data && !isRepeated) {
      // The user was told that it had failed, and has chosen something else since.
      const removal = await earlier.remove(found.data);
      if (!removal.success) return removal;
    }
    unanswered.delete(ticketId);
    if (found.data && isRepeated) return found;
  }

  const answer = (await call('post', path, body, options)) as Answer;
  if (!isOutcomeUnknown(answer)) return answer;
  unanswered.set(ticketId, addition);
  const found = await findOnCloud(addition);
  if (!found.data) return answer;
  unanswered.delete(ticketId);
  return found;
}

async function findOnCloud({ ticketId, find }: Addition): Promise<HttpResult<string | null>> {
  const path = `${uri`tickets/${ticketId}`}?include=payments,discounts`;
  const answer = await ticketCalls.call<Ticket & { data?: Ticket }>('get', path);
  return answer.success ? { ...answer, data: find(answer.data.data ?? answer.data) ?? null } : answer;
}

const keyOf = ({ path, body }: Addition): string =>
  path + JSON.stringify({ ...body, processTime: undefined });
