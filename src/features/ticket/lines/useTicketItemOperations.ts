/*
 * Wires the line actions of the sale screen to guards and returns them as one set of handlers.
 * Changes to the ticket mostly run under the ticket lock, while the plain synchronous handlers run
 * only if the ticket is not busy. The guards are nested, so a handler passes the lock first, then
 * a payment check or a closing step around the action itself. State is read through `latest()` at
 * the time of a call, not when the handlers are built.
 */
import { getAlertService } from '@/core/ports/alertService';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import { refuseWhileBusy, withTicketLock } from '../saleVisit';
import { type OptionsSource, useOperations } from '../useOperations';
import { closeIfSettled } from './closeSettledTicket';
import { giftActions } from './giftActions';
import type { Latest, LineActionOptions } from './lineAction';
import { lineChangeActions } from './lineChangeActions';
import { lineDialogs } from './lineDialogs';
import { splitLines } from './splitLines';
import { stateActions } from './stateActions';
import { findPaymentObstacle } from './useTicketItemValidation';

/** The line actions of the sale screen. */
export const useTicketItemOperations = (options: OptionsSource<LineActionOptions>) =>
  useOperations(options, createOperations);

function createOperations(latest: Latest) {
  /** A payment must not start meanwhile: it would take the old amount. */
  const oneAtATime =
    <Args extends unknown[]>(action: (...args: Args) => Promise<void>) =>
    (...args: Args): Promise<void> =>
      withTicketLock(() => action(...args));
  // Only checks before the action starts and takes no lock, so it suits actions that return at
  // once.
  const unlessBusy =
    <Args extends unknown[]>(action: (...args: Args) => void) =>
    (...args: Args): void => {
      if (!refuseWhileBusy()) action(...args);
    };

  // Since `oneAtATime` is the outer wrapper, the payment check reads the ticket under the lock,
  // right before the action.
  const unlessPaid = (action: () => Promise<void>) => async (): Promise<void> => {
    const { ticket, selectedTicketItems } = latest();
    const obstacle = findPaymentObstacle(ticket, selectedTicketItems);
    if (obstacle) getAlertService().warning(obstacle);
    else await action();
  };

  /** For the changes of prices and quantities, which a partly paid ticket allows. */
  const closing =
    <Args extends unknown[]>(action: (...args: Args) => Promise<void>) =>
    async (...args: Args): Promise<void> => {
      // Read before the action, because `latest()` may return the changed ticket afterwards. If
      // the action throws, the closing step is not reached.
      const { ticket: before } = latest();
      await action(...args);
      await closeIfSettled(before, latest().closePaidTicket);
    };

  const states = stateActions(latest);
  const gifts = giftActions(latest);
  const changes = lineChangeActions(latest);
  const dialogs = lineDialogs(latest);
  return {
    handleCancelItem: oneAtATime(states.handleCancelItem),
    handleWasteItem: oneAtATime(unlessPaid(states.handleWasteItem)),
    handleVoidItem: oneAtATime(unlessPaid(states.handleVoidItem)),
    handleGiftItem: oneAtATime(unlessPaid(gifts.handleGiftItem)),
    // Splitting needs the visit that the lock hands to its callback, so it cannot go through
    // `oneAtATime`.
    handleSplitItem: () => withTicketLock((visit) => splitLines(latest(), visit)),
    handleEditProduct: unlessBusy(dialogs.handleEditProduct),
    handleEditProductSave: unlessBusy(changes.handleEditProductSave),
    handleExtraFeature: unlessBusy(dialogs.handleExtraFeature),
    handleExtraFeatureSave: oneAtATime(closing(changes.handleExtraFeatureSave)),
    handleChangePrice: unlessBusy(dialogs.handleChangePrice),
    handleSaveChangedPrice: oneAtATime(closing(changes.handleSaveChangedPrice)),
    handleChangeQuantity: unlessBusy(dialogs.handleChangeQuantity),
    handleSaveChangedQuantity: oneAtATime(closing(changes.handleSaveChangedQuantity)),
    recalculateTicketTotals: () => latest().setTicket(recomputeTicket),
    updateDiscountAfterGift: gifts.updateDiscountAfterGift,
  };
}
