import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { type AlertLevel, getAlertService } from '@/core/ports/alertService';
import { queryClient } from '@/core/query/queryClient';
import { DepartmentType } from '@/core/types/departmentType';
import { readMenu } from '@/data/departments/saleDepartmentService';
import type { MainRoutes } from '@/data/mainRoutes';
import type { SalesMenu } from '@/data/menu/menuTypes';
import { queryKeys } from '@/data/queryKeys';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { heldMenuOf } from '@/features/ticket/departmentMenu';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { extractProductsFromCategories } from '@/features/ticket/menu/menuDisplay';
import { openTicket } from '@/features/ticket/sending/openTicket';
import { emptyTicketOf } from '@/features/ticket/sending/ticketOperation';

type RouteParams = NonNullable<MainRoutes['SaleScreen']>;

interface Refusal {
  refusal: string;
  level: AlertLevel;
}

const NO_MENU: Refusal = {
  refusal: 'Departmanda Menü veya Ürün Bulunmamaktadır. Lütfen Menü, Ürün Ekleyiniz!',
  level: 'warning',
};

/** The route's own record is used only while the store has no departments. */
export function chooseDepartment(departments: SaleDepartment[], wanted: RouteParams['department']) {
  const wantedId = wanted?.id ?? useDepartmentStore.getState().deptSelectedDepartment?.id;
  const held = departments.find(({ id }) => id === wantedId) ?? departments[0];
  if (held) return { departments, selectedDepartment: held };
  if (!wanted?.id) return null;
  const type = typeof wanted.type === 'number' ? wanted.type : DepartmentType.AlaCarte;
  const selectedDepartment: SaleDepartment = { id: wanted.id, name: wanted.name ?? '', type };
  return { departments: [selectedDepartment], selectedDepartment };
}

/**
 * Returns the held menu unless this till has changed the catalogue since. An outdated one is still used while the
 * cloud is unreachable, so that bills can be opened and paid.
 */
export async function findMenu(
  departmentId: string,
): Promise<(SalesMenu & { source: 'held' | 'outdated' | 'cloud' }) | Refusal> {
  const held =
    heldMenuOf(departmentId) ??
    queryClient.getQueryData<SalesMenu>(queryKeys.categories(departmentId))?.categories;
  const heldMenu = held?.length && { categories: held, products: extractProductsFromCategories(held) };
  if (heldMenu && !useDepartmentStore.getState().deptIsMenuOutdated) return { ...heldMenu, source: 'held' };

  const result = await readMenu(departmentId);
  if (!result.success && heldMenu && isOutcomeUnknown(result)) return { ...heldMenu, source: 'outdated' };
  if (!result.success) return { refusal: 'Menü verileri yüklenirken hata oluştu.', level: 'error' };
  const { categories, products } = result.data;
  if (!categories.length) return NO_MENU;
  return {
    categories,
    products: products.length ? products : extractProductsFromCategories(categories),
    source: 'cloud',
  };
}

/** Returns null if the read failed: the table may have a bill, so no empty ticket must be started. */
export async function findTicket(department: SaleDepartment, route: RouteParams): Promise<Ticket | null> {
  const { table, createNewTicket } = route;
  // A table that looks free is still checked: the response to its first send may have been lost.
  const existing = createNewTicket === true && table?.currentTicketId ? undefined : table;
  const ticketId = route.ticketId || existing?.currentTicketId;
  const opened = await openTicket({ ticketId, tableId: existing?.id }).catch(() => null);
  if (opened?.status === 'opened') return opened.ticket;
  if (!opened || opened.status === 'failed') return null;
  const empty = emptyTicketOf(department);
  if (opened.status === 'gone') {
    getAlertService().toast(`${table?.name}: Adisyon başka bir cihazda kapatılmış veya taşınmış.`, 'warning');
  } else if (ticketId) return empty;
  return { ...empty, tableId: table?.id, tableName: table?.name, isAdditional: Boolean(table && !existing) };
}
