import { type SaleActions, useSaleActions } from '@/features/sale/saleActions';
import { SaleWatchers as Watchers } from '@/features/sale/startup/SaleWatchers';

export const saleScreen: { actions?: SaleActions } = {};

/** Also hands the sale screen's operations to the waiter. */
export function SaleWatchers() {
  saleScreen.actions = useSaleActions();
  return <Watchers />;
}
