import { recomputeTicket } from '@/data/tickets/ticketTotals';
import { withTicketLock } from '../saleVisit';
import { areLinesBusy } from '../sending/storeTicket';
import { type OptionsSource, useOperations } from '../useOperations';
import { closeIfSettled } from './closeSettledTicket';
import { giftActions } from './giftActions';
import type { Latest, LineActionOptions } from './lineAction';
import { lineChangeActions } from './lineChangeActions';
import { lineDialogs } from './lineDialogs';
import { splitLines } from './splitLines';
import { stateActions } from './stateActions';

/** The line actions of the sale screen. */
export const useTicketItemOperations = (options: OptionsSource<LineActionOptions>) =>
  useOperations(options, createOperations);

function createOperations(latest: Latest) {
  let isRunning = false;
  const isBusy = () => isRunning || areLinesBusy();

  /** Ignores presses while another action is waiting for the server. */
  const oneAtATime =
    <Args extends unknown[]>(action: (...args: Args) => Promise<void>) =>
    async (...args: Args): Promise<void> => {
      if (isBusy()) return;
      isRunning = true;
      try {
        await action(...args);
      } finally {
        isRunning = false;
      }
    };
  const unlessBusy =
    <Args extends unknown[]>(action: (...args: Args) => void) =>
    (...args: Args): void => {
      if (!isBusy()) action(...args);
    };

  /** For the changes of prices and quantities, which a partly paid ticket allows. */
  const closing =
    <Args extends unknown[]>(action: (...args: Args) => Promise<void>) =>
    async (...args: Args): Promise<void> => {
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
    handleWasteItem: oneAtATime(states.handleWasteItem),
    handleVoidItem: oneAtATime(states.handleVoidItem),
    handleGiftItem: oneAtATime(gifts.handleGiftItem),
    // The split ends by leaving the screen, which would discard a product added in the meantime.
    handleSplitItem: oneAtATime(() => withTicketLock((visit) => splitLines(latest(), visit))),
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
