/*
 * Joins the sale route to its parts: the route params feed the operations, and those reach the
 * layout, the dialogs and the start-up through one context. SaleStartUp stays mounted whether or
 * not the screen is loading, because it calls startSaleScreen only while saleLoading is set. The
 * dialogs mount only once loading is over.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { MainRoutes } from '@/data/mainRoutes';
import { heldMenuOf } from '@/features/ticket/departmentMenu';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useDeviceType } from '@/ui/useDeviceType';
import { SaleScreenModals } from '../dialogs/SaleScreenModals';
import { SaleActionsContext } from '../saleActions';
import { SaleStartUp } from '../startup/SaleStartUp';
import { SaleWatchers } from '../startup/SaleWatchers';
import type { SaleNavigation } from '../wiring/saleNavigation';
import { useSaleOperations } from '../wiring/useSaleOperations';
import { SaleMobileView } from './SaleMobileView';
import { SaleScreenView } from './SaleScreenView';

/** Subscribes to nothing that a tap changes: panels and dialogs select what they draw. */
export function SaleScreen() {
  const navigation = useNavigation<SaleNavigation>();
  const { params } = useRoute<RouteProp<MainRoutes, 'SaleScreen'>>();
  const actions = useSaleOperations(navigation, params?.returnsTo);
  const loading = useIsLoading(params?.department?.id);
  const Layout = useDeviceType().isTablet ? SaleScreenView : SaleMobileView;

  return (
    <SaleActionsContext value={actions}>
      <SaleStartUp navigation={navigation} routeParams={params} />
      <SaleWatchers />
      <Layout loading={loading} />
      {loading ? null : <SaleScreenModals />}
    </SaleActionsContext>
  );
}

/** The panels replace the skeleton before the start-up has ended if the department's menu is already held. */
function useIsLoading(departmentId?: string): boolean {
  // The route's department wins over the selected one. The selector returns a boolean, not the
  // menu itself.
  const hasMenu = useDepartmentStore(
    (dept) => heldMenuOf(departmentId ?? dept.deptSelectedDepartment?.id) !== null,
  );
  // With saleLoading true, a held menu and 0 filtered products, this gives false and the panels
  // show. With 5 filtered products it stays true.
  return useSaleStore((sale) => sale.saleLoading && !(hasMenu && sale.saleFilteredProducts.length === 0));
}
