import type { HttpResult } from '@/core/http/httpTypes';
import { createProcessTime } from '@/core/utils/dates';
import { type CallOptions, QUIET, restCalls, uri } from '../restCalls';
import type { Ticket } from './ticketTypes';
import { type TicketCreateRequest, toCreateRequest } from './ticketWire';
import { fetchTicket, requestTicket } from './writes/fetchTicket';

const { call, done } = restCalls('transactions', 'Ticket');

/** `productIds` are in the order of the lines sent. */
export interface CreatedTicket {
  ticketId?: string;
  productIds?: string[] | null;
}

export const ticketService = {
  /** Includes payments, discounts and tags, and resolves the ticket's unconfirmed writes. */
  getTicketById: async (ticketId: string, options?: CallOptions): Promise<Ticket | null> =>
    (await fetchTicket(ticketId, options)).ticket,
  getTicketWithId: async (ticketId: string, includeDetails = false): Promise<Ticket | null> => {
    const read = includeDetails ? fetchTicket : requestTicket;
    return (await read(ticketId, QUIET)).ticket;
  },
  /** Returns the ticket with the server's ids, or null on failure. Not safe to retry; `storeTicket` is. */
  createTicket: async (ticket: Ticket): Promise<Ticket | null> => {
    const result = await postTicket(toCreateRequest(ticket));
    if (!result.success || !result.data?.ticketId) return null;
    const { ticketId, productIds } = result.data;
    return {
      ...ticket,
      id: ticketId,
      products: ticket.products.map((line, index) => ({
        ...line,
        id: productIds?.[index] || line.id,
        isSendDb: true,
        isNew: false,
      })),
    };
  },
  updateTicket: async (ticketId: string, changes: Partial<Ticket>): Promise<Ticket | null> =>
    (await call<Ticket>('put', uri`tickets/${ticketId}`, changes)).data ?? null,
  closeTicket: async (ticketId: string, printReceipt = false) =>
    (await postClose(ticketId, printReceipt)).success,
  lockTicket: (ticketId: string) => changeTicketLocked(ticketId, true),
  unlockTicket: (ticketId: string) => changeTicketLocked(ticketId, false),
  changeTicketLocked,
  /** Moves the ticket to its department's pending list. */
  holdTicket: async (ticketId: string, departmentId: string): Promise<boolean> =>
    Boolean(departmentId) && (await postHold(ticketId, departmentId)).success,
  cancelTicket: async (ticketId: string) => (await patchCancel(ticketId)).success,
  recallPendingTicket: async (ticketId: string): Promise<Ticket | null> =>
    (await postRecall(ticketId)).data ?? null,
  /** Reopens a closed ticket. */
  getBackTicketWithId: async (ticketId: string) => (await patchGetBack(ticketId)).success,
  addTicketNote: (ticketId: string, note: string) =>
    done('put', uri`tickets/${ticketId}/note`, { note, processTime: createProcessTime() }),
};

/** Returns the full result, so the caller can distinguish a refusal from an unknown outcome. */
export async function postTicket(request: TicketCreateRequest): Promise<HttpResult<CreatedTicket | null>> {
  const { departmentId, businessDate, products } = request;
  if (!departmentId) return refuseCreate('departmentId eksik');
  if (!businessDate) return refuseCreate('businessDate eksik');
  if (!products.length) return refuseCreate('products bos');
  const path = uri`department/${departmentId}/ticketsv3`;
  const result = await call<CreatedTicket | null>('post', path, request);
  if (!result.success || !result.data?.ticketId) {
    const reason = result.success ? 'ticketId donmedi' : result.error || 'Bilinmeyen hata';
    console.warn(`[ticketService.createTicket] API basarisiz: ${reason}`);
  }
  return result;
}

/** Returns the full result, like `postTicket`. */
export const postClose = (ticketId: string, printReceipt = false) =>
  call('post', uri`tickets/${ticketId}/close`, { printReceipt });

/** Returns the full result, like `postTicket`. */
export const postHold = (ticketId: string, departmentId: string) =>
  call('post', uri`department/${departmentId}/tickets/update-ticket-status`, { ticketId, status: 'Pending' });

/** Returns the full result, like `postTicket`. */
export const postRecall = (ticketId: string) => call<Ticket>('post', uri`tickets/${ticketId}/recall`, {});

/** Returns the full result, like `postTicket`. */
export const patchCancel = (ticketId: string) =>
  call('patch', uri`tickets/${ticketId}/cancel?processTime=${createProcessTime()}`, {});

/** Returns the full result, like `postTicket`. */
export const patchGetBack = (ticketId: string, options?: CallOptions) =>
  call('patch', uri`tickets/${ticketId}/get-back?processTime=${createProcessTime()}`, null, options);

function refuseCreate(error: string): HttpResult<never> {
  console.warn(`[ticketService.createTicket] ${error} — ticket olusturulamadi.`);
  return { success: false, status: 400, error };
}

function changeTicketLocked(ticketId: string, lockedStatus: boolean): Promise<boolean> {
  return done('patch', uri`tickets/${ticketId}/ticket-locked`, {
    lockedStatus,
    processTime: createProcessTime(),
  });
}
