/*
 * Decides where the back, table and package buttons of the sale screen lead, and keeps the user
 * there while something is unfinished. Back and package first wait for a running ticket operation
 * and ignore further presses meanwhile; the table change runs under the ticket lock instead.
 * Checks then follow for the state of the order, for mandatory tags and for unsent lines, as far
 * as they apply to the button. Navigation happens through the callbacks, after those checks have
 * passed.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { DepartmentType, isPackageOrTakeaway } from '@/core/types/departmentType';
import type { MainRoutes } from '@/data/mainRoutes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { findDepartment } from '../departmentMenu';
import type { SaleDepartment } from '../departmentStore';
import { isTicketBusy, type SaleVisit, waitForTicket, withTicketLock } from '../saleVisit';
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
  useOperations(options, (latest) => {
    // Shared by both buttons made with leaveBy: while one of them is leaving, a press on either
    // does nothing, so the screen is not left twice.
    let isLeaving = false;
    const leaveBy = (go: (options: NavigationOptions) => Promise<void>) => async (): Promise<void> => {
      if (isLeaving) return;
      isLeaving = true;
      // Noted before the wait, because afterwards it can no longer be told that the press came
      // during an operation.
      const isEarly = isTicketBusy();
      try {
        const { running, isOver } = await waitForTicket();
        // The operation has left the screen itself, or shown why it could not send them.
        if (isOver || (isEarly && !running && hasUnsentLines(latest().ticket))) return;
        // The options are read after the wait, since the operation may have changed the ticket,
        // for example by sending its lines.
        await go(latest());
      } finally {
        // Also reached after an early return or an error. Otherwise both buttons would stay dead.
        isLeaving = false;
      }
    };
    return {
      handleBack: leaveBy(goBack),
      handleChangeTable: () => withTicketLock((visit) => changeTable(latest(), visit)),
      handleNavigateToPackage: leaveBy(openPackageOrders),
    };
  });

async function openPackageOrders(options: NavigationOptions): Promise<void> {
  if (await stopIfLost(options.ticket, options.selectedDepartment)) return;
  if (!(await confirmDiscardingLines(options.ticket))) return;
  options.setIsPackSaleScreen?.(true);
  goToPackageOrders(options);
}

async function goBack(options: NavigationOptions): Promise<void> {
  const { ticket, departments, selectedDepartment, callbacks } = options;
  const type = selectedDepartment?.type;
  log('Sale', 'info', 'handleBack navigating', { deptType: type });

  // Comes first, so an order that must not be left raises no question about tags or unsent lines.
  if (await stopIfLost(ticket, selectedDepartment)) return;
  // Only an explicit false blocks. Without a control function the call yields undefined and the
  // user may leave. Package and takeaway departments skip this check.
  if (!isPackageOrTakeaway(type) && options.forceTicketTagGroupControl?.() === false) {
    return options.setShowTicketTagsModal?.(true);
  }
  if (!(await confirmDiscardingLines(ticket))) return;

  if (type === DepartmentType.Package) return goToPackageOrders(options);
  // Covers the hall, and also the case that no department is selected.
  if (type !== DepartmentType.Takeaway) return callbacks.goBack();
  const hall = findDepartment(departments, DepartmentType.AlaCarte);
  if (!hall) return callbacks.navigateToHome();
  // Selected before the table list opens, which would otherwise open with the counter still
  // selected.
  options.setSelectedDepartment(hall);
  callbacks.navigateToTableList();
}

async function changeTable(options: NavigationOptions, visit: SaleVisit): Promise<void> {
  const { ticket, departments, selectedDepartment, callbacks } = options;
  const { id: originalTicketId, tableId, departmentId } = ticket;
  const type = selectedDepartment?.type;
  if (isPackageOrTakeaway(type)) {
    if (!(await confirmDiscardingLines(ticket))) return;
    const hall = findDepartment(departments, DepartmentType.AlaCarte);
    if (hall) {
      // Before an order goes to the hall, the bill is read again, and the change ends here if that
      // yields nothing. The read takes time, so the visit is checked once more before the
      // selection changes.
      if (!(await readSameBill(ticket))) return;
      if (visit.isOver) return;
      options.setSelectedDepartment(hall);
    }
    // An unsaved order has no id, so neither the id nor the department is passed. A table must be
    // chosen in both cases.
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

/**
 * A line without the isSendDb field counts as unsent. An empty ticket has no unsent lines.
 */
const hasUnsentLines = ({ products }: Pick<Ticket, 'products'>): boolean =>
  products.some((line) => !line.isSendDb);

/** Unsent lines are discarded when the screen is left. */
export const confirmDiscardingLines = async ({ products }: Pick<Ticket, 'products'>): Promise<boolean> =>
  !hasUnsentLines({ products }) ||
  getAlertService().confirm(
    'Gönderilmemiş ürünleriniz var, devam etmek istiyor musunuz?',
    undefined,
    undefined,
    undefined,
    { isDanger: true },
  );

/**
 * Without a package department the id is undefined, and the navigation still takes place.
 */
const goToPackageOrders = ({ departments, callbacks }: NavigationOptions): void =>
  callbacks.navigateToPackageOrder(findDepartment(departments, DepartmentType.Package)?.id);
