/*
 * Gives the sale screen its handlers and checks for the whole ticket, bound to one visit. Each of
 * them calls `latest()` when it is used, so it works on the options of that moment and not on
 * those of an earlier render. While mounted, the hook also passes ticket copies from resolved
 * writes to the till.
 */
import { useEffect } from 'react';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { onWritesResolved } from '@/data/tickets/writes/fetchTicket';
import { getSaleTerminal } from '../saleTerminal';
import { useSaleVisit } from '../saleVisit';
import { type OptionsSource, readOptions, useOperations } from '../useOperations';
import { cancelTicket } from './cancelTicket';
import { holdTicket } from './holdTicket';
import { showCloudCopy } from './reloadTicket';
import { saveTicket } from './saveTicket';
import { sendTicket } from './sendTicket';
import type { TicketOperationOptions } from './ticketOperation';
import { unlockTicket } from './unlockTicket';

/** The sale screen's operations on the whole ticket. */
export function useTicketOperations(options: OptionsSource<TicketOperationOptions>) {
  const visit = useSaleVisit();
  // The returned function ends the subscription on unmount. No dependencies are needed, as the
  // callback uses nothing from the render.
  useEffect(() => onWritesResolved((copy) => void showCloudCopy(copy)), []);
  const readOperation = () => ({ ...readOptions(options), visit });
  return useOperations(readOperation, (latest) => ({
    /** `isStatus` is true when another operation, such as a print, closes the ticket; the lock is then ignored. */
    handleCloseTicket: (isStatus?: unknown, ticketOverride?: Ticket): Promise<void> => {
      const operation = latest();
      // Compared with true because a press handler may pass its event as the first argument, which
      // must not count as a status.
      return sendTicket({ ...operation, ticket: ticketOverride ?? operation.ticket }, isStatus === true);
    },
    handleSaveTicket: (): Promise<string | null> => saveTicket(latest()),
    handleHoldTicket: (): Promise<void> => holdTicket(latest()),
    handleCancelTicket: (): Promise<void> => cancelTicket(latest()),
    handleUnlockTicket: (): Promise<void> => unlockTicket(latest()),
    // With `ignoreEmpty`, a ticket without lines passes, but payments and discounts still block
    // it.
    cancelTicketControl: (ignoreEmpty = false): boolean => isCancellable(latest().ticket, ignoreEmpty),
    sendProductControl: (): boolean => latest().ticket.products.some((line) => line.isSendDb),
    newProductControl: (): boolean => hasUnsentLines(latest().ticket),
    newLineControl: (): boolean => hasUnsentLines(latest().ticket),
  }));
}

/**
 * False for a ticket without lines.
 */
const hasUnsentLines = ({ products }: Ticket): boolean => products.some((line) => !line.isSendDb);

/** Payments and discounts must be cancelled first. */
export const isCancellable = (ticket: Ticket, ignoreEmpty = false): boolean =>
  !ticket.isPaid &&
  !ticket.discounts?.length &&
  !ticket.payments?.length &&
  (ignoreEmpty || ticket.products.length > 0) &&
  !(getSaleTerminal().canUsePavo() && (ticket.cancelPayments?.length ?? 0) > 1);
