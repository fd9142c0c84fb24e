/*
 * Keeps track of which ticket lines are selected and handles the plus and minus keys. The ticket
 * and the selection each hold their own copy of a line, so a change is written to both. A step
 * takes one of two paths: on a stored line that is not new it picks how many units are meant, and
 * on other lines it changes the quantity itself. The second path shows the new quantity first and
 * puts another one in its place if sending ends differently.
 */
import { log } from '@/core/log/logService';
import { clamp } from '@/core/utils/amounts';
import { hasUnit } from '@/data/menu/unitConversion';
import { isLineInState, sameLine } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { refuseWhileBusy } from '../saleVisit';
import { type OptionsSource, useOperations } from '../useOperations';
import { changeLines, isOneOf } from './changeLines';
import { report } from './lineAction';
import { sendQuantity, toSentLine, withLineQuantity, withQuantity } from './lineQuantity';

interface LineSelectionOptions {
  isLocked: boolean;
  ticket: Ticket;
  selectedTicketItems: TicketItem[];
  setSelectedTicketItems: (lines: TicketItem[] | ((current: TicketItem[]) => TicketItem[])) => void;
  setTicket: (ticket: Ticket | ((current: Ticket) => Ticket)) => void;
  triggerTicketChange: () => void;
  onNumpadClear?: () => void;
}

/** Line selection, and the plus and minus keys for a single selected line. */
export const useTicketItemSelection = (options: OptionsSource<LineSelectionOptions>) =>
  useOperations(options, createSelection);

const createSelection = (latest: () => LineSelectionOptions) => ({
  handleTicketItemSelect: (line: TicketItem): void => {
    const options = latest();
    if (options.isLocked) return;
    // Decided once, before either update, so that the selection and the ticket get the same
    // answer.
    const isSelected = !options.selectedTicketItems.some((entry) => sameLine(entry, line));
    options.setSelectedTicketItems((selection) => {
      // The line is taken out even when it is being selected, so it cannot be in the selection
      // twice; a selected line goes to the end.
      const others = selection.filter((entry) => !sameLine(entry, line));
      const entries = isSelected ? [...others, { ...line, isSelected }] : others;
      return entries.map((entry) => ({ ...entry, stateQuantity: 0 }));
    });
    options.setTicket((ticket) => {
      // A change of selection resets the chosen units, so the basket must stop showing them.
      const whole = changeLines(ticket, hasChosenPart, () => ({ stateQuantity: 0 }));
      return changeLines(whole, isOneOf([line]), () => ({ isSelected }));
    });
    options.onNumpadClear?.();
    options.triggerTicketChange();
    const about = { itemId: line.id || line.transactionId, productName: line.productName };
    log('TicketItem', 'info', 'Ticket item selection toggled', about);
  },
  handleIncreaseQuantity: () => stepQuantity(latest(), 1),
  handleDecreaseQuantity: () => stepQuantity(latest(), -1),
  clearTicketItemSelection: (): void => {
    const { setTicket, setSelectedTicketItems } = latest();
    setTicket((ticket) => ({
      ...ticket,
      products: ticket.products.map((line) => ({ ...line, isSelected: false })),
    }));
    setSelectedTicketItems([]);
  },
});

const hasChosenPart = (line: TicketItem): boolean => Boolean(line.stateQuantity);

async function stepQuantity(options: LineSelectionOptions, by: 1 | -1): Promise<void> {
  const { ticket, selectedTicketItems, triggerTicketChange } = options;
  const [entry, ...others] = selectedTicketItems;
  // The busy check runs first, so a refusal does not depend on how many lines are selected.
  if (refuseWhileBusy() || !entry || others.length) return;
  // The copy in the selection may be outdated.
  const line = ticket.products.find((own) => sameLine(own, entry)) ?? entry;
  if (line.isComboMenu) return;
  if (line.isSendDb && !line.isNew) {
    // With one unit or less there is no part to choose, and a line that already has a state offers
    // none.
    if (isLineInState(line) || line.quantity <= 1) return;
    // With 3 units, a plus at 3 stays at 3 and a minus at 0 stays at 0.
    choosePart(options, line, clamp((entry.stateQuantity ?? 0) + by, 0, line.quantity));
  } else {
    // A minus must not turn 0.35 kg into a whole kilo.
    const least = hasUnit(line) ? Math.min(1, line.quantity) : 1;
    // Half a portion without a unit gives `least` = 1, so minus computes max(1, -0.5) and ends at
    // 1.
    await changeQuantity(options, line, Math.max(least, line.quantity + by));
  }
  triggerTicketChange();
}

/** For a printed line, the keys choose how many units the next action applies to. */
function choosePart(options: LineSelectionOptions, line: TicketItem, stateQuantity: number): void {
  // Setting every entry is fine because `stepQuantity` lets only a single selected line through.
  options.setSelectedTicketItems((selection) => selection.map((entry) => ({ ...entry, stateQuantity })));
  options.setTicket((ticket) => changeLines(ticket, isOneOf([line]), () => ({ stateQuantity })));
}

async function changeQuantity(options: LineSelectionOptions, line: TicketItem, quantity: number) {
  const show = (shown: number) => {
    options.setTicket((ticket) => withLineQuantity(ticket, line, shown));
    options.setSelectedTicketItems((selection) =>
      selection.map((entry) => (sameLine(entry, line) ? withQuantity(entry, shown) : entry)),
    );
  };
  // Shown before anything is sent, so a quick second tap counts on from this quantity.
  show(quantity);
  const sent = toSentLine(options.ticket, line);
  const kept = sent && (await sendQuantity(sent, quantity, line.quantity));
  // Null means that the shown quantity stands, as when there is no stored line to send. Another
  // value is the quantity to go back to, and the user gets a message.
  if (kept === null) return;
  show(kept);
  report('error', 'changeQuantity: Miktar guncellenemedi', 'Miktar güncellenemedi.', { ...sent });
}
