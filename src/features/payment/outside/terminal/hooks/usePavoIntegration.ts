/*
 * Pairs with a host page's object, follows its connection and sends tickets to it for printing.
 * `initializePavo` comes first: its result goes into the sale store as the enabled flag, and that
 * flag starts the polling and allows printing. The connection state lives in a separate store,
 * written by pairing, polling and disconnecting, so users of the hook share both values.
 */
import { useCallback, useEffect } from 'react';
import { log } from '@/core/log/logService';
import { errorText } from '@/core/utils/errors';
import { lineTotal } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { useSaleStore } from '@/features/ticket/saleStore';

interface PavoHost {
  startPairing(isManual: boolean, send: boolean): unknown;
  isConnected(): boolean | undefined;
  printTicketToPavo(payload: ReturnType<typeof toPrintPayload>): unknown;
  disconnect(): unknown;
}

interface PavoIntegrationInputs {
  pavoInfo: PavoSettings | null;
  ticket: Ticket;
  /** Not used. */
  onTicketSend?: () => unknown;
}

const POLL_INTERVAL = 5000;

/**
 * Looked up again for each use, because the page may add or remove the object while the screen is
 * open.
 */
const getHost = () => (globalThis as { pavo?: PavoHost }).pavo;

/** Connects a screen to the `pavo` object that a hosting web page may provide. */
export function usePavoIntegration({ pavoInfo, ticket }: PavoIntegrationInputs) {
  const pavoEnabled = useSaleStore((sale) => sale.salePavoEnabled);
  const pavoConnected = usePavoStore((pavo) => pavo.pavoConnected);
  const isSwitchedOn = Boolean(pavoInfo?.IsEnabled && pavoInfo.IsWebEnable);

  useEffect(() => {
    // When the flag turns false or the screen unmounts, the cleanup stops the timer.
    if (!pavoEnabled) return;
    const timer = setInterval(readConnection, POLL_INTERVAL);
    return () => clearInterval(timer);
  }, [pavoEnabled]);

  const initializePavo = useCallback(() => {
    const host = isSwitchedOn ? getHost() : undefined;
    // With the channel switched off or no host object, the flag is cleared, which also ends the
    // polling of an earlier pairing.
    useSaleStore.getState().setSalePavoEnabled(host ? pair(host) : false);
  }, [isSwitchedOn]);

  const printTicketToPavo = useCallback(async () => {
    try {
      // The `await` matters: without it a rejected promise from the host would escape the `catch`.
      if (pavoEnabled) await getHost()?.printTicketToPavo(toPrintPayload(ticket));
    } catch {
      // The host page reports its own failures.
    }
  }, [pavoEnabled, ticket]);

  return { pavoEnabled, pavoConnected, initializePavo, printTicketToPavo, disconnectPavo };
}

function pair(host: PavoHost): boolean {
  try {
    host.startPairing(false, false);
    // Reads the state at once, so the screen does not wait five seconds for the first poll. An
    // exception here also counts as a failed pairing.
    readConnection();
    log('Pavo', 'info', 'Pavo initialized successfully');
    return true;
  } catch (error) {
    log('Pavo', 'error', 'Pavo initialization failed', { error: errorText(error) });
    return false;
  }
}

function readConnection(): void {
  // A missing object and an undefined answer both become false.
  usePavoStore.getState().setPavoConnected(Boolean(getHost()?.isConnected()));
}

/**
 * Leaves the enabled flag alone, so the polling goes on and takes over the state that the host
 * reports next.
 */
function disconnectPavo(): void {
  const host = getHost();
  if (!host) return;
  host.disconnect();
  usePavoStore.getState().setPavoConnected(false);
}

const toPrintPayload = ({ id, ticketNumber, tableName, products, totalAmount, remainingAmount }: Ticket) => ({
  id,
  ticketNumber,
  tableName,
  products: products.map((line) => ({
    productName: line.productName,
    quantity: line.quantity,
    price: line.price,
    totalAmount: lineTotal(line, line.quantity || 1),
  })),
  totalAmount,
  remainingAmount,
});
