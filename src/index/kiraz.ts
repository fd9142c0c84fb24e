// The Kiraz connector.
export * from '@/features/platforms/outside/kiraz/kirazLoyalty';
export * from '@/features/platforms/outside/kiraz/kirazMutations';
export * from '@/features/platforms/outside/kiraz/kirazOrders';
export * from '@/features/platforms/outside/kiraz/kirazRestaurant';
export type { KirazOrder, KirazTableOrder } from '@/features/platforms/outside/kiraz/kirazTypes';
export { createKirazTicket } from '@/features/platforms/outside/kiraz/tickets/createKirazTicket';
export * from '@/features/platforms/outside/kiraz/tickets/kirazTicketService';
export { default } from '@/features/platforms/outside/kiraz/tickets/kirazTicketService';
export { convertTableOrderToOrder } from '@/features/platforms/outside/kiraz/tickets/tableOrder';
