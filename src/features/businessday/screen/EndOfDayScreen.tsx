/*
 * Connects the state of the business day to a layout, the two dialogs and the list of open
 * tickets. useEndOfDay is called once here and its values go to all of them, so a success in a
 * dialog reaches the same state that the layout shows. Without an active period the end-day dialog
 * gets an empty id, which submitEndDay refuses.
 */
import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { MainRoutes } from '@/data/mainRoutes';
import { useDeviceType } from '@/ui/useDeviceType';
import { EndDayModal } from '../dialogs/EndDayModal';
import { StartDayModal } from '../dialogs/StartDayModal';
import { useEndOfDay } from '../useEndOfDay';
import { EndOfDayMobileView } from './EndOfDayMobileView';
import { EndOfDayScreenView } from './EndOfDayScreenView';
import { OpenTicketsSidebar } from './OpenTicketsSidebar';

export function EndOfDayScreen() {
  const navigation = useNavigation<NativeStackNavigationProp<MainRoutes>>();
  const day = useEndOfDay();
  // Switching the layout remounts it, but the state and the dialogs sit outside and survive the
  // change.
  const Layout = useDeviceType().isTablet ? EndOfDayScreenView : EndOfDayMobileView;
  return (
    <>
      <Layout
        {...day}
        onBackPress={() => navigation.popTo('MainTabs')}
        onStartDayPress={day.handleStartDayPress}
        onEndDayPress={day.handleEndDayPress}
        onCancelCycle={day.handleCancelCycle}
        onPageChange={day.handlePageChange}
      />
      <StartDayModal
        visible={day.showStartDayModal}
        onClose={day.handleStartDayModalClose}
        onSuccess={day.handleStartDaySuccess}
      />
      <EndDayModal
        visible={day.showEndDayModal}
        activeCycleId={day.activeCycle?.id ?? ''}
        onClose={day.handleEndDayModalClose}
        onSuccess={day.handleEndDaySuccess}
        onOpenTicketsRequired={day.handleOpenTicketsRequired}
      />
      <OpenTicketsSidebar visible={day.showOpenTicketsSidebar} onClose={day.handleOpenTicketsSidebarClose} />
    </>
  );
}
