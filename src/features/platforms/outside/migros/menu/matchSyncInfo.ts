import { isRecord, parseJson } from '@/core/utils/json';

// A match's `entitySyncInfo` is the JSON text of a flat record. Writers keep the members they do not know.

export type MigrosSaleStatus = 'ACTIVE' | 'PASSIVE';

export interface MigrosMatchEntitySync {
  migrosProductId: number | null;
  /** The sale status as last set from this application. */
  migrosPanelSaleStatus: MigrosSaleStatus | null;
}

type SyncInfo = string | null | undefined;

export function parseMigrosMatchEntitySync(syncInfo: SyncInfo): MigrosMatchEntitySync {
  const members = flatMembersOf(syncInfo);
  const productId = Number(members.migrosProductId);
  const status = String(members.migrosPanelSaleStatus).trim().toUpperCase();
  return {
    migrosProductId: Number.isFinite(productId) && productId > 0 ? productId : null,
    migrosPanelSaleStatus: status === 'ACTIVE' || status === 'PASSIVE' ? status : null,
  };
}

export const mergeMigrosEntitySyncWithPanelStatus = (
  syncInfo: SyncInfo,
  productId: number,
  status: MigrosSaleStatus,
): string => JSON.stringify({ ...withProductId(syncInfo, productId), migrosPanelSaleStatus: status });

/** Keeps the stored product id when none is given. Null when there is nothing to store. */
export function mergeEntitySyncWithProductId(
  syncInfo: SyncInfo,
  productId: number | undefined,
): string | null {
  const isKnown = typeof productId === 'number' && productId > 0;
  const members = withProductId(
    syncInfo,
    isKnown ? productId : parseMigrosMatchEntitySync(syncInfo).migrosProductId,
  );
  return Object.keys(members).length > 0 ? JSON.stringify(members) : null;
}

const withProductId = (syncInfo: SyncInfo, productId: number | null) => ({
  ...flatMembersOf(syncInfo),
  ...(productId !== null && productId > 0 && { migrosProductId: productId }),
});

function flatMembersOf(syncInfo: SyncInfo): Record<string, unknown> {
  const record = parseJson(syncInfo);
  if (!isRecord(record)) return {};
  return Object.fromEntries(Object.entries(record).filter(([, value]) => typeof value !== 'object'));
}
