import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { DepartmentType, isPackageOrTakeaway } from '@/core/types/departmentType';
import type { MainRoutes } from '@/data/mainRoutes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { SaleDepartment } from '../departmentStore';
import { isTicketBusy, type SaleVisit, withTicketLock } from '../saleVisit';
import { readSameBill } from '../sending/sameBill';
import { stopIfLost } from '../sending/stopIfLost';
import { type OptionsSource, useOperations } from '../useOperations';

interface NavigationOptions {
  ticket: Ticket;
  departments: SaleDepartment[];
  selectedDepartment?: SaleDepartment | null;
  setSelectedDepartment: (department: SaleDepartment) => void;
  /** Returns false and selects the group if a mandatory tag has no value. */
  forceTicketTagGroupControl?: () => boolean;
  setShowTicketTagsModal?: (isShown: boolean) => void;
  setIsPackSaleScreen?: (isPackSaleScreen: boolean) => void;
  callbacks: {
    navigateToPackageOrder: (departmentId?: string) => void;
    navigateToTableList: () => void;
    navigateToTableListWithChangeMode: (params: MainRoutes['TableListScreen']) => void;
    navigateToHome: () => void;
    goBack: () => void;
  };
}

/** Back navigation and table change, with the checks that precede them. */
export const useSaleNavigationActions = (options: OptionsSource<NavigationOptions>) =>
  useOperations(options, (latest) => ({
    handleBack: () => goBack(latest()),
    handleChangeTable: () => withTicketLock((visit) => changeTable(latest(), visit)),
    handleNavigateToPackage: async (): Promise<void> => {
      const options = latest();
      if (await mustStay(options)) return;
      if (!(await confirmDiscardingLines(options.ticket))) return;
      options.setIsPackSaleScreen?.(true);
      goToPackageOrders(options);
    },
  }));

async function goBack(options: NavigationOptions): Promise<void> {
  const { ticket, departments, selectedDepartment, callbacks } = options;
  const type = selectedDepartment?.type;
  log('Sale', 'info', 'handleBack navigating', { deptType: type });

  if (await mustStay(options)) return;
  if (!isPackageOrTakeaway(type) && options.forceTicketTagGroupControl?.() === false) {
    return options.setShowTicketTagsModal?.(true);
  }
  if (!(await confirmDiscardingLines(ticket))) return;

  if (type === DepartmentType.Package) return goToPackageOrders(options);
  if (type !== DepartmentType.Takeaway) return callbacks.goBack();
  const hall = firstOf(departments, DepartmentType.AlaCarte);
  if (!hall) return callbacks.navigateToHome();
  options.setSelectedDepartment(hall);
  callbacks.navigateToTableList();
}

/** A running step leaves the screen itself, or says what went wrong. Left now, an order on hold would be cooked. */
const mustStay = async ({ ticket, selectedDepartment }: NavigationOptions): Promise<boolean> =>
  isTicketBusy() || stopIfLost(ticket, selectedDepartment);

async function changeTable(options: NavigationOptions, visit: SaleVisit): Promise<void> {
  const { ticket, departments, selectedDepartment, callbacks } = options;
  const { id: originalTicketId, tableId, departmentId } = ticket;
  const type = selectedDepartment?.type;
  if (isPackageOrTakeaway(type)) {
    if (!(await confirmDiscardingLines(ticket))) return;
    const hall = firstOf(departments, DepartmentType.AlaCarte);
    if (hall) {
      if (!(await readSameBill(ticket))) return;
      if (visit.isOver) return;
      options.setSelectedDepartment(hall);
    }
    return callbacks.navigateToTableListWithChangeMode({
      changeTableMode: true,
      forceTableSelection: true,
      ...(originalTicketId && { originalTicketId, departmentId }),
    });
  }

  // A ticket without a table needs one to be paid: the choice may have been abandoned after the move to the hall.
  if (!originalTicketId) {
    return getAlertService().warning('Masa değiştirmek için aktif bir adisyon gerekli.');
  }
  if (ticket.isLocked) return getAlertService().warning('Kilitli adisyonun masası değiştirilemez.');
  if (!(await confirmDiscardingLines(ticket))) return;
  callbacks.navigateToTableListWithChangeMode({
    changeTableMode: true,
    originalTicketId,
    // Without a table, it is placed like a takeaway order.
    ...(tableId && { currentTableId: tableId, departmentId }),
  });
}

/** Unsent lines are discarded when the screen is left. */
export const confirmDiscardingLines = async ({ products }: Pick<Ticket, 'products'>): Promise<boolean> =>
  products.every((line) => line.isSendDb) ||
  getAlertService().confirm(
    'Gönderilmemiş ürünleriniz var, devam etmek istiyor musunuz?',
    undefined,
    undefined,
    undefined,
    { isDanger: true },
  );

function goToPackageOrders({
  departments,
  selectedDepartment: selected,
  callbacks,
}: NavigationOptions): void {
  const isPackage = selected?.type === DepartmentType.Package;
  callbacks.navigateToPackageOrder((isPackage ? selected : firstOf(departments, DepartmentType.Package))?.id);
}

const firstOf = (departments: SaleDepartment[], type: DepartmentType): SaleDepartment | undefined =>
  departments.find((department) => department.type === type);
