// The logic of the kitchen display and the order display. No screen uses it.
export { kitchenScreenService } from '@/data/kitchen/kitchenScreenService';
export type { DisplayOrder, KitchenFlowStep, KitchenTicket } from '@/data/kitchen/kitchenTypes';
export {
  allItemsHaveStatusOne,
  convertTicketsToDisplayOrders,
  formatTicketNumber,
  hasUnpreparedItem,
  isOrderStatusPrepared,
  isOrderStatusPreparing,
  orderDisplayService,
} from '@/data/kitchen/orderDisplayService';
export { useOrderDisplayOperations } from '@/features/kitchen/orderDisplay/useOrderDisplayOperations';
export { useOrderDisplaySignalr } from '@/features/kitchen/orderDisplay/useOrderDisplaySignalr';
export { calculateVisibleCount, type OrderGrid } from '@/features/kitchen/orderDisplay/visibleCount';
export type { KitchenOrder, KitchenOrderItem } from '@/features/kitchen/orders/kitchenOrder';
export { useKitchenOperations } from '@/features/kitchen/orders/useKitchenOperations';
export { useKitchenScreenSignalr } from '@/features/kitchen/orders/useKitchenScreenSignalr';
export { formatSignalRMessage } from '@/features/kitchen/useKitchenHub';
