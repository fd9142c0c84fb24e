/*
 * Shows the sale screen's dialogs over a ticket built by the waiter, and gives tests the means to
 * press and check them. `renderDialogs` orders first and renders afterwards, so the dialogs start
 * from filled stores. The other helpers then work on the rendered screen and the shared sale
 * state.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { SaleScreenModals } from '@/features/sale/dialogs/SaleScreenModals';
import { getSaleScreenState } from '@/features/sale/useSaleScreenState';
import { isTicketBusy } from '@/features/ticket/saleVisit';
import { useUiStore } from '@/ui/store/uiStore';
import { startCashier } from './cashier';
import { hearAlerts } from './hearAlerts';
import { renderSale } from './renderSale';

/** Renders the sale screen's dialogs over a new ticket on a table, with the given quantities of products. */
export async function renderDialogs(order: Record<string, number>) {
  useUiStore.getState().mdlCloseAllModals();
  const waiter = await startCashier();
  await waiter.openTable('salon-1');
  for (const [productId, quantity] of Object.entries(order)) await waiter.order(productId, quantity);
  const messages = hearAlerts();
  return { ...renderSale(<SaleScreenModals />), waiter, messages };
}

export const editedTicket = () => getSaleScreenState().ticket;

/**
 * Awaits the action inside `act`, so the updates it causes while running are applied before the
 * test goes on.
 */
export const run = (action: () => unknown) => act(async () => void (await action()));

/** Waits for the control and presses it. */
export async function tap(name: string | RegExp, role = 'button') {
  const control = await screen.findByRole(role, { name });
  await run(() => void fireEvent.press(control));
}

export const isShown = (title: string) => screen.queryByRole('heading', { name: title }) !== null;

/**
 * A vanished heading is not enough: the wait also lasts until the ticket is no longer busy.
 */
export const closes = (title: string) => waitFor(() => expect(isShown(title) || isTicketBusy()).toBe(false));
