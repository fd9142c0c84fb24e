// The Migros Yemek connector.
export * from '@/features/platforms/migros/migrosOrderCalls';
export * from '@/features/platforms/migros/migrosOrders';
export { getMigrosYemekSettings } from '@/features/platforms/migros/migrosSettings';
export * from '@/features/platforms/migros/migrosStores';
export type { MigrosResponseEnvelope } from '@/features/platforms/migros/refusalTexts';
export * from '@/features/platforms/migros/wirePayload';
