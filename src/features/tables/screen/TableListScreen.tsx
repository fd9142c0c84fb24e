/*
 * Joins the table plan's route, data and views. `TableListScreen` turns the route params into a
 * mode and callbacks and picks the view for the device, while `TableListData` draws nothing and
 * runs the queries, the hub connection and the first load. Loaded data reaches the views through
 * the stores. The loading flag goes up when a visit starts and comes down when `loadPlan` ends or
 * the visit does.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { MainRoutes } from '@/data/mainRoutes';
import { getBranchCounter } from '@/features/payment/terminal/getBranchCounter';
import { showFailure } from '@/ui/feedback/showFailure';
import { useScreenVisit } from '@/ui/layout/ScreenBoundary';
import { useUiStore } from '@/ui/store/uiStore';
import { useAfterTransition } from '@/ui/useAfterTransition';
import { useDeviceType } from '@/ui/useDeviceType';
import { useNativeTableSignalr } from '../planData/useNativeTableSignalr';
import {
  followHubWhileAway,
  handleSignalrRegionsUpdate,
  loadRegions,
  refreshRegions,
} from '../planData/useTableRegions';
import { useTableScreenData } from '../planData/useTableScreenData';
import { useTableStore } from '../tableStore';
import { TableListMobileView, TableListScreenView } from './tableListViews';
import { type TableListNavigation, useTableListCallbacks } from './useTableListCallbacks';
import { useTableListMode } from './useTableListMode';

const LOAD_FAILED = 'Masa listesi yüklenemedi';

/** The table plan, and the table picker for moving a ticket or split lines. Mounted anew on each arrival. */
export function TableListScreen() {
  const navigation = useNavigation<TableListNavigation>();
  const { params } = useRoute<RouteProp<MainRoutes, 'TableListScreen'>>();
  const mode = useTableListMode(params);
  const callbacks = useTableListCallbacks(navigation, mode);
  const View = useDeviceType().isTablet ? TableListScreenView : TableListMobileView;
  return (
    <>
      <TableListData splitDepartmentId={params?.departmentId} />
      <View {...callbacks} />
    </>
  );
}

/** A component of its own, so that query results do not re-render the screen. */
function TableListData({ splitDepartmentId }: { splitDepartmentId?: string }) {
  useTableScreenData({ splitDepartmentId });
  // Selects the id alone, so a new ticket list for the same table does not re-render this
  // component.
  const selectedTableId = useTableStore((state) => state.tblTicketSelectionModal.selectedTable?.id);
  useNativeTableSignalr({
    selectedTableId,
    onRegionsUpdate: handleSignalrRegionsUpdate,
    onConnected: refreshRegions,
  });
  // After the hook above, whose clean-up drops all callbacks.
  useEffect(() => followHubWhileAway, []);

  useScreenVisit('tableList', () => {
    // Raised here and not in `loadPlan`, which has to wait for the transition; the flag thus
    // covers the wait as well.
    useUiStore.getState().uiSetLoading(true);
    // A dialog left open by the screen lock would come back with outdated tickets.
    return () => {
      // The load may still be running when the user leaves, and the flag is shared, so the next
      // screen must not inherit it.
      useUiStore.getState().uiSetLoading(false);
      useTableStore.getState().tblCloseTicketSelectionModal();
      useTableStore.getState().tblSetShowOpenTicketsSidebar(false);
    };
  });
  const hasArrived = useAfterTransition();
  useEffect(() => {
    if (hasArrived) void loadPlan();
  }, [hasArrived]);
  return null;
}

/**
 * A falsy result of `loadRegions` shows the alert and still lets the counter be read, while a
 * thrown error skips what is left. The flag is lowered either way.
 */
async function loadPlan(): Promise<void> {
  try {
    if (!(await loadRegions())) getAlertService().error(LOAD_FAILED);
    await getBranchCounter();
  } catch (error) {
    showFailure(error, LOAD_FAILED);
  } finally {
    useUiStore.getState().uiSetLoading(false);
  }
}
