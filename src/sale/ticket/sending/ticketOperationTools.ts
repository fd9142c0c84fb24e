import { DepartmentType } from '../../../core/types/departmentType';
import type { Product } from '../../../data/menu/menuTypes';
import type { Ticket } from '../../../data/tickets/ticketTypes';
import type { SaleDepartment } from '../departmentStore';
import { reportTo } from '../report';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { storeTicket } from './storeTicket';

export interface TicketOperationOptions {
  ticket: Ticket;
  selectedDepartment?: SaleDepartment | null;
  /** "YYYY-MM-DD"; none while no business day is known. */
  businessDate?: string | null;
  allProducts: Product[];
  setTicket: (ticket: Ticket | ((current: Ticket) => Ticket)) => void;
  setIsHolding: (isHolding: boolean) => void;
  updatePendingTicketsCount: () => Promise<void>;
  onAutoPrint?: (ticket: Ticket) => Promise<unknown>;
  onNavigate: (target: string) => void;
  /** At a takeaway counter the screen goes on with the next ticket instead of being left. */
  selfServiceTicketStatus?: boolean;
  /** Answers false, and selects the group, while a mandatory tag has no value. */
  forceTicketTagGroupControl?: () => boolean;
  setShowTicketTagsModal?: (isShown: boolean) => void;
  onPropertyValidationFail?: (transactionIds: string[]) => void;
  isPackSaleScreen?: boolean;
}

export const TABLE_LIST = '/table-order';
export const PACKAGE_ORDERS = '/package-order-screen';

export const reportTicket = reportTo('Ticket');

/** Where the user comes from when a ticket of the department is done. */
export const backTargetOf = (department?: SaleDepartment | null): string =>
  department?.type === DepartmentType.Package ? PACKAGE_ORDERS : TABLE_LIST;

export const emptyTicketOf = (department?: SaleDepartment | null): Ticket => ({
  departmentId: department?.id,
  departmentName: department?.name,
  departmentType: department?.type,
  products: [],
  totalAmount: 0,
  remainingAmount: 0,
});

export const startTicket = (ticket: Ticket): void =>
  useTicketProductSelectionStore.getState().tktResetTicketAndClearSelection(ticket);

/** Stores what only the device has, for an operation that can go on with nothing less. Null when that was refused. */
export async function storeFor(
  operation: string,
  ticket: Ticket,
  { selectedDepartment: department, businessDate }: TicketOperationOptions,
): Promise<Ticket | null> {
  const fail = (entry: string, toast: string) => {
    reportTicket('error', `${operation}: ${entry}`, toast, { ticketId: ticket.id });
    return null;
  };
  if (ticket.id) {
    const text = 'Urunler kaydedilemedi (addTicketItems basarisiz)';
    return (await storeTicket(ticket)) ?? fail(text, 'Ürünler kaydedilemedi.');
  }
  if (!department?.id) return fail('Departman secilmedi', 'Departman seçilmedi.');
  if (!businessDate) return fail('Is tarihi bulunamadi', 'İş tarihi bulunamadı.');
  const { id: departmentId, type: departmentType } = department;
  if (departmentType == null) return fail('Departman tipi bulunamadi', 'Departman tipi bulunamadı.');
  const stored = await storeTicket({ ...ticket, departmentId, departmentType, businessDate });
  return stored ?? fail('Adisyon kaydedilemedi (createTicket basarisiz)', 'Adisyon kaydedilemedi.');
}
