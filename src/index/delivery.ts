// The logic of the package order screen.
export { executeChangeStatus } from '@/features/delivery/actions/changeStatus';
export { pickMigrosCancelReasonIdNative } from '@/features/delivery/actions/migrosCancelReason';
export { executeOpenRestaurantStatus } from '@/features/delivery/actions/openRestaurantStatus';
export { executeOpenDetails, executeOpenTicketSale } from '@/features/delivery/actions/openSale';
export * from '@/features/delivery/actions/platformDispatch';
export * from '@/features/delivery/marketplace/loadRestaurants';
export * from '@/features/delivery/marketplace/PlatformSection';
export * from '@/features/delivery/marketplace/SelectMarketPlaceModal';
export * from '@/features/delivery/marketplace/toggleRestaurant';
export { ORDER_STATUS_COLORS, ORDER_STATUS_LABELS } from '@/features/delivery/ordersTab/OrderStatusBadge';
