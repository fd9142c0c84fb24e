import { DepartmentType } from '@/core/types/departmentType';
import { errorText } from '@/core/utils/errors';
import type { Product } from '@/data/menu/menuTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { findDepartment, selectDepartment } from '../departmentMenu';
import { type SaleDepartment, useDepartmentStore } from '../departmentStore';
import { reportTo } from '../report';
import { refuseWaiting, type SaleVisit, withTicketLock } from '../saleVisit';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { storeTicket } from './storeTicket';

export interface TicketOperationOptions {
  ticket: Ticket;
  selectedDepartment?: SaleDepartment | null;
  /** "YYYY-MM-DD"; absent while no business day is known. */
  businessDate?: string | null;
  allProducts: Product[];
  setTicket: (ticket: Ticket | ((current: Ticket) => Ticket)) => void;
  setIsHolding: (isHolding: boolean) => void;
  updatePendingTicketsCount: () => Promise<void>;
  onAutoPrint?: (ticket: Ticket) => Promise<unknown>;
  onNavigate: (target: string) => void;
  /** Takeaway mode: the screen stays open and starts the next ticket. */
  selfServiceTicketStatus?: boolean;
  /** Returns false, and selects the group, if a mandatory tag has no value. */
  forceTicketTagGroupControl?: () => boolean;
  setShowTicketTagsModal?: (isShown: boolean) => void;
  onPropertyValidationFail?: (transactionIds: string[]) => void;
  isPackSaleScreen?: boolean;
}

/** The screen's options and the visit in which the operation started. */
export interface TicketOperation extends TicketOperationOptions {
  visit: SaleVisit;
}

export const TABLE_LIST = '/table-order';
export const PACKAGE_ORDERS = '/package-order-screen';

export const reportTicket = reportTo('Ticket');

/** Names the table in a message that comes after its screen was left. */
export const withTable = ({ tableId, tableName }: Ticket, text: string): string => {
  const { tktCurrentTicket: edited } = useTicketProductSelectionStore.getState();
  return tableName && edited?.tableId !== tableId ? `${tableName}: ${text}` : text;
};

/** The screen to return to when a ticket of the department is done. */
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

/**
 * Starts the next order after this one, which may have been on hold or another counter's. Leaves the ticket of a later
 * visit alone.
 */
export function startNextTicket({ selectedDepartment, visit, updatePendingTicketsCount }: TicketOperation) {
  if (!visit.isOver) {
    const { deptDepartments } = useDepartmentStore.getState();
    const own = findDepartment(deptDepartments, selectedDepartment?.type) ?? selectedDepartment;
    if (own && own.id !== selectedDepartment?.id) {
      // What was tapped meanwhile has the other counter's prices.
      refuseWaiting(visit);
      selectDepartment(own);
    }
    startTicket(emptyTicketOf(own));
  }
  void updatePendingTicketsCount();
}

/** Runs an operation under the ticket lock and reports unexpected errors. */
export const runOperation = (
  name: string,
  { ticket, visit }: TicketOperation,
  operation: () => Promise<void>,
  withLock = withTicketLock,
): Promise<void> =>
  withLock(
    () =>
      operation().catch((error) => {
        const about = { ticketId: ticket.id, error: errorText(error) };
        reportTicket('error', `${name}: Genel hata`, errorText(error, 'Bir hata oluştu.'), about);
      }),
    visit,
  );

/** Stores the ticket. On failure shows an error and returns null. */
export async function storeTicketOrReport(name: string, operation: TicketOperation): Promise<Ticket | null> {
  const { ticket, selectedDepartment: department, businessDate } = operation;
  const fail = (entry: string, toast: string) => {
    reportTicket('error', `${name}: ${entry}`, withTable(ticket, toast), { ticketId: ticket.id });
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
