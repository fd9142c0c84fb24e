import { registerSandboxModeProvider } from '@/core/http/demoMode';
import { httpService } from '@/core/http/httpService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { completedPayments } from '@/features/payment/terminal/model/paymentData';
import { PavoService } from '@/features/payment/terminal/pavoService';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { readOrder } from '@/features/payment/terminal/sale/buildSale';
import type { BookingOutcome } from '@/features/payment/terminal/service/PavoReporter';
import { startTicket } from '@/features/ticket/sending/ticketOperation';
import { answer } from '../answers';
import { makeLine, makeTicket } from '../tickets';
import { attachTerminal } from './terminal';

/** Puts a ticket of 100 lira on the screen. */
export const editTicket = (id?: string, fields: Partial<Ticket> = {}): void =>
  startTicket(
    makeTicket({
      id,
      products: [makeLine({ price: 100 })],
      totalAmount: 100,
      remainingAmount: 100,
      ...fields,
    }),
  );

export const pendingPayment = () => usePavoStore.getState().pavoPendingPayment;

/** The terminal service with ticket "a" on the screen, a stand-in terminal, and callbacks that record. */
export function startTerminalTill(settings?: Partial<PavoSettings>) {
  registerSandboxModeProvider(() => false);
  jest.spyOn(httpService, 'get').mockResolvedValue(answer(41));
  jest.spyOn(httpService, 'put').mockResolvedValue(answer());
  usePaymentCartStore.getState().resetPaymentPage();
  editTicket('a');

  const till = {
    terminal: attachTerminal(settings),
    service: new PavoService(),
    /** Ticket id and amount of each booked payment. */
    booked: [] as string[],
    errors: [] as string[],
    /** The cloud's response to a booking. */
    acceptBooking: async (): Promise<BookingOutcome> => 'booked',
    // Reads `till.service` at the moment of the call, so after `restart` it pays through the new
    // service.
    pay: (ticketId = 'a') => till.service.takePayment(readOrder(ticketId, 2, [])),
    /** Replaces the service; the store keeps the pending payment. */
    restart(): void {
      till.service = new PavoService();
      till.service.setCallbacks({
        onPaymentError: (code, message) => till.errors.push(`${code} ${message}`),
        async onPartialPaymentControl(data, { ticketId }) {
          // Looked up on each booking, so a test can replace `till.acceptBooking` to change the
          // outcome midway.
          const outcome = await till.acceptBooking();
          // Any other outcome goes back to the service unchanged, and nothing is recorded.
          if (outcome !== 'booked') return outcome;
          // A payment with a `ConvertedTotal` of 100 on ticket "a" becomes "a 100".
          till.booked.push(
            ...completedPayments(data).map((payment) => `${ticketId} ${payment.ConvertedTotal}`),
          );
          return 'booked';
        },
      });
    },
  };
  // The service created in the literal has no callbacks yet; this first call swaps it for one that
  // records.
  till.restart();
  return till;
}
