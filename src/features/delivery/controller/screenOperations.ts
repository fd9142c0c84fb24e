/*
 * Builds the package screen's operations for navigation, ticket sales, order status and the date
 * range. The factory receives a getter instead of values, so an operation reads the navigation
 * object, the department store and the package order state at the moment it runs, and its
 * functions need not be rebuilt when those change. Ticket work goes to the action modules, which
 * get the terminal and branch lookups as functions and not as resolved values.
 */
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useBTMStore } from '@/core/session/btmStore';
import { storageService } from '@/core/session/storageService';
import { DepartmentType, normalizeDepartmentType } from '@/core/types/departmentType';
import { addDays } from '@/core/utils/dates';
import { currentBranchId } from '@/data/currentBranch';
import type { Department } from '@/data/departments/departmentTypes';
import type { MainRoutes } from '@/data/mainRoutes';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { executeChangeStatus } from '../actions/changeStatus';
import { executeOpenRestaurantStatus } from '../actions/openRestaurantStatus';
import { executeOpenDetails, executeOpenTicketSale } from '../actions/openSale';
import type { PackageOrder } from '../model/packageOrder';
import { formatDateYMD } from '../model/periods';
import { readPackageOrderState } from '../store/usePackageOrderState';

export type PackageNavigation = NativeStackNavigationProp<MainRoutes, 'PackageOrderScreen'>;

interface OperationOptions {
  navigation: PackageNavigation;
  selectDepartment: (department: Department) => void;
}

/** The date picker's value for "no end chosen". */
const NO_END = '1970-01-01';

/** Stable operations that read the stores when they are called. */
export function createScreenOperations(latest: () => OperationOptions) {
  // Built again for every call, so a department chosen after the handlers were created is still
  // the one the sale receives.
  const saleContext = () => {
    const { deptDepartments: departments, deptSelectedDepartment: selectedDepartment } =
      useDepartmentStore.getState();
    return {
      navigation: latest().navigation,
      departments,
      selectedDepartment,
      getEffectiveTerminal,
      getEffectiveBranchId,
    };
  };
  const handleOpenDetails = (order: PackageOrder) => executeOpenDetails(order, saleContext());
  const handleOpenTicketSale = () => executeOpenTicketSale(saleContext());

  return {
    handleOpenDetails,
    handleOpenTicketSale,
    handleCreateNewTicket: handleOpenTicketSale,
    handleChangeStatus: (order: PackageOrder, isCancel?: boolean) =>
      executeChangeStatus(order, isCancel === true, {
        getEffectiveTerminal,
        getEffectiveBranchId,
        handleOpenDetails,
        targetDepartmentId: readPackageOrderState().targetDepartmentId,
      }),
    handleOpenRestaurantStatus: () =>
      executeOpenRestaurantStatus({
        ...readPackageOrderState(),
        getEffectiveBranchId,
        // Passed as a function so that the action can ask again after waiting and notice that the
        // user has left the screen meanwhile.
        isCurrent: () => latest().navigation.isFocused(),
      }),
    // The department is stored before any navigation. À la carte replaces this screen, so going
    // back does not return to it; takeaway goes to the sale screen with the normalised type; other
    // types stay here.
    handleSelectDepartment: (department: Department): void => {
      const { navigation, selectDepartment } = latest();
      selectDepartment(department);
      const type = normalizeDepartmentType(department.type);
      if (type === DepartmentType.AlaCarte) navigation.replace('TableListScreen');
      if (type !== DepartmentType.Takeaway) return;
      navigation.navigate('SaleScreen', {
        department: { ...department, type },
        selfServiceTicket: true,
        createNewTicket: true,
      });
    },
    handleDateRangeSelect: (start: Date, end: Date): void => {
      // A start on the 5th with no end chosen gets the 6th as its finish; a chosen end is kept as
      // it is.
      const finish = formatDateYMD(end) === NO_END ? addDays(start, 1) : end;
      readPackageOrderState().setDateRange(formatDateYMD(start), formatDateYMD(finish));
    },
    handleGoBack: (): void => latest().navigation.goBack(),
  };
}

const getEffectiveBranchId = (): string => currentBranchId() ?? '';

/**
 * A selected terminal without an id counts as none, and the stored one is used.
 */
async function getEffectiveTerminal() {
  const { selectedTerminal } = useBTMStore.getState();
  return selectedTerminal?.id ? selectedTerminal : storageService.getSelectedTerminal();
}
