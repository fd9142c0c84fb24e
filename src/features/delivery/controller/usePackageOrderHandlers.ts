/*
 * Derives the grouped order list and supplies the handlers that change the period, the department
 * and the dialogs. Rows, search text and filters go through the grouping, which keeps its old
 * result while nothing differs. The handlers are created from a getter for the options, so they
 * act on the latest values without depending on them. They write to the package state through the
 * setters in those options, and a successful courier assignment also invalidates the order list.
 */
import { useMemo, useRef } from 'react';
import type { Department } from '@/data/departments/departmentTypes';
import { invalidatePackageOrders } from '@/data/invalidations';
import { type TicketTagGroup, TicketTagGroupType } from '@/data/tags/tagTypes';
import { chooseDepartment } from '@/features/ticket/departmentMenu';
import { useOperations } from '@/features/ticket/useOperations';
import {
  areGroupedOrdersEqual,
  countOrders,
  filterAndGroupOrders,
  type GroupedPackageOrders,
} from '../model/groupOrders';
import type { PackageOrder } from '../model/packageOrder';
import { datesOfPeriod, type PackageOrderPeriod } from '../model/periods';
import type { PackageOrderState } from '../store/usePackageOrderState';
import { createTagHandlers, type TagHandlerOptions } from './tagHandlers';

/**
 * The state members used by the grouping and the handlers here; those for the tags dialog come
 * from the tag handler options. A handler that needs another member must have it added to this
 * list.
 */
type StateMember =
  | 'debouncedSearchText'
  | 'selectedFilters'
  | 'startDate'
  | 'finishDate'
  | 'setPeriodWithDates'
  | 'setTargetDepartmentId'
  | 'setShowCourierModal'
  | 'setSelectedOrderForCourier'
  | 'clearAssignCourierState'
  | 'setShowMarketPlaceModal'
  | 'setGetirSettingsForModal'
  | 'clearMarketPlaceData'
  | 'setShowDateRangeModal'
  | 'setDateRangeModalTempStart'
  | 'setDateRangeModalTempEnd'
  | 'setDateRangePickerMode';

interface HandlerOptions extends Pick<PackageOrderState, StateMember>, TagHandlerOptions {
  orders: PackageOrder[];
  ticketTagGroups: TicketTagGroup[];
  selectedCourierFilters: string[];
}

/** The grouped rows, and stable handlers for the period, the department and the dialogs. */
export function usePackageOrderHandlers(options: HandlerOptions) {
  const filteredOrders = useGroupedOrders(options);
  const hasCourierTagGroup = options.ticketTagGroups.some(
    ({ ticketTagGroupType }) => ticketTagGroupType === TicketTagGroupType.Courier,
  );
  const handlers = useOperations(options, createHandlers);
  return useMemo(
    () => ({ ...handlers, filteredOrders, totalOrderCount: countOrders(filteredOrders), hasCourierTagGroup }),
    [handlers, filteredOrders, hasCourierTagGroup],
  );
}

/** Returns the previous grouping while it is equal, so a refresh that changes nothing renders nothing. */
function useGroupedOrders({
  orders,
  debouncedSearchText,
  selectedFilters,
  selectedCourierFilters,
}: HandlerOptions) {
  // Survives renders, so a new grouping can be compared with the one last returned.
  const last = useRef<GroupedPackageOrders>(null);
  return useMemo(() => {
    const grouped = filterAndGroupOrders(
      orders,
      debouncedSearchText,
      selectedFilters,
      selectedCourierFilters,
    );
    // A refresh can deliver a new orders array with the same content. The old object is then
    // returned, its reference is unchanged, and the memo that counts the orders does not run
    // again.
    if (!last.current || !areGroupedOrdersEqual(last.current, grouped)) last.current = grouped;
    return last.current;
  }, [orders, debouncedSearchText, selectedFilters, selectedCourierFilters]);
}

function createHandlers(latest: () => HandlerOptions) {
  const handleCloseCourierModal = (): void => {
    latest().setShowCourierModal(false);
    latest().setSelectedOrderForCourier(null);
    latest().clearAssignCourierState();
  };
  return {
    ...createTagHandlers(latest),
    // The period and its dates are set in one call, so the list is not asked for a new period with
    // the old dates.
    handleSelectPeriod: (period: PackageOrderPeriod): void => {
      const { startDate, finishDate } = datesOfPeriod(period);
      latest().setPeriodWithDates(period, startDate, finishDate);
    },
    handleSelectDepartment: (department: Department): void => {
      // A department without an id changes neither store.
      if (!department.id) return;
      // The choice goes to the shared department selection and to this screen's target, which
      // decides whose orders are listed.
      chooseDepartment(department);
      latest().setTargetDepartmentId(department.id);
    },
    // The order is set before the dialog is shown, because the courier dialog renders nothing
    // without one.
    handleSelectCourier: (order: PackageOrder): void => {
      latest().setSelectedOrderForCourier(order);
      latest().setShowCourierModal(true);
    },
    handleCloseCourierModal,
    handleCourierAssignSuccess: (_orderId?: string, _courierName?: string, _courierId?: string): void => {
      invalidatePackageOrders();
      handleCloseCourierModal();
    },
    handleCloseMarketPlaceModal: (): void => {
      latest().setShowMarketPlaceModal(false);
      latest().setGetirSettingsForModal(null);
      latest().clearMarketPlaceData();
    },
    // Copies the applied range into the temporary fields, so edits abandoned in an earlier visit
    // to the dialog do not reappear. The applied dates stay untouched until a range is selected.
    handleCalendarPress: (): void => {
      const state = latest();
      state.setDateRangeModalTempStart(state.startDate);
      state.setDateRangeModalTempEnd(state.finishDate);
      state.setShowDateRangeModal(true);
    },
    handleCloseDateRangeModal: (): void => {
      latest().setShowDateRangeModal(false);
      latest().setDateRangePickerMode('none');
    },
  };
}
