// The logic of the kitchen display and the order display. No screen uses it.

export type { DisplayOrder, KitchenFlowStep, KitchenTicket } from '@/data/kitchen/kitchenTypes';
export { kitchenScreenService } from '@/data/kitchen/outside/kitchenScreenService';
export {
  allItemsHaveStatusOne,
  convertTicketsToDisplayOrders,
  formatTicketNumber,
  hasUnpreparedItem,
  isOrderStatusPrepared,
  isOrderStatusPreparing,
  orderDisplayService,
} from '@/data/kitchen/outside/orderDisplayService';
export { useOrderDisplayOperations } from '@/features/kitchen/outside/orderDisplay/useOrderDisplayOperations';
export { useOrderDisplaySignalr } from '@/features/kitchen/outside/orderDisplay/useOrderDisplaySignalr';
export { calculateVisibleCount, type OrderGrid } from '@/features/kitchen/outside/orderDisplay/visibleCount';
export type { KitchenOrder, KitchenOrderItem } from '@/features/kitchen/outside/orders/kitchenOrder';
export { useKitchenOperations } from '@/features/kitchen/outside/orders/useKitchenOperations';
export { useKitchenScreenSignalr } from '@/features/kitchen/outside/orders/useKitchenScreenSignalr';
export { formatSignalRMessage } from '@/features/kitchen/outside/useKitchenHub';
