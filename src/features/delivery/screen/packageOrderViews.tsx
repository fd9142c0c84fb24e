/*
 * Lays out the package order screen in two arrangements that share one body. One puts a department
 * sidebar beside the orders, the other puts department tabs above them, and both spread their
 * props into Orders with isCardMode telling the list which form to draw. Orders then hands each
 * bar and the list the props they need, while the filter panel and the footer get none.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { DepartmentHorizontalTabs } from '@/features/tables/components/DepartmentHorizontalTabs';
import { DepartmentSidebar } from '@/features/tables/components/DepartmentSidebar';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FilterPanel } from '../bars/filterChips';
import { PackageOrderFooter } from '../bars/PackageOrderFooter';
import { PackageOrderTopBar } from '../bars/PackageOrderTopBar';
import { PeriodSelector } from '../bars/PeriodSelector';
import { ColumnHeader } from '../list/orderColumns';
import { PackageOrderList } from '../list/PackageOrderList';
import type { PackageOrderViewProps } from './packageOrderViewProps';

/**
 * memo compares the props one by one by identity, so a handler that the parent creates anew on
 * each render makes this render again as well.
 */
export const PackageOrderScreenViewInner = memo(function PackageOrderScreenView(
  props: PackageOrderViewProps,
) {
  return (
    <View style={[ns.flex1, ns.row]}>
      <DepartmentSidebar onSelectDepartment={props.onSelectDepartment} onGoBack={props.onGoBack} />
      <Orders {...props} isCardMode={false} />
    </View>
  );
});

export const PackageOrderMobileViewInner = memo(function PackageOrderMobileView(
  props: PackageOrderViewProps,
) {
  return (
    <View style={ns.flex1}>
      <DepartmentHorizontalTabs onSelectDepartment={props.onSelectDepartment} onGoBack={props.onGoBack} />
      <Orders {...props} isCardMode />
    </View>
  );
});

/**
 * Shared by both layouts and not memoised itself, so it renders whenever its layout does. Some
 * handlers change name on the way down: onOpenRestaurantStatus becomes onShowMarketPlaceModal, and
 * onRefetchOrders becomes onRefresh.
 */
function Orders({ isCardMode, ...props }: PackageOrderViewProps & { isCardMode: boolean }) {
  const theme = useThemeTokens();
  return (
    <View style={[ns.flex1, theme.bgScreen]}>
      <PackageOrderTopBar
        onShowMarketPlaceModal={props.onOpenRestaurantStatus}
        onOpenTicketSale={props.onOpenTicketSale}
        onFilterToggle={props.onFilterToggle}
      />
      <PeriodSelector onSelectPeriod={props.onSelectPeriod} onCalendarPress={props.onCalendarPress} />
      <FilterPanel />
      {isCardMode ? null : <ColumnHeader />}
      <PackageOrderList
        isCardMode={isCardMode}
        filteredOrders={props.filteredOrders}
        totalOrderCount={props.totalOrderCount}
        loading={props.loading}
        hasFailed={props.hasFailed}
        hasCourierTagGroup={props.hasCourierTagGroup}
        onOpenDetails={props.onOpenDetails}
        onChangeStatus={props.onChangeStatus}
        onSelectCourier={props.onSelectCourier}
        onRefresh={props.onRefetchOrders}
        refreshing={props.isRefetching}
      />
      <PackageOrderFooter />
    </View>
  );
}
