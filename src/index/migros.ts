// The Migros Yemek connector.

export {
  mergeMigrosEntitySyncWithPanelStatus,
  parseMigrosMatchEntitySync,
} from '@/features/platforms/migros/menu/matchSyncInfo';
export * from '@/features/platforms/migros/menu/migrosMenuCalls';
export * from '@/features/platforms/migros/menu/migrosMenuMatchService';
export * from '@/features/platforms/migros/menu/migrosSaleContext';
export * from '@/features/platforms/migros/migrosOrderCalls';
export * from '@/features/platforms/migros/migrosOrders';
export { getMigrosYemekSettings } from '@/features/platforms/migros/migrosSettings';
export * from '@/features/platforms/migros/migrosStores';
export type { MigrosResponseEnvelope } from '@/features/platforms/migros/refusalTexts';
export * from '@/features/platforms/migros/wirePayload';
