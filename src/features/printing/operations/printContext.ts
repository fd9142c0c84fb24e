import { roundMoney } from '@/core/utils/amounts';
import { addIntegrationPlatformPrintInfo } from '@/data/integrations/orders/platformPrintInfo';
import { isDebt } from '@/data/payments/paymentKinds';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { getPaymentAmount, ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useUiStore } from '@/ui/store/uiStore';
import { type PrintSetup, toRequestTemplate } from '../printRequest';
import type { PrintTicketRequest } from '../printTicket';

/** The sale screen's state when a print is requested. */
export interface PrintContext {
  ticket: Ticket;
  selectedDepartment?: { id: string; name: string; type?: number | string } | null;
  /** The till's, whose cash drawer opens. The bill may be another hall's. */
  ownDepartmentId?: string;
  branchId?: string;
  /** Changes the ticket being edited, if that is still `ticket`. */
  setTicket: (update: (current: Ticket) => Ticket) => void;
  /** Returns the ticket as it is now, or null, after showing why, if it must not be billed any more. */
  readForBill?: (ticket: Ticket) => Promise<Ticket | null>;
  /** Prints all slips of what the kitchen lacks. Returns what is left to print with the template, or null. */
  printNewLines?: (template: PrinterTemplate) => Promise<PrintContext | null>;
  /** False once the user has left the screen or opened another ticket. */
  isStillOpen: () => boolean;
  onCloseTicket?: (isStatus: true) => Promise<unknown>;
  onNavigate?: (target: string) => void;
  /** Replaces the automatic print on hosts that print through the browser themselves. */
  onBrowserPrint?: (ticket: Ticket, templates: PrinterTemplate[]) => Promise<{ success: boolean }>;
}

export type PrintedTicket = Pick<PrintContext, 'ticket' | 'selectedDepartment'>;

export const PRINT_ERROR = 'Yazdırma sırasında bir hata oluştu.';

export const toPrintRequest = (
  { ticket, selectedDepartment }: PrintedTicket,
  setup: PrintSetup,
  template: PrinterTemplate,
): PrintTicketRequest => {
  const { remainingAmount, ...amounts } = toAmounts(ticket);
  return {
    ...setup,
    ...amounts,
    ticket: { ...addIntegrationPlatformPrintInfo(ticket), remainingAmount },
    template: toRequestTemplate(template),
    tableName: ticket.tableName,
    departmentName: selectedDepartment?.name,
    // A number of guests alone would read like a number of dishes.
    tagString: ticket.tags?.map(({ tagGroupName, tagName }) => `${tagGroupName}: ${tagName}`).join(', '),
  };
};

/**
 * The total is the discount, what is paid and what is left. So neither change nor a debt counts as paid, but an order
 * that was paid online does, although it may have no payment of its own.
 */
function toAmounts(ticket: Ticket) {
  const { tagDiscount, discount } = ticketTotals(ticket);
  const bill = Math.max(ticket.totalAmount - tagDiscount - discount, 0);
  const debt = getPaymentAmount({ payments: ticket.payments?.filter(isDebt) });
  const remainingAmount = Math.min((ticket.isPaid ? 0 : ticket.remainingAmount) + debt, bill);
  return {
    discountAmount: roundMoney(ticket.totalAmount) - roundMoney(bill),
    paymentAmount: bill - remainingAmount,
    remainingAmount,
  };
}

/** The lines as the print audit shows them. */
export const summarizeProducts = ({ products }: Ticket) => ({
  total: products.length,
  newCount: products.filter((line) => line.isNew).length,
  allProducts: products.map(({ productName, isNew, isSendDb }) => ({ name: productName, isNew, isSendDb })),
});

export const isPrinting = (): boolean => useUiStore.getState().mdlIsPrinting;

/** Sets the printing flag until this task and all others that overlap with it have ended. */
export const withPrintingFlag = (() => {
  let running = 0;
  const count = (change: number) => {
    running += change;
    useUiStore.getState().mdlSetIsPrinting(running > 0);
  };
  return <Result>(task: () => Promise<Result>): Promise<Result> => {
    count(1);
    return task().finally(() => count(-1));
  };
})();
