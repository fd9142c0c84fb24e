import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { DepartmentType } from '@/core/types/departmentType';
import { currentBranchId } from '@/data/currentBranch';
import { readMenu } from '@/data/departments/saleDepartmentService';
import { usePriceTagsQuery } from '@/data/priceTags/priceTagQueries';
import { openTicketService } from '@/data/tickets/openTicketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { SaleDepartment } from '../departmentStore';
import { extractProductsFromCategories } from '../menu/menuDisplay';
import { showMenu } from '../menu/showMenu';
import { reportTo } from '../report';
import { type SaleVisit, withTicketLock } from '../saleVisit';
import { useOperations } from '../useOperations';
import { moveToDepartment } from './moveToDepartment';

interface DepartmentOptions {
  ticket: Ticket;
  departments: SaleDepartment[];
  selectedDepartment?: SaleDepartment | null;
  setTicket: (change: (current: Ticket) => Ticket) => void;
  setSelectedDepartment: (department: SaleDepartment) => void;
  setPendingTicketsCount: (count: number) => void;
  setShowChangeDepartmentModal: (isShown: boolean) => void;
  setSearchText: (text: string) => void;
  setIsPackSaleScreen: (isPackSaleScreen: boolean) => void;
}

const report = reportTo('Department');

/** Moves a saved ticket to another department, and counts the held tickets of a takeaway counter. */
export const useDepartmentOperations = (options: DepartmentOptions) =>
  useOperations(options, (latest) => ({
    handleChangeDepartment: (): void => openDialog(latest()),
    handleChangeDepartmentSave: (department: SaleDepartment): Promise<void> =>
      withTicketLock((visit) => changeDepartment(latest(), visit, department)),
    updatePendingTicketsCount: async (): Promise<void> => {
      const { selectedDepartment: department } = latest();
      const isCounter = department?.type === DepartmentType.Takeaway && department.id;
      const held = isCounter ? await openTicketService.getPendingTickets(department.id) : [];
      const { selectedDepartment: current, setPendingTicketsCount } = latest();
      if (current?.id === department?.id) setPendingTicketsCount(held.length);
    },
  }));

function openDialog(options: DepartmentOptions): void {
  const { ticket, departments } = options;
  if (departments.length < 2) {
    getAlertService().toast('Sadece bir departman mevcut.', 'info');
    return;
  }
  const own = departments.find(({ id }) => id === ticket.departmentId);
  if (own) options.setSelectedDepartment(own);
  options.setShowChangeDepartmentModal(true);
}

async function changeDepartment(
  options: DepartmentOptions,
  visit: SaleVisit,
  department: SaleDepartment,
): Promise<void> {
  const { ticket, selectedDepartment } = options;
  const { id, name, type } = department;
  if (!ticket.id) return getAlertService().error('Departman değiştirmek için aktif bir adisyon gerekli.');
  if (id !== ticket.departmentId) {
    const isFromHall = selectedDepartment?.type === DepartmentType.AlaCarte;
    const isMoved = await moveToDepartment(ticket.id, id, isFromHall ? null : ticket.tableId);
    if (visit.isOver) return;
    if (isMoved) {
      options.setTicket((current) => ({ ...current, departmentId: id, departmentName: name }));
      options.setSelectedDepartment(department);
      const about = { ticketId: ticket.id, newDepartmentId: id, newDepartmentName: name };
      report('info', 'Department changed successfully', 'Departman değiştirildi.', about);
      options.setIsPackSaleScreen(type === DepartmentType.Package || type === DepartmentType.Takeaway);
      options.setSearchText('');
      await showMenuOf(id, visit);
    } else {
      getAlertService().error('Departman değiştirilemedi.');
    }
  }
  options.setShowChangeDepartmentModal(false);
}

/** The menu as at the start of the sale screen. */
async function showMenuOf(departmentId: string, visit: SaleVisit): Promise<void> {
  const [{ data: menu }, priceTags] = await Promise.all([
    readMenu(departmentId),
    usePriceTagsQuery.fetch('All', currentBranchId()).catch(() => []),
  ]);
  if (visit.isOver) return;
  if (!menu) {
    log('Department', 'error', 'Categories load failed after department change', { departmentId });
    return getAlertService().error('Kategoriler yüklenemedi.');
  }
  if (!menu.categories.length) {
    getAlertService().warning('Yeni departmanda menü veya ürün bulunmamaktadır.');
  }
  const products = extractProductsFromCategories(menu.categories);
  const sellable = menu.categories.filter(({ id }) => products.some(({ categoryId }) => categoryId === id));
  const categories = sellable.length ? sellable : menu.categories;
  showMenu({ categories, products }, priceTags);
}
