import { DepartmentType } from '@/core/types/departmentType';
import type { Product } from '@/data/menu/menuTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { SaleDepartment } from '../departmentStore';
import { reportTo, textOf } from '../report';
import { type SaleVisit, withTicketLock } from '../saleVisit';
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

/** What an operation has to go by: what the screen passes, and the visit in which it began. */
export interface TicketOperation extends TicketOperationOptions {
  visit: SaleVisit;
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

/** Runs an operation while no other has the ticket in hand. An error that nobody expected is told here. */
export const runOperation = (
  name: string,
  { ticket, visit }: TicketOperation,
  operation: () => Promise<void>,
  take = withTicketLock,
): Promise<void> =>
  take(
    () =>
      operation().catch((error) => {
        const text = textOf(error);
        const about = { ticketId: ticket.id, error: text || String(error) };
        reportTicket('error', `${name}: Genel hata`, text || 'Bir hata oluştu.', about);
      }),
    visit,
  );

/** Stores what only the device has, for an operation that can go on with nothing less. Null when that was refused. */
export async function storeTicketOrReport(
  name: string,
  { ticket, selectedDepartment: department, businessDate }: TicketOperation,
): Promise<Ticket | null> {
  const fail = (entry: string, toast: string) => {
    reportTicket('error', `${name}: ${entry}`, toast, { ticketId: ticket.id });
    return null;
  };
  if (ticket.id) {
    const entry = 'Urunler kaydedilemedi (addTicketItems basarisiz)';
    return (await storeTicket(ticket)) ?? fail(entry, 'Ürünler kaydedilemedi.');
  }
  if (!department?.id) return fail('Departman secilmedi', 'Departman seçilmedi.');
  if (!businessDate) return fail('Is tarihi bulunamadi', 'İş tarihi bulunamadı.');
  const { id: departmentId, type: departmentType } = department;
  if (departmentType == null) return fail('Departman tipi bulunamadi', 'Departman tipi bulunamadı.');
  const stored = await storeTicket({ ...ticket, departmentId, departmentType, businessDate });
  return stored ?? fail('Adisyon kaydedilemedi (createTicket basarisiz)', 'Adisyon kaydedilemedi.');
}
