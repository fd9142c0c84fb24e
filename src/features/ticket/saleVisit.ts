import { useEffect, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { finishBeforeSignOut } from '@/core/session/unfinishedWork';
import { sleep } from '@/core/utils/timing';
import { sameLine } from '@/data/tickets/ticketTotals';
import { isDoubleTap } from '@/ui/controls/strayTap';
import { useTicketProductSelectionStore } from './ticketProductSelectionStore';

/** The lifetime of one mounted sale screen. */
export interface SaleVisit {
  /** The number of running operations on the whole ticket, such as a send, hold or move. */
  running: number;
  /** What was tapped for the next order meanwhile. */
  waiting: { name: string; tap: () => unknown }[];
  /** True after the screen was left. Running operations must then not touch the ticket that is open now. */
  isOver: boolean;
}

type Operation = (visit: SaleVisit) => Promise<void>;

export const newVisit = (): SaleVisit => ({ running: 0, waiting: [], isOver: false });

let current = newVisit();

/** Lines must not change while this is true, or the change would be lost. */
export const isTicketBusy = (): boolean => current.running > 0;

/** On a dead line an operation takes half a minute, and finds out later what has become of it. */
const LONGEST_WAIT = 5000;

/**
 * Carries out a tap on the menu or the footer. While an operation runs, a product is meant for the next order: it waits,
 * and so does everything tapped after it. Any other tap is refused.
 */
export function tapInTurn(name: string, tap: () => unknown, isProduct = false): void {
  const visit = current;
  if (!visit.running) tap();
  else if (isProduct || visit.waiting.length) {
    const turn = { name, tap };
    visit.waiting.push(turn);
    setTimeout(() => visit.waiting.includes(turn) && refuseWaiting(visit), LONGEST_WAIT);
  } else refuseTap();
}

/** For a tap that a running operation does not allow. */
export function refuseTap(): void {
  if (!isDoubleTap()) getAlertService().warning('Önceki işlem sürüyor. Lütfen sonra yeniden dokunun.');
}

/** Returns true, after a message, if an operation is running. */
export function refuseWhileBusy(): boolean {
  if (isTicketBusy()) refuseTap();
  return isTicketBusy();
}

/** Refuses all of them, as they belong together: a payment without a dish before it would be too low. */
export function refuseWaiting(visit = current): void {
  const names = visit.waiting.splice(0).map(({ name }) => name);
  if (names.length) getAlertService().warning(`Uygulanmadı: ${names.join(', ')}. Lütfen yeniden dokunun.`);
}

/** For a way out of the screen. The operation may still be running then, or have left the screen. */
export async function waitForTicket(): Promise<SaleVisit> {
  const visit = current;
  for (let waited = 0; visit.running && waited < LONGEST_WAIT; waited += 50) await sleep(50);
  return visit;
}

/** Runs an operation on the whole ticket. If one is already running, the tap is refused. */
export async function withTicketLock(operation: Operation, visit = current): Promise<void> {
  if (visit.running) refuseTap();
  else await withSharedTicketLock(operation, visit);
}

/** Holds the lock too, but runs even if it is taken. For a step inside another operation. */
export async function withSharedTicketLock(operation: Operation, visit = current): Promise<void> {
  const lines = editedLines();
  visit.running++;
  try {
    await finishBeforeSignOut(operation(visit));
  } finally {
    visit.running--;
    const isSameOrder = editedLines().some((line) => lines.some((other) => sameLine(line, other)));
    if (!visit.running && (visit.isOver || isSameOrder)) refuseWaiting(visit);
    while (!visit.running && visit.waiting.length) visit.waiting.shift()?.tap();
  }
}

const editedLines = () => useTicketProductSelectionStore.getState().tktCurrentTicket?.products ?? [];

export function useSaleVisit(): SaleVisit {
  const [visit] = useState(newVisit);
  useEffect(() => {
    current = visit;
    visit.isOver = false;
    return () => {
      visit.isOver = true;
      if (current === visit) current = newVisit();
    };
  }, [visit]);
  return visit;
}
