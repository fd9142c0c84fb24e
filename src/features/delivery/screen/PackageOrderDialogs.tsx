/*
 * Holds the three dialogs of the delivery screen. Whether each one is open, and for which order,
 * comes from the store, while the actions and tag groups come from the props of the view. The
 * close and success handlers are passed through unchanged, so this component keeps no state of its
 * own.
 */
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { AssignCourierModal, type CourierAssignmentOrder } from '../dialogs/AssignCourierModal';
import { DateRangePickerModal } from '../dialogs/DateRangePickerModal';
import { SelectMarketPlaceModal } from '../marketplace/SelectMarketPlaceModal';
import type { PackageOrder } from '../model/packageOrder';
import { useOrderPackageStore } from '../store/orderPackageStore';
import type { PackageOrderViewProps } from './packageOrderViewProps';

/**
 * Each selector returns a single value, so other changes in the store, such as typing in the
 * search, do not render the dialogs again.
 */
export function PackageOrderDialogs(props: PackageOrderViewProps) {
  const showsCouriers = useOrderPackageStore((pkg) => pkg.pkgShowCourierModal);
  const order = useOrderPackageStore((pkg) => pkg.pkgSelectedOrderForCourier);
  const showsMarketPlaces = useOrderPackageStore((pkg) => pkg.pkgShowMarketPlaceModal);
  const getirSettings = useOrderPackageStore((pkg) => pkg.pkgGetirSettingsForModal);
  const showsDateRange = useOrderPackageStore((pkg) => pkg.pkgShowDateRangeModal);
  const departmentId = useDepartmentStore((dept) => dept.deptSelectedDepartment?.id);
  // The market place dialog is mounted only while it is shown, so its local state starts anew at
  // each opening. The other two stay mounted and are told through a prop.
  return (
    <>
      <AssignCourierModal
        isOpen={showsCouriers}
        order={order && toAssignmentOrder(order, departmentId)}
        ticketTagGroups={props.ticketTagGroups}
        departmentId={departmentId ?? ''}
        onSuccess={props.onCourierAssignSuccess}
        onClose={props.onCloseCourierModal}
      />
      {showsMarketPlaces && (
        <SelectMarketPlaceModal
          visible
          getirSettings={getirSettings}
          onHide={props.onCloseMarketPlaceModal}
        />
      )}
      <DateRangePickerModal
        visible={showsDateRange}
        onSelect={props.onDateRangeSelect}
        onClose={props.onCloseDateRangeModal}
      />
    </>
  );
}

/**
 * The id decides whether there is a courier: a name without an id gives `undefined`, not a
 * nameless or half-filled courier.
 */
function toAssignmentOrder(order: PackageOrder, departmentId?: string): CourierAssignmentOrder {
  const { id, orderNo, customerName, courierId, courierName } = order;
  const courier = courierId ? { id: courierId, name: courierName } : undefined;
  return { id, orderNo, customerName, courier, departmentId };
}
