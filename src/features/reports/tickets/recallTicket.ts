import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { getAlertService } from '@/core/ports/alertService';
import { useBTMStore } from '@/core/session/btmStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { normalizeDepartmentType } from '@/core/types/departmentType';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { MainRoutes } from '@/data/mainRoutes';
import type { ReportTicket } from '@/data/reports/reportRecords';
import { patchGetBack, ticketService } from '@/data/tickets/ticketService';
import { setKitchenState, unitsToCook } from '@/data/tickets/writes/storedLines';
import { showFailure } from '@/ui/feedback/showFailure';
import { useReportStore } from '../store/reportStore';
import { TicketStatus } from './ticketList';

const NOT_RECALLED = 'Adisyon geri çağırılamadı. Lütfen tekrar deneyin.';
const TO_COOK = 'Adisyon iptal edilmişti. Ürünler mutfakta hazırlansın mı?';

interface RecallScreen {
  /** False once the user has left the report. */
  isShown: () => boolean;
  openSale: (params: MainRoutes['SaleScreen']) => void;
}

/** Reopens a paid or cancelled ticket after a confirmation and opens it in the sale screen. */
export async function recallTicket(ticket: ReportTicket | null, screen: RecallScreen): Promise<void> {
  if (!ticket?.id) return;
  const alerts = getAlertService();
  if (!mayRecall()) return alerts.warning('Bu işlem için yetkiniz bulunmamaktadır.');
  if (isOfOtherBranch(ticket)) return alerts.error(NOT_RECALLED);
  const isConfirmed = await alerts.confirm('Adisyon geri çağırılacaktır. Onaylıyor musunuz?', 'Uyarı');
  if (!isConfirmed || !screen.isShown()) return;

  try {
    const result = await patchGetBack(ticket.id);
    if (result.success) await openInSale(ticket, screen);
    else alerts.error(NOT_RECALLED);
    if (result.success || isOutcomeUnknown(result)) reloadReports();
  } catch (error) {
    showFailure(error, 'Adisyon geri çağırılırken bir hata oluştu');
  }
}

function mayRecall(): boolean {
  const { isAdmin, returnTicket } = useRoleStore.getState().roleUserRole;
  return isAdmin || returnTicket;
}

const isOfOtherBranch = ({ branchId }: ReportTicket): boolean =>
  Boolean(branchId) && branchId !== useBTMStore.getState().selectedBranch?.id;

async function openInSale({ id, department: reported, status }: ReportTicket, screen: RecallScreen) {
  const [ticket, departments] = await Promise.all([
    ticketService.getTicketById(id),
    departmentService.getAllDepartments(),
  ]);
  if (!screen.isShown()) return;
  const isCanceled = status === TicketStatus.Canceled;
  const dishes = ticket?.products.filter((line) => isCanceled && unitsToCook(id, line));
  // The guests may have eaten already.
  if (dishes?.length && (await getAlertService().confirm(TO_COOK, 'Mutfak', 'Hazırlansın', 'Hayır')))
    setKitchenState(id, dishes, 'due');
  // The report has no department id, and the department may have been renamed since.
  const sameDepartment =
    reported &&
    (departments.find(({ name }) => name === reported.name) ??
      departments.find(({ type }) => type === reported.type));
  const chosen = sameDepartment ?? departments[0];
  if (!chosen) return getAlertService().error('Departman bilgisi alınamadı. Lütfen tekrar deneyin.');
  // The sale screen compares the type with numbers, and would ask for a table for "Takeaway".
  const department = { ...chosen, type: normalizeDepartmentType(chosen.type) };
  if (screen.isShown()) screen.openSale({ ticketId: id, department, ...(ticket && { ticket }) });
}

/** The listed status may be out of date now, and would offer to recall an open ticket again. */
function reloadReports(): void {
  const reports = useReportStore.getState();
  reports.rptSetSelectedTicket(null);
  reports.rptBumpReportRefreshToken();
}
