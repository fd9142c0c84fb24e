/*
 * Connects the delivery controller to one of two layouts and to the dialogs. The controller
 * supplies the orders, the loading flags and nearly all handlers, which are renamed here into one
 * set of view props. Layout and dialogs receive the same set, so a handler that opens a dialog and
 * the one that closes it come from the same controller.
 */
import { Screen } from '@/ui/layout/Screen';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { usePackageOrderController } from '../controller/usePackageOrderController';
import { useOrderPackageStore } from '../store/orderPackageStore';
import { PackageOrderDialogs } from './PackageOrderDialogs';
import type { PackageOrderViewProps } from './packageOrderViewProps';
import { PackageOrderMobileViewInner, PackageOrderScreenViewInner } from './packageOrderViews';

/** The delivery orders of one department. Mounted anew on each arrival. */
export function PackageOrderScreen() {
  const orders = usePackageOrderController();
  const theme = useThemeTokens();
  const Layout = useDeviceType().isTablet ? PackageOrderScreenViewInner : PackageOrderMobileViewInner;
  // This object is new on each render, but it is spread, so a memoized layout compares the single
  // values and can skip a render while they keep their identity.
  const view: PackageOrderViewProps = {
    filteredOrders: orders.filteredOrders,
    totalOrderCount: orders.totalOrderCount,
    loading: orders.loading,
    hasFailed: orders.hasFailed,
    isRefetching: orders.isRefetching,
    hasCourierTagGroup: orders.hasCourierTagGroup,
    ticketTagGroups: orders.ticketTagGroups,
    onSelectDepartment: orders.handleSelectDepartment,
    onSelectPeriod: orders.handleSelectPeriod,
    onCalendarPress: orders.handleCalendarPress,
    onChangeStatus: orders.handleChangeStatus,
    onOpenDetails: orders.handleOpenDetails,
    onSelectCourier: orders.handleSelectCourier,
    onOpenTicketSale: orders.handleOpenTicketSale,
    onOpenRestaurantStatus: orders.handleOpenRestaurantStatus,
    onRefetchOrders: orders.refetchOrders,
    onCloseCourierModal: orders.handleCloseCourierModal,
    onCourierAssignSuccess: orders.handleCourierAssignSuccess,
    onCloseMarketPlaceModal: orders.handleCloseMarketPlaceModal,
    onCloseDateRangeModal: orders.handleCloseDateRangeModal,
    onDateRangeSelect: orders.handleDateRangeSelect,
    onFilterToggle: toggleFilterPanel,
    onGoBack: orders.handleGoBack,
  };
  return (
    <Screen style={theme.bgSurface}>
      <Layout {...view} />
      <PackageOrderDialogs {...view} />
    </Screen>
  );
}

/**
 * Reads the flag when pressed, so the screen needs no subscription to it and an older render
 * cannot supply an outdated value. Being defined at module level, the function also keeps its
 * identity as a prop.
 */
function toggleFilterPanel(): void {
  const { pkgShowFilterPanel, pkgSetShowFilterPanel } = useOrderPackageStore.getState();
  pkgSetShowFilterPanel(!pkgShowFilterPanel);
}
