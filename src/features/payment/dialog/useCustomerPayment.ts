/*
 * Runs the payments that need a customer. If the ticket has one, the payment goes straight to
 * handleAddPayment; if not, the choice is kept in a ref while the customer selection is open, and
 * handleCustomerSelect completes it after reloading the ticket. The open and busy flags live in
 * the shared cart store, whereas the waiting payment belongs to this hook alone.
 */
import { useEffect, useRef } from 'react';
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { ButtonRole, buttonRoleControl } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import type { Customer } from '@/data/customers/customerTypes';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useOperations } from '@/features/ticket/useOperations';
import { stopIfAmountChanged } from '../flow/checkAmountDue';
import type { PaymentCustomer } from '../flow/execution/executionTypes';
import { usePaymentCartStore } from '../flow/paymentCartStore';
import type { PaymentTypeGroups } from './paymentTypeGroups';
import { cancelCustomer, showStoredTicket, type TicketActionOptions } from './ticketActions';

interface CustomerPaymentOptions extends TicketActionOptions, PaymentTypeGroups {
  handleAddPayment: (type: PaymentType, customer?: PaymentCustomer) => Promise<void>;
}

const cart = usePaymentCartStore.getState;

/** The customer of the ticket being paid, and the payments that need one. */
export function useCustomerPayment(options: CustomerPaymentOptions) {
  /** Waits for its customer, with the bill as it was when the user chose it. */
  const pending = useRef<{ type: PaymentType; ticket: Ticket } | null>(null);
  useEffect(
    () => () => {
      // A handleCustomerSelect that is still loading the ticket then finds nothing to pay.
      pending.current = null;
      // The payment may close while the choice is open, and the next user may not select customers.
      cart().setPpIsCustomerSelectOpen(false);
    },
    [],
  );

  return useOperations(options, (latest) => {
    /** Also guards payments on account, which would otherwise be booked to any customer. */
    function openCustomerSelect(): boolean {
      const canSelectCustomer = buttonRoleControl(
        ButtonRole.SelectCustomer,
        useRoleStore.getState().roleUserRole,
      );
      if (canSelectCustomer) cart().setPpIsCustomerSelectOpen(true);
      else getAlertService().warning('Cari seçme yetkiniz bulunmamaktadır.');
      // Tells payWithCustomer whether a choice can follow; without the right, no payment is left
      // waiting.
      return canSelectCustomer;
    }

    async function payWithCustomer(entry: string, type?: PaymentType): Promise<void> {
      const { ticket, handleAddPayment } = latest();
      const hasCustomer = Boolean(ticket.customerId);
      log('Payment', 'info', entry, { ticketId: ticket.id ?? 'new', hasCustomer });
      if (!type) return;
      if (hasCustomer) return handleAddPayment(type);
      // Keeps the ticket as shown now, to compare its amount with the reloaded one.
      if (openCustomerSelect()) pending.current = { type, ticket };
    }

    async function handleCustomerSelect({ id, name = '' }: Customer): Promise<void> {
      const customer = { customerId: id, customerName: name };
      cart().setPpIsCustomerSelectOpen(false);
      // No other payment may start while this one waits for the ticket.
      const isWaiting = pending.current !== null;
      if (isWaiting) cart().setPpIsProcessing(true);
      const updated = await showStoredTicket(latest(), customer);
      // Relies on the value from before the wait. Closing the selection meanwhile empties the ref,
      // and testing that instead would leave the flag set.
      if (isWaiting) cart().setPpIsProcessing(false);

      // Read again after the wait, since the payment may have been dropped during it. Emptying the
      // ref before paying keeps one choice from paying twice.
      const waiting = pending.current;
      pending.current = null;
      // Ends here if the customer was chosen without a payment, another ticket is being edited, or
      // the amount differs from the one the user saw.
      if (!waiting || !updated || stopIfAmountChanged(waiting.ticket, updated)) return;
      // Asks for the options anew, as the reload may have changed the ticket.
      await latest().handleAddPayment(waiting.type, customer);
    }

    return {
      handleOpenAccountPayment: () =>
        payWithCustomer('Open account payment initiated', latest().openAccountPaymentType),
      handleNoPaymentPayment: () =>
        payWithCustomer('No-payment payment initiated', latest().noPaymentPaymentType),
      handleOpenCustomerSelect: (): void => void openCustomerSelect(),
      handleCloseCustomerSelect: (): void => {
        // Otherwise a customer selected later for another reason would start the abandoned
        // payment.
        pending.current = null;
        cart().setPpIsCustomerSelectOpen(false);
      },
      handleCustomerSelect,
      // Passes the function, not its result, because cancelCustomer reads the ticket only after
      // the user has confirmed.
      handleCancelCustomer: (): Promise<void> => cancelCustomer(latest),
    };
  });
}
