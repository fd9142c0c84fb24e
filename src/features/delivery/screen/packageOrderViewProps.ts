/*
 * Declares the one set of props that both layouts of the package order screen take, so the same
 * object fits either of them. Required<OrderActions> turns optional row actions into mandatory
 * ones, so leaving out a handler is a compile error instead of a press that does nothing.
 */
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import type { SaleDepartment } from '@/features/ticket/departmentStore';
import type { OrderActions } from '../list/orderItem';
import type { GroupedPackageOrders } from '../model/groupOrders';
import type { PackageOrderPeriod } from '../model/periods';

export interface PackageOrderViewProps extends Required<OrderActions> {
  filteredOrders: GroupedPackageOrders;
  totalOrderCount: number;
  loading: boolean;
  hasFailed: boolean;
  isRefetching: boolean;
  ticketTagGroups: TicketTagGroup[];
  onSelectDepartment: (department: SaleDepartment) => void;
  onSelectPeriod: (period: PackageOrderPeriod) => void;
  onCalendarPress: () => void;
  onOpenTicketSale: () => void;
  onOpenRestaurantStatus: () => void;
  onRefetchOrders: () => void;
  onCloseCourierModal: () => void;
  onCourierAssignSuccess: (orderId: string, courierName: string, courierId: string) => void;
  onCloseMarketPlaceModal: () => void;
  onCloseDateRangeModal: () => void;
  onDateRangeSelect: (start: Date, finish: Date) => void;
  onFilterToggle: () => void;
  onGoBack: () => void;
}
