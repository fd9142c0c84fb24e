/*
 * Leads from the delivery screen to the sale screen, either with an existing package order or with
 * an empty new sale. Both entry points run through `joinRunning` under a key, one per order or one
 * shared by new sales, then build the route params and hand them to `openSaleScreen`. Opening an
 * order stops at a refused terminal or a missing ticket, whereas a new sale goes on after a failed
 * department or menu request. Because the requests take time, focus is checked again before a
 * department is selected, a menu is held or the route changes.
 */
import type { Terminal } from '@/core/session/btmStore';
import { DepartmentType } from '@/core/types/departmentType';
import { parseJson } from '@/core/utils/json';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { MainRoutes } from '@/data/mainRoutes';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import {
  getTrendyolCustomerName,
  getTrendyolPaymentTypeText,
} from '@/features/platforms/trendyol/orders/orderTexts';
import { findDepartment, holdMenu, selectDepartment } from '@/features/ticket/departmentMenu';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { OrderStatus, type PackageOrder, Platform } from '../model/packageOrder';
import { orShowFailure } from './orShowFailure';
import { loadDepartments } from './packageDepartment';
import { refuseTerminal } from './refuseTerminal';

type SaleParams = NonNullable<MainRoutes['SaleScreen']>;

interface SaleContext {
  navigation: { navigate(route: 'SaleScreen', params: SaleParams): void; isFocused(): boolean };
  departments: SaleDepartment[];
}

interface DetailsContext extends SaleContext {
  selectedDepartment: SaleDepartment | null;
  getEffectiveTerminal: () => Promise<Terminal | null | undefined>;
}

interface NewSaleContext extends SaleContext {
  getEffectiveBranchId: () => string;
}

const NEEDS_BOTH_OPTIONS =
  'Terminal ayarlarınızdan "Paket buradan yönetilsin" ve "Entegrasyonlar buradan yönetilsin" seçeneklerini aktif ediniz.';

/** Opens the order in the sale screen, where it is edited and paid. */
export async function executeOpenDetails(order: PackageOrder, context: DetailsContext): Promise<void> {
  // Without an id there is no ticket to read, and all such orders would share one key.
  if (!order.id) return;
  await joinRunning(`openPackageOrder:${order.id}`, () =>
    orShowFailure('Sipariş açılırken bir hata oluştu', () => openDetails(order, context)),
  );
}

/** Starts a new package sale. */
export const executeOpenTicketSale = (context: NewSaleContext): Promise<void> =>
  joinRunning('newPackageSale', () => openNewSale(context));

async function openDetails(order: PackageOrder, context: DetailsContext): Promise<void> {
  const terminal = await context.getEffectiveTerminal();
  // A missing terminal fails the first test and is refused like one with an option off, so the
  // second test can read it without `?.`.
  if (!terminal?.useInIntegration || !terminal.useInPackage) return refuseTerminal(NEEDS_BOTH_OPTIONS);
  const ticket = await ticketService.getTicketWithId(order.id, true);
  if (!ticket) return;

  const { id, orderNo, customerPhone, address, totalAmount, status } = order;
  const customerName = getTrendyolCustomerName({
    ...order,
    platformName: order.platformName || order.platform,
  });
  // The department stored on the ticket is looked up first; the screen's selection only fills in
  // when the lookup finds nothing.
  const department = findDepartment(context.departments, DepartmentType.Package, ticket.departmentId);
  openSaleScreen(context, department ?? context.selectedDepartment, {
    ticketId: id,
    isNewPackOrder: status === OrderStatus.New,
    ...(ticket.platformName === Platform.TrendyolYemek ? withTrendyolDetails(ticket) : { ticket }),
    existingOrder: { id, orderNo, customerName, customerPhone, address, totalAmount, status },
  });
}

/** Trendyol's phone number and payment type are only in the stored platform order. */
function withTrendyolDetails(loaded: Ticket): SaleParams {
  // The cast is not checked at run time, hence the `?.` at each level. A numeric phone such as
  // 5551234 becomes the text "5551234", and an empty one leaves the ticket's own number in place.
  const stored = parseJson(loaded.integrationOrderId) as { address?: { phone?: unknown } } | undefined;
  const trendyolPhone = stored?.address?.phone ? String(stored.address.phone) : undefined;
  const paymentText = getTrendyolPaymentTypeText(loaded.integrationOrderId ?? '');
  const trendyolPaymentNote = paymentText ? `[Ödeme: ${paymentText}]` : undefined;

  const ticket = { ...loaded, phoneNumber: trendyolPhone ?? loaded.phoneNumber };
  // The marker test stops a second payment line when the note already has one. With the text
  // "Nakit", the note "Zili çalma" gets "[Ödeme: Nakit]" on a new line. Only the copy made above
  // is changed, not `loaded`.
  if (trendyolPaymentNote && !ticket.note?.includes('[Ödeme:')) {
    ticket.note = ticket.note ? `${ticket.note}\n${trendyolPaymentNote}` : trendyolPaymentNote;
  }
  return { ticket, trendyolPhone, trendyolPaymentNote };
}

async function openNewSale(context: NewSaleContext): Promise<void> {
  const isCurrent = () => context.navigation.isFocused();
  useDepartmentStore.getState().deptSetIsPackSaleScreen(true);
  const departments = context.departments.length
    ? context.departments
    : await orShowFailure('Departmanlar yüklenirken bir hata oluştu', () =>
        loadDepartments(context.getEffectiveBranchId(), isCurrent),
      );
  // Read after the wait above, so a selection made while the departments were loading counts.
  const selectedId = useDepartmentStore.getState().deptSelectedDepartment?.id;
  const department = findDepartment(departments ?? [], DepartmentType.Package, selectedId);
  if (department && isCurrent()) {
    selectDepartment(department);
    // Awaited so that the menu is held before the sale screen opens. A failure is shown and the
    // screen still opens.
    await orShowFailure('Kategoriler yüklenirken bir hata oluştu', () => loadMenu(department.id, isCurrent));
  }
  openSaleScreen(context, department, { createNewTicket: true, isNewPackOrder: true });
}

async function loadMenu(departmentId: string, isCurrent: () => boolean): Promise<void> {
  const { categories } = await departmentService.getSalesCategories(departmentId);
  if (categories.length && isCurrent()) holdMenu(departmentId, categories);
}

function openSaleScreen(
  { navigation }: SaleContext,
  department: SaleDepartment | null | undefined,
  params: SaleParams,
): void {
  // The user may have left while the requests were running.
  if (!navigation.isFocused()) return;
  // The package flags come after `params` and so win over it. A null or undefined department
  // spreads to nothing, which leaves the key out of the route.
  navigation.navigate('SaleScreen', {
    ...params,
    isPackSale: true,
    isPackage: true,
    isPackSaleScreen: true,
    ...(department && {
      department: { id: department.id, name: department.name, type: DepartmentType.Package },
    }),
  });
}
