import { log } from '@/core/log/logService';
import { errorText } from '@/core/utils/errors';
import { useGiftReasonsQuery, useVoidReasonsQuery, useWasteReasonsQuery } from '@/data/reasons/reasonQueries';
import { sameLine } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { showFailure } from '@/ui/feedback/showFailure';
import type { SaleDepartment } from '../departmentStore';
import { reportTo } from '../report';
import { isOneOf } from './changeLines';

type Show = (isShown: boolean) => void;

export interface LineActionOptions {
  ticket: Ticket;
  selectedDepartment?: SaleDepartment | null;
  selectedTicketItems: TicketItem[];
  setTicket: (ticket: Ticket | ((current: Ticket) => Ticket)) => void;
  setSelectedTicketItems: (lines: TicketItem[] | ((current: TicketItem[]) => TicketItem[])) => void;
  setShowProductActions: Show;
  setShowEditProductModal: Show;
  setShowExtraFeatureModal: Show;
  setShowChangePriceModal: Show;
  setShowChangeQuantityModal: Show;
  setShowGiftModal: Show;
  setShowVoidModal: Show;
  setShowWasteModal: Show;
  canSplitItems: () => boolean;
  triggerTicketChange?: () => void;
  onNavigate?: (route: string, params?: object) => void;
  defaultCurrencyId?: string;
  /** Prints the receipt and leaves the screen, as after a payment. */
  closePaidTicket?: (ticket: Ticket) => Promise<void>;
}

/** Returns the options of the latest render. */
export type Latest = () => LineActionOptions;

export const report = reportTo('TicketItem');

/** Shows the error's own message if it has one, else `text`. */
export function reportError(entry: string, text: string, data: object, error: unknown): void {
  log('TicketItem', 'error', entry, { ...data, error: errorText(error) });
  showFailure(error, text);
}

const REASONS = { gift: useGiftReasonsQuery, void: useVoidReasonsQuery, waste: useWasteReasonsQuery };

/** If the reasons cannot be read, the action continues without asking for one. */
export const hasReasons = (kind: keyof typeof REASONS): Promise<boolean> =>
  REASONS[kind].fetch().then(
    (reasons) => reasons.length > 0,
    () => false,
  );

/** Opens the dialog for what was selected when its button was tapped. Another line may have been tapped since. */
export function openReasons(
  options: LineActionOptions,
  dialog: 'setShowGiftModal' | 'setShowVoidModal' | 'setShowWasteModal',
): void {
  options.setSelectedTicketItems((selection) =>
    options.selectedTicketItems.flatMap((chosen) => {
      const line = selection.find((own) => sameLine(own, chosen));
      return line ? { ...line, stateQuantity: chosen.stateQuantity } : [];
    }),
  );
  options.triggerTicketChange?.();
  options[dialog](true);
}

/** Lines that were selected while an action ran stay so, for the next one. */
export function deselect({ selectedTicketItems, setSelectedTicketItems }: LineActionOptions): void {
  const isDone = isOneOf(selectedTicketItems);
  setSelectedTicketItems((selection) => selection.filter((line) => !isDone(line)));
}

export const sentIds = (lines: TicketItem[]): string[] =>
  lines.flatMap((line) => (line.isSendDb && line.id) || []);
