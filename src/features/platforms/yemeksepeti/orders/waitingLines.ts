/*
 * Keeps the order lines left over by the detail view in the connector's ticketOperations, and lets
 * an automatic order run put them back as they were. The copy has to be taken before the run and
 * restored after it.
 */
import { deepClone } from '@/core/utils/objects';
import type { Connector } from '../connectorContext';
import type { OrderItem } from '../orderTypes';

export interface AutoCreateBackup {
  unMatchedProducts: OrderItem | OrderItem[] | null;
}

/** The lines that the detail view left behind, except those of another order: its guest must not pay for them. */
export const waitingLinesOf = (
  { ticketOperations }: Connector,
  orderId: string | number | undefined,
): OrderItem[] =>
  [ticketOperations?.unMatchedProducts ?? []]
    .flat()
    .filter(({ ticketId }) => !ticketId || orderId === undefined || ticketId === String(orderId));

/**
 * Swaps in a new ticketOperations object, so a reference taken earlier still shows the old lines.
 */
export function setWaitingLines(connector: Connector, lines: OrderItem | OrderItem[] | undefined): void {
  connector.ticketOperations = { ...connector.ticketOperations, unMatchedProducts: lines };
}

/**
 * Cloned, so that edits during the run cannot alter the copy. No lines are held as null, which the
 * restore turns back into undefined.
 */
export const createAutoCreateBackup = ({ ticketOperations }: Connector): AutoCreateBackup => ({
  unMatchedProducts: deepClone(ticketOperations?.unMatchedProducts ?? null),
});

export const restoreAutoCreateBackup = (connector: Connector, backup: AutoCreateBackup): void =>
  setWaitingLines(connector, backup.unMatchedProducts ?? undefined);
