/*
 * Arranges the table plan for tablets and for phones. Both views receive the same callbacks and
 * share `Plan` and `Dialogs`; they differ in where departments, the way back and the open tickets
 * button are placed. The props carry callbacks and no table data, so what is on display comes from
 * the stores.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { Screen } from '@/ui/layout/Screen';
import { ns } from '@/ui/theme/themeIndex';
import { DepartmentHorizontalTabs } from '../components/DepartmentHorizontalTabs';
import { DepartmentSidebar } from '../components/DepartmentSidebar';
import { ModeBanner } from '../components/modeBanners';
import { OpenTicketsSidebar } from '../components/OpenTicketsSidebar';
import { RegionTabs } from '../components/RegionTabs';
import { TableGrid } from '../components/TableGrid';
import { TableInfoBar } from '../components/TableInfoBar';
import { TableListHeader } from '../components/TableListHeader';
import { TicketSelectionModal } from '../components/TicketSelectionModal';
import { useTableStore } from '../tableStore';
import type { TableListViewProps } from './useTableListCallbacks';

/**
 * The memo holds because `useTableListCallbacks` returns the same functions between renders; an
 * inline callback passed from the screen would defeat it.
 */
export const TableListScreenView = memo(function TableListScreenView(props: TableListViewProps) {
  return (
    <Screen contentStyle={ns.row}>
      <DepartmentSidebar onSelectDepartment={props.onSelectDepartment} onGoBack={props.onBack} />
      <View style={ns.flex1}>
        <TableListHeader />
        <Plan {...props} />
      </View>
      <Dialogs {...props} />
    </Screen>
  );
});

/**
 * Without the sidebar, the header takes over the way back.
 */
export const TableListMobileView = memo(function TableListMobileView(props: TableListViewProps) {
  return (
    <Screen header={<TableListHeader onGoBack={props.onBack} onOpenTickets={props.onOpenTickets} />}>
      <DepartmentHorizontalTabs onSelectDepartment={props.onSelectDepartment} />
      <Plan {...props} />
      <Dialogs {...props} />
    </Screen>
  );
});

/**
 * A fragment, so its parts become direct children of whichever layout surrounds them.
 */
const Plan = (props: TableListViewProps) => (
  <>
    <ModeBanner onCancel={props.onCancelMode} />
    <RegionTabs
      onRegionSelect={props.onRegionSelect}
      onSelectAllTables={props.onSelectAllTables}
      onOpenTickets={props.onOpenTickets}
    />
    <TableInfoBar />
    <TableGrid onTablePress={props.onTablePress} />
  </>
);

/**
 * Subscribes to the two open flags here, so that opening a dialog does not re-render the plan. The
 * sidebar stays mounted and is told whether it is open, while the ticket dialog is mounted for
 * each opening and so starts with fresh local state.
 */
function Dialogs(props: TableListViewProps) {
  const isChoosingTicket = useTableStore((state) => state.tblTicketSelectionModal.isOpen);
  const showsOpenTickets = useTableStore((state) => state.tblShowOpenTicketsSidebar);
  return (
    <>
      <OpenTicketsSidebar isOpen={showsOpenTickets} onClose={props.onCloseOpenTickets} />
      {isChoosingTicket && (
        <TicketSelectionModal
          isOpen
          onClose={props.onCloseTicketSelectionModal}
          onSelectTicket={props.onSelectTicket}
          onCreateNewTicket={props.onCreateNewTicket}
        />
      )}
    </>
  );
}
