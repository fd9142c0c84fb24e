import { getAlertService } from '@/core/ports/alertService';
import { type Ticket, type TicketItem, TicketItemState } from '@/data/tickets/ticketTypes';
import { removeCustomer } from '@/features/payment/flow/customerDebt';
import { changeLines } from '@/features/ticket/lines/changeLines';
import { applyLocalGift, stateFlags } from '@/features/ticket/lines/lineStates';
import { textOf } from '@/features/ticket/report';
import { withTicketLock } from '@/features/ticket/saleVisit';
import type { SaleOptions } from './saleOptions';

const NO_CUSTOMER = { customerId: undefined, customerName: undefined };

/** Small changes of the ticket being edited. The local line states leave the totals to the caller. */
export function ticketEdits(latest: () => SaleOptions) {
  const update = (changes: Partial<Ticket>) => latest().setTicket((ticket) => ({ ...ticket, ...changes }));
  const updateLines = (ids: string[], changes: Partial<TicketItem>) =>
    latest().setTicket((ticket) => changeLines(ticket, hasIdIn(ids), () => changes));

  async function cancelCustomer(): Promise<void> {
    const { ticket } = latest();
    try {
      const isRemoved = await removeCustomer(ticket);
      if (isRemoved && latest().ticket.id === ticket.id) update(NO_CUSTOMER);
    } catch (error) {
      getAlertService().error(textOf(error));
    }
  }

  return {
    onPackageCustomerNameChange: (customerName: string): void => update({ customerName }),
    onPackagePhoneNumberChange: (phoneNumber: string): void => update({ phoneNumber }),
    onPackageAddressChange: (address: string): void => update({ address }),
    onCancelCustomer: (): Promise<void> => withTicketLock(cancelCustomer),
    localGiftAction: (ids: string[], reasonId?: string, reason = ''): void =>
      latest().setTicket((ticket) => applyLocalGift(ticket, hasIdIn(ids), reason, reasonId)),
    localVoidAction: (ids: string[], reasonId?: string, voidReason = ''): void =>
      updateLines(ids, { ...stateFlags(TicketItemState.Returned), voidReason, reasonId }),
    localWasteAction: (ids: string[], reasonId?: string, wasteReason = ''): void =>
      updateLines(ids, { ...stateFlags(TicketItemState.Wasted), wasteReason, reasonId }),
  };
}

const hasIdIn = (ids: string[]) => (line: TicketItem) =>
  ids.some((id) => id === line.id || id === line.transactionId);
