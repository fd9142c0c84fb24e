/*
 * Reads a branch's kitchen tickets and sends changes of product status, product step and ticket
 * status, each answered in the `KitchenScreenResponse` shape. The read accepts either a bare list
 * or a record around one. The three writes share `write`, whose `data` is null, so the caller
 * learns whether the change was accepted but gets no tickets back.
 */
import { forBranch, restCalls, uri } from '@/data/restCalls';
import type { KitchenScreenResponse, KitchenTicket } from '../kitchenTypes';

interface ProductStatusChange {
  ticketProductIds: string[];
  preparationStatus: 'Prepared' | 'Preparing';
}

interface ProductStepChange {
  ticketId: string;
  ticketProductIds: string[];
  stepId: string;
}

const { call } = restCalls('transactions', 'KitchenScreen');

/** No call throws. Check `isSuccessful`: a write without a response still has `statusCode` 200. */
export const kitchenScreenService = {
  getKitchenScreenTickets,
  changeProductStatus: (branchId: string, body: ProductStatusChange) =>
    write('patch', 'tickets/products/preparation-status', branchId, body),
  changeProductStep: (branchId: string, body: ProductStepChange) =>
    write('patch', 'tickets/products/update-step', branchId, body),
  updateTicketStatus: (branchId: string, departmentId: string, body: { ticketId: string; status: string }) =>
    write('post', uri`department/${departmentId}/tickets/update-ticket-status`, branchId, body),
};

async function getKitchenScreenTickets(branchId: string): Promise<KitchenScreenResponse> {
  const { data, status, success } = await call<KitchenTicket[] | Partial<KitchenScreenResponse> | null>(
    'get',
    'kitchen-screen-tickets?bypassIntegrationCheck=true',
    undefined,
    forBranch(branchId),
  );
  // A bare list has no verdict of its own, so the outcome of the HTTP call fills the other fields.
  if (Array.isArray(data)) return { data, statusCode: status || 200, message: '', isSuccessful: success };
  // What the record says goes before the HTTP outcome: `{ isSuccessful: false }` received with
  // status 200 is a failure. Without a list, `data` is empty rather than null, so look at
  // `isSuccessful` before concluding that the kitchen has no tickets.
  return {
    data: data?.data ?? [],
    statusCode: data?.statusCode ?? status,
    message: data?.message ?? '',
    isSuccessful: data?.isSuccessful ?? success,
  };
}

async function write(
  verb: 'patch' | 'post',
  path: string,
  branchId: string,
  body: object,
): Promise<KitchenScreenResponse> {
  const { data, status, success } = await call<Partial<KitchenScreenResponse> | null>(
    verb,
    path,
    body,
    forBranch(branchId),
  );
  // The cloud can also refuse inside a response with status 200.
  const isSuccessful = success && data?.isSuccessful !== false;
  // A body without the flag counts as accepted. After a refusal inside a 200 response,
  // `statusCode` is still 200.
  return { data: null, statusCode: status || 200, message: '', isSuccessful };
}
