import { isOfNewLines, isOrderTemplate } from '@/data/printers/templateTypes';
import { lineRequests } from '@/data/tickets/lineRequests';
import { stateFlags, stateOf } from '@/data/tickets/lineState';
import { isLineInState, recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { ChangeResult } from '@/data/tickets/writes/changeOnce';
import { recordPart, setKitchenState } from '@/data/tickets/writes/storedLines';
import { flushWrites } from '@/data/tickets/writes/unconfirmedWritesStore';
import { usePrinterStore } from '@/features/printing/printerStore';
import { changeLines, isOneOf } from './changeLines';
import { areLinesChanged, changeSentLines } from './changeSentLines';
import { sentIds } from './lineAction';
import {
  applyPartialStateLocally,
  isPartChanged,
  isPartialStateApplicable,
  type LineState,
} from './lineStates';

type SetTicket = (change: (current: Ticket) => Ticket) => void;
type Outcome = ChangeResult['status'];

const REQUESTS = {
  Gifted: lineRequests.gift,
  Returned: lineRequests.return,
  Wasted: lineRequests.waste,
  Canceled: lineRequests.cancel,
};

/** Gives sent lines, or the chosen units of one, a state: on the server, then on the ticket being edited. */
export async function sendLineState(
  shown: Ticket,
  lines: TicketItem[],
  change: LineState,
  setTicket: SetTicket,
): Promise<Outcome> {
  const { id: ticketId = '' } = shown;
  const [line] = lines;
  if (line && isPartialStateApplicable(lines, ticketId))
    return handlePartialStateChange(shown, line, change, setTicket);

  const { state, reasonId, reason } = change;
  const lineIds = sentIds(lines);
  const isApplied = areLinesChanged(lineIds, (each) => stateOf(each) === state);
  const send = () => REQUESTS[state](ticketId, lineIds, reasonId, reason);
  const outcome = await changeSentLines(shown, { ticketId, lineIds, send, isApplied });
  if (outcome === 'sent') setTicket((current) => withFields(current, lines, stateFlags(state)));
  return outcome;
}

/** The server moves the chosen units to a line of their own. */
async function handlePartialStateChange(
  shown: Ticket,
  line: TicketItem,
  change: LineState,
  setTicket: SetTicket,
): Promise<Outcome> {
  const { id: ticketId = '' } = shown;
  const { id: lineId = '', stateQuantity = 0 } = line;
  const { state, reasonId, reason } = change;
  // If the line has fewer units than the user saw, an earlier attempt may have made one of the others.
  const known = shown.products.some((own) => own.id === lineId && own.quantity === line.quantity)
    ? shown.products
    : [line];
  const isApplied = (ticket: Ticket) => isPartChanged(ticket, line, state, known);
  // A reload may have found an earlier attempt whose response was lost.
  if (isApplied(shown)) return 'found';
  let partId = `partial-${Date.now()}`;
  const send = async () => {
    const result = await lineRequests.changeStateOfPart(
      ticketId,
      lineId,
      stateQuantity,
      state,
      reasonId,
      reason,
    );
    partId = result.data?.id || result.data?.productId || partId;
    return result;
  };
  const outcome = await changeSentLines(shown, { ticketId, lineIds: [lineId], send, isApplied });
  if (outcome === 'sent') {
    recordPart(lineId, { id: partId, quantity: stateQuantity });
    setTicket((current) => recomputeTicket(applyPartialStateLocally(current, line, change, partId)));
  }
  return outcome;
}

/** Takes the state of whole lines back and clears the given fields. Unsent lines change only on the device. */
export async function resetLineState(
  shown: Ticket,
  lines: TicketItem[],
  clearedFields: Partial<TicketItem>,
  setTicket: SetTicket,
): Promise<Outcome> {
  const { id: ticketId } = shown;
  const lineIds = sentIds(lines);
  let outcome: Outcome = 'sent';
  if (ticketId && lineIds.length) {
    const send = async () => {
      await orderAgain(shown, lines);
      return lineRequests.changeState(ticketId, lineIds, 0, false);
    };
    const isApplied = areLinesChanged(lineIds, (line) => !isLineInState(line));
    outcome = await changeSentLines(shown, { ticketId, lineIds, send, isApplied });
  }
  if (outcome === 'sent' || outcome === 'found') {
    setTicket((current) => withFields(current, lines, { ...stateFlags(), ...clearedFields }));
  }
  return outcome;
}

/** Marks dishes as due in the kitchen again if their return has already been printed. */
async function orderAgain({ id: ticketId = '' }: Ticket, lines: TicketItem[]): Promise<void> {
  const told = lines.filter((line) => line.isReturned && line.isStateStatus);
  if (!told.length || !areReturnsPrinted()) return;
  setKitchenState(ticketId, told, 'due');
  await flushWrites();
}

const areReturnsPrinted = (): boolean =>
  usePrinterStore
    .getState()
    .prtOtoTemplates.filter(isOrderTemplate)
    .map(({ object }) => object?.templateSettings)
    .some((settings) => settings?.printReturnedProduct || !isOfNewLines(settings));

const withFields = (ticket: Ticket, lines: TicketItem[], fields: Partial<TicketItem>): Ticket =>
  recomputeTicket(changeLines(ticket, isOneOf(lines), () => fields));
