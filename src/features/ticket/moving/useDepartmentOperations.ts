/*
 * Moves a saved bill to another department and switches the sale screen to it, menu included. A
 * change runs under the ticket lock: it takes the order off hold, sends the patch, and touches the
 * local ticket, the selection and the menu only after the move is known to have happened. Opening
 * the dialog uses the shared lock and sends no move. The handlers fetch their options through
 * latest when they run, and the steps after the patch check whether the visit is over before they
 * change the screen.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { DepartmentType, isPackageOrTakeaway } from '@/core/types/departmentType';
import { openTicketService, patchDepartment } from '@/data/tickets/openTicketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { showFailure } from '@/ui/feedback/showFailure';
import type { SaleDepartment } from '../departmentStore';
import { reportTo } from '../report';
import { type SaleVisit, withSharedTicketLock, withTicketLock } from '../saleVisit';
import { stopIfChanged } from '../sending/sameBill';
import { takeOffHold } from '../sending/takeOffHold';
import { type OptionsSource, useOperations } from '../useOperations';
import { loadDepartmentMenu, type MenuSetters } from './loadDepartmentMenu';

interface DepartmentOptions extends MenuSetters {
  ticket: Ticket;
  departments: SaleDepartment[];
  selectedDepartment?: SaleDepartment | null;
  /**
   * Takes an updater rather than a ticket, so the change applies to the ticket as it is at that
   * moment and keeps fields that changed while the patch was under way.
   */
  setTicket: (change: (current: Ticket) => Ticket) => void;
  setSelectedDepartment: (department: SaleDepartment) => void;
  setPendingTicketsCount: (count: number) => void;
  setShowChangeDepartmentModal: (isShown: boolean) => void;
  triggerTicketChange?: () => void;
  setSearchText?: (text: string) => void;
  setIsPackSaleScreen?: (isPackSaleScreen: boolean) => void;
}

const report = reportTo('Department');

/** Moves a saved ticket to another department, and counts the held tickets of a takeaway counter. */
export const useDepartmentOperations = (options: OptionsSource<DepartmentOptions>) =>
  useOperations(options, (latest) => ({
    handleChangeDepartment: (): Promise<void> =>
      withSharedTicketLock(async (visit) => openDialog(latest(), visit)),
    handleChangeDepartmentSave: (department: SaleDepartment): Promise<void> =>
      withTicketLock((visit) => changeDepartment(latest(), visit, department)),
    updatePendingTicketsCount: async (): Promise<void> => {
      const { selectedDepartment: department } = latest();
      const isCounter = department?.type === DepartmentType.Takeaway && department.id;
      // A failed read counts as no held tickets. Outside the counter nothing is requested, but 0
      // is still reported, which clears the number shown for a counter that was selected before.
      const held = isCounter ? await openTicketService.getPendingTickets(department.id).catch(() => []) : [];
      // The options are read again because the department may have changed during the wait. A
      // count begun at the counter is dropped if the hall is selected by now.
      const { selectedDepartment: current, setPendingTicketsCount } = latest();
      if (current?.id === department?.id) setPendingTicketsCount(held.length);
    },
  }));

/** The dialog starts from the ticket's department, which may differ from the one that was sold in. */
function openDialog(options: DepartmentOptions, visit: SaleVisit): void {
  const { ticket, departments, selectedDepartment } = options;
  if (departments.length < 2) {
    getAlertService().toast('Sadece bir departman mevcut.', 'info');
    return;
  }
  // The ticket's department may be absent from the list. The selection then stays as it is and no
  // menu is loaded, but the dialog still opens.
  const own = departments.find(({ id }) => id === ticket.departmentId);
  if (own) options.setSelectedDepartment(own);
  options.triggerTicketChange?.();
  options.setShowChangeDepartmentModal(true);
  // Not awaited, so the dialog does not wait for the menu. If the ticket's department was selected
  // already, its menu is not loaded again.
  if (own && own.id !== selectedDepartment?.id) void loadDepartmentMenu(own.id, options, visit);
}

/** Between two halls, the guests stay where they are. */
const leavesTable = ({ selectedDepartment }: DepartmentOptions, { type }: SaleDepartment): boolean =>
  selectedDepartment?.type === DepartmentType.AlaCarte && type !== DepartmentType.AlaCarte;

/**
 * An unsaved ticket, or the department the bill is in already, ends the change before anything is
 * sent. Failures inside the try are shown by the catch, after which the dialog closes just as it
 * does on success, unless the visit is over.
 */
async function changeDepartment(
  options: DepartmentOptions,
  visit: SaleVisit,
  department: SaleDepartment,
): Promise<void> {
  const { id: ticketId, departmentId, tableId } = options.ticket;
  if (!ticketId) return getAlertService().error('Departman değiştirmek için aktif bir adisyon gerekli.');
  if (department.id === departmentId) return options.setShowChangeDepartmentModal(false);
  try {
    const order = await takeOffHold(options.ticket);
    if (!order) throw new Error('Departman değiştirilemedi.');
    // A copy that is already in the target department counts as moved, so 'found' is treated like
    // 'sent'. A status that is none of the three tested below leaves the local ticket alone and
    // just closes the dialog.
    const { status } = await changeOnce(ticketId, {
      send: () => patchDepartment(ticketId, department.id, leavesTable(options, department) ? null : tableId),
      isApplied: (copy) => copy.departmentId === department.id,
      isOutdated: (copy) => stopIfChanged(order, copy),
    });
    // Once the visit is over, nothing on the screen is changed, even if the bill has moved.
    if (visit.isOver) return;
    if (status === 'sent' || status === 'found') await enterDepartment(options, visit, department);
    if (status === 'failed') throw new Error('Departman değiştirilemedi.');
  } catch (error) {
    showFailure(error, 'Departman değiştirme işlemi başarısız oldu.');
    log('Department', 'error', 'Department change failed', { error });
  }
  if (!visit.isOver) options.setShowChangeDepartmentModal(false);
}

async function enterDepartment(
  options: DepartmentOptions,
  visit: SaleVisit,
  department: SaleDepartment,
): Promise<void> {
  const { id, name, type } = department;
  // Applies the same table rule as the patch, so the local ticket agrees with what was sent: from
  // the hall to the counter both table fields are cleared, between two halls they stay.
  options.setTicket((current) => ({
    ...current,
    departmentId: id,
    departmentName: name,
    ...(leavesTable(options, department) && { tableId: null, tableName: undefined }),
  }));
  options.setSelectedDepartment(department);
  report('info', 'Department changed successfully', 'Departman değiştirildi.', {
    ticketId: options.ticket.id,
    newDepartmentId: id,
    newDepartmentName: name,
  });
  options.setIsPackSaleScreen?.(isPackageOrTakeaway(type));
  options.setSearchText?.('');
  // Awaited, so the change is not finished, and the dialog not closed, until the load has ended.
  // The ticket change is announced after that.
  await loadDepartmentMenu(id, options, visit);
  options.triggerTicketChange?.();
}
