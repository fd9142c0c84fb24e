// The Kiraz connector.
export * from '@/features/platforms/kiraz/kirazLoyalty';
export * from '@/features/platforms/kiraz/kirazMutations';
export * from '@/features/platforms/kiraz/kirazOrders';
export * from '@/features/platforms/kiraz/kirazRestaurant';
export type { KirazOrder, KirazTableOrder } from '@/features/platforms/kiraz/kirazTypes';
export { createKirazTicket } from '@/features/platforms/kiraz/tickets/createKirazTicket';
export * from '@/features/platforms/kiraz/tickets/kirazTicketService';
export { default } from '@/features/platforms/kiraz/tickets/kirazTicketService';
export { convertTableOrderToOrder } from '@/features/platforms/kiraz/tickets/tableOrder';
