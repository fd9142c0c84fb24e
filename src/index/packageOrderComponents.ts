export { CourierFilterChips, StatusFilterChips } from '@/features/delivery/bars/filterChips';
export { PACKAGE_STATUS_LEGEND, PackageOrderFooter } from '@/features/delivery/bars/PackageOrderFooter';
export { PackageOrderTopBar } from '@/features/delivery/bars/PackageOrderTopBar';
export { PACKAGE_PERIOD_OPTIONS, PeriodSelector } from '@/features/delivery/bars/PeriodSelector';
export { AssignCourierModal } from '@/features/delivery/dialogs/AssignCourierModal';
export { DateRangePickerModal } from '@/features/delivery/dialogs/DateRangePickerModal';
export {
  formatPrice,
  getActionButtonColor,
  getActionButtonText,
  getPlatformBadge,
  getStatusLineColor,
} from '@/features/delivery/list/orderDisplay';
export { PackageOrderCard } from '@/features/delivery/list/PackageOrderCard';
export { PackageOrderList } from '@/features/delivery/list/PackageOrderList';
export { PackageOrderRow } from '@/features/delivery/list/PackageOrderRow';
export { sharedBlinkOpacity } from '@/features/delivery/list/sharedBlink';
export { SelectMarketPlaceModal } from '@/features/delivery/marketplace/SelectMarketPlaceModal';
