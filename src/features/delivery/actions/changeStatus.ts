import { getAlertService } from '@/core/ports/alertService';
import { queryClient } from '@/core/query/queryClient';
import type { Terminal } from '@/core/session/btmStore';
import { ButtonRole } from '@/core/session/rights/permissions';
import { requireRight } from '@/core/session/rights/requireRight';
import { invalidatePackageOrders } from '@/data/invalidations';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { QUICK_READ } from '@/data/restCalls';
import { cancelOnce } from '@/data/tickets/writes/cancelOnce';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import { hasUnconfirmedWrite } from '@/data/tickets/writes/unconfirmedWrites';
import { tellOfCancellation } from '@/features/ticket/sending/cancelTicket';
import { OrderStatus, type PackageOrder } from '../model/packageOrder';
import { orShowFailure } from './orShowFailure';
import { executeIntegrationForward, isPlatformOrder, prepareRejection } from './platformDispatch';
import { refuseTerminal } from './refuseTerminal';

interface StatusContext {
  getEffectiveTerminal: () => Promise<Terminal | null | undefined>;
  getEffectiveBranchId: () => string;
  handleOpenDetails: (order: PackageOrder) => unknown;
  /** The listed department. */
  targetDepartmentId: string;
}

const NEXT_STATUS = new Map<OrderStatus, OrderStatus>([
  [OrderStatus.New, OrderStatus.Prepared],
  [OrderStatus.Prepared, OrderStatus.OnDelivery],
  [OrderStatus.OnDelivery, OrderStatus.Delivered],
]);

const NEEDS_INTEGRATION_OPTION =
  'Seçili terminal entegrasyon için kullanıma uygun değil. Entegrasyondan gelen siparişlerinizi yetkili terminalden alabilirsiniz.';
const NEEDS_PACKAGE_OPTION = 'Terminal ayarlarınızdan "Paket buradan yönetilsin" seçeneğini aktif ediniz.';

/** Moves the order to its next status, or cancels it. Taps on the same order are ignored meanwhile. Never throws. */
export const executeChangeStatus = (
  order: PackageOrder,
  isCancel: boolean,
  context: StatusContext,
): Promise<void> =>
  joinRunning(`packageOrderStatus:${order.id}`, () =>
    isCancel
      ? orShowFailure('Sipariş iptal edilirken bir hata oluştu', () => cancel(order, context))
      : orShowFailure('Sipariş durumu güncellenirken bir hata oluştu', () => advance(order, context)),
  );

/** The platform comes first; its failure does not stop the ticket. */
async function advance(order: PackageOrder, context: StatusContext): Promise<void> {
  if (!(await isTerminalAllowed(order, context)) || (await hasMovedOn(order))) return;
  await executeIntegrationForward(order, context.getEffectiveBranchId());

  // A delivered order is paid in the sale screen.
  if (order.status === OrderStatus.Delivered) await context.handleOpenDetails(order);
  const next = NEXT_STATUS.get(order.status);
  if (!next) return;
  if (!(await salePaymentService.updateTicketOrderStatus(order.id, next, context.targetDepartmentId))) {
    throw new Error('Sipariş durumu güncellenemedi');
  }
  // Awaited: the row keeps its old button until the list is read, and a tap would repeat the step.
  await queryClient.invalidateQueries({ queryKey: ['packageOrders'] });
}

/** The ticket comes first: an order that cannot be cancelled here must not be rejected on the platform. */
async function cancel(order: PackageOrder, context: StatusContext): Promise<void> {
  if (!requireRight(ButtonRole.CancelTicket)) return;
  const alerts = getAlertService();
  const question = 'Seçilen sipariş iptal edilecektir. Onaylıyor musunuz?';
  if (!(await alerts.confirm(question, undefined, undefined, 'Vazgeç', { isDanger: true }))) return;
  if (!(await isTerminalAllowed(order, context))) return;
  // A repeat would take this till's own cancellation for a step of another till's.
  if (!(await hasUnconfirmedWrite(order.id, 'change')) && (await hasMovedOn(order))) return;
  const reject = await prepareRejection(order, context.getEffectiveBranchId());
  if (!reject) return;

  const { status, ticket } = await cancelOnce(order.id);
  if (status === 'failed') throw new Error('Sipariş iptal edilemedi');
  if (ticket) tellOfCancellation(ticket);
  alerts.toast('Sipariş iptal edildi', 'success');
  invalidatePackageOrders();
  void queryClient.invalidateQueries({ queryKey: ['tickets'] });
  await reject();
}

/**
 * The list can be a minute old. If the order has moved on meanwhile, by another till or by a step whose response
 * was lost, this step would set it back and repeat it on the platform. An unreadable ticket does not stop the step.
 */
async function hasMovedOn({ id, status }: PackageOrder): Promise<boolean> {
  if (!NEXT_STATUS.has(status)) return false;
  const { ticket } = await fetchTicket(id, QUICK_READ);
  const inOrder: (string | undefined)[] = Object.values(OrderStatus);
  if (inOrder.indexOf(ticket?.orderStatus) <= inOrder.indexOf(status)) return false;
  getAlertService().warning('Siparişin durumu zaten değişmiş. Liste güncellendi.');
  await queryClient.invalidateQueries({ queryKey: ['packageOrders'] });
  return true;
}

async function isTerminalAllowed(order: PackageOrder, context: StatusContext): Promise<boolean> {
  const terminal = await context.getEffectiveTerminal();
  const isOfPlatform = isPlatformOrder(order);
  if (isOfPlatform ? terminal?.useInIntegration : terminal?.useInPackage) return true;
  refuseTerminal(isOfPlatform ? NEEDS_INTEGRATION_OPTION : NEEDS_PACKAGE_OPTION);
  return false;
}
