/*
 * Builds the handlers for small edits of the open ticket: its contact fields, its customer and the
 * state of its lines. They write through the `setTicket` of the options that `latest` returns at
 * that moment, and with an updater function, so an edit builds on the current ticket and not on a
 * captured one.
 */
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { removeCustomer } from '@/features/payment/flow/customerDebt';
import { changeLines } from '@/features/ticket/lines/changeLines';
import { type LineState, toStateFields } from '@/features/ticket/lines/lineStates';
import { withTicketLock } from '@/features/ticket/saleVisit';
import { showFailure } from '@/ui/feedback/showFailure';
import type { SaleOptions } from './saleOptions';

/**
 * The keys must be present: spreading an object without them would keep the old customer.
 */
const NO_CUSTOMER = { customerId: undefined, customerName: undefined };

/** Small changes of the ticket being edited. The local line states leave the totals to the caller. */
export function ticketEdits(latest: () => SaleOptions) {
  const update = (changes: Partial<Ticket>) => latest().setTicket((ticket) => ({ ...ticket, ...changes }));
  const applyLocally =
    (state: LineState['state']) =>
    (ids: string[], reasonId?: string, reason?: string): void =>
      latest().setTicket((ticket) =>
        changeLines(ticket, hasIdIn(ids), () => toStateFields({ state, reasonId, reason })),
      );

  async function cancelCustomer(): Promise<void> {
    const { ticket } = latest();
    try {
      const isRemoved = await removeCustomer(ticket);
      // Another ticket may have been opened during the request, so the id is compared again before
      // anything is cleared.
      if (isRemoved && latest().ticket.id === ticket.id) update(NO_CUSTOMER);
    } catch (error) {
      showFailure(error, 'Cari iptal edilemedi');
    }
  }

  return {
    onPackageCustomerNameChange: (customerName: string): void => update({ customerName }),
    onPackagePhoneNumberChange: (phoneNumber: string): void => update({ phoneNumber }),
    onPackageAddressChange: (address: string): void => update({ address }),
    onCancelCustomer: (): Promise<void> => withTicketLock(cancelCustomer),
    localGiftAction: applyLocally('Gifted'),
    localVoidAction: applyLocally('Returned'),
    localWasteAction: applyLocally('Wasted'),
  };
}

/**
 * Matches either kind of id, so a list may mix them.
 */
const hasIdIn = (ids: string[]) => (line: TicketItem) =>
  ids.some((id) => id === line.id || id === line.transactionId);
