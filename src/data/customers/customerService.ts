/*
 * Lists customers and changes which customer a ticket has. `readCustomers` does the reading and
 * keeps the full result, which `getCustomers` reduces to a plain array. The three ticket methods
 * all go through `changeCustomer` and differ in the customer id and the log texts they pass.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { findList, toList } from '@/core/http/toList';
import { createProcessTime } from '@/core/utils/dates';
import { withList } from '../lists';
import { logged, QUIET, restCalls, uri, withCount } from '../restCalls';
import type { Customer } from './customerTypes';

const { call, done } = restCalls('transactions', 'Customer');

/**
 * Requests a single page of 1000. `filterFor` appends further parameters with `&`, so this text
 * must keep its `?`.
 */
const ALL = 'definitions/customers?PaginationQuery.PageNumber=1&PaginationQuery.PageSize=1000';

export const customerService = {
  // A failure without data looks like an empty list here. Use `readCustomers` where the difference
  // matters.
  getCustomers: async (search?: string): Promise<Customer[]> => (await readCustomers(search)).data ?? [],
  assignCustomerToTicket: (ticketId: string, newCustomerId: string) =>
    changeCustomer(ticketId, newCustomerId, "Müşteri ticket'a atandı", 'Müşteri atama başarısız'),
  updateTicketCustomer: (ticketId: string, newCustomerId: string) =>
    changeCustomer(
      ticketId,
      newCustomerId,
      'Ticket müşterisi güncellendi',
      'Ticket müşterisi güncelleme başarısız',
    ),
  // Null is sent as the new customer id, which takes the customer off the ticket.
  cancelCustomer: (ticketId: string) =>
    changeCustomer(ticketId, null, 'Ticket müşterisi kaldırıldı', 'Ticket müşterisi kaldırma başarısız'),
};

/** Returns the full result, so callers can distinguish a failure from an empty list. */
export async function readCustomers(search?: string): Promise<HttpResult<Customer[]>> {
  const texts = logged('Müşteri listesi alındı', 'Müşteri listesi alınamadı', {
    ...QUIET,
    logData: { search },
    successData: withCount({ search }),
    expects: findList,
  });
  // Derives the display fields. Without `fullName` and `name`, the first name "Ece" and no last
  // name give "Ece ", trimmed to "Ece". A customer with no name at all gets an empty string, not
  // undefined.
  return withList(await call('get', ALL + filterFor(search), undefined, texts), (response) =>
    toList<Customer>(response).map((customer) => ({
      ...customer,
      name:
        customer.fullName || customer.name || `${customer.firstName ?? ''} ${customer.lastName ?? ''}`.trim(),
      phone: customer.phoneNumber || customer.phone || '',
    })),
  );
}

/** Digits only search by phone number; anything else searches by name. */
function filterFor(search?: string): string {
  if (!search) return '';
  // "0532" is a phone search. "0532 1" and "+90" contain other characters, so they search by name.
  const kind = /^\d+$/.test(search) ? 'Filter.IsPhoneNumberFilter' : 'Filter.IsNameFilter';
  return `&${kind}=true${uri`&Filter.Value=${search}`}`;
}

/**
 * `newCustomerId` goes into the body as it is, null included, while the log data holds undefined
 * instead of null.
 */
const changeCustomer = (ticketId: string, newCustomerId: string | null, success: string, failure: string) =>
  done(
    'patch',
    uri`tickets/${ticketId}/change-customer`,
    { newCustomerId, processTime: createProcessTime() },
    logged(success, failure, { logData: { ticketId, customerId: newCustomerId ?? undefined } }),
  );
