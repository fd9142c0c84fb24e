/*
 * Applies a state to the selected lines or takes it back, and turns the outcome of the request
 * into a message. Both directions send first and leave the ticket update to the sending function,
 * which gets `setTicket`. They share `reportState`, and differ in when the selection is cleared.
 */
import type { TicketItem } from '@/data/tickets/ticketTypes';
import type { ChangeResult } from '@/data/tickets/writes/changeOnce';
import { deselect, type LineActionOptions, report, reportError, sentIds } from './lineAction';
import { isPartialStateApplicable, type LineState } from './lineStates';
import type { LineMessage } from './lineTexts';
import { resetLineState, sendLineState } from './sendLineState';

/** Gives the selected lines, or the chosen units of one, a state that needs no reason. */
export async function applyState(
  options: LineActionOptions,
  state: LineState['state'],
  texts: Record<'done' | 'failed' | 'partDone' | 'partFailed', LineMessage>,
): Promise<void> {
  const { ticket, selectedTicketItems: lines, setTicket } = options;
  // Without a ticket id or any sent line nothing is requested, and the selection is just cleared.
  const itemIds = sentIds(lines);
  if (ticket.id && itemIds.length) {
    // Here the check only picks the wording: for chosen units of a line or for whole lines.
    const isPart = isPartialStateApplicable(lines, ticket.id);
    const outcome = await sendLineState(ticket, lines, { state }, setTicket);
    const { done, failed } = isPart ? { done: texts.partDone, failed: texts.partFailed } : texts;
    reportState(outcome, { done, failed }, { ticketId: ticket.id, itemIds });
  }
  deselect(options);
}

/** Shows no message after "outdated", which has shown a warning. */
export function reportState(
  outcome: ChangeResult['status'],
  { done, failed }: Record<'done' | 'failed', LineMessage>,
  about: object,
): void {
  // Every status besides "failed" and "outdated" counts as done, so "found" reports success just
  // like "sent".
  if (outcome === 'failed') report('error', ...failed, about);
  else if (outcome !== 'outdated') report('info', ...done, about);
}

/** Takes the state of the selected lines back. */
export async function undoState(
  options: LineActionOptions,
  texts: Record<'undone' | 'undoFailed' | 'undoBroken', LineMessage>,
  clearedFields: Partial<TicketItem>,
): Promise<void> {
  const { ticket, selectedTicketItems: lines, setTicket } = options;
  const about = { ticketId: ticket.id, itemIds: sentIds(lines), count: lines.length };
  try {
    const outcome = await resetLineState(ticket, lines, clearedFields, setTicket);
    reportState(outcome, { done: texts.undone, failed: texts.undoFailed }, about);
    // After a failure, or an exception, the lines stay selected so that the user can try again.
    if (outcome !== 'failed') deselect(options);
  } catch (error) {
    reportError(...texts.undoBroken, about, error);
  }
}
