// The Migros Yemek connector.

export * from '@/features/platforms/migros/migrosOrderCalls';
export * from '@/features/platforms/migros/migrosOrders';
export { getMigrosYemekSettings } from '@/features/platforms/migros/migrosSettings';
export type { MigrosResponseEnvelope } from '@/features/platforms/migros/refusalTexts';
export * from '@/features/platforms/migros/wirePayload';
export {
  mergeMigrosEntitySyncWithPanelStatus,
  parseMigrosMatchEntitySync,
} from '@/features/platforms/outside/migros/menu/matchSyncInfo';
export * from '@/features/platforms/outside/migros/menu/migrosMenuCalls';
export * from '@/features/platforms/outside/migros/menu/migrosMenuMatchService';
export * from '@/features/platforms/outside/migros/menu/migrosSaleContext';
export * from '@/features/platforms/outside/migros/migrosStores';
