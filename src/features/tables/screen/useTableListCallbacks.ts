/*
 * Builds the one set of callbacks that both table views use, and connects table presses, ticket
 * choice and department choice to navigation. Values that change, such as the selected department
 * or the business date, are read from the stores at the time of a press instead of being captured
 * in a render. That lets the returned object stay the same, which the memoised views depend on.
 */
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useMemo } from 'react';
import { useConfigStore } from '@/core/session/configStore';
import { DepartmentType } from '@/core/types/departmentType';
import type { MainRoutes } from '@/data/mainRoutes';
import { selectDepartment } from '@/features/ticket/departmentMenu';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { useUiStore } from '@/ui/store/uiStore';
import { useTableActions } from '../actions/useTableActions';
import { type Navigate, ticketSelection } from '../actions/useTableTicketSelection';
import { refreshRegions, selectAllTables, selectRegion } from '../planData/useTableRegions';
import { setSelectedDepartment } from '../planData/useTableScreenData';
import type { TicketChoiceRow } from '../tablePlanTypes';
import { useTableStore } from '../tableStore';
import type { TableListMode } from './useTableListMode';

export type TableListNavigation = NativeStackNavigationProp<MainRoutes, 'TableListScreen'>;
export type TableListViewProps = ReturnType<typeof useTableListCallbacks>;

const selectedDepartment = () => useDepartmentStore.getState().deptSelectedDepartment;

/** The stable callbacks of both views. They read the stores when called. */
export function useTableListCallbacks(navigation: TableListNavigation, mode: TableListMode) {
  // Handed over as a function, so the flag, department and date are those of the moment it is
  // called.
  const { handleTableClick } = useTableActions(() => ({
    ...mode,
    isEmptyMenu: useDepartmentStore.getState().deptIsEmptyMenu,
    selectedDepartment: selectedDepartment(),
    businessDate: useConfigStore.getState().configBusinessDate,
    hasMultipleTickets: ticketSelection.hasMultipleTickets,
    openTicketModal: ticketSelection.openModal,
    navigateToTableList: ({ replace } = {}) => {
      // The user may have left while the request was running.
      if (!navigation.isFocused()) return;
      // No params are passed on, so the replacing screen opens without move or split mode.
      if (replace) navigation.replace('TableListScreen');
      else navigation.navigate('TableListScreen');
    },
    navigateToSaleScreen: (params) => navigation.navigate('SaleScreen', params),
    setLoading: useUiStore.getState().uiSetLoading,
    refreshRegions,
  }));

  // Rebuilt only when `navigation` or `handleTableClick` changes. A store value captured here
  // would go stale, so read it inside the callback.
  return useMemo(() => {
    const { tblSetShowOpenTicketsSidebar } = useTableStore.getState();
    const goHome = () => navigation.popTo('MainTabs');
    // Adapts the path-based navigation of `ticketSelection` to the navigator; a path other than
    // '/sale-screen' is ignored.
    const navigate: Navigate = (path, { state }) => {
      if (path === '/sale-screen') navigation.navigate('SaleScreen', state);
    };
    return {
      onSelectDepartment: (department: SaleDepartment) => chooseDepartment(department, navigation),
      onBack: goHome,
      onRegionSelect: selectRegion,
      onSelectAllTables: selectAllTables,
      onTablePress: handleTableClick,
      onCloseTicketSelectionModal: ticketSelection.closeModal,
      onSelectTicket: (row: TicketChoiceRow) =>
        ticketSelection.selectTicket(row, navigate, selectedDepartment()),
      onCreateNewTicket: () => ticketSelection.createNewTicket(navigate, selectedDepartment()),
      onOpenTickets: () => tblSetShowOpenTicketsSidebar(true),
      onCancelMode: goHome,
      onCloseOpenTickets: () => tblSetShowOpenTicketsSidebar(false),
    };
  }, [navigation, handleTableClick]);
}

/**
 * Stores the department first and then routes by its type: takeaway opens a new self-service sale,
 * package opens the order screen, and other types stay on the plan. During a move or split, a hall
 * is merely selected, while takeaway and package still go through `setSelectedDepartment`.
 */
function chooseDepartment(department: SaleDepartment, navigation: TableListNavigation): void {
  const { tblIsChangeTableMode, tblIsSplitMode } = useTableStore.getState();
  const isMove = tblIsChangeTableMode || tblIsSplitMode;
  // The new hall of the guests is not the till's.
  if (isMove && department.type === DepartmentType.AlaCarte) selectDepartment(department);
  else setSelectedDepartment(department);
  // Read back from the store, so this has to come after the selection above.
  const type = selectedDepartment()?.type;
  if (type === DepartmentType.Takeaway) {
    navigation.navigate('SaleScreen', { department, selfServiceTicket: true, createNewTicket: true });
  } else if (type === DepartmentType.Package) {
    navigation.navigate('PackageOrderScreen', { departmentId: String(department.id) });
  }
}
